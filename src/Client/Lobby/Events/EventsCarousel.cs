using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// The events that run, one after the other over the shelf. Their order is made when the home page opens; what begins while the player looks comes
/// last, and what ends stays until the player comes back, unless it is gone like a sale.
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
        FeatureManager.I.Changed += TakeNews;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        FeatureManager.Instance?.Changed -= TakeNews;
    }

    private static IEnumerable<LobbyEvent> GetRunning()
    {
        var events = LobbyEvent.All().Where(static entry => entry.Face.TakesTurns).ToDictionary(static entry => entry.Type);
        return ConfigManager.I.GetConfig<PriorityConfig>().GetEventCarouselTypesByPriority(FeatureManager.I.GetCurrentlyEnabledEventsListForEventsCarousel())
            .Where(events.ContainsKey).Select(type => events[type]);
    }

    /// <summary>The page makes room for it when it opens. Until then there is no place where nothing ran, and the last one leaves none empty.</summary>
    private void TakeNews()
    {
        // While the player is signed in again nothing is known of him, and nothing is over.
        if (!HasEvents || UserManager.I.userData == null)
            return;
        var begun = GetRunning().Where(entry => shown.All(old => old.Type != entry.Type)).ToArray();
        var rest = shown.Where(static entry => entry.Thing.IsThere()).Concat(begun).ToArray();
        if (rest.Length == 0 || begun.Length == 0 && rest.Length == shown.Count)
            return;
        shown.Clear();
        shown.AddRange(rest);
        Show();
    }

    private void Show() => pages.Initialize([.. shown.Select(static entry => new Node { Children = { new EventPage(entry) { Left = 0, Top = Above } } })]);
}
