using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>An event on the events page: runs, comes, or waits for the player's level. A feature may derive a card of its own.</summary>
public class EventCard : BaseComponent, IClickable
{
    private const float NoticeSeconds = 1.5f;

    private readonly FeatureEventType eventType;
    private readonly Locale title = new() { Style = Styles.Heading };
    private readonly CountDownTimer activeTimer = new() { Style = Styles.Body, timerParameters = new() { phrase = "ENDS_IN" } };
    private readonly CountDownTimer inactiveTimer = new() { Style = Styles.Body, timerParameters = new() { phrase = "STARTS_IN" } };
    private readonly Locale unlockLevelText = new() { Style = Styles.Body };
    private readonly Sprite picture = new() { Size = new Vector2(76) };

    public EventCard(FeatureEventType eventType)
    {
        this.eventType = eventType;
        Name = eventType.ToString();
        MinHeight = 92;
        CatchesPointer = true;
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 18,
            Padding = (18, 8),
            Children = { picture, new Column { Grow = 1, Gap = 4, Align = Align.Start, Children = { title, activeTimer, inactiveTimer, unlockLevelText } } },
        });
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Initialize();
    }

    /// <summary>Shows how the event stands now.</summary>
    protected virtual void Initialize()
    {
        var features = FeatureManager.I;
        var feature = features.GetFeatureTypeForEventType(eventType);
        var status = features.GetFeatureEventStatusData(eventType);
        Active = UserManager.I.userData != null && status is { featureStatus.status: not FeatureEventStatus.Disabled }
            && features.IsFeatureEnabled(feature) && features.IsFeatureVisible(feature);
        if (!Active)
            return;
        title.SetLocaleText(features.GetFeatureTitle(feature));
        picture.PictureName = features.GetFeatureRefsForEvent(eventType)?.FeatureSprite;
        Show(status!);
    }

    /// <param name="fromCallout">On a card that only calls the event out: that leads to the events page.</param>
    public virtual void OnClickCard(bool fromCallout)
    {
        if (fromCallout)
        {
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage);
            return;
        }
        AudioManager.I.PlayClickEffect();
        if (FeatureManager.I.GetFeatureEventStatusData(eventType) is not { } status)
            return;
        if (status.featureStatus.status == FeatureEventStatus.Active)
            FeatureManager.I.OpenEventsModal(eventType);
        else
            ModalManager.I.OpenFloatMessage(
                status.featureStatus.status == FeatureEventStatus.Locked ? LocaleManager.I.GetLocaleString("UNLOCKS_AT_LEVEL", Level(status)) : "EVENT_IS_INACTIVE", NoticeSeconds);
    }

    public void OnClick(PointerEvent pointer) => OnClickCard(fromCallout: false);

    private void Show(FeatureEventStatusData status)
    {
        var (state, isActive) = (status.featureStatus, status.featureStatus.status == FeatureEventStatus.Active);
        Surface = new PanelSurface { Lit = isActive };
        picture.Grey = state.status == FeatureEventStatus.Locked;
        activeTimer.StartTimer(isActive ? state.timeToEndInSeconds : 0);
        inactiveTimer.StartTimer(state.status == FeatureEventStatus.Inactive ? state.timeToStartInSeconds : 0);
        unlockLevelText.Active = state.status == FeatureEventStatus.Locked;
        unlockLevelText.SetLocaleText("UNLOCKS_AT_LEVEL", Level(status));
    }

    private static (string, string) Level(FeatureEventStatusData status) => ("10", status.unlockLevel.ToString(CultureInfo.InvariantCulture));
}
