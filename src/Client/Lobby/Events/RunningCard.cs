/*
 * Shows one event as a compact card with scenery, picture, remaining time, gain, a small button
 * and a badge. The constructor lays the parts out at fixed places, and Initialize reads Event to
 * fill them. An event that is not active is drawn with the alpha of EventTimes.Over, with no time,
 * no badge count and no gain filled in.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>An event that runs, on the events page: its place, its thing, how far the player is, and one action.</summary>
internal sealed class RunningCard : EventCard
{
    /// <summary>
    /// The fixed places below must fit in this: the picture ends at 76 * 1.3 = 98.8, the title
    /// starts at 103, and the bottom row runs from 141 to 187, which leaves 13.
    /// </summary>
    public const float CardHeight = 200;

    private readonly Sprite thing = new() { Size = new Vector2(84, 76) * 1.3f, Start = 12, Top = 0 };
    private readonly TimeChip time = new() { End = 12, Top = 12 };
    private readonly Locale title = new() { Style = (Styles.Label with { Size = 21 }).OnPicture(), Start = 16, End = 16, Top = 103, MaxLines = 1, Shrinks = true };
    private readonly EventGain gain = new() { Grow = 1 };
    private readonly Button action;
    private readonly Badge badge = new() { Count = 0 };

    public RunningCard(LobbyEvent lobbyEvent) : base(lobbyEvent)
    {
        time.Timer.timerParameters = EventTimes.Short;
        action = new Button(lobbyEvent.Face.Action, Open) { Kind = ButtonKind.Second, Format = ButtonSize.Small, Width = 100 };
        Children.Add([thing, time, title, new Row { Start = 16, End = 12, Top = 141, Height = 46, Gap = 12, Children = { gain, action } }, badge]);
    }

    protected override void Initialize()
    {
        Surface = new CardScenery(EventScenery.Find(Event.Face), Event.Face.Part, Stage.IsRightToLeft);
        var runs = Event.State == FeatureEventStatus.Active;
        Alpha = runs ? 1 : EventTimes.Over;
        thing.PictureName = Event.Picture;
        title.SetLocaleText(Event.Title);
        time.ShowTime(runs ? Event.TimeLeft : 0);
        badge.Count = runs ? Event.Waits : 0;
        action.Text = Event.Face.ActionNow() ?? Event.Face.Action;
        if (runs)
            gain.Show(Event.Face);
    }
}
