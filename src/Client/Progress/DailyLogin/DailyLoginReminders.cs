/*
 * Registers two local notifications about the daily login and works out when they are due. AddTo
 * gives the texts, with others for members, and Remind yields the reminders from the player's
 * current data. Both come due when the running day expires.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Progress;

/// <summary>Tomorrow's reward is worth a word. On the first day no player is pressed.</summary>
internal sealed class DailyLoginReminders : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Notification(new(LocalNotificationType.DailyLogin, "LOGIN_TITLE", "LOGIN_MSG")
        {
            ForMembers = ("VIP_LOGIN_TITLE", "VIP_DAILY_LOGIN_MSG"),
            Values = static () => [("NMBR", NextDay(UserManager.I.userData?.Part<DailyLogin>().Data.loginStreak ?? 0))],
        });
        catalog.Notification(new(LocalNotificationType.DailySpecialReward, "DAILY_REWARD_BOX_TITLE", "DAILY_REWARD_BOX_MSG")
        {
            ForMembers = ("VIP_DAILY_REWARD_BOX_TITLE", "VIP_DAILY_REWARD_BOX_MSG"),
        });
        catalog.Reminders("daily-login", Remind);
    }

    /// <summary>
    /// The streak runs round the calendar: with 7 days, a streak of 3 gives 4, and 7 gives 7 % 7 +
    /// 1 = 1. Math.Max keeps an empty calendar from a division by zero.
    /// </summary>
    private static int NextDay(int streak) => streak % Math.Max(1, DailyLogin.Calendar.DayCount) + 1;

    private static IEnumerable<Reminder> Remind()
    {
        if (UserManager.I.userData is not { newlyCreated: false } user || OnboardingManager.I.ShowOnboardingFlow())
            yield break;
        var player = user.Part<DailyLogin>();
        var today = player.Data;
        // Without time left in the day there is no moment to remind at.
        if (today.intervalExpireTime <= 0)
            yield break;
        yield return new(LocalNotificationType.DailyLogin, today.intervalExpireTime);
        // A gift that is not taken today is there tomorrow.
        if (DailyLogin.Calendar is var calendar && (calendar.GiftDays.Contains(today.days + 1) || player.Waits && calendar.GetGift(today.days).Count > 0))
            yield return new(LocalNotificationType.DailySpecialReward, today.intervalExpireTime);
    }
}
