using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Platform;

/// <summary>Reminders that belong to no feature: of the game that runs, of the game as such, and what the server has announced.</summary>
internal static class CommonReminders
{
    private const int SecondsPerDay = 24 * 60 * 60, TimeToComeBack = 20;
    private const int TestersDay = 300;

    /// <summary>The opponent waits.</summary>
    public static IEnumerable<Reminder> OfGame()
    {
        if (GameHelper.IsActiveScene(SceneNames.Game) && AdsManager.Instance is not { AdsOpen: > 0 } && GameManager.I is { gameState: GameState.Toss or GameState.Active, gameConfiguration.isSpectator: false })
            yield return new(LocalNotificationType.RejoinChallenge, TimeToComeBack);
    }

    /// <summary>One a day, at the hour at which the player first came, in an order of their own every time.</summary>
    public static IEnumerable<Reminder> Daily()
    {
        var firstOpen = new DateTime(GamePrefs.GetLong(Prefs.FirstOpenTime));
        if (firstOpen.Ticks == 0)
            return [];
        List<LocalNotificationType> kinds = [LocalNotificationType.ShowYourSkill];
        if (UserManager.I.userData != null)
            kinds.Add(LocalNotificationType.ImproveRank);
        if (FeatureManager.I.IsNonFeatureComponentVisible("SocialTab"))
            kinds.Add(LocalNotificationType.PlayWithFriends);
        var now = ClockTime.LocalNow;
        var next = now.Date + firstOpen.TimeOfDay;
        if (next <= now)
            next = next.AddDays(1);
        var isTest = DeviceManager.IsDevBuild;
        var (first, day) = isTest ? (TestersDay, TestersDay) : ((next - now).TotalSeconds, SecondsPerDay);
        var order = kinds.ToArray();
        Engine.Stage.Current.Random.Shuffle(order);
        return order.Select((kind, i) => new Reminder(kind, first + i * day, Order: 1, RepeatSpan: order.Length * SecondsPerDay));
    }

    /// <summary>Times are told by the server, counted from the sign-in.</summary>
    public static IEnumerable<Reminder> Announced()
    {
        if (UserManager.I.userData is not { notificationData: { } announced } user || OnboardingManager.I.ShowOnboardingFlow())
            return [];
        var elapsed = (ClockTime.LocalNow - user.loginTime).TotalSeconds;
        return
            from entry in announced
            where NotificationManager.I.CanScheduleNotification(entry.Key)
            from reminder in entry.Value.Where(time => time > elapsed).Select((time, order) => new Reminder((LocalNotificationType)entry.Key, time - elapsed, order))
            select reminder;
    }
}
