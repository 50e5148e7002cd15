/*
 * Shows a random cheer for two seconds and then runs the action it was given, which in a game asks
 * for the advert. Both the timer and an early close end in Hide, and the action runs from there.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Platform;

/// <summary>A short cheer after the player's turn, before an advert.</summary>
public sealed class MidGamePreAdModal : BaseModal
{
    private const double Seconds = 2;

    private static readonly string[] possibleTexts = ["INCREDIBLE", "WELL_DONE", "NICE_MOVE", "AWESOME", "NICE", "COOL", "TERRIFIC", "FANTASTIC"];

    private readonly Locale content = new() { Style = Styles.Display, Align = Align.Center, Left = 24, Right = 24, Shrinks = true };
    private Action? onClose;

    protected override void Build() => Children.Add(container = new Node { Inset = 0, TakesInput = false, Children = { new Sprite("burst/lit") { Size = new System.Numerics.Vector2(560) }, content } });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        onClose = ((ModalData<Action>)data!).value;
        content.SetLocaleText(possibleTexts[Stage.Random.Next(possibleTexts.Length)]);
        // A timer left from an earlier opening would cut this cheer short.
        CancelCalls(nameof(CloseModal));
        AfterReal(Seconds, CloseModal, nameof(CloseModal));
    }

    /// <summary>However it closes, the game goes on, and once.</summary>
    public override void Hide()
    {
        CancelCalls(nameof(CloseModal));
        base.Hide();
        var next = onClose;
        // Cleared before the call, so a second Hide finds null and the game does not go on twice.
        onClose = null;
        next?.Invoke();
    }
}
