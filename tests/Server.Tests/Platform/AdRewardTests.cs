/*
 * Claims rewards for watched adverts as a client would and checks that each is paid once, and only
 * when it is due. Nearly all the claims go through ClaimAsync, which sends one request and waits
 * for its answer; a second sign-in then shows the balance that the server has really booked. A
 * claim repeated under the same number must get its answer again without a second payment, so the
 * tests compare both the answers and the coins. Where a state is hard to reach by playing, they
 * write it straight into the books with Accounts.Change.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Platform;
using Ruzizezare.Server.Store;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Platform;

public class AdRewardTests
{
    /// <summary>Answers get lost with the connection, so every claim is made twice.</summary>
    [Fact]
    public async Task EachDrawerOfTheBoxPaysOnceAndThereAreOnlySoManyADay()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // The totals that the player should have, kept here by hand and compared with the server's
        // after each drawer.
        var (gold, gems, opened) = (player.User.coins, player.User.gems, 0);
        for (var limit = player.User.rewardBoxAdCountLimit; opened < limit; opened++)
        {
            var ads = player.User.adRewardData!;
            // The position comes from the latest sign-in, so each round claims the drawer that the
            // server names as next. The number can stay 1, because the stage tells a new claim
            // from a repeated one.
            var answer = await ClaimAsync(player, AdRewardType.RewardBox, stage: ads.stageIndex, number: 1);
            Assert.Equal((0, ads.stageIndex + 1, opened + 1), (answer.errorCode, answer.stageIndex, answer.RewardBoxAdWatchCount));
            Assert.Equivalent(answer, await ClaimAsync(player, AdRewardType.RewardBox, stage: ads.stageIndex, number: 1));
            // A drawer holds one currency, so one of these two lines adds 0. The repeated claim
            // adds nothing to either.
            gold += answer.adReward!.currencyType == GameCurrencyType.Gold ? answer.adReward.currencyCount : 0;
            gems += answer.adReward.currencyType == GameCurrencyType.Gem ? (int)answer.adReward.currencyCount : 0;
            await player.SignInAsync();
            Assert.Equal((gold, gems), (player.User.coins, player.User.gems));
        }
        // The first box has six drawers, so the rest were opened in the second: after ten, for
        // example, the stage would be 4.
        Assert.Equal((2, opened - 6), (player.User.adRewardData!.batchIndex, player.User.adRewardData.stageIndex));
        // The stage is the right one and the claim is no repetition, so what refuses it is the
        // limit for the day.
        Assert.NotEqual(0, (await ClaimAsync(player, AdRewardType.RewardBox, stage: player.User.adRewardData.stageIndex)).errorCode);
    }

    /// <summary>The table had more drawers, and more boxes, when the player was there last.</summary>
    [Theory]
    [InlineData(1, 5, 1, 0)]
    [InlineData(1, 1, 1, 1)]
    [InlineData(3, 1, 1, 0)]
    public async Task ABoxWithFewerDrawersGoesOn(int batch, int stage, int nextBatch, int nextStage)
    {
        // One box with two drawers is all that this table has. Stage 5 of box 1 lies past its end
        // and starts the box anew, stage 1 is still inside and stays, and box 3 does not exist, so
        // the player goes back to box 1.
        var reward = new GameReward { currencyType = GameCurrencyType.Gold, currencyCount = 10 };
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [new AdRewardConfig { rewardBox = new() { [1] = new() { [1] = reward, [2] = reward } } }] });
        using var player = await Player.EnterAsync(server, "device");
        // Writes the old position into the record directly; the sign-in after it has to bring it
        // into the range of the table.
        server.Accounts.Change(books => books.Change<AdRecord>(books.FindByDevice("device")!.Id, record => (record.Batch, record.Stage) = (batch, stage)));
        var ads = (await player.SignInAsync()).adRewardData!;
        Assert.Equal((nextBatch, nextStage), (ads.batchIndex, ads.stageIndex));
        // The corrected position must be good for a claim too, and not only for display.
        Assert.Equal(0, (await ClaimAsync(player, AdRewardType.RewardBox, stage: nextStage)).errorCode);
    }

    [Fact]
    public async Task WhoCannotPayAnyGameGetsTheNextOne()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // The player still has his first coins and is refused. Because a refusal is not booked,
        // number 1 is still free for the claim that is paid below.
        Assert.NotEqual(0, (await ClaimAsync(player, AdRewardType.LowBalance, number: 1)).errorCode);
        Assert.Empty(server.Accounts.Change(static books => books.Read<ClaimAnswers>(books.FindByDevice("device")!.Id)).ByDevice); // nothing was booked
        // Takes everything but 30 coins. Both claims then answer with 100, but the balance is 30 +
        // 100 = 130 and not 230.
        server.Accounts.Change(books => books.TryTake(books.FindByDevice("device")!.Id, gold: player.User.coins - 30));
        for (var i = 0; i < 2; i++)
            Assert.Equal((0, 100), await ClaimAsync(player, AdRewardType.LowBalance, number: 1) is var answer ? (answer.errorCode, answer.adReward!.currencyCount) : default);
        Assert.Equal(130, (await player.SignInAsync()).coins);
    }

    [Fact]
    public async Task AnAdvertPaysTheFirstReRollAndMoreForTheGame()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1, 3, 3] });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        // Claimed before the game begins, with the stake for which the free re-roll is meant.
        Assert.Equal(0, (await ClaimAsync(second, AdRewardType.FreeFirstReroll, stake: 100)).errorCode);
        await Quick.StartAsync(first, second, Quick.PublicGame());
        await Quick.PlaySixAndOneAsync(first);
        // The first re-roll costs nothing on this turn. Once it is used, the answer to it must
        // name a price for the next.
        Assert.Equal(0, (await second.ExpectAsync<TurnSwitchMessage>()).Payload!.nextUndoCost);
        await second.SendAsync(new FetchDiceMessage { PayloadURI = GamePayloadURI.FetchDice, Payload = new() });
        await second.SendAsync(new UndoMessage { PayloadURI = GamePayloadURI.Undo, Payload = new DiceUndo() });
        Assert.True((await second.ExpectAsync<UndoAckMessage>()).Payload!.nextUndoCost > 0);

        // Giving up ends the game at once and makes the other player the winner, whose message
        // carries the room that his claim must name.
        await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var won = (await first.ExpectAsync<GameEndMessage>()).Payload!;
        var before = await first.SignInAsync();
        // Twice under number 1, yet the balance may rise by 20 only once.
        for (var i = 0; i < 2; i++)
            Assert.Equal(0, (await ClaimAsync(first, AdRewardType.GameEndReward, room: won.roomSummary, number: 1)).errorCode);
        Assert.Equal(before.coins + 20, (await first.SignInAsync()).coins);
        // Without the number these are new claims: the first room has been paid already, and the
        // second is none that he played in.
        foreach (var room in new[] { won.roomSummary, "another" })
            Assert.NotEqual(0, (await ClaimAsync(first, AdRewardType.GameEndReward, room: room)).errorCode);
        // C# evaluates arguments from left to right, so the left side is the balance from before
        // this sign-in. Equal gems show that the re-roll was really free.
        Assert.Equal(second.User.gems, (await second.SignInAsync()).gems);
    }

    /// <summary>The host updates his server while the answer is on its way. The older version has noted no lasting number with it.</summary>
    [Fact]
    public async Task WhatAnOlderServerHasPaidIsNotPaidAgain()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        for (var i = 0; i < 2; i++)
        {
            // On the second round the stage is 1, the drawer that is next by then. The claim could
            // therefore be paid if the server did not recognise it by its number.
            Assert.Equal(0, (await ClaimAsync(player, AdRewardType.RewardBox, stage: i, number: 1, lastingNumber: 7)).errorCode);
            // Clears the lasting number in the booked answer, which leaves the record as an older
            // server would have written it.
            server.Accounts.Change(static books => books.Change<ClaimAnswers>(books.FindByDevice("device")!.Id, static answers => answers.ByDevice.Values.Single()[0].Claim = 0));
        }
        // Two claims were answered without an error, but the balance has risen by 150 in all.
        Assert.Equal(player.User.coins + 150, (await player.SignInAsync()).coins);
    }

    [Fact]
    public async Task AnAdvertDoublesTheDaysRewardOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        for (var i = 0; i < 2; i++)
        {
            // The same sequence number both times makes the second message a repetition.
            await player.SendAsync(new GetAdRewardMessage { PayloadURI = UserPayloadURI.DailyLoginAdReward, Sequence = 1 }, RouterHeader.User);
            Assert.Equal(2, (await player.ExpectAsync<DailyLoginAdRewardAckMessage>()).Payload!.rewardMultiplier);
        }
        // The day's 250 coins doubled are 500; paid for both messages they would be 1000.
        Assert.Equal(player.User.coins + 2 * 250, (await player.SignInAsync()).coins);
    }

    /// <summary>He sees adverts now and then, is paid for one after a pause, and has peace once he buys something.</summary>
    [Fact]
    public async Task OnAServerThatLivesByAdvertsABuyerSeesNone()
    {
        await using var server = await World.StartAsync(Quick.Settings with { HasAdverts = true });
        using var player = await Player.EnterAsync(server, "device");
        Assert.True(player.User.IaaData is { IsIAAUser: true, SessionResumeAds.Reward.currencyCount: 50 });
        for (var i = 0; i < 2; i++)
            Assert.Equal(0, (await ClaimAsync(player, AdRewardType.SessionResumeAds, number: 1)).errorCode);
        Assert.Equal(player.User.coins + 50, (await player.SignInAsync()).coins);

        // One delivered purchase in the record is enough to make him a buyer, without going
        // through the store.
        server.Accounts.Change(static books => books.Change<PurchaseRecord>(books.FindByDevice("device")!.Id, static purchases => purchases.Delivered.Add("token")));
        Assert.Null((await player.SignInAsync()).IaaData);
        Assert.True((await player.ExpectAsync<ExperienceSwitchMessage>()).Payload!.experienceSwitch);
        // This has no number, so it cannot be taken for the claim that was paid above. The balance
        // must stay as it was at the last sign-in.
        await ClaimAsync(player, AdRewardType.SessionResumeAds);
        Assert.Equal(player.User.coins, (await player.SignInAsync()).coins);
    }

    /// <summary>After a long time without a line a device claims many at once, but nobody gets more than he can have seen.</summary>
    [Fact]
    public async Task OneGreetingIsPaidForEachHalfMinute()
    {
        await using var server = await World.StartAsync(Quick.Settings with { HasAdverts = true });
        using var player = await Player.EnterAsync(server, "device");
        // Of the first 25 claims 20 are paid, which is 1000 coins. After one minute, two half
        // minutes, only 2 of the next 25 are paid, which is 100.
        foreach (var paid in new[] { 20, 2 })
        {
            for (var i = 0; i < 25; i++)
                await ClaimAsync(player, AdRewardType.SessionResumeAds);
            Assert.Equal(player.User.coins + paid * 50, (await player.SignInAsync()).coins);
            player.Wait(TimeSpan.FromMinutes(1));
        }
    }

    /// <summary>Testers choose the campaign that they came by, and need no special server.</summary>
    [Fact]
    public async Task ATesterCanLiveByAdverts()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // The order matters, because the campaign stays with the account: the first and the third
        // entry send the same text, but the third comes after the adverts were chosen and must
        // leave them on.
        foreach (var (campaign, lives) in new[] { ("", false), ("adverts", true), ("", true), ("none", false) })
        {
            await player.SendAsync(new CustomUpdateMessage { PayloadURI = UserPayloadURI.CustomDataUpdate, Payload = new() { gold = -1, gems = -1, level = -1, xp = -1, campaignID = campaign } }, RouterHeader.User);
            // Waiting for the answer makes sure that the change is booked before the sign-in reads
            // it.
            await player.ExpectAsync<CustomUpdateMessage>();
            Assert.Equal(lives, (await player.SignInAsync()).IaaData is { IsIAAUser: true, IsBannerAdsEnabled: true });
        }
    }

    /// <summary>The copy of the program says what it was handed out for. What clients are to remind absent players of comes with the same record.</summary>
    [Fact]
    public async Task WhoComesByTheCampaignLivesByAdvertsFromThenOn()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device", new UserGet { campaign = "adverts" });
        Assert.NotNull(player.User.IaaData);
        // The campaign is not given again here, so it must have been kept with the account.
        Assert.NotNull((await player.SignInAsync()).IaaData);
        // Sorted, because a dictionary promises no order of its keys.
        Assert.Equal([6, 15, 18, 29], player.User.notificationData!.Keys.Order());
        Assert.All(player.User.notificationData.Values, static times => Assert.All(times, static time => Assert.True(time > 0)));
    }

    /// <summary>
    /// Sends one claim and returns the answer, which may be a refusal, so callers have to look at
    /// errorCode. Two claims with the same number other than 0 are one claim repeated; with 0, the
    /// default, each is a new one. The lasting number travels beside it in Claim.
    /// </summary>
    private static async Task<AdRewardAck> ClaimAsync(Player player, AdRewardType type, int stage = 0, long stake = 0, string? room = null, int number = 0, long lastingNumber = 0)
    {
        await player.SendAsync(new GetAdRewardMessage
        {
            PayloadURI = UserPayloadURI.GetAdReward,
            Sequence = number,
            Claim = lastingNumber,
            Payload = new() { rewardType = (int)type, stageIndex = stage, betAmount = stake, roomSummary = room },
        }, RouterHeader.User);
        return (await player.ExpectAsync<AdRewardAckMessage>()).Payload!;
    }
}
