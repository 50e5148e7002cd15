using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// In a narrow window the talk opens over the board, and a tap beside it closes it. In a wide one it stands between the players, where it covers
// nothing and may stay open while they play.
public sealed partial class ChatUI : IFurniture
{
    private const float WindowTop = 82, WindowShare = .08f;

    private DeskPlan? desk;

    /// <summary>Between the players in a wide window.</summary>
    internal DeskMiddle? Middle { get; init; }

    void IFurniture.TakePlace(DeskPlan? plan)
    {
        desk = Middle == null ? null : plan;
        foreach (var closer in closers)
            closer.Enabled = desk == null;
        // A movement that was made for the other place has nothing to end here.
        foreach (var window in new Node[] { chatWrapper, emojiContainer })
        {
            Stage.Tweens.KillAll(window);
            (window.Active, window.Alpha, window.Scale) = (shown == window, 1, Vector2.One);
        }
        if (desk == null)
            StandOverBoard();
        else
            StandBetweenPlayers();
        Middle?.Let(desk == null ? null : shown);
        ShowMessages();
    }

    private void StandOverBoard()
    {
        (buttons.End, buttons.Gap) = (16, 8);
        buttons.At(14, WindowShare);
        Children.Add([chatWrapper, emojiContainer]);
        chatWrapper.Across(0, WindowHeight, margin: 16).At(WindowTop, WindowShare);
        emojiContainer.IsBetweenPlayers = false;
        emojiContainer.Size = new Vector2(480, float.NaN);
        (emojiContainer.Left, emojiContainer.Bottom, emojiContainer.End) = (float.NaN, float.NaN, 16);
        emojiContainer.At(WindowTop, WindowShare);
        heading.Active = true;
        heading.Children.Insert(2, muteButton);
        writing.SiblingIndex = 1;
    }

    private void StandBetweenPlayers()
    {
        (buttons.AnchorMin, buttons.AnchorMax, buttons.End, buttons.Top, buttons.Gap) = (Vector2.Zero, Vector2.One, 0, 0, 12);
        Middle!.Children.Add([chatWrapper, emojiContainer]);
        foreach (var window in new Node[] { chatWrapper, emojiContainer })
        {
            (window.AnchorMin, window.AnchorMax) = (Vector2.Zero, Vector2.One);
            window.Size = new Vector2(float.NaN);
            window.Inset = 0;
        }
        emojiContainer.IsBetweenPlayers = true;
        writing.Children.Insert(0, muteButton);
        heading.Active = false;
        writing.SiblingIndex = int.MaxValue;
    }
}
