using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>The lesson is learned: on to a real game.</summary>
internal sealed class FantasticPopup(Action goOn) : Node
{
    protected override void Build()
    {
        var next = new Button("FTUE_FIRST_GAME", goOn) { Format = ButtonSize.Large, Glows = true, Grow = 1 };
        Children.Add(new Scrim { Strength = 1 });
        Children.Add(new DialogFrame
        {
            Picture = "trophy",
            Shines = true,
            Children =
            {
                new Locale("FTUE_FANTASTIC") { Style = Styles.Display with { Size = 48, LineHeight = 56 }, Align = Align.Center },
                new Locale("FTUE_FANTASTIC_MSG") { Style = Styles.Body, Align = Align.Center, Balances = true },
                new DialogButtons { Children = { next } },
            },
        });
        Children.Add(new ConfettiRain { Inset = 0 });
        // The keys that have led through the lesson lead on.
        Children.Add(new HotKey(Key.Enter, Key.Space) { Buttons = { next } });
    }

    protected override void OnEnable() => AudioManager.I.PlayEffect(AudioClipNames.cardFound);
}
