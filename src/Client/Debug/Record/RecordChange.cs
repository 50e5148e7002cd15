/*
 * Carries the server's answer to a tester's wish into the signed-in player. Apply first lists the
 * answer in a float message, then writes experience, boost time and account age into the user
 * data; the other figures are only listed here. Each of these changes raises its own events or
 * requests, and a common event follows them. A campaign comes last, because it restarts the
 * application.
 */
using System.Globalization;
using System.Text;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Debugging;

/// <summary>
/// Takes over what the server has changed for a tester. Features read along, and ask for what is more than a figure.
/// </summary>
internal static class RecordChange
{
    private const int SecondsPerMinute = 60;

    public static void Apply(CustomDataUpdate news)
    {
        // Opened before the check for a player, so the list appears even when nobody is signed in.
        ModalManager.I.OpenFloatMessage($"All Changes are updated {string.Concat(Describe(news).Select(static line => $"\n{line}"))}");
        if (UserManager.I.userData is not { } user)
            return;
        // One of the two figures is enough, because both go into a single total of experience.
        if (news.level >= 0 || news.xp >= 0)
            SetExperience(user, news);
        if (news.superBoostTime >= 0)
        {
            // The answer counts in minutes and the user data in seconds, so 30 becomes 1800. Zero
            // passes the check above and is written as well.
            user.superBoostTime = news.superBoostTime * SecondsPerMinute;
            EventManager.I.TriggerEvent(EventType.XpBoostUpdate);
        }
        if (news.accountAgeInSeconds > 0)
        {
            user.ageInSeconds = news.accountAgeInSeconds;
            // Most events go by the account's age, and are others now.
            PayloadSender.RequestLobbyInfoGet();
            user.AskForChanges();
        }
        EventManager.I.TriggerEvent(EventType.OnCustomUpdateMessageResponse);
        // Another game awaits a tester who came another way.
        if (!string.IsNullOrEmpty(news.campaignID))
            ApplicationManager.I.RestartApplication();
    }

    private static void SetExperience(UserData user, CustomDataUpdate news)
    {
        // Read before xp is overwritten, as the comparison below needs the level from before the
        // change.
        var before = UserManager.I.GetCurrentLevel();
        // If level 5 begins at 1000, then level 5 with 50 above it gives 1050. A negative xp adds
        // nothing.
        user.xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(news.level) + Math.Max(0, news.xp);
        // A jump from level 4 to level 7 opens the modal with 5, the first level that was gained.
        if (news.showLevelup && UserManager.I.GetCurrentLevel() > before)
            ModalManager.I.OpenModal(ModalNames.LevelupModal, new LevelupModalData(before + 1, showNext: true));
        EventManager.I.TriggerEvent(EventType.XpUpdated);
        FeatureManager.I.TellNews();
    }

    private static IEnumerable<string> Describe(CustomDataUpdate news)
    {
        var hasLevel = news.level >= 0 || news.xp >= 0;
        (bool IsSet, FormattableString Line)[] lines =
        [
            (news.gold >= 0, $"Gold: {news.gold}"),
            (news.gems >= 0, $"Gems: {news.gems}"),
            (news.level >= 0, $"Level: {news.level}"),
            (news.xp >= 0, $"XP: {news.xp}"),
            (hasLevel, $"ShowLevelUp: {news.showLevelup}"),
            (news.superBoostTime >= 0, $"SuperBoost: {news.superBoostTime} mins"),
            (news.userRating >= 0, $"UserRating: {news.userRating}"),
            (news.seasonPassTier >= 0, $"SeasonPass: {news.seasonPassTier} tier"),
            (news.reroZurerPoints >= 0, $"ReroZurer: {news.reroZurerPoints} points"),
            (news.reroZurerDiceRolls >= 0, $"ReroZurer: {news.reroZurerDiceRolls} rolls"),
            (news.xpBoostWinStreak >= 0, $"xpBoostWinStreak: {news.xpBoostWinStreak}"),
            (news.onARollWinCount >= 0, $"onARollWinCount: {news.onARollWinCount}"),
            (news.onARollRecoverCount >= 0, $"onARollRecoverCount: {news.onARollRecoverCount}"),
            (news.rezezErerToAdd >= 1, $"rezezErerToAdd: {news.rezezErerToAdd} directLD: {news.getResentRezezErer}"),
            (news.accountAgeInSeconds > 0, $"accountAge: {news.accountAgeInSeconds}"),
            (!string.IsNullOrEmpty(news.campaignID), $"Campaign: {news.campaignID}"),
            (news.ccPacksToAdd > 0, $"ccPacksAdded: {news.ccPacksToAdd}"),
            (news.ccSetToUnlock > 0, $"ccSetUnlocked: {news.ccSetToUnlock}"),
            (news.ccWildCardsCount > 0, $"ccWildCardsAdded: {news.ccWildCardsCount}"),
            (news.trophyData != null, $" trophyData: {TextOf(news.trophyData)}"),
            (news.puzzlesData != null, $" puzzlesData: {TextOf(news.puzzlesData)}"),
        ];
        // A FormattableString is not turned into text until this point, so the figures are written
        // the same way whatever the culture of the device.
        return from line in lines where line.IsSet select line.Line.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The values in the lines are worked out while the array is built, even for lines that are
    /// then left out. That is why null has to be accepted here.
    /// </summary>
    private static string TextOf(object? record) => record == null ? "" : Encoding.UTF8.GetString(WireCodec.Write(record));
}
