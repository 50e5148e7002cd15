/*
 * Checks the weekly leaderboards on the client: the claim of last week's frame, the joining of
 * member pages, the written form of a rank and the list of last week's best friends. The claim and
 * the friends' list need a StageDriver, because they work through managers such as UserManager.I
 * and ModalManager.I. Paging and rank writing use LeaderboardPages alone. User data is put
 * straight into UserManager.I, with no server, and has to be there before LeaderboardManager.Own
 * is used.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Leagues;

public class LeaderboardTests
{
    [Fact]
    public void AWonFrameIsWornAtOnceAndCelebratedOnce()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        SignIn();
        var board = LeaderboardManager.Own!;
        // Two calls in a row, so a claim that forgot it was already made would leave 2 rewards in
        // the waitlist instead of 1.
        board.CheckForLeaderboardRewards();
        board.CheckForLeaderboardRewards();
        Assert.Equal(("2", 1), (UserManager.I.userData!.frameID, WaitlistManager.I.GetCountByType(WaitlistType.Reward)));
        // The program was closed in between.
        SignIn();
        // The fresh user data carries the same result with the same identifier "8", so nothing in
        // it says the frame was already celebrated. The count must be 1 all the same.
        LeaderboardManager.Own!.CheckForLeaderboardRewards();
        Assert.Equal(("2", 1), (UserManager.I.userData.frameID, WaitlistManager.I.GetCountByType(WaitlistType.Reward)));
        // A week ends while he looks on.
        LeaderboardManager.Own.TakeResult(new() { rank = 400, frameID = "0", timeLeft = 100, nextLBIdentifier = "9" });
        LeaderboardManager.Own.CheckForLeaderboardRewards();
        // Rank 400 brings frame "0": it replaces "2" at once, but neither a further reward nor a
        // rank announcement is queued for it.
        Assert.Equal(("0", 1, 0), (UserManager.I.userData.frameID, WaitlistManager.I.GetCountByType(WaitlistType.Reward), WaitlistManager.I.GetCountByType(WaitlistType.LeaderboardRank)));

        static void SignIn() => UserManager.I.userData = new UserData(new UserPayload
        {
            xp = 100_000,
            leaderboardEnabled = true,
            leaderboardIdentifier = "8",
            leaderboardTimeLeft = 1000,
            activeFrame = "2",
            lastLeaderboardResult = new() { rank = 4, frameID = "2", timeLeft = 1000, nextLBIdentifier = "8" },
        });
    }

    /// <summary>The last page may be full or not, and is asked for again as long as it isn't.</summary>
    [Theory]
    [InlineData(201)]
    [InlineData(250)]
    [InlineData(300)]
    [InlineData(1200)]
    public void PagesFollowEachOtherWithoutGapOrRepeat(int members)
    {
        var pages = new LeaderboardPages(batchSize: 100);
        // The loop has no condition and ends by break. With 250 members the pages are 1-100,
        // 101-200 and 201-250; the last is short, so GetNext names 201 again, which equals first.
        for (var (first, last) = (1, 100); ;)
        {
            pages.Take(MakePage(first, Math.Min(last, members), period: 1));
            if (pages.GetNext(LeaderboardType.Global) is not { } next || next.First == first)
                break;
            (first, last) = next;
        }
        // With 1200 members the list must stop at 1000.
        Assert.Equal(Enumerable.Range(1, Math.Min(members, 1000)), pages.Find(LeaderboardType.Global)!.memberList!.Select(static member => member.rank));
        // Fewer are left on a page that comes again, and a new week begins anew.
        pages.Take(MakePage(101, 150, period: 1));
        // A repeated page that ends earlier also cuts off what was held behind it: whatever the
        // length before, ranks 1 to 150 remain.
        Assert.Equal(150, pages.Find(LeaderboardType.Global)!.memberList!.Count);
        pages.Take(MakePage(1, 10, period: 2));
        Assert.Equal(10, pages.Find(LeaderboardType.Global)!.memberList!.Count);
    }

    /// <summary>
    /// Ranks up to 1000 are written exactly. Beyond that only the leading digit counts, rounded
    /// down: 23456 becomes 20K+.
    /// </summary>
    [Theory]
    [InlineData(0, "–")]
    [InlineData(1000, "1000")]
    [InlineData(1001, "1K+")]
    [InlineData(23456, "20K+")]
    public void APlaceBehindTheLongestListIsToldRoughly(int rank, string written) => Assert.Equal(written, LeaderboardPages.WriteRank(rank));

    /// <summary>By the number of friends who have borne something off.</summary>
    [Theory]
    [InlineData(2, 3, 40, "Ada YOU Ben")]
    [InlineData(5, 3, 40, "Ada Ben Cleo YOU")]
    [InlineData(0, 1, 0, "Ada")]
    public void TheBestThreeFriendsOfLastWeekAreListedAndThePlayerOnce(int ownRank, int active, long ownScore, string listed)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { gameCode = "ME" });
        LeaderboardManager.Own!.shownType = LeaderboardType.Friends;
        FriendsManager.I.SetGameBuddiesInfo([new() { gameCode = "ADA" }]);
        var names = new Queue<string>(["Ada", "Ben", "Cleo"]);
        // Ranks are visited in the order 1, 2, 3, so names go out in that order and skip the
        // player's own place. With ownRank 2, Ada is first with 99 and Ben third with 97; with
        // active 1, the second and third score 0 and must not be listed.
        var best = Enumerable.Range(1, 3).ToDictionary(static rank => rank, rank => rank == ownRank
            ? new LeaderboardMember { rank = rank, name = "Me", score = ownScore }
            : new LeaderboardMember { rank = rank, name = names.Dequeue(), score = rank <= active ? 100 - rank : 0 });
        ModalManager.I.OpenModal(ModalNames.LastLeaderboarResultsModal, new LastLeaderboardResultData(new Dictionary<LeaderboardType, LeaderboardData>
        {
            [LeaderboardType.Friends] = new() { lastSelfRank = ownRank, lastSelfScore = ownScore, lastWeekTop3 = best },
        }));
        driver.Run(1);
        var texts = driver.Stage.Root.Find<LastLeaderboardResultsModal>()!.FindAll<Label>().Where(static label => label.IsActive).Select(static label => label.Text);
        // "Me" passes the filter on purpose: a row that showed the player by name instead of as
        // YOU would then spoil the comparison.
        Assert.Equal(listed, string.Join(' ', texts.Select(static text => text == LocaleManager.I.GetLocaleString("YOU") ? "YOU" : text).Where(static text => text is "Ada" or "Ben" or "Cleo" or "Me" or "YOU")));
    }

    /// <summary>
    /// A last below first gives an empty page, as for 301 to 300; Enumerable.Range would throw on a
    /// negative count.
    /// </summary>
    private static LeaderboardData MakePage(int first, int last, int period) => new()
    {
        leaderboardType = LeaderboardType.Global,
        identifier = period,
        start = first,
        end = last,
        memberList = [.. Enumerable.Range(first, Math.Max(0, last - first + 1)).Select(static rank => new LeaderboardMember { rank = rank })],
    };
}
