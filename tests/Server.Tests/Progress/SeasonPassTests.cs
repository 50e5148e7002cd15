/*
 * Checks the season pass from end to end: points earned in games, rewards claimed by tier, passes
 * and tiers that are bought, the change of season and the members' boost. The helpers at the end
 * each send one request and return the payload of the answer, where a refusal is an error number
 * and not an exception. Their optional number becomes the message's sequence: the same number
 * again stands for a repeated request, which must get the first answer without a second payment.
 * Expected amounts are mostly read from the server's own table, and the clock decides which season
 * it is.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Tables;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Progress;

public class SeasonPassTests
{
    private const string Pass = "ruz_store_seasonpass_7.99usd";

    [Fact]
    public async Task GamesLeadToRewardsAndEachComesOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1], HasBots = true });
        using var player = await Player.EnterAsync(server, "device");
        // The player's last checker leaves with the first roll, while the three on the other side
        // stay where they are.
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        // No second player enters: with HasBots set the server finds the opponent itself.
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        Assert.Equal(15, (await player.ExpectAsync<GameEndMessage>()).Payload!.seasonPoints);

        var table = server.Get<SeasonPass>().Table;
        var before = await player.SignInAsync();
        Assert.Equal((1, 15, false), before.seasonPassData is { } pass ? (pass.seasonNumber, pass.seasonPoints, pass.bonusPassActive) : default);
        // Fifteen points reach tier 1 but not tier 2. The next claim fails for another reason:
        // bonus rewards need a pass that has been bought.
        Assert.Equal(1, (await ClaimAsync(player, tier: 2)).error);
        Assert.Equal(1, (await ClaimAsync(player, tier: 1, isBonus: true)).error);
        var first = await ClaimAsync(player, tier: 1, number: 1);
        Assert.Equal(table.GetTierInfo(1).freeReward.quantity, first.successfulClaims![(int)GameRewardType.Gold].Single().quantity);
        // The answer was lost, so the player asks again.
        Assert.Equivalent(first, await ClaimAsync(player, tier: 1, number: 1));
        // The same tier under a new number is a new request, and its reward is gone.
        Assert.Equal(1, (await ClaimAsync(player, tier: 1, number: 2)).error);
        // Tier 1 has been paid, so what is left is the free reward of tier 0, which needs no
        // points.
        Assert.Single((await ClaimAllAsync(player)).successfulClaims!);

        await player.SendAsync(new TestPurchaseMessage { PayloadURI = UserPayloadURI.TestPurchase, Payload = new() { packageId = Pass } }, RouterHeader.User);
        Assert.Equal((true, 1), (await player.ExpectAsync<CompletePurchaseAckMessage>()).Payload is { } receipt ? (receipt.success, receipt.seasonPassNumber) : default);
        // Buying the pass opens the bonus rewards of tiers already reached. The free ones of tiers
        // 0 and 1 are taken, so two remain.
        Assert.Equal(2, (await ClaimAllAsync(player)).successfulClaims!.Sum(static kind => kind.Value.Count));

        // The two tiers have a free and a bonus reward each, four in all. A lookup gives an empty
        // list for a kind that does not occur, so its sum is 0.
        var due = new[] { 0, 1 }.Select(table.GetTierInfo).SelectMany(static tier => new[] { tier.freeReward, tier.bonusReward }).ToLookup(static reward => reward.type, static reward => reward.quantity);
        var after = await player.SignInAsync();
        // The sum is taken over the whole test, so a reward paid twice, by a repeated claim for
        // example, would show here.
        Assert.Equal((before.coins + due[GameRewardType.Gold].Sum(), before.gems + due[GameRewardType.Gem].Sum()), (after.coins, after.gems));
        Assert.Equal(1, (await ClaimAllAsync(player)).error);
    }

    /// <summary>Whoever wins has borne off all his checkers.</summary>
    [Theory]
    [InlineData(RoomType.Classic, MatchType.MatchMaking, SuiteType.Regular)]
    [InlineData(RoomType.Hypergammon, MatchType.MatchMaking, SuiteType.Regular)]
    [InlineData(RoomType.Classic, MatchType.MatchMaking, SuiteType.Vip)]
    [InlineData(RoomType.Hypergammon, MatchType.MatchMaking, SuiteType.Vip)]
    [InlineData(RoomType.Classic, MatchType.Tournament, SuiteType.Regular)]
    public async Task EachStakePromisesWhatAWonGameBrings(RoomType roomType, MatchType matchType, SuiteType suiteType)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        // A win is worth one multiplier for each checker of the game: with 15 checkers and a
        // multiplier of 2, a stake has to promise 30 points.
        Assert.All(server.Get<GameTables>().GetBetConfig(GameMode.Public, roomType, matchType, suiteType).GetBetOptions(),
            stake => Assert.Equal(GameConfiguration.GetTokenCount(roomType) * stake.spMultiplier, stake.spPoints));
    }

    [Fact]
    public async Task OnlyTheFirstPassCostsLess()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var first = (await player.SignInAsync()).seasonPassData!.curatedPackID!;
        Assert.True((await Buying.PurchaseAsync(server, player, first)).success);
        // Day 29 lies in the second season, as the cases of ASeasonEndsByItself show, so a pass
        // can be bought again.
        clock.Days = 29;
        Assert.Equal("", (await player.SignInAsync()).seasonPassData!.curatedPackID);
        // The server refuses the cheaper pack even when a client still asks for it by name, and
        // the pass at full price remains open to him.
        Assert.Equal((1, 0), ((await Buying.OpenPaymentAsync(player, first)).ErrorCode, (await Buying.OpenPaymentAsync(player, Pass)).ErrorCode));
    }

    /// <summary>Nobody has to be there for it, and nobody loses what he has reached.</summary>
    [Theory]
    [InlineData(28, 1, true)]
    [InlineData(29, 2, false)]
    [InlineData(29 * 10, 1, false)]   // the table's seasons begin again
    public async Task ASeasonEndsByItself(int daysLater, int season, bool isPause)
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var before = await player.SignInAsync();
        await ReachAsync(player, tier: 2); // once this is answered, nothing of the sign-in is still to be done at the later time
        (clock.Days, clock.Hours) = (daysLater, 1);
        var then = await player.SignInAsync();
        var pass = then.seasonPassData!;
        // In the pause, on day 28, the points are still there and the start of the next season is
        // announced; in a new season they are back at zero.
        Assert.Equal((season, isPause, !isPause), (pass.seasonNumber, pass.nextSeasonStartTime > 0, pass.seasonPoints == 0));
        // The sign-in reply still shows the old coins. What was left comes afterwards, in a
        // message that the player has not asked for.
        Assert.Equal(before.coins, then.coins);
        var left = (await player.ExpectAsync<SeasonPassRewardsClaimMessage>()).Payload!;
        // Tier -1 stands here for no single tier, since the message covers whatever was not
        // claimed.
        Assert.Equal((true, -1, 0), (left.claimAllPending, left.tier, left.error));
        var gold = left.successfulClaims![(int)GameRewardType.Gold].Sum(static reward => reward.quantity);
        Assert.Equal(before.coins + gold, (await player.SignInAsync()).coins);
        // The second sign-in must not pay the old season again.
        Assert.Equal(before.coins + gold, (await player.SignInAsync()).coins);
    }

    [Fact]
    public async Task TheNextTierIsSoldForItsOwnPriceOnly()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var table = server.Get<SeasonPass>().Table;
        // The list starts with the price of tier 1, so tier n costs prices[n - 1].
        var prices = table.unlockGems!;
        // Tiers are sold in order, so the second is refused before the first even at the first
        // one's price; after that the right tier is refused at a wrong price.
        Assert.Equal(1, (await UnlockAsync(player, 2, prices[0])).error);
        Assert.Equal(1, (await UnlockAsync(player, 1, 0)).error);
        var first = await UnlockAsync(player, 1, prices[0], number: 1);
        // A bought tier lifts the points to the least that it needs, so tier and points still
        // agree.
        Assert.Equal((0, prices[0], table.GetMinSeasonPointsToReachTier(1)), (first.error, first.gems, first.seasonPoints));
        Assert.Equivalent(first, await UnlockAsync(player, 1, prices[0], number: 1));   // the answer was lost
        Assert.Equal(0, (await UnlockAsync(player, 2, prices[1])).error);
        var user = await player.SignInAsync();
        // A new player has 50 gems. Two prices are gone and not three, so the repeated request
        // cost nothing.
        Assert.Equal((50L - prices[0] - prices[1], 2), (user.gems, user.seasonPassData!.tiersUnlockedFromGems));
        Assert.Equal(1, (await UnlockAsync(player, 3, prices[2])).error);   // he cannot pay it

        // With these gems the refusal of tier 1 at the end cannot come from want of money.
        server.Accounts.Change(books => books.Give(books.FindByDevice("device")!.Id, gems: 1000));
        await ReachAsync(player, tier: table.GetMaxTier());
        Assert.Equal(1, (await UnlockAsync(player, table.GetMaxTier() + 1, prices[2])).error);
        // This is the pause after the first season, in which no tier is sold.
        clock.Days += 28;
        Assert.Equal(1, (await UnlockAsync(player, 1, prices[0])).error);
    }

    /// <summary>The host may have written a tier that no points lead to, or one that takes none.</summary>
    [Fact]
    public async Task NobodyPaysForATierThatNeverComes()
    {
        // Four tiers have only two steps between them: 10 points to the first, none from there to
        // the second, and nothing that leads to the third, though it has a price.
        var tiers = Enumerable.Range(0, 4).ToDictionary(static tier => tier, static tier => new SeasonTier { tierID = tier });
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [new SeasonPassConfig { version = 2, tiers = tiers, tierDeltas = [10, 0], unlockGems = [5, 5, 5] }] });
        using var player = await Player.EnterAsync(server, "device");
        // The points after each purchase must mean exactly the tier that was paid for. With a step
        // of zero taken literally, 10 points would already be tier 2.
        foreach (var tier in new[] { 1, 2 })
            Assert.Equal(tier, server.Get<SeasonPass>().Table.GetTierForSeasonPoints((await UnlockAsync(player, tier, gems: 5)).seasonPoints));
        Assert.NotEqual(0, (await UnlockAsync(player, 3, gems: 5)).error);
    }

    [Fact]
    public async Task MembersHaveMorePointsOnceASeason()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // The boost is offered with its points to a player who is no member, but the next line
        // shows that he cannot take it yet.
        var points = (await player.ExpectAsync<SeasonPassVIPBoostMessage>()).Payload!.SeasonPoints;
        Assert.NotEqual(0, await TakeAsync());
        server.Accounts.Change(static books => books.Change<Server.Users.Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        // Membership comes from the free trial; the pack must be the one that the sign-in named as
        // next.
        await player.SendAsync(new VipFreeTrialClaimMessage { PayloadURI = UserPayloadURI.VipFreeTrialClaim, Payload = new() { PackID = player.User.vipData!.NextFreePackID } }, RouterHeader.User);
        await player.ExpectAsync<VipFreeTrialClaimAckMessage>();
        Assert.Equal(0, await TakeAsync(number: 1));
        Assert.Equal(0, await TakeAsync(number: 1));   // the answer was lost
        // Both claims under number 1 were answered without an error, yet the points were added
        // once.
        Assert.Equal(points, (await player.SignInAsync()).seasonPassData!.seasonPoints);
        // Without the number of the earlier claim this is a new request, and the season's boost
        // has been used.
        Assert.NotEqual(0, await TakeAsync());

        async Task<int> TakeAsync(int number = 0)
        {
            await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.VipSeasonPassBoostClaim, Sequence = number }, RouterHeader.User);
            return (await player.ExpectAsync<VipBoostAckMessage>()).Payload!.Error;
        }
    }

    /// <summary>
    /// Request and answer are the same kind of message. In the answer the gems and the points are
    /// the server's, and the error is 0 if the tier was sold.
    /// </summary>
    private static async Task<UnlockSeasonPassTier> UnlockAsync(Player player, int tier, long gems, int number = 0)
    {
        await player.SendAsync(new UnlockSeasonPassTierMessage { PayloadURI = UserPayloadURI.UnlockSeasonPassTier, Sequence = number, Payload = new() { tier = tier, gems = gems } }, RouterHeader.User);
        return (await player.ExpectAsync<UnlockSeasonPassTierMessage>()).Payload!;
    }

    /// <summary>
    /// Puts the player on a tier without playing. The -1 in gold leaves the coins as they are,
    /// which ASeasonEndsByItself relies on. Waiting for the answer makes sure that the tier stands
    /// before the caller moves the clock.
    /// </summary>
    private static async Task ReachAsync(Player player, int tier)
    {
        await player.SendAsync(new CustomUpdateMessage { PayloadURI = UserPayloadURI.CustomDataUpdate, Payload = new() { gold = -1, gems = -1, level = -1, xp = -1, superBoostTime = -1, userRating = -1, seasonPassTier = tier } }, RouterHeader.User);
        await player.ExpectAsync<CustomUpdateMessage>();
    }

    /// <summary>
    /// Sends no number of its own, so repeated calls are separate requests and not repeats of one.
    /// </summary>
    private static Task<SeasonPassRewardsClaim> ClaimAllAsync(Player player) => AskAsync(player, new() { claimAllPending = true });

    private static Task<SeasonPassRewardsClaim> ClaimAsync(Player player, int tier, bool isBonus = false, int number = 0) =>
        AskAsync(player, new() { tier = tier, isBonusReward = isBonus }, number);

    /// <summary>
    /// The server also sends this kind of message unasked when a season has ended. A test in which
    /// that happens has to read it first, or it would be taken for the answer here.
    /// </summary>
    private static async Task<SeasonPassRewardsClaim> AskAsync(Player player, SeasonPassRewardsClaim claim, int number = 0)
    {
        await player.SendAsync(new SeasonPassRewardsClaimMessage { PayloadURI = UserPayloadURI.ClaimSeasonPassTierRewards, Sequence = number, Payload = claim }, RouterHeader.User);
        return (await player.ExpectAsync<SeasonPassRewardsClaimMessage>()).Payload!;
    }
}
