/*
 * Drives the shop page and its purchases, at first on a bare stage and then through a server with
 * a line that fails in various ways. PlayAsync keeps one server and one data folder for the visits
 * of a test. In a visit, OpenShop shows the gem page, Ask presses the price and waits for the
 * question, and Answer presses a button in it; Press does both. The route decides what the line
 * does: it can be slow, silent, or deaf to answers. Purchases count as settled when the gems have
 * come and the pack is no longer pending.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Store;

/// <summary>Through the server and its shop, by pointer alone.</summary>
public sealed class StoreTests : IDisposable
{
    private const string Gems = "ruz_store_gems_0.99usd";

    private static readonly ServerSettings settings = new() { Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };

    /// <summary>
    /// xUnit makes a new instance for each test case, so cases share no data, while the visits
    /// within one do.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void WithoutALineThePlayerHearsSoAndStaysWhereHeIs()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        var lobby = driver.Add(new TableManager());
        // Both roads to the shop are tried: the request for a section and the button in the bottom
        // menu.
        foreach (var way in new Action[]
        {
            static () => EventManager.I.TriggerEvent(EventType.OpenShopType, (int)StoreType.Gold),
            static () => EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.StorePage),
        })
        {
            way();
            Assert.Equal((PageType.HomePage, true), (lobby.activePage, ModalManager.I.IsModalOpenByName(ModalNames.CommonModal)));
            // Closed again, so that the second way has to open a message of its own.
            ModalManager.I.CloseCommonModal();
        }
    }

    [Theory]
    [InlineData(StoreSource.BetModal, true)]
    [InlineData(StoreSource.ZidaVuvaScreen, false)]
    public void APlusStandsOnlyBesideWhatIsSold(StoreSource source, bool sellsGold)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        ModalManager.I.OpenStoreModal(StoreType.Gem, source);
        driver.Run(1);
        // The plus is judged by whether the counter takes the pointer, that is, by whether
        // pressing it can lead anywhere.
        bool HasPlus(string purse) => driver.Stage.Root.Find<StoreModal>()!.Find<ConsumableButton>(purse)!.Find<Counter>()!.CatchesPointer;
        Assert.Equal((sellsGold, true), (HasPlus("Gold"), HasPlus("Gem")));
    }

    [Fact]
    public void ASectionSaysWhatItsGoodsAreForUntilThePlayerTurnsElsewhere()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        ModalManager.I.OpenStoreModal(StoreType.Gold, StoreSource.BetModal);
        driver.Run(1);
        var page = driver.Stage.Root.Find<StoreItem>()!;
        // The signs are paired by their order with the words and with a way to turn elsewhere: the
        // gold section is left by a press, the gem section by scrolling. Zip stops at the shortest
        // row.
        foreach (var (sign, words, turn) in page.FindAll<Sprite>().Where(static node => node.Name == "Info").Zip(["Gold pays", "With gems"], new[] { PressElsewhere, Scroll }))
        {
            driver.Click(sign);
            driver.Run(.5);
            // Single also fails if a second tip is open.
            Assert.StartsWith(words, page.FindAll<Tip>().Single(static tip => tip.IsActive).Find<Label>()!.Text);
            turn();
            driver.Run(.5);
            Assert.DoesNotContain(page.FindAll<Tip>(), static tip => tip.IsActive);
        }

        void PressElsewhere() => driver.Click(page.FindAll<Label>().First(static label => label.Text == "Store"));

        void Scroll() => driver.Stage.Input.Wheel(new Vector2(320, 700), new Vector2(0, -1));
    }

    [Fact]
    public Task GemsAreBoughtAndArriveOnce() => PlayAsync(static driver =>
    {
        var user = UserManager.I.userData!;
        // All later amounts are measured from here: unchanged after the two refusals, then 80
        // more.
        var before = user.gems;
        driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");

        // Whoever thinks better of it has his button back, and keeps his money.
        Ask(driver);
        driver.Press(Key.Escape);
        // The price must work again after Escape as well as after the cancel button, so both are
        // tried before the real purchase.
        driver.LiveUntil(() => !ModalManager.I.IsModalOpen() && FindButton(driver).Interactable, "The question stays.");
        Press(driver, "CANCEL");
        driver.LiveUntil(() => FindButton(driver).Interactable, "The button stays dead.");
        Assert.Equal(before, user.gems);

        Press(driver, "SHOP_BUY_NOW");
        driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.PurchaseSuccessfulModal), "Nothing arrives.");
        Assert.Equal(before + 80, user.gems);
        driver.Live(2);
        driver.Click(driver.Stage.Root.FindAll<Button>().Single(static button => button.Text == "TAKE_IT"));
        driver.LiveUntil(() => !PurchaseManager.I.IsPackPurchasePending(Gems) && !ModalManager.I.IsModalOpen(), "The purchase has no end.");
        // Looked at again after the purchase has ended, since finishing it must not add another
        // 80.
        Assert.Equal(before + 80, user.gems);
    });

    /// <summary>The player pays, and the connection is gone before the goods are there.</summary>
    [Fact]
    public Task WhatWasPaidForComesAtTheNextSignIn()
    {
        // Shared by the two visits: the first notes the gems before paying, the second compares
        // with them.
        long before = 0;
        return PlayAsync(driver =>
        {
            before = UserManager.I.userData!.gems;
            driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");
            Press(driver, "SHOP_BUY_NOW");
            // The money is on its way, and the program ends here.
            Network.Reload();
            // A pending pack shows that the money was taken. Ending the visit earlier would prove
            // nothing about lost goods.
            driver.LiveUntil(static () => PurchaseManager.I.IsPackPurchasePending(Gems), "The shop takes no money.");
        }, driver =>
        {
            driver.LiveUntil(() => UserManager.I.userData!.gems == before + 80, "The gems are lost.");
            driver.LiveUntil(static () => !PurchaseManager.I.IsPackPurchasePending(Gems), "The shop is never told.");
        });
    }

    /// <summary>On a slow line the player presses the price twice and is asked twice. The second question comes when he has paid already, and he says no.</summary>
    [Fact]
    public Task WhatWasPaidForComesWithTheLineThoughTheSecondQuestionIsDeclined() => PlayAsync(static driver =>
    {
        var before = UserManager.I.userData!.gems;
        driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");
        Press(driver, "SHOP_BUY_NOW");
        Network.Reload();
        driver.LiveUntil(static () => PurchaseManager.I.IsPackPurchasePending(Gems), "The shop takes no money.");
        // The first question has to be gone, or Answer would press its button instead of the one
        // in the second.
        driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        // Goes straight to the billing with another payment ID, as a second press on a slow line
        // would.
        PurchaseManager.I.Billing.StartPurchase(Gems, "the second");
        Answer(driver, "CANCEL");
        driver.Live(1);
        // The line comes back after the refusal, so the first payment has to have survived it to
        // be delivered.
        Network.Connect();
        driver.LiveUntil(() => UserManager.I.userData!.gems == before + 80, "The gems do not come before the next sign-in.");
        driver.LiveUntil(static () => !PurchaseManager.I.IsPackPurchasePending(Gems), "The shop is never told.");
    });

    /// <summary>Nothing is heard for a while, and the player clicks on. What he gets then must not be offered to him once more.</summary>
    [Fact]
    public Task OnASilentLineNobodyIsAskedTwiceOrElsewhere() => PlayAsync(static driver =>
    {
        var user = UserManager.I.userData!;
        var before = user.gems;
        driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");
        Ask(driver);
        // The silence begins with the question already on the screen, so it is the player's answer
        // that gets no reply.
        FallSilent(driver);
        Answer(driver, "SHOP_BUY_NOW");
        // Five seconds are within the ten of the silence, so this second click comes while the
        // first purchase is still unanswered.
        driver.Live(5);
        driver.Click(FindButton(driver));
        driver.LiveUntil(() => user.gems == before + 80, "Nothing arrives.");
        driver.Live(5);
        // The goods are there and time has passed. A question now would belong to the second
        // click.
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "The player is asked to pay again.");
        driver.Click(driver.Stage.Root.FindAll<Button>().Single(static button => button.Text == "TAKE_IT"));
        driver.LiveUntil(() => FindButton(driver).Interactable && !ModalManager.I.IsModalOpen(), "The button stays dead.");

        FallSilent(driver);
        driver.Click(FindButton(driver));
        driver.Live(1);
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.HomePage);
        // Fifteen seconds outlast the silence, so a question that was held up would have come by
        // now.
        driver.Live(15);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "The question follows the player to another page.");
    });

    /// <summary>The server has opened the payment, but nobody hears of it before the line is given up.</summary>
    [Fact]
    public Task WhoeverLosesTheAnswerWithTheLineIsAskedOnTheNextOne() => PlayAsync(static driver =>
    {
        driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");
        OpenShop(driver);
        var route = (WorldRoute)Launch.Current.Route;
        // For 25 seconds the client hears nothing. The test looks at the button after 24, when it
        // must still be blocked.
        route.DeafUntil = route.Now + TimeSpan.FromSeconds(25);
        driver.Click(FindButton(driver));
        driver.Live(24);
        Assert.False(FindButton(driver).InvitesClick);
        // Answer waits for the question, which can reach the player once he hears the server
        // again.
        Answer(driver, "CANCEL");
        driver.LiveUntil(() => FindButton(driver).InvitesClick, "The button stays dead.");
        driver.Live(5);
        // One question has been answered. A second would mean that the same purchase was asked for
        // twice.
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "The player is asked again.");
    });

    /// <summary>The shop is laid out anew while the question is on its way, and the player still stands before the price.</summary>
    [Fact]
    public Task AnotherOfferTakesNoPurchaseAway() => PlayAsync(static driver =>
    {
        driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");
        OpenShop(driver);
        ((WorldRoute)Launch.Current.Route).Slowness = TimeSpan.FromSeconds(3);
        driver.Click(FindButton(driver));
        // A tenth of a second after the click, with answers taking three seconds, the question is
        // surely still under way when the offers change.
        driver.Live(.1);
        EventManager.I.TriggerEvent(EventType.OfferUpdated);
        AwaitQuestion(driver);
    });

    /// <summary>A new player is greeted first, so these are the next visits.</summary>
    private async Task PlayAsync(params Action<StageDriver>[] visits)
    {
        // The server outlives the visits, so a client that ends and returns meets the same
        // accounts and payments.
        await using var server = await World.StartAsync(settings with { DataFolder = folder.File("server") });
        // The empty visit in front takes up the greeting, so the first visit given by a test is
        // the player's second.
        foreach (var visit in visits.Prepend(static _ => { }))
            await OnlineStage.PlayAsync(server, folder.Path, visit);
    }

    private static void FallSilent(StageDriver driver)
    {
        // What is already under way gets a moment to arrive before the line falls silent for ten
        // seconds on the route's own clock.
        driver.Live(1);
        var route = (WorldRoute)Launch.Current.Route;
        route.SilentUntil = route.Now + TimeSpan.FromSeconds(10);
    }

    private static void Press(StageDriver driver, string answer)
    {
        Ask(driver);
        Answer(driver, answer);
    }

    private static void OpenShop(StageDriver driver)
    {
        EventManager.I.TriggerEvent(EventType.OpenShopType, (int)StoreType.Gem);
        // The price is waited for until it can be pressed, since a click on a blocked button would
        // ask nothing.
        driver.LiveUntil(() => FindButton(driver).Interactable);
        driver.Live(1);
    }

    private static void Ask(StageDriver driver)
    {
        OpenShop(driver);
        driver.Click(FindButton(driver));
        AwaitQuestion(driver);
    }

    private static void AwaitQuestion(StageDriver driver)
    {
        driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody asks the player.");
        driver.Live(1);
    }

    private static void Answer(StageDriver driver, string answer)
    {
        // Waiting here lets Answer follow Ask directly or stand alone where the question comes
        // from elsewhere.
        AwaitQuestion(driver);
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(button => button.Text == answer));
    }

    /// <summary>
    /// Looked up on each call, because the page may have been laid out anew and an old button be
    /// gone. It throws if the pack has no button or more than one.
    /// </summary>
    private static BuyButton FindButton(StageDriver driver) => driver.Stage.Root.FindAll<BuyButton>().Single(static button => button.packageId == Gems);
}
