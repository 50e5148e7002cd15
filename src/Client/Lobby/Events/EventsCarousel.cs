using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// The events that run, one after the other over the shelf. Their order is made when the home page opens; what begins while the player looks comes
/// last, and what ends stays until the player comes back.
/// </summary>
public sealed class EventsCarousel : BaseComponent
{
    /// <summary>Around a page, for its shadow and for the thing that is taller than it.</summary>
    public const float Above = 12, Below = 24;

    private const float EVENT_CAROUSEL_MOVE_FREQ = 5, Beside = 16, Gap = 60;

    private readonly TurningCarousel pages = new(EVENT_CAROUSEL_MOVE_FREQ)
    {
        Inset = 0,
        PageWidth = EventPage.PageWidth,
        PageGap = Gap,
        HasArrows = false,
        DotsOnPages = new Vector2(Beside + 16, Below + 11),
    };

    private readonly List<LobbyEvent> shown = [];

    /// <summary>Whether there is anything to show.</summary>
    public bool HasEvents => shown.Count > 0;

    /// <summary>The page opens: now the order is made.</summary>
    public void Initialize()
    {
        shown.Clear();
        shown.AddRange(GetRunning());
        Show();
    }

    protected override void Build()
    {
        Width = EventPage.PageWidth + 2 * Beside;
        Height = Above + EventPage.PageHeight + Below;
        Children.Add(pages);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        FeatureManager.I.Changed += AddNew;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        FeatureManager.Instance?.Changed -= AddNew;
    }

    private static IEnumerable<LobbyEvent> GetRunning()
    {
        var events = LobbyEvent.All().Where(static entry => entry.Face.TakesTurns).ToDictionary(static entry => entry.Type);
        return ConfigManager.I.GetConfig<PriorityConfig>().GetEventCarouselTypesByPriority(FeatureManager.I.GetCurrentlyEnabledEventsListForEventsCarousel())
            .Where(events.ContainsKey).Select(type => events[type]);
    }

    /// <summary>Where nothing ran the page has no room for it until it opens again.</summary>
    private void AddNew()
    {
        if (!HasEvents || GetRunning().Where(entry => shown.All(old => old.Type != entry.Type)).ToArray() is not { Length: > 0 } begun)
            return;
        shown.AddRange(begun);
        Show();
    }

    private void Show() => pages.Initialize([.. shown.Select(static entry => new Node { Children = { new EventPage(entry) { Left = 0, Top = Above } } })]);
}
