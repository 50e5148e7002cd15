/*
 * Congratulates the player on one finished picture and closes on a click. The stage comes in with
 * the modal's data, and Initialize uses it for both the picture and the words.
 */
using System.Globalization;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>
/// The index counts from 0.
/// </summary>
public sealed class PuzzlesStageCompleteModalData(int completedStageIndex) : ModalData
{
    public readonly int completedStageIndex = completedStageIndex;
}

/// <summary>Shows a picture without any pieces, before its chest opens.</summary>
public sealed class PuzzlesStageCompleteModal : BaseModal
{
    private readonly FramedPicture picture = new(.76f);
    private readonly Locale completionText = new() { Style = Styles.Body, Align = Align.Center, Balances = true };

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Children =
        {
            picture,
            new Locale("CONGRATULATIONS!") { Style = Styles.Title, Align = Align.Center, MaxLines = 1, Shrinks = true },
            completionText,
            new DialogButtons { Children = { new Button("CONTINUE", CloseModal) { Name = "Continue", Height = 68, MinWidth = 280, Glows = true } } },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The data is required: null or another type of data throws here. The text keys count from
        // 1, so stage 0 takes PQ_STAGE_COMPLETE_1 and stage 2 PQ_STAGE_COMPLETE_3, while stage 3
        // and later share PQ_IS_FREE.
        var stage = ((PuzzlesStageCompleteModalData)data!).completedStageIndex;
        picture.Show(stage);
        // There are words for three of them.
        completionText.SetLocaleText(stage < 3 ? string.Create(CultureInfo.InvariantCulture, $"PQ_STAGE_COMPLETE_{stage + 1}") : "PQ_IS_FREE");
    }
}
