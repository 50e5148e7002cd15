/*
 * Builds the large card of one lobby event and fills it with how that event stands. The
 * constructor sets what depends only on the event's face and on isWide: sizes, places, the button
 * and its click. Initialize then reads Event for scenery, picture, texts, time and label, so
 * whatever can change with the event belongs there.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>The event that the server wants first: larger than the others, with a sentence and the page's only main button.</summary>
internal sealed class FirstCard : EventCard
{
    private readonly Sprite thing = new() { Size = new Vector2(84, 76) * 2.2f, Top = 24 };
    private readonly TimeChip time = new() { End = 14, Top = 12 };
    private readonly Locale title = new() { Style = (Styles.Title with { Size = 32 }).OnPicture(), MaxLines = 1, Shrinks = true };
    private readonly Locale sentence = new() { Style = (Styles.Small with { Size = 18, LineHeight = 24, Color = Palette.Ivory100 }).OnPicture(), MaxLines = 2, Shrinks = true, Balances = true };
    private readonly EventGain gain;
    private readonly Button action;

    public FirstCard(LobbyEvent lobbyEvent, bool isWide) : base(lobbyEvent)
    {
        // Only places and widths depend on isWide; the picture measures 184.8 by 167.2 either way.
        thing.End = isWide ? 64 : 22;
        time.Timer.timerParameters = EventTimes.Short;
        gain = new EventGain(28) { Grow = 1 };
        action = new Button(lobbyEvent.Face.Action, Open) { MinWidth = 156, Glows = true };
        Children.Add(
        [
            thing,
            time,
            new Column { Start = 22, Top = 16, Width = isWide ? 440 : 330, Gap = 2, Align = Align.Start, Children = { title, sentence } },
            new Row { Start = 22, Bottom = 14, Width = isWide ? 440 : 350, Gap = 20, Children = { action, gain } },
        ]);
    }

    protected override void Initialize()
    {
        Surface = new HeroScenery(EventScenery.Find(Event.Face), Event.Face.Part, Stage.IsRightToLeft);
        var runs = Event.State == FeatureEventStatus.Active;
        Alpha = runs ? 1 : EventTimes.Over;
        thing.PictureName = Event.Picture;
        title.SetLocaleText(Event.Title);
        sentence.SetLocaleText(Event.Face.Sentence);
        // For an event that has not begun, TimeLeft counts to its start, so 0 is passed instead of
        // a figure that would read as time remaining.
        time.ShowTime(runs ? Event.TimeLeft : 0);
        // ActionNow may give null, and then the face's fixed label stands.
        action.Text = Event.Face.ActionNow() ?? Event.Face.Action;
        if (runs)
            gain.Show(Event.Face);
    }
}
