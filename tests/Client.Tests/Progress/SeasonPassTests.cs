/*
 * Tests the season pass at several depths: tiers and dice on a bare stage, claims and purchases by
 * clicks in the lobby of a client on a real server, and a lost answer with a server that the test
 * scripts itself. The lobby tests enter through OpenSeason, which returns the open modal for them
 * to search. Where something must outlast a restart of the client, several visits share one
 * running server and one folder. Tables and user data sit behind static managers, so a test that
 * needs its own puts them there before it opens the page.
 */
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Progress;

public sealed class SeasonPassTests : IDisposable
{
    /// <summary>
    /// xUnit creates an instance of the class for each test, so every test starts with its own
    /// folder.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void SeasonRewardsWaitUntilTheyAreClaimed()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var pass = new UserData().Part<SeasonPassManager>();
        var reward = new RewardDetail { type = GameRewardType.Gold, quantity = 1 };
        // The third delta is zero, so one tier needs no points beyond those of its neighbour, and
        // the last tier has no reward on either side.
        ConfigManager.I.UpdateConfig(new SeasonPassConfig
        {
            tierDeltas = [10, 10, 0, 10],
            // At the last tier the host gives nothing.
            tiers = new[] { reward, reward, reward, default }.Index().ToDictionary(static tier => tier.Index, static tier => new SeasonTier { tierID = tier.Index, freeReward = tier.Item, bonusReward = tier.Item }),
        });
        // Without season data nothing waits, even at 20 points.
        Assert.Equal(0, pass.GetUnclaimedSeasonTierRewardsCount(20));
        // Only the free rewards of tiers 0 and 1 are marked as claimed. The 21 points stored here
        // do not decide the counts below, which follow the points passed in.
        pass.SetSeasonPassData(new() { seasonPoints = 21, freePassClaims = new() { [0] = true, [1] = true } });
        // Up to 19 points all that was reached has been claimed. At 20 the free reward of tier 2
        // begins to wait, and the 21st point adds nothing.
        Assert.Equal([0, 0, 1, 1], new[] { 9, 19, 20, 21 }.Select(pass.GetUnclaimedSeasonTierRewardsCount));
        pass.Data!.bonusPassActive = true;
        // One free reward of tier 2 and three bonus rewards of tiers 0 to 2 make four, because
        // claims on the free side do not count for the bonus side. Tier 3 gives nothing and is
        // left out.
        Assert.Equal(4, pass.GetUnclaimedSeasonTierRewardsCount(20));
    }

    /// <summary>By pointer alone, and it is still so after a restart.</summary>
    [Fact]
    public async Task ATierIsTakenInTheLobbyAndThePurseIsTheServers()
    {
        // The server runs on through both visits, so it is the client that restarts. The server's
        // data has its own place within the folder that the client uses as well.
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1 } }],
        });
        var purse = 0L;
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            var before = UserManager.I.userData!.gold;
            var take = Open(driver).Find<Button>("Take")!;
            driver.Click(take);
            // A double click must pay once: the purse below may grow by a single reward only.
            driver.Click(take);
            driver.LiveUntil(() => !take.Active, "The reward stays.");
            purse = UserManager.I.userData.gold;
            // The amount comes from the table in use, so the check holds as long as the free
            // reward of tier 0 is gold.
            Assert.Equal(before + SeasonPassManager.Table.GetTierInfo(0).freeReward.quantity, purse);
            // What is locked says how it opens.
            driver.Click(driver.Stage.Root.Find<SeasonPassModal>()!.FindAll<Node>().First(static row => row.Name == "0").Find<Node>("Bonus")!);
            driver.LiveUntil(() => driver.Stage.Root.FindAll<Locale>().Any(static text => text is { IsActive: true, LocaleTag: "BUY_SP_UNLOCK" }), "Nothing explains it.");
        });
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            Assert.Equal(purse, UserManager.I.userData!.gold);
            // The button is still found in the row but is inactive, since the claim came back with
            // the user data.
            Assert.False(Open(driver).Find<Button>("Take")!.Active);
        });

        // Rows are named after their tier, so "0" is the first one, and "Free" is its half without
        // the bonus pass.
        static Node Open(StageDriver driver) => OpenSeason(driver).FindAll<Node>().First(static row => row.Name == "0").Find<Node>("Free")!;
    }

    [Fact]
    public async Task MembersTakeTheirPointsWhenTheyOpenTheSeason()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1, [(int)FeatureType.VIP] = 1 } }],
        });
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            // The membership is requested by a direct message, with the pack that the server named
            // as the next free one, so no page of the store is involved.
            PayloadSender.Send(UserPayloadURI.VipFreeTrialClaim, new VipFreeTrialClaimMessage { Payload = new() { PackID = VipManager.I!.VipData.NextFreePackID } });
            driver.LiveUntil(static () => VipManager.I.IsVipActive, "Nobody becomes a member.");
        });
        // The player is a member before this visit begins, so opening the season is all that can
        // bring up the offer.
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            OpenSeason(driver);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.SpVipBoostModal), "The points are not offered.");
            // The boost's value can serve as the expected total because the player has no season
            // points yet.
            var points = UserManager.I.userData!.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.SeasonPass)!.Value;
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<SpVipBoostModal>()!.Find<Button>("Take")!);
            driver.LiveUntil(() => UserManager.I.userData.Part<SeasonPassManager>().Data!.seasonPoints == points, "The points do not arrive.");
        });
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            // Checked first, because it shows that the points were kept. Without them a missing
            // offer would prove little.
            Assert.NotEqual(0, UserManager.I.userData!.Part<SeasonPassManager>().Data!.seasonPoints);
            OpenSeason(driver);
            // OpenSeason lets another second pass after the page has opened, which gives an
            // unwanted offer time to appear.
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.SpVipBoostModal));
        });
    }

    [Fact]
    public Task ATierThatWasJustBoughtIsNotOfferedAgain() => OnlineStage.PlayAsync(folder, new ServerSettings
    {
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1 } }],
    }, driver =>
    {
        var season = OpenSeason(driver);
        var pass = UserManager.I.userData!.Part<SeasonPassManager>();
        // Noted before the purchase, because pass.Tier moves on as soon as the answer arrives.
        var tier = pass.Tier;
        // The button on the page only opens the dialog for the tier. The one in the dialog,
        // clicked below, buys it.
        driver.Click(Unlock(season));
        driver.Live(1);
        driver.Click(Unlock(driver.Stage.Root.Find<SeasonPassTierUnlockModal>()!));
        driver.LiveUntil(() => pass.Tier > tier, "Nothing is bought.");
        // The page can still offer the bought tier after the data has moved on. As long as the
        // label beside the button names that tier, a click must not open the dialog again. From
        // tier 0, for instance, the loop goes on while the text contains "1".
        while (Unlock(season) is { } offer && offer.Parent!.Children.OfType<Locale>().Single().Text.Contains($"{tier + 1}", StringComparison.Ordinal))
        {
            driver.Click(offer);
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.SeasonPassTierUnlockModal));
        }

        // Single throws unless exactly one such button is active, so a missing or doubled offer
        // fails the test at this point.
        static Button Unlock(Node place) => place.FindAll<Button>().Single(static button => button is { Name: "Unlock", IsActive: true });
    });

    /// <summary>From the sixth season on the dice are those of an earlier one. A player who has them pays for the last tier, too, and gets gems.</summary>
    [Fact]
    public void SeasonDiceThatThePlayerHasArePromisedNoMore()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The end time lies far beyond the few seconds that the stage runs, so the season stays
        // open throughout.
        var user = UserManager.I.userData = new UserData(new UserPayload { seasonPassData = new() { seasonNumber = 1, seasonEndTime = 1000, bonusPassActive = true } });
        // The first two names are the rewards offered for the last tier. The third is added by
        // Open when the page shows its label about the dice.
        Assert.Equal("DiceFace, Dice, the season's dice", Open());
        foreach (var dice in SeasonPassManager.Table.GetDiceForSeason(1))
            user.AddDice(dice);
        // With all dice of season 1 owned, both rewards turn into gems and the label is gone.
        Assert.Equal("Gem, Gem", Open());

        // Opens the page and then the dialog for the last tier, and puts what both promise into
        // one string. The label is read before the dialog opens, and everything is closed at the
        // end so that the next call does not find the old modals.
        string Open()
        {
            ModalManager.I.OpenModal(ModalNames.SeasonPassModal);
            driver.Run(1);
            var isLedThere = driver.Stage.Root.FindAll<Locale>().Any(static text => text is { IsActive: true, LocaleTag: "DICE_AT_TIER" });
            ModalManager.I.OpenModal(ModalNames.SeasonPassTierUnlockModal, new ModalData<int>(SeasonPassManager.Table.GetMaxTier()));
            driver.Run(1);
            var offered = driver.Stage.Root.Find<SeasonPassTierUnlockModal>()!.FindAll<RewardItem>().Select(static item => $"{item.rewardInfo.type}").ToArray();
            ModalManager.I.CloseAllModals();
            driver.Run(1);
            return string.Join(", ", isLedThere ? [.. offered, "the season's dice"] : offered);
        }
    }

    /// <summary>Where the host sells no tiers, none has a price.</summary>
    [Fact]
    public Task ATierWithoutAPriceIsNotOffered() => OnlineStage.PlayAsync(folder, new ServerSettings
    {
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1 } }],
    }, static driver =>
    {
        // Taken before the update, since Table gives the new configuration afterwards. The copy
        // takes over the seasons, tiers, deltas and packs but no prices, and it has to be in place
        // before the page is built.
        var shipped = SeasonPassManager.Table;
        ConfigManager.I.UpdateConfig(new SeasonPassConfig { version = 2, seasons = shipped.seasons, tiers = shipped.tiers, tierDeltas = shipped.tierDeltas, CuratedPacks = shipped.CuratedPacks });
        Assert.DoesNotContain(OpenSeason(driver).FindAll<Button>(), static button => button is { Name: "Unlock", IsActive: true });
    });

    /// <summary>
    /// Expects a client that stands in the lobby. It returns only when the modal is open and one
    /// more second has passed, so callers can search its nodes at once.
    /// </summary>
    private static SeasonPassModal OpenSeason(StageDriver driver)
    {
        driver.Live(3);
        driver.ClickThing("season-pass");
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.SeasonPassModal), "The pass does not open.");
        driver.Live(1);
        return driver.Stage.Root.Find<SeasonPassModal>()!;
    }

    /// <summary>The server has booked it, but the line broke before the player heard of it.</summary>
    [Fact]
    public void ALostAnswerIsAskedForAgainAndCountsOnce()
    {
        using var server = new ScriptedServer { User = new UserPayload { coins = 100, seasonPassData = new() { seasonEndTime = 1000 } } };
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        SeasonPassRequests.ClaimTier(0, isBonus: false, driver.Add(new Node()));
        // The line may be cut only after the request has arrived. Cut earlier, it would test a
        // lost question instead of a lost answer.
        driver.WaitFor(() => server.Count(UserPayloadURI.ClaimSeasonPassTierRewards) == 1);
        server.Cut();
        driver.WaitFor(() => server.Count(UserPayloadURI.ClaimSeasonPassTierRewards) == 2, "Nobody asks again.");
        // The purse holds the new total, 100 and the 50 won, while the payload lists only what was
        // won. A client that added the 50 to this purse would end at 200.
        server.Send(RouterHeader.User, UserPayloadURI.ClaimSeasonPassTierRewards, new SeasonPassRewardsClaimMessage
        {
            Purse = new() { gold = 150 },
            Payload = new()
            {
                successfulClaims = new() { [(int)GameRewardType.Gold] = [new() { type = GameRewardType.Gold, quantity = 50 }] },
                seasonPassData = new() { seasonEndTime = 1000, freePassClaims = new() { [0] = true } },
            },
        });
        driver.WaitFor(() => UserManager.I.userData!.gold == 150);
        server.Cut();
        // The loss has to be seen before the return, or the wait for a connection could end on the
        // old one. After that, time passes in which a wrong third request would reach the server.
        driver.WaitFor(() => !Network.IsConnected);
        driver.WaitFor(() => Network.IsConnected);
        driver.Linger();
        Assert.Equal((2, 150L), (server.Count(UserPayloadURI.ClaimSeasonPassTierRewards), UserManager.I.userData!.gold));
    }

    /// <summary>Points can go beyond the last tier, and a table may hold a tier that takes none.</summary>
    [Theory]
    [InlineData(0, 1000)]
    [InlineData(5, 25)]
    [InlineData(30, 30)]
    [InlineData(500, 1000)]
    public void TheBarComesToItsEndWhateverWasEarned(int from, int to)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The deltas add up to 30. From 5 to 25 the bar passes the tier that takes no points, from
        // 30 to 30 it has no way to go, and from 500 to 1000 it lies wholly beyond the last tier.
        ConfigManager.I.UpdateConfig(new SeasonPassConfig
        {
            tierDeltas = [10, 0, 10, 10],
            tiers = Enumerable.Range(0, 5).ToDictionary(static tier => tier, static tier => new SeasonTier { tierID = tier }),
        });
        var bar = driver.Add(new SeasonProgress());
        var isOver = false;
        // The callback is appended to the animation, so it runs only if the filling comes to an
        // end. A bar that never finishes leaves the flag false after the three seconds.
        bar.Fill(from, to).Call(() => isOver = true);
        driver.Run(3);
        Assert.True(isOver);
    }
}
