/*
 * Checks how EventManager delivers events, both to components that register through BaseComponent
 * and to plain handlers. Handlers write into the list heard, whose content and order show who was
 * called. The tests cover components that are switched off, on and destroyed, changes to the
 * listeners during a delivery, and handlers that throw.
 */
namespace Ruzizezare.Client.Tests.Core;

public class EventTests
{
    private readonly List<string> heard = [];

    /// <summary>
    /// Has one handler of each sort: BuyClicked is heard only while the component is active,
    /// NewMessage also while it is inactive.
    /// </summary>
    private sealed class Listener(List<string> heard) : BaseComponent
    {
        protected override void RegisterEventsToListen()
        {
            base.RegisterEventsToListen();
            eventsToListen[EventType.BuyClicked] = data =>
            {
                data.GetValue(out int amount);
                heard.Add($"bought {amount}");
            };
        }

        protected override void RegisterPersistentEventsToListen() => persistentEventsToListen[EventType.NewMessage] = _ => heard.Add("message");
    }

    [Fact]
    public void ComponentsHearWhatTheyShouldWhileTheyShould()
    {
        using var driver = new StageDriver();
        var events = EventManager.I;
        var listener = new Listener(heard);
        driver.Stage.Root.Children.Add(listener);
        // Before the first frame only the ordinary handler is in place; the persistent one answers
        // after driver.Frame().
        Raise();
        Assert.Equal(["bought 5"], heard);
        driver.Frame();
        // Repeated because a registration that piled up or got lost on switching would show only
        // in later rounds.
        for (var i = 0; i < 3; i++)
        {
            heard.Clear();
            listener.Active = false;
            Raise();
            Assert.Equal(["message"], heard);
            listener.Active = true;
            Raise();
            Assert.Equal(["message", "bought 5", "message"], heard);
        }
        heard.Clear();
        listener.Destroy();
        // The destroyed component must be silent once this frame has run, persistent handler
        // included.
        driver.Frame();
        Raise();
        Assert.Empty(heard);

        void Raise()
        {
            events.TriggerEvent(EventType.BuyClicked, 5);
            events.TriggerEvent(EventType.NewMessage);
        }
    }

    [Fact]
    public void ListenersComeAndGoWhileAnEventIsDelivered()
    {
        using var driver = new StageDriver();
        var events = EventManager.I;
        void Second(EventData? data) => heard.Add("second");
        void Third(EventData? data) => heard.Add("third");
        void First(EventData? data)
        {
            // Changes the listeners in mid-delivery. The running delivery keeps to those it began
            // with, so Second is still called and Third is not yet.
            heard.Add("first");
            events.StopListening(EventType.GameChatToggle, Second);
            events.StartListening(EventType.GameChatToggle, Third);
        }
        events.StartListening(EventType.GameChatToggle, First);
        events.StartListening(EventType.GameChatToggle, Second);
        // Registered twice, Second is called twice; the single StopListening in First removes
        // both.
        events.StartListening(EventType.GameChatToggle, Second);
        events.TriggerEvent(EventType.GameChatToggle);
        Assert.Equal(["first", "second", "second"], heard);
        heard.Clear();
        events.TriggerEvent(EventType.GameChatToggle);
        Assert.Equal(["first", "third"], heard);
    }

    [Fact]
    public void AFailingListenerStopsTheDeliveryAndReachesTheRaiser()
    {
        using var driver = new StageDriver();
        var events = EventManager.I;
        // Reading a bool throws when the event carries the number 1 or no data at all. The
        // exception reaches TriggerEvent's caller and "late" is not called.
        events.StartListening(EventType.OpenProfile, data => data.GetValue(out bool _));
        events.StartListening(EventType.OpenProfile, _ => heard.Add("late"));
        Assert.ThrowsAny<Exception>(() => events.TriggerEvent(EventType.OpenProfile, 1));
        Assert.ThrowsAny<Exception>(() => events.TriggerEvent(EventType.OpenProfile));
        Assert.Empty(heard);
        events.TriggerEvent(EventType.OpenProfile, true);
        Assert.Equal(["late"], heard);
    }
}
