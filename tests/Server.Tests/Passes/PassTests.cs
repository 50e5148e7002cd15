/*
 * Takes the two ammo passes through a whole round: earning rolls, rolling for points, claiming
 * tiers, buying, and the settling when the round ends. Tests write rolls, points or experience
 * straight into the account, send the request a client would send, and compare the answer with the
 * record at the next sign-in. ClimbAsync is generic over the message types, so one walk serves
 * both passes. Rounds repeat every eight days and the last day is a break, which explains the days
 * set on the Calendar.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Passes;

/// <summary>Both ammo passes. They are twins, so most is said of one and holds for the other.</summary>
public class PassTests
{
    private const string RoyalPass = "ruz_store_rerozurer_4.99usd";

    /// <summary>All the way to the last tier, taking rewards now and then as they come. Each is paid once, and the record says what the answers said.</summary>
    [Fact]
    public async Task RollsLeadThroughAllTiersAndEachRewardComesOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        await ClimbAsync<TumblerDiceRoll, TumblerDiceRollData, ReroZurerRewardsClaimResponse>(server, server.Get<ReroZurer>(), player, static user => user.reroZurerData!);
        await ClimbAsync<PropellerRoll, PropellerRollData, VadavariReroRewardsClaimResponse>(server, server.Get<VadavariRero>(), player, static user => user.VadavariReroData!);
    }

    /// <summary>
    /// The pass supplies the addresses and the table, and read picks its data out of the user
    /// record. Both requests go through the local functions below, which send one message and wait
    /// for its answer.
    /// </summary>
    private static async Task ClimbAsync<TWish, TRolled, TClaimed>(GameServer server, AmmoPass pass, Player player, Func<UserPayload, IPassData> read)
        where TWish : IPassRoll, new() where TRolled : IPassRollData where TClaimed : IPassRewardsClaimResponse
    {
        var (table, account) = (pass.Table, server.Accounts.Change(static books => books.FindByDevice("device")!.Id));
        // A thousand rolls are enough for the way to the last tier, and the royal pass opens the
        // second track, so both lists of rewards can be claimed.
        server.Accounts.Change(books => pass.Change(books, account, static record => (record.Round.Rolls, record.Round.HasRoyalPass) = (1000, true)));
        var before = await player.SignInAsync();
        var (points, rolls, given) = (0, 1000, new List<PassTier>());
        for (var turn = 0; points < table.GetMinPointsToReach(table.GetMaxTier()); turn++)
        {
            // Takes the multipliers of the table in turn, so that each one is used if the climb
            // lasts long enough.
            var multiplier = table.Multipliers![turn % table.Multipliers.Count];
            var roll = await RollAsync(multiplier);
            // A roll costs as many rolls as its multiplier, which also multiplies the faces. With
            // multiplier 2 and faces that add up to 7, two rolls go and the score is 14. The
            // expected count is lowered inside the comparison.
            Assert.Equal((0, rolls -= multiplier, multiplier * roll.Faces!.Sum()), (roll.Error, roll.RollsLeft, roll.RollScore));
            Assert.Equal(roll.RollScore + roll.BonusScore, roll.TotalScore);
            points += roll.TotalScore;
            // Claiming at every third turn mixes claims with rolls. An error only means that no
            // new tier was reached since the last claim, so it is passed over.
            if (turn % 3 == 0 && await ClaimAsync(new() { claimAll = true }) is { Error: 0 } some)
                given.AddRange(some.SuccessfulClaims!);
        }
        // At the last tier a further roll is refused, and it costs nothing.
        Assert.Equal((1, rolls), (await RollAsync(1)) is var late ? (late.Error, late.RollsLeft) : default);

        // The last tier, one track after the other. An answer that was lost comes again.
        var last = table.GetMaxTier();
        // The claims on the way may have taken the last tier already. If not, its free and royal
        // rewards are claimed apart.
        if (given.TrueForAll(tier => tier.tierID != last))
            foreach (var isFree in new[] { true, false })
            {
                var claim = new PassRewardsClaimRequest { tier = last, isFreeReward = isFree };
                var first = await ClaimAsync(claim, number: isFree ? 1 : 2);
                // The same sequence number marks a repeated request and brings the same answer
                // without a second payment. The claim after it has another number, counts as new,
                // and is refused.
                Assert.Equivalent(first, await ClaimAsync(claim, number: isFree ? 1 : 2));
                Assert.Equal(1, (await ClaimAsync(claim)).Error);
                given.AddRange(first.SuccessfulClaims!);
            }
        // Collects the tiers that were reached after the last claim on the way; one more claim
        // must then find nothing.
        if (await ClaimAsync(new() { claimAll = true }) is { Error: 0 } rest)
            given.AddRange(rest.SuccessfulClaims!);
        Assert.Equal(1, (await ClaimAsync(new() { claimAll = true })).Error);

        // All that the table promises, free and royal, from tier 1 to the last, for the event in
        // which the climb began.
        var all = Enumerable.Range(1, last).Select(tier => table.GetTier(tier, read(before).EventID)).SelectMany(static tier => tier.freeRewards!.Concat(tier.royalRewards!)).ToArray();
        var paid = given.SelectMany(static tier => tier.freeRewards!.Concat(tier.royalRewards!)).ToArray();
        // The claims came in another order than the tiers, so both lists are sorted by type before
        // they are compared.
        Assert.Equal(all.Select(static reward => reward.type).Order(), paid.Select(static reward => reward.type).Order());
        var after = await player.SignInAsync();
        // The table's sums must match what the account gained, so a reward paid twice or left out
        // would show here.
        Assert.Equal((before.coins + RewardLists.GetTotalGold(all), before.gems + RewardLists.GetTotalGems(all)), (after.coins, after.gems));
        Assert.Equal((points, rolls), (read(after).Points, read(after).Rolls));

        async Task<TRolled> RollAsync(int multiplier)
        {
            await player.SendAsync(new PassMessage<TWish> { PayloadURI = pass.Addresses.Roll, Payload = new() { Multiplier = multiplier } }, RouterHeader.User);
            return (await player.ExpectAsync<PassMessage<TRolled>>()).Payload!;
        }

        async Task<TClaimed> ClaimAsync(PassRewardsClaimRequest claim, int number = 0)
        {
            await player.SendAsync(new PassMessage<PassRewardsClaimRequest> { PayloadURI = pass.Addresses.Claim, Sequence = number, Payload = claim }, RouterHeader.User);
            return (await player.ExpectAsync<PassMessage<TClaimed>>()).Payload!;
        }
    }

    [Theory]
    [InlineData(-5), InlineData(0), InlineData(3), InlineData(20)]
    public async Task NobodyRollsForWhatTheTableDoesNotOffer(int multiplier)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // Twelve rolls would pay for 3, so that case is refused because of the multiplier and not
        // for want of rolls.
        server.Accounts.Change(books => server.Get<ReroZurer>().AddRolls(books, books.FindByDevice("device")!.Id, 12));
        await player.SendAsync(new PassMessage<TumblerDiceRoll> { PayloadURI = UserPayloadURI.GetTumblerDiceRollMultiplierData, Payload = new() { diceRollMultiplier = multiplier } }, RouterHeader.User);
        Assert.NotEqual(0, (await player.ExpectAsync<PassMessage<TumblerDiceRollData>>()).Payload!.error);
        // A refused roll takes no dice and gives no points.
        Assert.Equal((12, 0), (await player.SignInAsync()).reroZurerData is { } pass ? (pass.tumblerDice, pass.reroZurerPoints) : default);
    }

    /// <summary>Every fifth checker pays, in games of players whom their level has brought so far.</summary>
    [Theory]
    [InlineData(1_000_000, 5, 2, 1)]
    [InlineData(0, 0, 0, 0)]
    public async Task CheckersBorneOffBringRolls(int xp, int borneOff, int dice, int propellers)
    {
        // The dice are fixed so that the game always takes the same course: the player rolls, the
        // bot answers, and his second roll bears off the last checker.
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1, 1, 2, 6, 6], HasBots = true });
        using var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice("device")!.Id, profile => profile.Xp = xp));
        // Five checkers of the player are left, which is just enough for one payment.
        var wish = Quick.OnBoard([23, 23, 23, 23, 23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        // The first roll does not end the game, so the turn has to be closed before the bot can
        // play.
        await player.SendAsync(GamePayloadURI.AllMovesDone);
        await player.ExpectAsync<TurnSwitchMessage>(static turn => turn.Payload!.activeIndex == 0);
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        var earned = (await player.ExpectAsync<GameEndMessage>()).Payload!.ammoDelta!;
        // The game counts the checkers, five of them, and not the rolls they bring. If the level
        // is too low there is no entry, and the default value gives 0.
        Assert.Equal(borneOff, earned.GetValueOrDefault((int)AmmoType.ReroZurer).ammoPicked);
        var user = await player.SignInAsync();
        // Five checkers bring two dice for one pass and one propeller for the other.
        Assert.Equal((dice, propellers), (user.reroZurerData!.tumblerDice, user.VadavariReroData!.propeller));
    }

    /// <summary>He may be there when it ends, or come back long after. What he has reached is his, once.</summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(7, false)]
    [InlineData(8, false)]   // the next round runs already
    [InlineData(24, false)]
    public async Task WhatIsLeftOfARoundComesByItself(int daysLater, bool isThere)
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var (pass, before) = (server.Get<ReroZurer>(), player.User);
        // Exactly the points for tier 3, and nine rolls that are never used. No royal pass is set,
        // so only free rewards are due.
        server.Accounts.Change(books => pass.Change(books, books.FindByDevice("device")!.Id, record => (record.Round.Points, record.Round.Rolls) = (pass.Table.GetMinPointsToReach(3), 9)));
        (clock.Days, clock.Hours) = (daysLater, 1);
        // Either asking for the pass while connected or signing in anew makes the server close the
        // old round. The claim answer then comes without having been requested.
        if (isThere)
            await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.ReroZurerData }, RouterHeader.User);
        else
            await player.SignInAsync();
        var left = (await player.ExpectAsync<PassMessage<ReroZurerRewardsClaimResponse>>()).Payload!;
        Assert.Equal((true, 0), (left.claimAll, left.error));
        Assert.Equal([1, 2, 3], left.successfulClaims!.Select(static tier => tier.tierID));
        // The nine unused rolls are lost with the round; only tiers already reached are paid.
        Assert.Equal(0, left.reroZurerData!.tumblerDice);
        var gold = left.successfulClaims!.Sum(static tier => RewardLists.GetTotalGold(tier.freeRewards));
        // Asking for the pending rewards after that must not pay them again, and neither must the
        // two sign-ins.
        await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.ClaimPendingReroZurerRewards }, RouterHeader.User);
        for (var time = 0; time < 2; time++)
            Assert.Equal(before.coins + gold, (await player.SignInAsync()).coins);
        // Of each eight days the one with remainder 7 is the break: day 7 waits for the next
        // round, while days 8 and 24 have remainder 0 and lie in a running one.
        Assert.Equal(daysLater % 8 == 7, player.User.reroZurerData!.secondsToStartNextEvent > 0);
    }

    [Fact]
    public async Task RollsAreGivenOnceAndSoldForGems()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var table = server.Get<ReroZurer>().Table;
        // Sent by the server after entering. Its Ammo is the size of the members' gift, which is
        // needed for the sum further down.
        var offer = (await player.ExpectAsync<PassMessage<PassVIPBoost>>(static message => message.PayloadURI == UserPayloadURI.VipReroZurerBoost)).Payload!;
        Assert.Equal(1, await TakeAsMemberAsync());
        // The two calls run from left to right, so the first gets the free rolls and the second
        // finds them taken.
        Assert.Equal((table.FreeRolls, 0), (await TakeAsync(), await TakeAsync()));
        server.Accounts.Change(static books => Quick.MakeMember("device", books));
        // Becoming a member in the middle does not open the gift for the round that runs; the next
        // round does.
        Assert.Equal(1, await TakeAsMemberAsync());

        // The next round has new ones.
        clock.Days = 8;
        // The member takes the gift once. After that the ordinary free rolls give nothing in the
        // same round.
        Assert.Equal((0, 1, 0), (await TakeAsMemberAsync(), await TakeAsMemberAsync(), await TakeAsync()));

        // Makes sure that the gems last for at least one purchase, whatever the player began with.
        server.Accounts.Change(books => books.Give(books.FindByDevice("device")!.Id, gems: table.PurchaseGems));
        var gems = (await player.SignInAsync()).gems;
        var bought = await BuyAsync();
        Assert.Equal((0, table.PurchaseCount, table.PurchaseGems), (bought.error, bought.tumblerDiceCount, bought.gemsDeducted));
        // The dice are the gift and the purchase alone, so nothing was carried over from the round
        // before.
        Assert.Equal((gems - table.PurchaseGems, offer.Ammo + bought.tumblerDiceCount), await player.SignInAsync() is var user ? (user.gems, user.reroZurerData!.tumblerDice) : default);
        // Spends the gems until they no longer cover the price. The sign-in renews player.User,
        // without which the loop would not see the falling amount.
        while (player.User.gems >= table.PurchaseGems)
        {
            Assert.Equal(0, (await BuyAsync()).error);
            await player.SignInAsync();
        }
        Assert.Equal((1, 0), await BuyAsync() is var poor ? (poor.error, poor.tumblerDiceCount) : default);

        async Task<int> TakeAsync()
        {
            await player.SendAsync(UserPayloadURI.ClaimTumblerDice, RouterHeader.User);
            return (await player.ExpectAsync<PassMessage<TumblerDiceClaim>>()).Payload.diceAwarded;
        }

        async Task<int> TakeAsMemberAsync()
        {
            await player.SendAsync(UserPayloadURI.VipReroZurerBoostClaim, RouterHeader.User);
            return (await player.ExpectAsync<VipBoostAckMessage>()).Payload!.Error;
        }

        async Task<TumblerDicePurchaseResponse> BuyAsync()
        {
            await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.BuyTumblerDice }, RouterHeader.User);
            return (await player.ExpectAsync<PassMessage<TumblerDicePurchaseResponse>>()).Payload;
        }
    }

    [Fact]
    public async Task TheRoyalPassIsSoldForOneRound()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var receipt = await Buying.PurchaseAsync(server, player, RoyalPass);
        // The receipt names the event for which the pass was bought, and 0 for the twin, which
        // stays closed.
        Assert.Equal((true, 1, 0), (receipt.success, receipt.royalPassForEventID, receipt.vadavariReroForEventID));
        // While the pass is active, a second payment for it is not even opened.
        Assert.NotEqual(0, (await Buying.OpenPaymentAsync(player, RoyalPass)).ErrorCode);
        Assert.Equal((true, false), await player.SignInAsync() is var user ? (user.reroZurerData!.royalPassActive, user.VadavariReroData!.vadavariReroActive) : default);
        clock.Days = 8;
        // The next round begins without the pass, as it was bought for one event and not for good.
        Assert.False((await player.SignInAsync()).reroZurerData!.royalPassActive);
        (clock.Days, clock.Hours, clock.Minutes) = (14, 23, 30);
        // He has no pass now, yet the sale is closed: day 14 at 23:30 is the seventh day of the
        // round that began on day 8, half an hour before the break on day 15.
        Assert.NotEqual(0, (await Buying.OpenPaymentAsync(player, RoyalPass)).ErrorCode);
    }
}
