/*
 * Plays the pass page, where rolls become points, points become tiers and tiers give rewards. Four
 * of the tests run a client against a real server through OnlineStage.PlayAsync and unlock the
 * feature at level 1 by a table of their own. The last two have no server: they put the user's
 * data in place by hand and register the features themselves. Clicks go in through the driver, and
 * what comes of them is read from the pass data and from the modals that ModalManager reports as
 * open. Waiting is done by condition, because answers take their time.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Store;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Passes;

/// <summary>The page on which rolls become rewards.</summary>
public sealed class PassScreenTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so no case finds the server data of another here.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>He takes his free dice and holds the button down. Each roll is seen, and then he can buy more.</summary>
    [Theory]
    [InlineData("dice", ModalNames.TumblerDiceClaimModal, ModalNames.TumblerDicePurchaseModal)]
    [InlineData("propeller", ModalNames.PropellerClaimModal, ModalNames.PropellerPurchaseModal)]
    public async Task WhoeverHoldsTheButtonRollsUntilNothingIsLeft(string thing, string grant, string shop)
    {
        // The server is started here and outlives the first client, so that a second one can be
        // asked at the end what has been kept.
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.RERO_ZURER] = 1, [(int)FeatureType.VadavariRero] = 1 } }],
        });
        var names = PassNames.All.Single(names => names.Thing == thing);
        var (points, seen) = (0, 0);
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            driver.Live(3);
            driver.ClickThing(thing);
            driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(grant), "There are no free rolls.");
            driver.Live(1);
            var page = driver.Stage.Root;
            driver.Click(page.FindAll<Button>().Last(static button => button is { Name: "Take", IsActive: true }));
            // Both have to be waited for: the rolls must have arrived, and the claim modal must no
            // longer cover the button.
            driver.LiveUntil(() => names.Pass!.Data.Rolls == names.Pass.Table.FreeRolls && !ModalManager.I.IsModalOpenByName(grant), "The rolls do not come.");
            driver.Live(1);
            // Listening starts only after the claim, and counts one event for each roll that is
            // shown.
            EventManager.I.StartListening(names.Rolled, _ => seen++);

            var button = page.FindAll<Button>().Single(static button => button is { Name: "Roll", IsActive: true });
            // The multiplier serves as the sign of rolling by itself: it is locked while that goes
            // on and free again once it stops.
            var multiplier = page.FindAll<Button>().Single(static button => button is { Name: "Multiplier", IsActive: true });
            // The place is taken once, so that pressing and letting go hit the same point even if
            // the button moves or changes.
            var place = StageDriver.MiddleOf(button);
            Hold();
            var lastTurn = driver.Stage.Time;
            // Each look at a locked multiplier moves lastTurn forward. Only when it has been free
            // for more than ten seconds with rolls left is the button held again. If lastTurn is
            // 40, that happens after 50.
            driver.LiveUntil(() =>
            {
                if (!multiplier.Interactable)
                    lastTurn = driver.Stage.Time;
                // An answer that is late on a busy machine ends it, and he goes on.
                if (driver.Stage.Time > lastTurn + 10 && names.Pass!.Data.Rolls > 0)
                    Hold();
                return ModalManager.I.IsModalOpenByName(shop);
            }, "Nothing is offered at the end.");
            points = names.Pass!.Data.Points;
            // As many rolls were seen as were given, so none was skipped or shown twice, and the
            // multiplier is free again.
            Assert.Equal((names.Pass.Table.FreeRolls, 0, true), (seen, names.Pass.Data.Rolls, multiplier.Interactable));

            void Hold()
            {
                // The pointer stays down until the rolling goes on by itself and is then lifted,
                // so the remaining rolls have to come without a finger on the button.
                driver.Stage.Input.PointerMoved(place);
                driver.Stage.Input.PointerDown(place);
                driver.LiveUntil(() => !multiplier.Interactable, "It does not go on by itself.");
                driver.Stage.Input.PointerUp(place);
            }
        });
        // A fresh client on the same server must find the same points and no rolls, which shows
        // that the server counted as the first client did.
        await OnlineStage.PlayAsync(server, folder.Path, _ => Assert.Equal((points, 0), (names.Pass!.Data.Points, names.Pass.Data.Rolls)));
    }

    /// <summary>Whatever lies over the page goes with it. What he has reached comes by itself, and the next round begins with an empty cup.</summary>
    [Theory]
    [InlineData(ModalNames.ReroZurerModal)]
    [InlineData(ModalNames.TumblerDiceClaimModal)]
    [InlineData(ModalNames.TumblerDicePurchaseModal)]
    [InlineData(ModalNames.ReroZurerRoyalPassModal)]
    public Task TheEndFindsThePlayerOnThePage(string top)
    {
        // The server's days are moved by hand through this clock, while the client counts down its
        // own seconds.
        var clock = new Later();
        return OnlineStage.PlayAsync(folder, new ServerSettings { Clock = clock, Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.RERO_ZURER] = 1 } }] }, driver =>
        {
            var pass = PassNames.ReroZurer.Pass!;
            driver.Live(3);
            ModalManager.I.OpenModal(ModalNames.ReroZurerModal);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.TumblerDiceClaimModal), "There are no free rolls.");
            // The claim modal comes up by itself with the page. It is closed unless it is the very
            // one that shall lie on top.
            if (top != ModalNames.TumblerDiceClaimModal)
                ModalManager.I.CloseModalByName(ModalNames.TumblerDiceClaimModal);
            // For ReroZurerModal nothing more is opened, since the page itself is already there.
            if (!ModalManager.I.IsModalOpenByName(top))
                ModalManager.I.OpenModal(top);
            driver.Live(1);
            // The server's clock has to be past the end before the client's countdown runs out a
            // tenth of a second later. Otherwise the client would hear of a round that still runs.
            clock.Days = 7;
            pass.Data.SecondsToEnd = .1;
            driver.LiveUntil(() => !ModalManager.I.IsModalOpenByName(ModalNames.ReroZurerModal) && !ModalManager.I.IsModalOpenByName(top), "The page stays.");
            // SecondsToNext above zero shows that the client has learnt when the next round
            // starts, and only then can that countdown be shortened too.
            driver.LiveUntil(() => pass.Data.SecondsToNext > 0, "Nobody tells when it begins again.");
            clock.Days = 8;
            pass.Data.SecondsToNext = .1;
            // It must be round 2 and live. The first round, still held in the client's data, would
            // not do.
            driver.LiveUntil(() => pass is { IsLive: true, Data.EventID: 2 }, "It does not begin again.");
            ModalManager.I.OpenModal(ModalNames.ReroZurerModal);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.TumblerDiceClaimModal), "There are no new free rolls.");
        });
    }

    /// <summary>Nobody has to take the last tier's rewards, and nobody misses that he has them: one comes once the roll has been seen, the other with
    /// the royal pass.</summary>
    [Fact]
    public Task TheLastTierCelebratesItsRewards() => OnlineStage.PlayAsync(folder, new ServerSettings { IsDevelopment = true, Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.RERO_ZURER] = 1 } }] }, driver =>
    {
        var pass = PassNames.ReroZurer.Pass!;
        var last = pass.Table.GetMaxTier();
        driver.Live(3);
        // One point short of the last tier, so that whatever the dice show, a single roll reaches
        // it.
        Tester.Change(new() { reroZurerPoints = pass.Table.GetMinPointsToReach(last) - 1, reroZurerDiceRolls = 2 });
        driver.LiveUntil(() => pass.Tier == last - 1 && pass.Data.Rolls == 2, "The tester's wish is not heard.");
        ModalManager.I.OpenModal(ModalNames.ReroZurerModal);
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.TumblerDiceClaimModal), "There are no free rolls.");
        // The free dice stay unclaimed, as the two rolls given above are enough.
        ModalManager.I.CloseModalByName(ModalNames.TumblerDiceClaimModal);
        driver.Live(1);
        var page = driver.Stage.Root.Find<ReroZurerModal>()!;
        page.FindAll<Button>().Single(static button => button is { Name: "Roll", IsActive: true }).Press();
        driver.LiveUntil(() => pass.IsTaken(last, isFree: true), "The last tier keeps its reward.");
        // The reward is already booked here while its modal is still to come, because the roll is
        // shown first.
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal));
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal), "Nobody tells of the reward.");
        LeaveWith(ModalNames.RewardsClaimModal);

        ModalManager.I.OpenModal(ModalNames.ReroZurerRoyalPassModal);
        driver.Live(1);
        driver.Buy(driver.Stage.Root.Find<ReroZurerRoyalPassModal>()!.Find<BuyButton>()!);
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.PurchaseSuccessfulModal), "Nobody tells of what was bought.");
        // While the purchase is being confirmed the royal reward has not been taken yet. It
        // follows once that modal has been left.
        Assert.False(pass.IsTaken(last, isFree: false));
        LeaveWith(ModalNames.PurchaseSuccessfulModal);
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal), "Nobody tells of the royal reward.");
        Assert.True(pass.IsTaken(last, isFree: false));

        // Enter is pressed every half second until the modal has gone, so a press that comes too
        // early does no harm.
        void LeaveWith(string modal) => driver.LiveUntil(() =>
        {
            driver.Press(Key.Enter);
            driver.Live(.5);
            return !ModalManager.I.IsModalOpenByName(modal);
        }, $"{modal} stays.");
    });

    /// <summary>In the short game rolls lie on the board.</summary>
    [Theory]
    [InlineData(RoomType.Classic, true)]
    [InlineData(RoomType.Hypergammon, false)]
    public Task UntilTheFirstTurnTheTrayGlowsThatEarnsRolls(RoomType roomType, bool glows) => OnlineStage.PlayAsync(folder, new ServerSettings { Seed = 3, Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.RERO_ZURER] = 1, [(int)FeatureType.Hypergammon] = 1 } }] }, driver =>
    {
        // Started directly and without a matching screen, so that the toss is reached with no
        // click in the lobby.
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = roomType, matchType = MatchType.MatchMaking, roomCost = 100, isRemoteGame = true, showMatchingScreen = false });
        driver.LiveUntil(static () => GameManager.I.gameState == GameState.Toss);
        // The classic tray is lit before the first turn and the Hypergammon tray is not.
        Assert.Equal(glows, IsLit());
        driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active);
        driver.Live(1);
        // In both kinds of room the light must be out once play has begun.
        Assert.False(IsLit());

        // Looks at the player's own tray, which is found by his index in the game and not by a
        // fixed side.
        static bool IsLit() => ((GameBoard)GameManager.I.gameBoard!).GetBearingSlotHandler(GameManager.I.gameData!.selfIndex).Glows;
    });

    [Fact]
    public void WhoHasNoRollsWhenNoneAreSoldAnyMoreIsToldHowToWinThem()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The free dice are marked as claimed and no tumblerDice are given, so he has nothing to
        // roll with, and 3000 seconds of the event are left.
        UserManager.I.userData = new UserData(new UserPayload { xp = 100000, reroZurerData = new() { eventID = 1, secondsToEventEnd = 3000, isFreeTumblerDiceClaimed = true } });
        FeaturesHelper.RegisterAllStaticFeatures();
        ModalManager.I.OpenModal(ModalNames.ReroZurerModal);
        driver.Run(1);
        driver.Click(driver.Stage.Root.FindAll<Button>().Single(static button => button is { Name: "Roll", IsActive: true }));
        driver.Run(1);
        // Pressing Roll leads to the explanation, which is recognised by the tag of its first step
        // and not by its wording, so the language does not matter.
        Assert.Contains(driver.Stage.Root.FindAll<Locale>(), static text => text is { LocaleTag: "PASS_STEP_1_TEXT", IsActive: true });
    }

    [Fact]
    public void ARollOverManyTiersOpensThemAll()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { xp = 100000, reroZurerData = new() { eventID = 1, tumblerDice = 3, secondsToEventEnd = 9000, isFreeTumblerDiceClaimed = true } });
        FeaturesHelper.RegisterAllStaticFeatures();
        ModalManager.I.OpenModal(ModalNames.ReroZurerModal);
        driver.Run(1);
        var pass = PassNames.ReroZurer.Pass!;
        // The points are raised by hand because no server answers here. This comes before the
        // event, which only tells the page what was rolled.
        pass.Data.Points += 450;
        // Five sixes score 350 and a bonus of 100, which makes the 450 added above.
        EventManager.I.TriggerEventNew<IPassRollData>(PassNames.ReroZurer.Rolled, new TumblerDiceRollData
        {
            tumblerRolls = [6, 6, 6, 6, 6],
            rollScore = 350,
            bonusScore = 100,
            comboType = DiceRollsCombo.AllSame,
            totalScore = 450,
        });
        driver.Run(5);
        Assert.Equal(3, pass.Tier);
        // A tier counts as open when its row is shown and the Take button on its free side is
        // active.
        var open = driver.Stage.Root.FindAll<AbstractBaseScrollItem>().Where(static row => row.IsActive && row.Find<Node>("Free")!.Find<Button>("Take")!.Active).Select(static row => row.Name);
        // One roll passes tiers 1, 2 and 3, and all of them must be open, not just the one
        // reached. They are sorted first, so the order of the rows on the page is left out of it.
        Assert.Equal(["1", "2", "3"], open.Order());
    }
}
