/*
 * Checks how the server works with features that plug in through interfaces, and with kinds of
 * reward that do the same. Crumbs leaves a known value in everything it is asked to add to, while
 * Broken takes money and fails in the same places, so the first test can see that one works and
 * the other leaves no trace. The other tests pay rewards through RewardPayer inside a change of
 * the accounts, and read the result from the next sign-in. There, Frames fails until it is opened,
 * and Darts and Arrows share a reward type but serve different events.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Games;

/// <summary>Features take part by implementing an interface, and what one of them breaks is its own.</summary>
public class PartsTests
{
    [Fact]
    public async Task AFeaturePlaysAlongAndABrokenOneStopsNobody()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1, 3, 3] }, typeof(Crumbs), typeof(Broken));
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        // Signing in has already run both features: the 7 is from Crumbs, and the full 5000 shows
        // that the coin Broken took is back.
        Assert.Equal((7, 5000), (first.User.cards_10, first.User.coins));

        await first.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.LobbyInfoGetReq }, RouterHeader.User);
        Assert.Equal(7, (await first.ExpectAsync<LobbyInfoGetMessage>()).Payload!.error);

        var start = await Quick.StartAsync(first, second, Quick.PublicGame());
        Assert.Equal((0, 6), (start.activeIndex, start.dices![0]));
        Assert.True((await first.CheckAsync()).IsWinStreakOn);
        await Quick.PlaySixAndOneAsync(first);
        // Crumbs counts the moves of the turn, and a six and a one make two. The opponent's news
        // of the same turn carries no ammo.
        Assert.Equal(2, (await first.ExpectAsync<TurnSwitchMessage>()).Payload!.ammoDelta![1].ammoPicked);
        Assert.Null((await second.ExpectAsync<TurnSwitchMessage>()).Payload!.ammoDelta);

        // The second player's turn has begun when the first one leaves, and he has not moved in it.
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var lost = (await first.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd!;
        var won = (await second.ExpectAsync<GameEndMessage>()).Payload!;
        // At the end Crumbs sets only the season points, so the 2 comes from its turn part and
        // stands for the first player's own two moves.
        Assert.Equal((2, 3), (lost.ammoDelta![1].ammoPicked, lost.seasonPoints));
        Assert.NotNull(won.trophyDelta);
        // The loser is 100 down and the winner 80 up, so 20 go to neither. Any coin that Broken
        // had kept would be missing here as well.
        Assert.Equal((5000 - 100, 5000 + 80), ((await first.SignInAsync()).coins, (await second.SignInAsync()).coins));
    }

    [Fact]
    public async Task ARewardThatCannotBeGivenNowIsGivenLater()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(Frames));
        using var player = await Player.EnterAsync(server, "device");
        var rewards = server.Get<RewardPayer>();
        // The frame stands second and cannot be given yet, so the boost and the ticket after it
        // show that a failure does not hold up the rest.
        server.Accounts.Change(books => rewards.Pay(books, books.FindByDevice("device")!.Id,
        [
            new() { type = GameRewardType.Gold, gold = 10 },
            new() { type = GameRewardType.ProfileFrame },
            new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 15 } },
            new() { type = GameRewardType.BetTicket, betTicket = new() { betAmount = 100, roomType = RoomType.Hypergammon } },
        ]));
        var user = await player.SignInAsync();
        // The gold makes 5000 into 5010. Frames hands out a gem before it throws, and the gems are
        // still 50, so that gem was taken back.
        Assert.Equal((5010, 1, 50), (user.coins, user.betTickets![100].hypergammon, user.gems));
        // The boost is told in seconds that remain: 15 minutes are 900, and up to one minute may
        // have passed since.
        Assert.InRange(user.xpMulExpireTime, 14 * 60, 15 * 60);
        // This has to be the same object that gives the reward, or the switch would change
        // nothing.
        server.Get<Frames>().IsOpen = true;
        // The sign-in makes up for the frame, which brings the one gem. The coins stay at 5010, so
        // what was paid before is not paid again, and the next sign-in adds no second gem.
        Assert.Equal((5010, 51), ((await player.SignInAsync()).coins, player.User.gems));
        Assert.Equal(51, (await player.SignInAsync()).gems);
    }

    [Fact]
    public async Task EachEventGivesItsOwnAmmo()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(Darts), typeof(Arrows));
        using var player = await Player.EnterAsync(server, "device");
        var rewards = server.Get<RewardPayer>();
        server.Accounts.Change(books => rewards.Pay(books, books.FindByDevice("device")!.Id,
            [new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { EventType = 102, AmmoCount = 3 } }]));
        // Event 102 belongs to Arrows, which turns three ammo into three gems: 50 and 3 are 53.
        // Had Darts been asked, it would have thrown and given nothing.
        Assert.Equal(53, (await player.SignInAsync()).gems);
    }

    /// <summary>
    /// All five interfaces name their method AddTo, and the type of the first parameter tells them
    /// apart.
    /// </summary>
    private sealed class Crumbs : IGameStartPart, IGameTurnPart, IGameEndPart, IUserRecordPart, ILobbyInfoPart
    {
        public void AddTo(GameExtras extras, PlayedGame game, Books books) => extras.IsWinStreakOn = true;

        public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books) => news.ammoDelta = new() { [1] = new() { ammoPicked = moves.Count } };

        public void AddTo(GameEnd result, FinishedGame game, Books books) => result.seasonPoints = 3;

        public void AddTo(UserPayload record, Account account, Books books) => record.cards_10 = 7;

        public void AddTo(LobbyInfoGet info, long account, Books books) => info.error = 7;
    }

    /// <summary>Takes money and fails: the money has to be there again.</summary>
    private sealed class Broken : IGameStartPart, IGameTurnPart, IGameEndPart, IUserRecordPart, ILobbyInfoPart
    {
        public void AddTo(GameExtras extras, PlayedGame game, Books books) => Fail(books, game.Account);

        public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books) => Fail(books, game.Account);

        public void AddTo(GameEnd result, FinishedGame game, Books books) => Fail(books, game.Account);

        public void AddTo(UserPayload record, Account account, Books books) => Fail(books, account.Id);

        public void AddTo(LobbyInfoGet info, long account, Books books) => Fail(books, account);

        /// <summary>
        /// The coin is taken first, so that there is something to undo when the call after it
        /// fails.
        /// </summary>
        private static void Fail(Books books, long account)
        {
            books.TryTake(account, gold: 1);
            books.Give(account, gold: -1_000_000);
        }
    }

    private sealed class Darts : IRewardKind
    {
        public GameRewardType Type => GameRewardType.EventAmmo;

        public FeatureType Event => (FeatureType)101;

        public void Give(Books books, long account, GameRewardsInfo reward) => throw new InvalidOperationException("These are for another event.");
    }

    private sealed class Arrows : IRewardKind
    {
        public GameRewardType Type => GameRewardType.EventAmmo;

        public FeatureType Event => (FeatureType)102;

        public void Give(Books books, long account, GameRewardsInfo reward) => books.Give(account, gems: reward.eventAmmoInfo!.AmmoCount);
    }

    /// <summary>
    /// Has no Event of its own, so IRewardKind must supply one by default; only kinds that share a
    /// type need to state it.
    /// </summary>
    private sealed class Frames : IRewardKind
    {
        public bool IsOpen;

        public GameRewardType Type => GameRewardType.ProfileFrame;

        public void Give(Books books, long account, GameRewardsInfo reward)
        {
            // The gem comes before the check, so a failed attempt leaves something behind unless
            // the whole gift is undone.
            books.Give(account, gems: 1);
            if (!IsOpen)
                throw new InvalidOperationException("Nobody is there.");
        }
    }
}
