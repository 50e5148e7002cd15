/*
 * Builds the events page: running events in a grid, then those with a time to wait for, then those
 * that a level still locks. Initialize sorts the events by the server's table and splits them into
 * three arrays, from which LayOut makes the cards to suit the window. Update lays out again only
 * if a coming event has begun or the window's side has changed; other news reach the cards through
 * EventCard. Initialize has to run first, as the arrays start out empty.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// The page of the events that come and go: what runs, what comes, and what a later level opens. Their order is made when the page opens; news
/// change a card where it stands.
/// </summary>
public sealed class EventsLayer : TableItem
{
    private const float PlainWidth = 592, RoomForThree = 1000, WidestPage = 1208, BesidePage = 42, Margin = 24, Head = 84;

    private readonly Row header = new()
    {
        Top = 20,
        Height = 64,
        Gap = 20,
        Children =
        {
            new Locale("EVENTS") { Style = Styles.Title, Grow = 1, MaxLines = 1, Shrinks = true },
            new ConsumableButton(GameCurrencyType.Gold) { Width = 176 },
            new ConsumableButton(GameCurrencyType.Gem) { Width = 136 },
        },
    };

    private readonly Column eventCards = new() { Align = Align.Stretch };
    private readonly ScrollArea scrollRect;
    private LobbyEvent[] running = [], coming = [], locked = [];
    /// <summary>
    /// NaN equals nothing, so an Update before any layout makes one.
    /// </summary>
    private float laidOutFor = float.NaN;

    public EventsLayer()
    {
        Children.Add(header);
        Children.Add(scrollRect = new ScrollArea { Top = Head, Bottom = 0, Content = eventCards });
    }

    public override void Initialize()
    {
        // Each type may occur only once, as ToDictionary throws on a duplicate.
        var events = LobbyEvent.All().ToDictionary(static entry => entry.Type);
        // The lookup keeps the sorted order within each state and gives an empty group for a state
        // that no event has.
        var order = ConfigManager.I.GetConfig<PriorityConfig>()
            .GetSortedEventTabTypesByPriority(events.Values.Select(static entry => entry.Status).Where(static status => status.featureStatus.status != FeatureEventStatus.Disabled))
            .Select(type => events[type]).ToLookup(static entry => entry.State);
        running = [.. order[FeatureEventStatus.Active]];
        // An inactive event with no time left has no start to count down to, so it is left out.
        coming = [.. order[FeatureEventStatus.Inactive].Where(static entry => entry.TimeLeft > 0)];
        // One whose level is reached has nothing to tell yet.
        locked = [.. order[FeatureEventStatus.Locked].Where(static entry => !FeatureManager.I.IsFeatureUnlocked(entry.Thing.Feature)).OrderBy(static entry => entry.Status.unlockLevel)];
        LayOut();
        // Only opening the page scrolls to the top; a new layout from Update leaves the offset
        // alone.
        scrollRect.Offset = 0;
    }

    /// <summary>
    /// While the page is open the window may grow wide enough for a third column, and an event may begin: it joins those that run, behind them.
    /// </summary>
    protected override void Update()
    {
        base.Update();
        var begins = coming.Any(HasBegun);
        // Both new arrays are worked out from the old ones before either is assigned, so an event
        // that has begun moves over and is not lost.
        if (begins)
            (running, coming) = ([.. running, .. coming.Where(HasBegun)], [.. coming.Where(static entry => !HasBegun(entry))]);
        if (begins || laidOutFor != Stage.Side)
            LayOut();

        static bool HasBegun(LobbyEvent entry) => entry.State == FeatureEventStatus.Active;
    }

    private void LayOut()
    {
        laidOutFor = Stage.Side;
        var window = ViewFit.Width + 2 * Stage.Side;
        var isWide = window >= RoomForThree;
        // A page wider than ViewFit.Width gets a negative Left below, which centres it over the
        // side strips.
        var width = isWide ? Math.Min(WidestPage, window - BesidePage) : PlainWidth;
        (header.Width, header.Left) = (width, (ViewFit.Width - width) / 2);
        (scrollRect.Width, scrollRect.Left) = (width + 2 * Margin, header.Left - Margin);
        // The scroll area reaches 24 past the header on either side; the same padding brings the
        // cards back in line with it.
        eventCards.Padding = (Margin, 16, Margin, 32);
        eventCards.Gap = isWide ? 22 : 16;
        eventCards.Children.Clear();
        // The first card takes two cells: a whole row when narrow, two thirds of one when wide.
        var grid = new EventGrid(isWide ? 3 : 2, isWide ? 22 : 14, eventCards.Gap);
        foreach (var (number, entry) in running.Index())
            grid.Add(number == 0 ? new FirstCard(entry, isWide) : new RunningCard(entry), RunningCard.CardHeight, cells: number == 0 ? 2 : 1);
        var next = locked.FirstOrDefault();
        // A single running event leaves the third column of a wide page empty, so the next locked
        // one fills it and gets no row of its own further down.
        var isBesideFirst = isWide && running.Length == 1 && next != null;
        if (isBesideFirst)
            grid.Add(new NextCard(next!, isCell: true), RunningCard.CardHeight);
        if (grid.Children.Count > 0)
            eventCards.Children.Add(grid);
        AddSmall(coming, isWide);
        if (next == null)
            return;
        eventCards.Children.Add(new Locale("OPENS_AS_YOU_PLAY") { Style = Styles.Label with { Color = Styles.Body.Color } });
        if (!isBesideFirst)
            eventCards.Children.Add(new NextCard(next, isCell: false) { Height = NextCard.RowHeight });
        // The first locked event already has its NextCard; with no others the slice is empty and
        // AddSmall adds nothing.
        AddSmall(locked[1..], isWide);
    }

    private void AddSmall(LobbyEvent[] events, bool isWide)
    {
        if (events.Length == 0)
            return;
        // Three columns even when narrow, where a card is (592 - 28) / 3 = 188 wide.
        var grid = new EventGrid(3, isWide ? 22 : 14, eventCards.Gap);
        foreach (var entry in events)
            grid.Add(new ComingCard(entry, isWide), isWide ? 148 : 152);
        eventCards.Children.Add(grid);
    }
}
