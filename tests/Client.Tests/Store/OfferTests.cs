/*
 * Follows limited offers from the choice of a name and theme to the purchase and the offer after
 * it. The purchase runs against a real server over several sessions on one data folder. The other
 * tests set up a user by hand, give him active offers through Offers.Update with an ID and the
 * seconds left, and look at the dialog or at what the managers decide. Requests for a next offer
 * are counted on a scripted server. Much of the state sits in singletons such as UserManager and
 * Launch.Current, so each test fills in what it needs after the stage is made.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Store;

public sealed class OfferTests
{
    [Fact]
    public async Task TheWelcomePackIsBoughtFromItsDialogAndGivesWayToTheNextOffer()
    {
        using var folder = new DataFolder();
        var settings = new ServerSettings { Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };
        // A new player is greeted first.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        (long, long, int) purse = default;
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            var user = UserManager.I.userData!;
            // Kept from before the purchase, because Active is the next offer once this one is
            // bought.
            var (gold, gems, pack) = (user.gold, user.gems, user.Part<Offers>().Active);
            Assert.True(user.Part<Offers>() is { IsWelcome: true, TimeLeft: > 60 });
            driver.ClickThing("offer");
            driver.Live(1);
            driver.Buy(driver.Stage.Root.Find<OfferHandlerModal>()!.Find<BuyButton>()!);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.PurchaseSuccessfulModal), "Nothing arrives.");
            Assert.Equal((gold + pack.coins, gems + pack.gems), (user.gold, user.gems));
            // Single also demands that the pack holds exactly one kind of dice.
            Assert.True(user.diceData.ContainsKey(pack.dice!.Single()));
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.OfferHandlerModal));
            // The next offer is looked at after the purchase has ended, for until then the bought
            // one may keep its place.
            driver.LiveUntil(() => !PurchaseManager.I.IsPackPurchasePending(pack.packageId!), "The purchase has no end.");
            Assert.True(user.Part<Offers>() is { IsWelcome: false, ActiveID: > 0 });
            // The offer's ID belongs to the comparison: the next session must find the same
            // successor, not merely the same money.
            purse = (user.gold, user.gems, user.Part<Offers>().ActiveID);
            // The same thing leads to whichever offer runs.
            ModalManager.I.CloseAllModals();
            driver.Live(1);
            driver.ClickThing("offer");
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.OfferHandlerModal), "The next offer does not open.");
        });
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            Assert.Equal(purse, (UserManager.I.userData!.gold, UserManager.I.userData.gems, UserManager.I.userData.Part<Offers>().ActiveID));
            // Others of this price hold less. The question before the payment names what the dialog has shown.
            driver.ClickThing("offer");
            driver.Live(1);
            var price = driver.Stage.Root.Find<OfferHandlerModal>()!.Find<BuyButton>()!;
            driver.LiveUntil(() => price.Interactable && PurchaseManager.I.IsInitialized(), "The price cannot be pressed.");
            driver.Click(price);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "The shop does not ask.");
            // Both amounts have to stand in one label. Two labels with one amount each would not
            // do.
            Assert.Contains(driver.Stage.Root.Find<CommonModal>()!.FindAll<Label>(), static label => label.Text.Contains("27K", StringComparison.Ordinal) && label.Text.Contains("330", StringComparison.Ordinal));
        });
    }

    /// <summary>It comes up by itself, between rewards that Enter collects.</summary>
    [Theory]
    [InlineData("offer/welcome")]
    [InlineData("endless/paid")]
    [InlineData("vip/pass")]
    public void WhoeverGoesOnPressingEnterBuysNothing(string page)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(driver.Stage.Catalog.Find<Sample>(page)!) } }, page);
        driver.Run(2);
        // Single makes sure that the page shows one price, so the count below covers all that
        // could be bought.
        var price = driver.Stage.Root.FindAll<BuyButton>().Single(static button => button.IsActive);
        var presses = 0;
        price.Clicked += () => presses++;
        driver.Press(Key.Enter);
        driver.Press(Key.Space);
        Assert.Equal(0, presses);
        // Enter may buy once the player has moved the focus to the price himself. The loop relies
        // on Tab reaching it.
        while (driver.Stage.Input.Focus != price)
            driver.Press(Key.Tab);
        driver.Press(Key.Enter);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void AnOfferKeepsItsNameWhileItLastsAndTheNextOneHasAnother()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var offer = new Offer { id = 10100, coins = 5, gems = 5 };
        var deal = Deal.For(offer, secondsLeft: 600);
        // The same offer with the same time left is asked for twenty times, so a choice made by
        // chance would be noticed.
        for (var i = 0; i < 20; i++)
            Assert.Equal(deal, Deal.For(offer, 600));
        for (var i = 0; i < 20; i++)
        {
            // The IDs run from 10101 to 10120 while the gems alternate between 0 and 1. Each deal
            // is compared with the one before it, so names may return later but not twice in a
            // row.
            var next = Deal.For(new Offer { id = offer.id + i + 1, gems = i % 2, coins = 5 }, 600);
            Assert.True(next.Name != deal.Name && next.ScreenType != deal.ScreenType);
            deal = next;
        }
    }

    /// <summary>
    /// The moment tested is noon UTC on 5 December 2025, and dates are read with the day first. A
    /// feast that starts or ends exactly then is not on, so both bounds are exclusive. A start with
    /// slashes or none at all gives the empty key instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("05-12-2025 10:00", "06-12-2025 10:00", true)]
    [InlineData("05-12-2025 12:00", "06-12-2025 10:00", false)]
    [InlineData("04-12-2025 10:00", "05-12-2025 12:00", false)]
    [InlineData("12/05/2025 10:00", "06-12-2025 10:00", false)]
    [InlineData(null, "06-12-2025 10:00", false)]
    public void AFeastIsOnBetweenItsTimes(string? start, string? end, bool isOn)
    {
        var themes = new ThemeConfig { ThemeMap = new() { ["feast"] = new() { StartDateTime = start, EndDateTime = end } } };
        Assert.Equal(isOn ? "feast" : "", themes.GetActiveThemeKey(new DateTimeOffset(2025, 12, 5, 12, 0, 0, TimeSpan.Zero)));
    }

    [Theory]
    [InlineData(4)]
    [InlineData(9)]   // more than there are places
    public void EachVisitDuringAFeastLeadsElsewhereUntilTheDayHasNoOtherPlace(int cap)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var clock = new Later();
        Launch.Current = new Launch { Clock = clock };
        var frame = new EDLPFrame { EDLPkey = ["harbour", "palace", "garden"], MaxCap = cap };
        for (var day = 0; day < 2; day++)
        {
            // Three places serve four visits: the fourth gets the last place again, whether the
            // cap is 4 or 9. On the second day the row starts over at the harbour, which shows
            // that the count belongs to the day.
            Assert.Equal(["harbour", "palace", "garden", "garden"], Enumerable.Range(0, 4).Select(_ => DialogFrameManager.I.GetEDLPFrame(frame)));
            clock.Days++;
        }
    }

    /// <summary>Whoever has seen it finds it in the lobby.</summary>
    [Fact]
    public void AnOfferComesUpByItselfOnceHoweverManyGamesFollow()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData();
        user.Part<Offers>().Update(new() { activeOffers = new() { [1] = 600 } });
        // The value is thrown away; what counts is that the manager has been accessed before
        // dialogs are asked for.
        _ = PopupPriorityManager.I;
        // The calls run in order and share their state. With 0 games nothing comes, after 1 the
        // offer opens, and having been opened it stays away after 2 and 3.
        Assert.Equal([false, true, false, false], Enumerable.Range(0, 4).Select(ComesAfter));

        bool ComesAfter(int games)
        {
            user.gameStat.gamesPlayed = games;
            // Both dictionaries are new on each call, so the later refusals cannot come from them
            // but from what opening the offer has left behind.
            if (DialogLaunchManager.I.GetDialogsToLaunch(new Dictionary<string, int> { [ModalNames.OfferHandlerModal] = 1 }, new Dictionary<string, int>(), maxRun: 1).Count == 0)
                return false;
            ModalManager.I.OpenOfferPackModal("lobby");
            ModalManager.I.CloseAllModals();
            return true;
        }
    }

    /// <summary>Some servers open no other one by themselves.</summary>
    [Fact]
    public void WhoeverHasNoOfferLeftAsksOnceForTheNext()
    {
        using var server = new ScriptedServer();
        using var driver = server.StartClient();
        driver.WaitFor(static () => Network.IsConnected, "There is no line.");
        // An empty payload brings no active offer, which is what sets off the request.
        UserManager.I.userData = new UserData(new UserPayload());
        driver.Live(3);
        // The client has had time to ask repeatedly by now, so a count of 1 shows that it does
        // not.
        Assert.Equal(1, server.Count(UserPayloadURI.GetEDLPOfferData));
        var offers = UserManager.I.userData.Part<Offers>();
        offers.Update(new() { activeOffers = new() { [1] = 600 } });
        // With no successor the user is without an offer again. That is a new lack and may cost
        // one more request, hence 2 in all.
        offers.End(1, next: null);
        driver.Live(3);
        Assert.Equal(2, server.Count(UserPayloadURI.GetEDLPOfferData));
    }

    /// <summary>Offers of one kind look alike, so testers read beside it which one this is.</summary>
    [Theory]
    [InlineData(10102, true, "x: 0 y: 2")]
    [InlineData(10102, false, null)]
    [InlineData(1, true, null)]
    public void AnOfferSaysWhatIsSureToBeInItsCardPackAndToTestersWhichOneItIs(int id, bool isTester, string? label)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        Launch.Current = new Launch { IsDevelopment = isTester };
        var table = ConfigManager.I.GetConfig<EdlpConfig>();
        // Both entries get the card pack, because the rows with ID 1 and with ID 10102 must alike
        // show "1 new card".
        foreach (var offer in new[] { table.offers![1], table.baseEdlpOffers![101] })
            offer.additionalRewards = [new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 3 } }];
        UserManager.I.userData = new UserData(new UserPayload());
        UserManager.I.userData.Part<Offers>().Update(new() { activeOffers = new() { [id] = 600 } });
        ModalManager.I.OpenOfferPackModal("");
        driver.Run(1);
        var texts = driver.Stage.Root.Find<OfferHandlerModal>()!.FindAll<Label>().Where(static text => text.IsActive).Select(static text => text.Text).ToArray();
        Assert.Contains("1 new card", texts);
        // FirstOrDefault gives null if no visible label starts this way. That is expected for
        // players who are no testers and for offer 1.
        Assert.Equal(label, texts.FirstOrDefault(static text => text.StartsWith("x: ", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The theme is what follows "popup/" in the event's ID, even for a name of the host's own such
    /// as "carnival". An empty ID gives no theme, and offer 1 has none even while an event runs.
    /// </summary>
    [Theory]
    [InlineData(10100, "popup/newyear", "newyear")]
    [InlineData(10100, "popup/carnival", "carnival")] // the host's own
    [InlineData(10100, "", "")]
    [InlineData(1, "popup/newyear", "")]
    public void AFeastDressesUpAllButTheWelcomePack(int offer, string popup, string theme)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData();
        var offers = UserManager.I.userData.Part<Offers>();
        offers.Update(new() { activeOffers = new() { [offer] = 600 }, specialEventPopupID = popup, headerIndex = 1 });
        Assert.Equal(theme, offers.Theme);
        ModalManager.I.OpenOfferPackModal("");
        driver.Run(1);
        // The fireworks are in the tree either way; the theme decides whether they are active.
        Assert.Equal(theme != "", driver.Stage.Root.Find<Node>("Fireworks")!.IsActive);
        Assert.DoesNotContain(driver.Stage.Root.FindAll<Label>(), static text => text.IsActive && text.Text.Contains('_', StringComparison.Ordinal)); // no key without a text
        Assert.Empty(driver.Problems);
    }
}
