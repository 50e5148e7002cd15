using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>The lesson is learned: on to a real game.</summary>
internal sealed class FantasticPopup(Action goOn) : Node
{
    private const float PopSeconds = .25f;

    private readonly Scrim scrim = new();
    private readonly DialogFrame frame = new() { Picture = "trophy", Shines = true };

    protected override void Build()
    {
        var next = new Button("FTUE_FIRST_GAME", goOn) { Format = ButtonSize.Large, Glows = true, Grow = 1 };
        frame.Children.Add(
        [
            new Locale("FTUE_FANTASTIC") { Style = Styles.Display with { Size = 48, LineHeight = 56 }, Align = Align.Center },
            new Locale("FTUE_FANTASTIC_MSG") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons { Children = { next } },
        ]);
        Children.Add([scrim, frame, new ConfettiRain { Inset = 0 }]);
        // The keys that have led through the lesson lead on.
        Children.Add(new HotKey(Key.Enter, Key.Space) { Buttons = { next } });
    }

    /// <summary>Only the dialog grows: the table behind it stays where it is.</summary>
    protected override void OnEnable()
    {
        Tween.Run(PopSeconds, t => scrim.Strength = t).For(this);
        frame.ScaleUpAndActivate(PopSeconds);
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
    }
}
