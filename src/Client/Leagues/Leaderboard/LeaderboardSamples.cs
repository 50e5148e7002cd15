/*
 * Registers gallery entries that open the leaderboard dialogs with made-up data. Sample puts each
 * name under leaderboard/ and signs in a sample player before every opening, because the dialogs
 * read the user's data and would fail without it. MakePage and MakeMember make the rows from the
 * bots in the configuration.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>The leaderboards in the gallery.</summary>
internal sealed class LeaderboardSamples : IContent
{
    private const string OwnCode = "LEYLA234";

    public void AddTo(Catalog catalog)
    {
        Sample("world", static modals =>
        {
            modals.OpenModal(ModalNames.LeaderboardModal);
            // There is no server here.
            modals.CloseAndDestroyModal(ModalNames.CommonModal);
            // Handed to the manager after the opening, in place of an answer. Rank 23456 is above
            // 1000, so WriteRank gives its rough form.
            LeaderboardManager.Own!.TakePage(MakePage(LeaderboardType.Global, 23456, 846));
        });
        Sample("info", static _ => LeaderboardInfoSheet.Open());
        Sample("frame", static modals => modals.OpenModal(ModalNames.LeaderboardGlobalResult));
        Sample("last-day", static modals => modals.OpenModal(ModalNames.LeaderboarLastDayModal, new LastDayModalData(20_000)));
        Sample("last-week", static modals => ShowLastWeek(modals, LeaderboardType.Global));
        Sample("last-week-friends", static modals => ShowLastWeek(modals, LeaderboardType.Friends));

        // Both boards are filled whichever is asked for; shownType picks the tab. A buddy is set
        // because the friends' page shows only an invitation to a player without friends.
        static void ShowLastWeek(ModalManager modals, LeaderboardType type)
        {
            LeaderboardManager.Own!.shownType = type;
            FriendsManager.I.SetGameBuddiesInfo([new() { gameCode = "ADA", name = "Ada" }]);
            modals.OpenModal(ModalNames.LastLeaderboarResultsModal, new LastLeaderboardResultData(new Dictionary<LeaderboardType, LeaderboardData>
            {
                [LeaderboardType.Global] = MakePage(LeaderboardType.Global, 214, 846),
                [LeaderboardType.Friends] = MakePage(LeaderboardType.Friends, 2, 846),
            }));
        }

        void Sample(string name, Action<ModalManager> open) => catalog.ModalSample($"leaderboard/{name}", modals =>
        {
            SignIn();
            open(modals);
        });
    }

    private static void SignIn() => UserManager.I.userData = new UserData(new UserPayload
    {
        name = "Leyla",
        gameCode = OwnCode,
        avatarId = "faces/leyla",
        countryCode = "DE",
        xp = 5000,
        activeFrame = "1",
        leaderboardTimeLeft = 3 * 86400,
        currentLeaderboardRank = 214,
        lastLeaderboardResult = new() { rank = 2, frameID = "1", timeLeft = 3 * 86400 },
    });

    /// <summary>
    /// The top three of last week are bots 4 to 6, ranked 1 to 3 because the index starts anew
    /// after Skip. Among friends the player was second with 2802, between the 2854 of the first and
    /// the 2734 of the third.
    /// </summary>
    private static LeaderboardData MakePage(LeaderboardType type, int rank, long score) => new()
    {
        start = 1,
        leaderboardType = type,
        timeLeft = 3 * 86400,
        selfRank = rank,
        selfScore = score,
        lastSelfRank = type == LeaderboardType.Friends ? 2 : 37,
        lastSelfScore = type == LeaderboardType.Friends ? 2802 : 512,
        memberList = [.. Bots.Select(static (bot, i) => MakeMember(bot, i + 1))],
        lastWeekTop3 = Bots.Skip(3).Take(3).Select(static (bot, i) => MakeMember(bot, i + 1)).ToDictionary(static member => member.rank),
    };

    /// <summary>
    /// Without configured bots the list is empty, and the pages have no rows.
    /// </summary>
    private static List<LeagueFTUEBot> Bots => ConfigManager.I.GetConfig<LeagueFTUEBotsConfig>().bots ?? [];

    /// <summary>
    /// Scores fall by 60 a rank, 2854, 2794, 2734 and so on, and stay above 0 up to rank 48. The
    /// frame changes after ranks 3 and 10.
    /// </summary>
    private static LeaderboardMember MakeMember(LeagueFTUEBot bot, int rank) =>
        new() { name = bot.name, avatarId = bot.profilePic, countryCode = bot.country, xp = 9000 - 90 * rank, rank = rank, score = 2914 - 60 * rank, frameID = rank < 4 ? "1" : rank < 11 ? "2" : "3" };
}
