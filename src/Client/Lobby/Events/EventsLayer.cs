using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>The page of the events that come and go, with a card for each.</summary>
public sealed class EventsLayer : TableItem
{
    private readonly Column eventCards = new() { Gap = 16, Padding = (24, 8, 24, 24), Align = Align.Stretch };
    private readonly ScrollArea scrollRect;

    public EventsLayer()
    {
        Children.Add(new Locale("EVENTS") { Style = Styles.Title, Start = 24, Top = 28 });
        Children.Add(scrollRect = new ScrollArea { Left = 0, Right = 0, Top = 92, Bottom = 0, Content = eventCards });
    }

    public override void Initialize()
    {
        eventCards.Children.Clear();
        var features = FeatureManager.I;
        var events = features.GetEvents().Where(static feature => feature.AssetsRef?.EventsTabCard != null).ToDictionary(static feature => feature.EventType!.Value);
        var standing = events.Keys.Select(type => features.GetFeatureEventStatusData(type)!).Where(static entry => entry.featureStatus.status != FeatureEventStatus.Disabled);
        foreach (var type in ConfigManager.I.GetConfig<PriorityConfig>().GetSortedEventTabTypesByPriority(standing))
            eventCards.Children.Add(events[type].AssetsRef!.EventsTabCard!());
        scrollRect.Offset = 0;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        FeatureManager.I.Changed += Initialize;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        FeatureManager.Instance?.Changed -= Initialize;
    }
}
