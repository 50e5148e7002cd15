using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Lobby;

/// <summary>An event as the player meets it, in whatever size. It shows how the event stands, and keeps doing so where it is; a click opens it.</summary>
public abstract class EventCard : BaseComponent, IClickable
{
    protected EventCard(LobbyEvent lobbyEvent)
    {
        Event = lobbyEvent;
        Name = lobbyEvent.Name;
        CatchesPointer = true;
    }

    public LobbyEvent Event { get; }

    /// <summary>What a click does, if not what it says.</summary>
    public Action? Clicked { get; init; }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        Open();
    }

    protected void Open() => (Clicked ?? Event.Open)();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var change in Event.Thing.Changes.Append(EventType.LocaleChange))
            eventsToListen[change] = _ => Initialize();
    }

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

    /// <summary>Shows how the event stands now.</summary>
    protected abstract void Initialize();
}
