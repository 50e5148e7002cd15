using System.Globalization;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Server;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Users;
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
        var calendar = new Calendar { Date = new(2026, 3, 8, 23, 30, 0, TimeSpan.Zero) };
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Clock = calendar });
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1);
            player.SignIn();
            var week = int.Parse(LeaderboardManager.Own!.leaderboardIdentifier!, CultureInfo.InvariantCulture);
            view.Change(player.Device, (books, account) =>
            {
                books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
                books.Change<LeaderboardRecord>(account, record => (record.Scores[week - 1], record.Scores[week]) = (100_000, 20));
            });
            player.SignInAgain();
            LeaderboardManager.Own!.CheckForLeaderboardRewards();
            Assert.Equal(1, CountCelebrations());
            var midnight = new DateTimeOffset(2026, 3, 9, 0, 0, 0, TimeSpan.Zero);
            calendar.Date = midnight.AddSeconds(late);
            LeaderboardManager.Own.leaderboardTimeLeft = .01;
            player.LiveFor(.3);
            calendar.Date = midnight.AddSeconds(1);
            player.LiveFor(2);
            Assert.Equal((1, (week + 1).ToString(CultureInfo.InvariantCulture)), (CountCelebrations(), LeaderboardManager.Own.leaderboardIdentifier));
        }, TaskCreationOptions.LongRunning);

        static int CountCelebrations() => WaitlistManager.I.GetCountByType(WaitlistType.Reward) + WaitlistManager.I.GetCountByType(WaitlistType.LeaderboardRank);
    }

    [Fact]
    public async Task NobodyIsMissedBeforeTheListHasCome()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        new ServerView(server).Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(12);
        player.Do(static () => ModalManager.I.OpenModal(ModalNames.LeaderboardModal));
        player.Live(2);
        Assert.Equal((true, false), (player.TryFind<Spinner>(static _ => true), player.Reads("Nobody is on this list yet.")));
        player.Live(9);
        Assert.Equal((true, false), (player.Reads("Something went wrong"), player.Reads("Nobody is on this list yet.")));
        player.WaitFor(() => player.TryFind<LeaderboardModal>(static page => page.Find<DynamicScrollView>()!.IsActive), "for the list");
    }

    private sealed class Calendar : TimeProvider
    {
        public required DateTimeOffset Date { get; set; }

        public override DateTimeOffset GetUtcNow() => Date;
    }
}
