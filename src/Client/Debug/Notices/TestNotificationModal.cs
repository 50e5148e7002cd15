using System.Globalization;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Debugging;

/// <summary>Queues notices of chosen kinds, to see how the desktop shows them.</summary>
public sealed class TestNotificationModal : DebugPage
{
    private const int Order = 99, Columns = 4;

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
        page.Children.Add([times, rows]);
        Choose(seconds);
    }

    private void Choose(int delay)
    {
        seconds = delay;
        foreach (var button in times.Children.OfType<Button>())
            button.Kind = button.Name == $"{delay}" ? ButtonKind.Main : ButtonKind.Second;
    }

    private void OnClickSchedule()
    {
        var chosen = kinds.Where(static kind => kind.Toggle.IsOn).ToArray();
        foreach (var (type, _) in chosen)
            NotificationManager.I.ScheduleNotification(new(type, seconds, Order));
        ModalManager.I.OpenFloatMessage(
            chosen.Length == 0 ? "No Notification is scheduled" : string.Create(CultureInfo.InvariantCulture, $"Scheduled {chosen.Length} notifications, Minimize app to see them"),
            DebugMenu.MessageSeconds);
    }
}
