/*
 * Checks how the leaderboards pass from one week to the next, and what the page shows while its
 * list is missing. The tests write scores into the server's books, bring the clock close to the
 * end of the week and let the player live across it. One of them drives the client directly on its
 * own thread and moves a Calendar by hand. The others use a TablePlayer, whose client is reached
 * through Do and Ask.
 */
using System.Globalization;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class LeaderboardTests
{
    /// <summary>The player was the first last week, and is nowhere near a frame this week. His countdown ends a little before the server's week, or after it.</summary>
    [Theory]
    [InlineData(-.4)]
    [InlineData(.4)]
    public async Task AResultIsCelebratedOnceThoughTheCountdownIsNotQuiteRight(double late)
    {
        // Half an hour before the midnight between Sunday and Monday, when the week changes. This
        // clock stands still until the test moves it.
        var calendar = new Calendar { Date = new(2026, 3, 8, 23, 30, 0, TimeSpan.Zero) };
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Clock = calendar });
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1);
            player.SignIn();
            // The board's identifier is the week's number as text, and the same number is the key
            // of the scores in the books.
            var week = int.Parse(LeaderboardManager.Own!.leaderboardIdentifier!, CultureInfo.InvariantCulture);
            view.Change(player.Device, (books, account) =>
            {
                books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
                // 100,000 points make him first last week, and 20 are too few for a frame this
                // week. So there is one result to celebrate, and the end of this week must not add
                // a second.
                books.Change<LeaderboardRecord>(account, record => (record.Scores[week - 1], record.Scores[week]) = (100_000, 20));
            });
            player.SignInAgain();
            // The result of last week is put among the waiting celebrations here.
            LeaderboardManager.Own!.CheckForLeaderboardRewards();
            Assert.Equal(1, CountCelebrations());
            var midnight = new DateTimeOffset(2026, 3, 9, 0, 0, 0, TimeSpan.Zero);
            // The countdown is about to end while the server's clock stands .4 seconds before or
            // after midnight. With -.4 the client asks too early and is still told of the old
            // week; with .4 the new one has begun.
            calendar.Date = midnight.AddSeconds(late);
            LeaderboardManager.Own.leaderboardTimeLeft = .01;
            player.LiveFor(.3);
            calendar.Date = midnight.AddSeconds(1);
            player.LiveFor(2);
            // Still the one celebration from before, and the board is that of the next week.
            Assert.Equal((1, (week + 1).ToString(CultureInfo.InvariantCulture)), (CountCelebrations(), LeaderboardManager.Own.leaderboardIdentifier));
        }, TaskCreationOptions.LongRunning);

        // A result may wait as a reward or as a rank, so both kinds are counted together.
        static int CountCelebrations() => WaitlistManager.I.GetCountByType(WaitlistType.Reward) + WaitlistManager.I.GetCountByType(WaitlistType.LeaderboardRank);
    }

    /// <summary>In a full house his countdown ends up to 20 seconds after the week, and by then he may have heard of the next one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverOpensTheBoardOrEndsAGameAsTheWeekEndsIsToldHowItWent(bool plays)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true, DiceScript = [6, 1, 2, 1, 6, 5] });
        var week = server.Get<Almanac>().GetPeriod(Cycle.Week);
        // The world sleeps until ten seconds before the end of the week, and only then does the
        // player come.
        World.Of(server).Sleep(TimeSpan.FromSeconds(week.SecondsLeft - 10));
        using var player = new TablePlayer(server, seed: 1);
        new ServerView(server).Change(player.Device, (books, account) =>
        {
            books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
            // The scores belong to the week that is about to end, so it is this one whose result
            // he must be told.
            books.Change<LeaderboardRecord>(account, record => record.Scores[week.Number] = 100_000);
            books.Change<VipWeekRecord>(account, record => record.Scores[week.Number] = 100_000_000);
        });
        player.Do(static () =>
        {
            UserManager.I.Reload();
            Network.Connect();
        });
        player.WaitFor(static () => UserManager.I.userData != null, "to sign in");
        player.Do(static () =>
        {
            // The countdown gets a minute more, so that it cannot be what tells him. Of about 10
            // seconds it makes 70, and after the 15 seconds below the week is over on the server
            // while his countdown still shows about 55. Only the opened page or the end of the
            // game can bring the result.
            LeaderboardManager.Own!.leaderboardTimeLeft += 60;
            VipManager.I!.SetLeaderboardTimeLeft(LeaderboardManager.Own.leaderboardTimeLeft);
        });
        player.Live(15);
        if (plays)
        {
            player.Do(static () => GameManager.I.Init(LastCheckers.OpenGame(6, 6)));
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
            while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
                player.PlayOn();
        }
        else
            player.Do(static () =>
            {
                ModalManager.I.OpenModal(ModalNames.LeaderboardModal);
                ModalManager.I.OpenModal(ModalNames.VipLeaderboardModal);
            });
        player.Live(2);
        // He was the first in the week that has just ended, whichever way he heard of it.
        Assert.Equal(1, player.Ask(static () => LeaderboardManager.Own!.lastLeaderboardResult!.rank));
        Assert.Equal(plays ? 0 : 1, player.Ask(static () => VipManager.I!.VipLeaderboardEntry.PrevLeaderboardRank)); // games don't tell of it
    }

    /// <summary>
    /// A list that has not come is not an empty list: he first sees that it is being fetched, then
    /// that it failed, and at last the list.
    /// </summary>
    [Fact]
    public async Task NobodyIsMissedBeforeTheListHasCome()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        new ServerView(server).Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
        // Nothing gets through for 12 seconds, counted from before the page is opened.
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(12);
        player.Do(static () => ModalManager.I.OpenModal(ModalNames.LeaderboardModal));
        player.Live(2);
        Assert.Equal((true, false), (player.TryFind<Spinner>(static _ => true), player.Reads("Nobody is on this list yet.")));
        player.Live(9);
        // 2 + 9 = 11 seconds, so the line is still silent. By now the page must admit the failure,
        // and still not claim that the list is empty.
        Assert.Equal((true, false), (player.Reads("Something went wrong"), player.Reads("Nobody is on this list yet.")));
        // Nothing is pressed here, so the page has to fetch the list by itself once the line
        // speaks again.
        player.WaitFor(() => player.TryFind<LeaderboardModal>(static page => page.Find<DynamicScrollView>()!.IsActive), "for the list");
    }

    /// <summary>He has looked at his friends' board shortly before, and each board is known for itself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverSeesTheWeekEndReadsHowThisOneWentAndNotTheOneBefore(bool looksOn)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        // Half a minute before the week ends, which leaves time to look at the boards first.
        World.Of(server).Sleep(TimeSpan.FromSeconds(server.Get<Almanac>().GetPeriod(Cycle.Week).SecondsLeft - 30));
        var view = new ServerView(server);
        using var friend = new TablePlayer(server, seed: 2);
        using var player = new TablePlayer(server, seed: 1);
        var week = server.Get<Almanac>().GetPeriod(Cycle.Week).Number;
        // Changes nothing; it only hands out the friend's account, which the books need below.
        var other = view.Change(friend.Device, static (books, account) => account);
        view.Change(player.Device, (books, account) =>
        {
            books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
            books.Change<Relations>(account, relations => relations.Buddies.Add(other));
            // The four scores are all different, so a number on the page tells whose it is and of
            // which week: 51 and 13 are from the week before, 22 and 204 from the one about to
            // end.
            books.Change<LeaderboardRecord>(account, record => (record.Scores[week - 1], record.Scores[week]) = (51, 22));
            books.Change<LeaderboardRecord>(other, record => (record.Scores[week - 1], record.Scores[week]) = (13, 204));
        });
        player.Do(static () => FriendsManager.I.SetGameBuddiesInfo([new() { gameCode = "FRIEND" }]));
        Open();
        Choose<LeaderboardModal>(tab: 2);
        // Either the page stays open over the end of the week, or it is closed now and opened
        // again afterwards.
        if (!looksOn)
            player.Press(Key.Escape);
        // 40 seconds lead past the end of the week, which was at most 30 away.
        player.Live(40);
        if (!looksOn)
            Open();
        player.Click<Pressable>(static button => button.Name == "LastWeek", "last week");
        player.Live(2);
        Choose<LastLeaderboardResultsModal>(tab: 0);
        // 22 belongs to the week that has just ended. 51 would be an older result, kept from
        // before.
        Assert.Equal((true, false), (Reads("22"), Reads("51")));
        // The friends' board is the second tab here, while it is the third on the page above.
        Choose<LastLeaderboardResultsModal>(tab: 1);
        Assert.Equal((true, false), (Reads("204"), Reads("51")));

        void Open()
        {
            player.Do(static () => ModalManager.I.OpenModal(ModalNames.LeaderboardModal));
            player.Live(2);
        }

        // Calls the tabs' handler directly instead of clicking, then gives the list two seconds to
        // come. The page T must be open.
        void Choose<T>(int tab) where T : BaseModal
        {
            player.Do(() => Stage.Current.Root.Find<T>()!.Find<SlidingTabsHandler>()!.OnTabSelection(tab));
            player.Live(2);
        }

        // Compares the whole text of labels that are active, so 22 is not found inside a longer
        // number. The page with last week's results must be open.
        bool Reads(string score) => player.Ask(() => Stage.Current.Root.Find<LastLeaderboardResultsModal>()!.FindAll<Label>().Any(label => label.IsActive && label.ShownText == score));
    }

    /// <summary>
    /// A clock that moves only when Date is set. Only the time of day is replaced; timers and
    /// timestamps stay those of TimeProvider.
    /// </summary>
    private sealed class Calendar : TimeProvider
    {
        public required DateTimeOffset Date { get; set; }

        public override DateTimeOffset GetUtcNow() => Date;
    }
}
