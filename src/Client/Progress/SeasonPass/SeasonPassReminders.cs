/*
 * Registers two local notifications for the season pass and says when each is due. AddTo hands the
 * catalog their texts and the Remind method; the theme's name is looked up by function when it is
 * needed, from the season that the player's data holds then.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

/// <summary>A season begins, or ends before the player has taken all that is his.</summary>
internal sealed class SeasonPassReminders : IContent
{
    private const double TwoDays = 2 * 24 * 60 * 60;

    public void AddTo(Catalog catalog)
    {
        // This one tells of the season to come, so it names the theme of Next(Season) and not of
        // the present one.
        catalog.Notification(new(LocalNotificationType.SeasonPassStart, "SEASON_PASS_START_TITLE", "SEASON_START_NOTIF_CONTENT") { Channel = NotificationChannels.SEASON_PASS, Values = static () => Theme(Next(Season)) });
        catalog.Notification(new(LocalNotificationType.SeasonPassEnd, "SEASON_PASS_END_TITLE", "SEASON_END_NOTIF_CONTENT") { Channel = NotificationChannels.SEASON_PASS, Values = static () => Theme(Season) });
        catalog.Reminders("season-pass", Remind);
    }

    /// <summary>
    /// Without a user or a season this is 0, and Next(0) gives 1, the first season.
    /// </summary>
    private static int Season => UserManager.I.userData?.Part<SeasonPassManager>().Data?.seasonNumber ?? 0;

    /// <summary>After the last season the first one comes round again.</summary>
    private static int Next(int season) => SeasonPassManager.Table.seasons?.ContainsKey(season + 1) == true ? season + 1 : 1;

    private static (string, IConvertible)[] Theme(int season) => [("XYZ", LocaleManager.I.GetLocaleString(SeasonPassManager.Table.GetSeasonInfo(season).theme ?? ""))];

    private static IEnumerable<Reminder> Remind()
    {
        // Nothing is planned while the pass is locked, the season is unknown or the onboarding
        // still has something to show.
        if (!SeasonPassManager.IsUnlocked || UserManager.I.userData?.Part<SeasonPassManager>().Data is not { } season || OnboardingManager.I.ShowOnboardingFlow())
            yield break;
        yield return new(LocalNotificationType.SeasonPassStart, season.nextSeasonStartTime);
        // Times are seconds from now: a season with five days left, 432000, gives 259200, which is
        // three days from now.
        yield return new(LocalNotificationType.SeasonPassEnd, season.seasonEndTime - TwoDays);
    }
}
