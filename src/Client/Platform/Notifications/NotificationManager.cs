using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Reminds the player of the game while its window is away. Whatever may bring him back is queued when he leaves and dropped when he returns;
/// the desktop shows it. A program that was closed keeps quiet.
/// </summary>
public sealed class NotificationManager : Singleton<NotificationManager>
{
    private const int IdsPerKind = 100;
    private const double LongestWait = 2_147_483;

    private readonly Dictionary<int, (Reminder Reminder, ITimer Timer)> queue = [];
    private bool isAway;

    /// <summary>What the player will be reminded of, in the order in which it is due.</summary>
    public IEnumerable<Reminder> Queued => queue.Values.Select(static entry => entry.Reminder).OrderBy(static reminder => reminder.SecondsFromNow);

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Machine.LeftAwake += OnLeft;
        GameManager.I.GameBegun += OnGameBegun;
    }

    protected override void OnDestroy()
    {
        Stage.Machine.LeftAwake -= OnLeft;
        GameManager.Instance?.GameBegun -= OnGameBegun;
        CancelNotifications();
        base.OnDestroy();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (paused)
            OnLeft(isAway: true);
    }

    public override void OnApplicationResume(float resumedAfterSeconds) => OnLeft(isAway: false);

    public void ScheduleNotification(Reminder reminder)
    {
        if (Stage.Catalog.Find<LocalNotification>(reminder.Type.ToString()) is not { } kind || kind.IsInVain(reminder.SecondsFromNow))
            return;
        var (seconds, span) = (reminder.SecondsFromNow, reminder.RepeatSpan);
        if (seconds <= 0 && span > 0)
            seconds = span + seconds % span;
        if (seconds is not (> 0 and <= LongestWait))
            return;
        var values = kind.Values();
        var (titleKey, textKey) = kind.ForMembers is { } own && VipManager.I is { IsVipActive: true } ? own : (kind.Title, kind.Message);
        var (title, text) = (LocaleManager.I.GetLocaleString(titleKey, values), LocaleManager.I.GetLocaleString(textKey, values));
        var id = (int)reminder.Type * IdsPerKind + reminder.Order;
        if (queue.Remove(id, out var former))
            former.Timer.Dispose();
        var machine = Stage.Machine;
        // The stage stands still while the window is away, so it must not be needed.
        var timer = Launch.Current.Clock.CreateTimer(_ => machine.ShowNotice(title, text, kind.Channel), null,
            TimeSpan.FromSeconds(seconds), span > 0 ? TimeSpan.FromSeconds(span) : Timeout.InfiniteTimeSpan);
        queue[id] = (reminder with { SecondsFromNow = seconds }, timer);
        Debug.Log(string.Create(CultureInfo.InvariantCulture, $"Notification {reminder.Type} in {seconds:0} s, every {span} s"));
    }

    /// <summary>Kinds that the server may announce. A locked feature is kept from the player.</summary>
    public bool CanScheduleNotification(int type) =>
        Stage.Catalog.Find<LocalNotification>(((LocalNotificationType)type).ToString()) is { } kind
        && (kind.Feature == FeatureType.None || FeatureManager.I.IsFeatureUnlocked(kind.Feature));

    public void CancelNotifications()
    {
        foreach (var (_, timer) in queue.Values)
            timer.Dispose();
        queue.Clear();
        Stage.Machine.CloseNotices();
    }

    /// <summary>When he left there was no opponent yet who could wait for him.</summary>
    private void OnGameBegun()
    {
        if (isAway)
            OnLeft(isAway: true);
    }

    /// <summary>A game that runs goes on without the player, and may end before he is back: then it is something else that waits for him.</summary>
    private void OnLeft(bool isAway)
    {
        if (!isAway || this.isAway)
            CancelNotifications();
        this.isAway = isAway;
        if (!isAway || !GamePrefs.GetBool(Prefs.Notification, true))
            return;
        foreach (var (feature, source) in Stage.Catalog.All<ReminderSource>())
            Stage.Log.Guard(this, $"{feature}, reminders,", () =>
            {
                foreach (var reminder in source())
                    ScheduleNotification(reminder);
            });
    }
}
