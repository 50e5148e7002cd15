/*
 * Adds the league's screens to the gallery, with a made-up player and group in place of an
 * account. Each sample first calls SignIn, which replaces the user data and hands a group to
 * LeagueManager, and only then opens its modal. Result builds on Sample for the screens that tell
 * how a day or season ended.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>The league in the gallery.</summary>
internal sealed class LeagueSamples : IContent
{
    private const string OwnCode = "LEYLA234";

    private static readonly Dictionary<string, long> reward = new() { ["gold"] = 600, ["gems"] = 0 }, chest = new() { ["gold"] = 10000, ["gems"] = 35 };

    public void AddTo(Catalog catalog)
    {
        Sample("list", static modals => modals.OpenModal(ModalNames.LeagueModal));
        // Clearing the tour's flags is what sets this apart from the plain list.
        Sample("tour", static modals => modals.OpenModal(ModalNames.LeagueModal), hasToured: false);
        Sample("info", static _ => LeagueInfoSheet.Open());
        Sample("rank", static modals =>
        {
            // Must come before TakeRank. The change names no rankBefore, so TakeRank falls back on
            // this rank, and the modal plays 22 to 14.
            LeagueManager.Own!.currentLeagueRank = 22;
            LeagueManager.Own.TakeRank(new() { currRank = 14 });
            modals.OpenModal(nameof(LeaguePositionUpdate));
        });
        Result("risen", new() { lastTier = LeagueTierType.Gold, currentTier = LeagueTierType.Diamond, lastRank = 2, lastMovement = 1, lastLeagueRewards = reward });
        Result("stayed", new() { lastTier = LeagueTierType.Gold, currentTier = LeagueTierType.Gold, lastRank = 12, lastLeagueRewards = reward });
        Result("fallen", new() { lastTier = LeagueTierType.Gold, currentTier = LeagueTierType.Silver, lastRank = 27, lastMovement = -1 });
        // The only result with two steps: up from Gold to Diamond by the day's rank, then down to
        // Silver for the new season.
        Result("season", new() { lastTier = LeagueTierType.Gold, tierInBetweenSeason = LeagueTierType.Diamond, currentTier = LeagueTierType.Silver, lastRank = 2, lastMovement = 1, lastLeagueRewards = reward, lastSeasonRewards = chest });

        void Result(string name, LeagueData data) => Sample(name, modals =>
        {
            modals.OpenLeagueDelightModal(new(data));
            // The season's chest follows, and then where the next one begins.
            var result = modals.Find<LeagueDelightModal>()!;
            // Taps are set for delays of 2 and 4, one for each further stage. Without season
            // rewards the loop does not run and the first stage stays.
            for (var stage = 1; data.lastSeasonRewards != null && stage < 3; stage++)
                modals.After(2 * stage, result.OnTapContinue);
        });

        // The sign-in is inside the callback, so it runs whenever the sample is opened and what
        // another sample has changed does not carry over.
        void Sample(string name, Action<ModalManager> open, bool hasToured = true) => catalog.ModalSample($"league/{name}", modals =>
        {
            SignIn(hasToured);
            open(modals);
        });
    }

    private static void SignIn(bool hasToured)
    {
        GamePrefs.SetBool(Prefs.InitiatedLeagueFtue, hasToured);
        GamePrefs.SetBool(Prefs.LeagueStarsFtueComplete, hasToured);
        // Has to be in place before LeagueManager.Own is used below, because that is looked up
        // through the user data.
        UserManager.I.userData = new UserData(new UserPayload
        {
            name = "Leyla",
            gameCode = OwnCode,
            avatarId = "faces/leyla",
            countryCode = "DE",
            xp = hasToured ? 2000 : 700,
            leaguePacket = new()
            {
                leagueData = new() { currentTier = LeagueTierType.Gold, lastTier = LeagueTierType.Gold },
                leagueDailyTimeleft = 20530,
                leagueSeasonTimeleft = 5 * 86400,
                currentRank = 14,
            },
        });
        // Goes the way of a server's answer, so Members is filled and the event is raised as in
        // play. Index 13 gets the player's code and is rank 14, which has to agree with both
        // currentRank values. Ranks 1 to 10 rise, 11 to 20 stay and the rest fall, so every zone
        // shows only if there are more than 20 bots. Scores drop by 15 a rank: the player has 460
        // - 195 = 265. Neither packet sets leagueChanged, so no result is queued over the sample.
        LeagueManager.Own!.TakeMembers(new()
        {
            leagueDailyTimeleft = 20530,
            leagueSeasonTimeleft = 5 * 86400,
            currentRank = 14,
            members = [.. (ConfigManager.I.GetConfig<LeagueFTUEBotsConfig>().bots ?? []).Select(static (bot, i) => new LeaderboardMember
            {
                name = bot.name,
                avatarId = bot.profilePic,
                countryCode = bot.country,
                gameCode = i == 13 ? OwnCode : null,
                xp = 4000 - 90 * i,
                rank = i + 1,
                score = 460 - 15 * i,
                zone = i < 10 ? LeagueZone.Promotion : i < 20 ? LeagueZone.Safe : LeagueZone.Demotion,
            })],
        });
    }
}
