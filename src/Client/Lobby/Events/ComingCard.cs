/*
 * Shows an event that does not run yet as a small card, with either the level it needs or a
 * countdown. The constructor settles the layout for a wide or narrow page once. Initialize fills
 * it in, and EventCard calls that again on enabling, on news of features and on a change of
 * language, so it has to set every part for both states.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>An event that begins later, or that a later level opens: small, but in colour.</summary>
internal sealed class ComingCard : EventCard
{
    private readonly Sprite thing = new(), sign = new() { Size = new Vector2(17) };
    private readonly Locale title, level;
    private readonly CountDownTimer time;

    public ComingCard(LobbyEvent lobbyEvent, bool isWide) : base(lobbyEvent)
    {
        Surface = new PanelSurface();
        // Wide, the picture is about 122 by 110; narrow, about 91 by 82.
        thing.Size = new Vector2(84, 76) * (isWide ? 1.45f : 1.08f);
        var small = Styles.Small with { Size = isWide ? 18 : 16, LineHeight = isWide ? 22 : 20 };
        title = new Locale { Style = new TextStyle { Size = isWide ? 22 : 18, LineHeight = isWide ? 28 : 22, Weight = 700, Cut = FontCut.SemiCondensed, Color = Palette.Ivory100 }, MaxLines = isWide ? 2 : 1, Shrinks = true };
        level = new Locale { Style = small with { Color = Palette.Brass300 } };
        time = new CountDownTimer { Style = small, timerParameters = EventTimes.Short };
        Row when = new() { Gap = 5, Children = { sign, level, time } };
        Children.Add(isWide
            ? new Row { Inset = 0, Padding = (28, 0, 20, 0), Gap = 26, Children = { thing, new Column { Grow = 1, Gap = 4, Align = Align.Start, Children = { title, when } } } }
            : new Column { Inset = 0, Padding = (8, 10, 8, 0), Gap = 2, Children = { thing, title, when } });
    }

    protected override void Initialize()
    {
        var isLocked = Event.State == FeatureEventStatus.Locked;
        thing.PictureName = Event.Picture;
        thing.Dim = isLocked;
        title.SetLocaleText(Event.Title);
        level.Active = isLocked;
        level.SetLocaleText("LEVEL_NUM", ("NMBR", Event.Status.unlockLevel));
        // The timer has to start first: the next line reads time.Active, so that an unlocked event
        // shows the clock only together with a time.
        time.StartTimer(isLocked ? 0 : Event.TimeLeft);
        (sign.Picture, sign.Tint, sign.Active) = isLocked ? (Icons.Lock, Palette.Brass300, true) : (Icons.ClockOutline, Palette.Mist300, time.Active);
    }
}
