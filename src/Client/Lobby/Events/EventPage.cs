/*
 * Shows one event as a wide strip with picture, title, progress and time. The constructor builds
 * the fixed layout, and Initialize fills in whatever depends on the event's state; EventCard calls
 * it on enabling and at each change. An event that is no longer active keeps its page, but faded
 * and without time or figures.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>One event on a strip of its place: a page of the lobby's carousel, or what calls an event out.</summary>
public sealed class EventPage : EventCard
{
    public const float PageWidth = 592, PageHeight = 72;

    private const float ThingScale = 1.04f;

    /// <summary>
    /// About 79 tall on a page of 72 and starting 8 above it, so whatever holds the page needs room
    /// at the top.
    /// </summary>
    private readonly Sprite thing = new() { Size = new Vector2(84, 76) * ThingScale, Start = 12, Top = -8 };
    private readonly Locale title = new() { Style = Styles.Label.OnPicture(), MaxLines = 1, Shrinks = true };
    private readonly Bar bar = new() { Width = 150, Height = 16 };
    private readonly Locale figures = new() { Style = (Styles.Small with { Size = 16, LineHeight = 18 }).OnPicture(), MaxLines = 1, Shrinks = true };
    private readonly TimeChip time = new() { End = 14, Top = 10 };

    public EventPage(LobbyEvent lobbyEvent) : base(lobbyEvent)
    {
        Size = new Vector2(PageWidth, PageHeight);
        time.Timer.timerParameters = EventTimes.Short;
        Children.Add(
        [
            thing,
            new Column
            {
                Start = 112, End = 168, Top = 9, Gap = 4, Align = Align.Start,
                Children = { title, new Row { Gap = 10, Children = { bar, figures } } },
            },
            time,
        ]);
    }

    protected override void Initialize()
    {
        // Made anew each time, because a change of language may turn the reading direction.
        Surface = new StripScenery(EventScenery.Find(Event.Face), Event.Face.Part, Stage.IsRightToLeft);
        thing.PictureName = Event.Picture;
        title.SetLocaleText(Event.Title);
        var isOver = Event.State != FeatureEventStatus.Active;
        Alpha = isOver ? EventTimes.Over : 1;
        time.ShowTime(isOver ? 0 : Event.TimeLeft);
        var progress = isOver ? null : Event.Face.Progress();
        bar.Active = progress != null;
        bar.Value = progress?.Share ?? 0;
        // Counted progress comes first, then the note; the note is not asked for once the event is
        // over.
        figures.SetLocaleText(progress?.ToString() ?? (isOver ? "" : Event.Face.Note()));
    }
}
