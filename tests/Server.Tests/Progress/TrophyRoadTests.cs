/*
 * Checks how trophies are won and lost at the tables, and how the milestones of the trophy road
 * are paid out. The expected numbers are read from the server's own TrophyRoad table instead of
 * being written down here, so a changed table does not break the tests. Games are decided by one
 * player quitting, and the changes are read from the closing messages; balances and records are
 * read by signing in again.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Progress;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Progress;

public class TrophyRoadTests
{
    /// <summary>Wins and losses at a dear table, and a short game, which brings none.</summary>
    [Fact]
    public async Task GamesWinAndLoseTrophiesByTheStakesTerms()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1] });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        // The name must fit the games below: a classic room at a cost of 250.
        var stakes = server.Get<TrophyRoad>().Table.GetTrophyRoadBetConfigForDispensationID("classic_250");
        // With a gain or loss of zero, the comparisons below would hold even if no trophies moved
        // at all.
        Assert.True(stakes is { trophyGain: > 0, trophyLoss: > 0 });
        // The first player quits without owning a trophy, so his change is 0 and not the table's
        // loss: the count does not fall below zero.
        Assert.Equal((0, stakes.trophyGain), await PlayAsync(Quick.PublicGame(250)));
        Assert.Equal((0, stakes.trophyGain), await PlayAsync(Quick.PublicGame(250)));
        var won = (await second.SignInAsync()).trophyData!;
        Assert.Equal((2 * stakes.trophyGain, 2 * stakes.trophyGain, 2 * stakes.trophyGain), (won.Trophy, won.MaxTrophyReached, won.TrophyProgressByBetID!["classic_250"]));
        // This time the second player quits, who holds two gains and so has something to lose.
        await Quick.StartAsync(first, second, Quick.PublicGame(250));
        await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        Assert.Equal(-stakes.trophyLoss, (await second.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd!.trophyDelta!.Trophy);
        won = (await second.SignInAsync()).trophyData!;
        // The loss lowers the present count only; the highest count reached stays at two gains.
        Assert.Equal((2 * stakes.trophyGain - stakes.trophyLoss, 2 * stakes.trophyGain), (won.Trophy, won.MaxTrophyReached));
        Assert.Equal((null, null), await PlayAsync(new() { gameMode = GameMode.Public, roomType = RoomType.Hypergammon, matchType = MatchType.MatchMaking, roomCost = 100 }));

        async Task<(int? Lost, int? Won)> PlayAsync(RoomJoin wish)
        {
            await Quick.StartAsync(first, second, wish);
            await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            // Whoever quits finds his result inside the answer to his quitting, the other in the
            // message that ends the game. A missing trophyDelta becomes null, which is not the
            // same as a change of 0.
            return ((await first.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd!.trophyDelta?.Trophy, (await second.ExpectAsync<GameEndMessage>()).Payload!.trophyDelta?.Trophy);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhereTheHostShowsTrophiesInTheOldWayThereIsNoRoad(bool isOld)
    {
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [new SwitchesConfig { oldTrophies = isOld }] });
        using var player = await Player.EnterAsync(server, "device");
        Assert.Equal(!isOld, player.User.trophyData!.IsTrophyRoadEnabled);
    }

    [Fact]
    public async Task EveryMilestoneIsPaidOnceEvenIfItsTrophiesWereLostAgain()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var table = server.Get<TrophyRoad>().Table;
        // Puts the player at 5 trophies now, but at exactly the target of milestone 4 as his
        // highest count. Milestones are granted by the highest count, and reaching the target
        // exactly is enough.
        await player.SendAsync(new CustomUpdateMessage
        {
            PayloadURI = UserPayloadURI.CustomDataUpdate,
            Payload = new() { gold = -1, gems = -1, level = -1, xp = -1, superBoostTime = -1, userRating = -1, seasonPassTier = -1, trophyData = new() { Trophy = 5, MaxTrophyReached = table.GetTrophyRoadMilestoneData(4).targetTrophies } },
        }, RouterHeader.User);
        await player.ExpectAsync<CustomUpdateMessage>();
        // Read after the update and before the first claim, so that the difference at the end is
        // made up of the rewards alone.
        var before = await player.SignInAsync();

        // Milestone 5 is out of reach and refused. Milestone 2 may be taken before 1, and claiming
        // all then brings just the ones still open: 1, 3 and 4.
        Assert.Equal(1, (await ClaimAsync(5)).Error);
        Assert.Equal(0, (await ClaimAsync(2)).Error);
        Assert.Equal([1, 3, 4], (await ClaimAllAsync()).MilestonesClaimed);

        var after = await player.SignInAsync();
        // The rewards of milestones 1 to 4, each counted once. A second payment for milestone 2
        // would show in the sums.
        var due = Enumerable.Range(1, 4).SelectMany(id => table.GetTrophyRoadMilestoneData(id).rewards!).ToArray();
        Assert.Equal((before.coins + RewardLists.GetTotalGold(due), before.gems + RewardLists.GetTotalGems(due)), (after.coins, after.gems));
        // Once all is paid, both ways of claiming answer with error 1, also the one that names no
        // milestone.
        Assert.Equal((1, 1), ((await ClaimAsync(2)).Error, (await ClaimAllAsync()).Error));

        async Task<ClaimTrophyRoadMilestoneResponse> ClaimAsync(int milestone)
        {
            await player.SendAsync(new ClaimTrophyRoadMilestoneRequestMessage { PayloadURI = UserPayloadURI.ClaimTrophyRoadMilestone, Payload = new() { MilestoneNumber = milestone } }, RouterHeader.User);
            return (await player.ExpectAsync<ClaimTrophyRoadMilestoneResponseMessage>()).Payload!;
        }

        async Task<ClaimAllPendingTrophyRoadMilestones> ClaimAllAsync()
        {
            await player.SendAsync(new ClaimAllPendingTrophyRoadMilestonesMessage { PayloadURI = UserPayloadURI.ClaimAllPendingTrophyRoadMilestones, Payload = new() }, RouterHeader.User);
            return (await player.ExpectAsync<ClaimAllPendingTrophyRoadMilestonesMessage>()).Payload!;
        }
    }
}
