/*
 * Loses an answer of the shop in the middle of a purchase and checks that the goods still come,
 * once, and to the one who paid. The route's LostPage names the page whose answer is to be lost,
 * and it is null again once that has happened, which is what the tests wait for. The first test
 * replays the loss within a session or across its end. The second keeps one server and one stage
 * and changes players on them through its local SignIn, SignOut and Purchase.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Store;

/// <summary>The money is taken, and then something comes between it and the goods, or between the goods and the shop's books.</summary>
public sealed class InterruptedPurchaseTests
{
    private const string Buy = "/shop/buy", Finish = "/shop/finish";

    /// <summary>As long as an offer counts as being bought, no other takes its place.</summary>
    [Theory]
    [InlineData(Buy, false)]
    [InlineData(Buy, true)]
    [InlineData(Finish, false)]
    [InlineData(Finish, true)]
    public async Task AnOfferComesOnceAndMakesRoomForTheNextThoughTheShopsAnswerIsLost(string page, bool endsProgram)
    {
        using var folder = new DataFolder();
        var settings = new ServerSettings { Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };
        // A new player is greeted first.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        // Set in the second session and read by Check in both that one and the last, so it has to
        // live outside them.
        var expected = 0L;
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            var user = UserManager.I.userData!;
            // Worked out before the purchase, since Active may be another offer afterwards.
            expected = user.gold + user.Part<Offers>().Active.coins;
            driver.ClickThing("offer");
            driver.Live(1);
            var route = (WorldRoute)Launch.Current.Route;
            // Set after the dialog is open and just before the purchase, so that it is this
            // purchase that meets the loss.
            route.LostPage = page;
            driver.Buy(driver.Stage.Root.Find<OfferHandlerModal>()!.Find<BuyButton>()!);
            driver.LiveUntil(() => route.LostPage == null, "The shop is not asked.");
            // Without the check the session ends right after the loss, and the goods must come at
            // the next sign-in. With it the running client has to recover by itself, and the last
            // session then shows that nothing comes twice.
            if (!endsProgram)
                Check(driver);
        });
        await OnlineStage.PlayAsync(folder, settings, Check);

        void Check(StageDriver driver)
        {
            driver.LiveUntil(() => UserManager.I.userData!.gold == expected, "The gold does not come.");
            driver.LiveUntil(static () => !PurchaseManager.I.IsOfferPurchasePending(), "The purchase has no end.");
            // Gold that came a second time would show up in this stretch, after the purchase
            // counts as ended.
            driver.Live(10);
            Assert.Equal(expected, UserManager.I.userData!.gold);
        }
    }

    /// <summary>The next player on the device is another one, for a while or for good.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatSomebodyHasPaidForWaitsForHimAndIsNothingToTheNextPlayer(bool isForgotten)
    {
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true });
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        using var life = OnlineStage.Enter(server, driver, new() { SocialNetwork = new TestNetwork(Task.FromResult(server.Address)) });
        var route = (WorldRoute)Launch.Current.Route;
        // The first guest of the device becomes a member, and the next one plays on it.
        SignIn();
        SignOut();
        SignIn("1001");
        SignOut();
        SignIn();

        var guest = UserManager.I.userData!.gameCode;
        var pack = StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.Gold)[0];
        var expected = UserManager.I.userData.gold + pack.grant;
        route.LostPage = Buy;
        Purchase();
        driver.WaitFor(() => route.LostPage == null, "The shop is not asked.");
        if (isForgotten)
        {
            var isGone = false;
            // The account is deleted while its owner is still signed in, and the answer is awaited
            // before he signs out.
            PayloadSender.Change(UserPayloadURI.UserDelete, new WireMessage(), () => isGone = true);
            driver.WaitFor(() => isGone);
        }
        SignOut();
        // Null signs in a fresh guest, as the old one is deleted. Otherwise the member from the
        // beginning returns, and the guest's account stays on the server.
        SignIn(isForgotten ? null : "1001");

        Assert.NotEqual(guest, UserManager.I.userData!.gameCode);
        var own = UserManager.I.userData.gold + pack.grant;
        driver.Run(10);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "The player reads of a purchase that is not his.");
        Purchase();
        driver.WaitFor(() => UserManager.I.userData.gold == own, "He does not get what he buys himself.");
        // A deleted guest cannot come back, so there is nobody left to deliver to.
        if (isForgotten)
            return;
        SignOut();
        SignIn();
        Assert.Equal(guest, UserManager.I.userData!.gameCode);
        driver.WaitFor(() => UserManager.I.userData.gold == expected, "The goods are lost.");
        driver.Run(10);
        Assert.Equal(expected, UserManager.I.userData.gold);

        // A member is chosen in the network's dialog before the line is opened; null connects
        // straight away as the device's guest. It returns when the user's data and the shop's
        // prices are there, which Purchase depends on.
        void SignIn(string? member = null)
        {
            if (member != null)
            {
                var login = SocialSignIn.LogIn();
                driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(nameof(TestNetworkModal)));
                driver.Stage.Root.Find<TestNetworkModal>()!.Choose(member);
                driver.WaitFor(() => login.IsCompleted);
            }
            Network.Connect();
            driver.WaitFor(static () => UserManager.I.userData != null);
            driver.WaitFor(PurchaseManager.I.IsInitialized);
        }

        void SignOut()
        {
            // Dialogs of the leaving player go first, so that the later check for an open question
            // concerns the next player.
            ModalManager.I.CloseAllModals();
            UserManager.I.SignOut();
            driver.Linger();
        }

        void Purchase()
        {
            // A button made for the occasion carries the pack, so no shop page has to be open. It
            // is destroyed afterwards, and the next call starts with a fresh one.
            var price = driver.Add(new BuyButton());
            price.Initialise(pack);
            driver.Buy(price);
            driver.Live(1);
            price.Destroy();
        }
    }
}
