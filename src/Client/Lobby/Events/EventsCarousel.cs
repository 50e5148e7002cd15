using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>The events that run, one after the other at the head of the lobby. Without any it takes no room.</summary>
public sealed class EventsCarousel : BaseComponent
{
    private const float EVENT_CAROUSEL_MOVE_FREQ = 5;

    private readonly TurningCarousel pages = new(EVENT_CAROUSEL_MOVE_FREQ) { Inset = 0, ArrowsAtDots = true };

    /// <summary>Whether there is anything to show now.</summary>
    public bool HasEvents { get; private set; }

    /// <summary>It shows other events than before.</summary>
    public event Action? Changed;

    protected override void Build() => Children.Add(pages);

    protected override void OnEnable()
    {
        base.OnEnable();
        FeatureManager.I.Changed += Initialize;
        Initialize();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        FeatureManager.Instance?.Changed -= Initialize;
    }

    private void Initialize()
    {
        var features = FeatureManager.I;
        var widgets = features.GetEvents()
            .Where(feature => feature.AssetsRef?.LobbyWidget != null && features.IsFeatureVisible(feature.FeatureType))
            .ToDictionary(static feature => feature.EventType!.Value, static feature => feature.AssetsRef!.LobbyWidget!);
        var order = ConfigManager.I.GetConfig<PriorityConfig>().GetEventCarouselTypesByPriority(features.GetCurrentlyEnabledEventsListForEventsCarousel());
        pages.Initialize([.. order.Where(widgets.ContainsKey).Select(type => widgets[type]())]);
        HasEvents = pages.PageCount > 0;
        Changed?.Invoke();
    }
}
