/*
 * Gives testers two ways to try notices. For local ones, Build makes a toggle for each kind in the
 * catalog and a button for each delay, and OnClickSchedule queues the kinds that are switched on.
 * For messages from friends, MakeMessages lists the push kinds, and Open makes up a message of the
 * chosen kind and passes it to PushMessages as already opened.
 */
using System.Globalization;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Debugging;

/// <summary>Queues notices of chosen kinds, to see how the desktop shows them, and opens messages as if a notice had been clicked.</summary>
public sealed class TestNotificationModal : DebugPage
{
    private const int Order = 99, Columns = 4;

    /// <summary>
    /// The delays are in seconds, from 5 seconds to 30 minutes, and fill two rows of four. The
    /// first one is chosen at the start.
    /// </summary>
    private static readonly int[] delays = [5, 10, 30, 60, 120, 300, 600, 1800];

    private readonly List<(LocalNotificationType Type, Toggle Toggle)> kinds = [];
    private readonly Grid times = new() { Columns = Columns, CellHeight = 52, Gap = 10 };
    private int seconds = delays[0];

    protected override void Build()
    {
        var rows = new ListPanel();
        foreach (var (name, kind) in Stage.Catalog.All<LocalNotification>())
        {
            var toggle = new Toggle { Name = name };
            kinds.Add((kind.Type, toggle));
            rows.Children.Add(new ListRow { Title = name, Children = { toggle } });
        }
        foreach (var delay in delays)
            times.Children.Add(new Button(ClockTime.FormatTime(delay, 1, shortForm: true).Trim(), () => Choose(delay)) { Name = $"{delay}", Format = ButtonSize.Small });
        var page = MakePage("Notification test", CloseModal, MakeAction("Schedule", OnClickSchedule));
        page.Children.Add([times, rows, MakeMessages()]);
        // This marks the button of the first delay, so it must come after the buttons are made.
        Choose(seconds);
    }

    /// <summary>What a click on a notice from a friend leads to. The friend is the first one that the tester has.</summary>
    private ListPanel MakeMessages()
    {
        var rows = new ListPanel();
        foreach (var (type, _) in Stage.Catalog.All<PushKind>())
            rows.Children.Add(new ListRow { Title = type, Children = { new Button("Open", () => Open(type)) { Name = type, Format = ButtonSize.Small, Kind = ButtonKind.Second } } });
        return rows;
    }

    private void Open(string type)
    {
        CloseModal();
        // A tester without friends gets a made-up one, so the message still has a name to show.
        var friend = FriendsManager.I.GetAllFriends().Values.FirstOrDefault() ?? new FriendScrollData { name = "Nobody" };
        // The message expires 60 seconds from now. Only a lobby chat carries the friend's code as
        // gameCode; the other kinds have it in senderGameCode alone.
        PushMessages.I.AddMessage(new PushMessage(new PayloadObject
        {
            type = type,
            id = "1",
            expiry = (ClockTime.UnixTimeNow + 60).ToString(CultureInfo.InvariantCulture),
            name = friend.name,
            gameCode = type == PushType.LobbyChat ? friend.gameCode : "",
            senderGameCode = friend.gameCode,
            roomId = "no room",
            gameMode = "3",
            gameType = "1",
            roomType = "1",
        })
        { WasOpened = true });
    }

    private void Choose(int delay)
    {
        seconds = delay;
        // Buttons are matched by Name, which holds the plain seconds, as their text is a formatted
        // time. For 60, the button named "60" becomes Main and the others Second.
        foreach (var button in times.Children.OfType<Button>())
            button.Kind = button.Name == $"{delay}" ? ButtonKind.Main : ButtonKind.Second;
    }

    private void OnClickSchedule()
    {
        // The chosen kinds all get the same delay. With none switched on, the loop does nothing
        // and the message says so.
        var chosen = kinds.Where(static kind => kind.Toggle.IsOn).ToArray();
        foreach (var (type, _) in chosen)
            NotificationManager.I.ScheduleNotification(new(type, seconds, Order));
        ModalManager.I.OpenFloatMessage(
            chosen.Length == 0 ? "No Notification is scheduled" : string.Create(CultureInfo.InvariantCulture, $"Scheduled {chosen.Length} notifications, Minimize app to see them"));
    }
}
