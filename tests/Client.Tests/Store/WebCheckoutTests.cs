/*
 * Checks that gold bought on a web page reaches the player, whichever way he returns to the
 * client. OpenPage opens the store sheet, clicks BUY_ON_WEB and waits for a new page. PayOnPage
 * posts to that page and cuts the return link out of the answer, and Pay does both in turn. The
 * tests then follow the link, give the window focus or start again over the same data folder, and
 * compare the balance with the one noted before. The last test lets a scripted server send the
 * answers instead, to see which pages the client opens.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Store;

public sealed class WebCheckoutTests
{
    private const string Gold = "ruz_store_gold_0.99usd";
    /// <summary>
    /// What the balance must rise by. It is not the 5000 that ShowWays puts into the sheet's data.
    /// </summary>
    private const long Bought = 5500;

    private readonly ServerSettings settings = new() { Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };

    /// <summary>The page leads back at once, later than anybody waits for, or not at all: then the player comes back by himself.</summary>
    [Fact]
    public async Task HoweverThePlayerComesBackFromTheWebHeHasWhatHePaidFor()
    {
        using var folder = new DataFolder();
        // A new player is greeted first.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        // Starts again over the same folder, so it is the same player. The four purchases run in
        // one session, and each is measured from the balance it finds.
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            Buy(driver, link => driver.Stage.Machine.FollowLink(link));
            Buy(driver, link =>
            {
                driver.Run(130);
                driver.Stage.Machine.FollowLink(link);
            });
            // The link is dropped here: focus alone must make the client find the payment.
            Buy(driver, _ => driver.Stage.Machine.GainFocus());
            // The line breaks while the server is told.
            Buy(driver, link =>
            {
                // The order matters. The line is slowed before the link is followed, so that the
                // cut after .1 seconds falls into the one second that a message takes. The
                // slowness is then cleared for what follows the cut.
                var route = (WorldRoute)Launch.Current.Route;
                route.Slowness = TimeSpan.FromSeconds(1);
                driver.Stage.Machine.FollowLink(link);
                driver.Live(.1);
                route.Cut();
                route.Slowness = default;
            });
        });

        static void Buy(StageDriver driver, Action<string> comeBack)
        {
            // Read before Pay runs, which is evaluated before comeBack is called.
            var before = UserManager.I.userData!.gold;
            comeBack(Pay(driver));
            driver.LiveUntil(() => UserManager.I.userData.gold == before + Bought, "The gold does not come.");
            // The sheet has to close by itself, so this must come before CloseAllModals, which
            // would hide that it stayed.
            driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.StoreSelectionSheet), "The sheet stays.");
            driver.Live(1);
            // A sheet left open could show a second BUY_ON_WEB button, and Single in the next
            // OpenPage would throw.
            ModalManager.I.CloseAllModals();
            driver.Live(1);
        }
    }

    [Fact]
    public async Task WhoeverClosesTheGameBeforePayingFindsTheGoodsAtTheNextStart()
    {
        using var folder = new DataFolder();
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        // Kept outside the callback because the later starts compare with it.
        var before = 0L;
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            before = UserManager.I.userData!.gold;
            Pay(driver);
        });
        // The first start must bring the goods and the second must not bring them again: from 1000
        // the balance is 6500 both times, not 12000.
        for (var start = 0; start < 2; start++)
            await OnlineStage.PlayAsync(folder, settings, driver =>
            {
                driver.Live(1);
                Assert.Equal(before + Bought, UserManager.I.userData!.gold);
            });
    }

    /// <summary>No link leads back, and the player looks into the game before he pays, or takes longer than anybody waits for.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(130)]
    public async Task WhoeverHasLookedIntoTheGameBeforePayingFindsTheGoodsWhenHeReturns(double secondsUntilPaid)
    {
        using var folder = new DataFolder();
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            var before = UserManager.I.userData!.gold;
            OpenPage(driver);
            // He returns with nothing paid yet. This look must not end the client's interest in
            // the purchase, or the second return below would bring nothing.
            driver.Stage.Machine.GainFocus();
            driver.Live(secondsUntilPaid);
            PayOnPage(driver);
            driver.Stage.Machine.GainFocus();
            driver.LiveUntil(() => UserManager.I.userData.gold == before + Bought, "The gold does not come.");
        });
    }

    /// <summary>
    /// A page opens only as the answer to a click, one for each click, and a mailto address does
    /// not open even then.
    /// </summary>
    [Fact]
    public void AStrangersServerOpensOnlyThePagesThatThePlayerAsksFor()
    {
        using var server = new ScriptedServer { User = new UserPayload() };
        using var driver = server.StartClient();
        driver.WaitFor(static () => UserManager.I.userData != null);
        ShowWays(driver);
        Answer("https://example.org/unasked?");
        Assert.Null(driver.Stage.Machine.LastPage);
        Click();
        Answer("https://example.org/first?");
        Answer("https://example.org/second?");
        // Only the path is compared, so whatever follows the question mark does not matter.
        Assert.Equal("/first", driver.Stage.Machine.LastPage?.AbsolutePath);
        driver.Live(3); // until he can click again
        Click();
        Answer("mailto:help@example.org?attach=/home/me/letters.txt&");
        Assert.Equal("/first", driver.Stage.Machine.LastPage?.AbsolutePath);

        void Click() => driver.Click(driver.Stage.Root.FindAll<Button>().Single(static button => button.Text == "BUY_ON_WEB"));

        void Answer(string page)
        {
            server.Send(RouterHeader.User, UserPayloadURI.InitiatePurchase, new InitiatePurchaseResponseMessage { Payload = new() { PaymentID = page, PaymentUrl = page } });
            // Without this wait the checks that nothing has opened could pass just because the
            // answer had not arrived.
            server.WaitUntilHeard();
        }
    }

    /// <summary>Returns the link that leads back into the game.</summary>
    private static string Pay(StageDriver driver)
    {
        OpenPage(driver);
        return PayOnPage(driver);
    }

    private static void OpenPage(StageDriver driver)
    {
        var machine = driver.Stage.Machine;
        // Remembered so that a second purchase waits for its own page and does not take the last
        // one for it. Uris compare by value, so two purchases need different addresses.
        var lastPage = machine.LastPage;
        ShowWays(driver);
        driver.Click(driver.Stage.Root.FindAll<Button>().Single(static button => button.Text == "BUY_ON_WEB"));
        driver.LiveUntil(() => machine.LastPage != lastPage, "No page opens.");
    }

    /// <summary>He can pay here or on the web.</summary>
    private static void ShowWays(StageDriver driver)
    {
        ModalManager.I.OpenModal(ModalNames.StoreSelectionSheet, new StoreSelectionSheetData(Gold, "0.99", [new() { type = GameRewardType.Gold, gold = 5000 }], []));
        driver.Live(1);
    }

    private static string PayOnPage(StageDriver driver)
    {
        // The request goes through the current route's own handler. It blocks on Result because
        // the callers are synchronous callbacks.
        using var browser = new HttpClient(Launch.Current.Route.MakeWeb());
        var paid = browser.PostAsync(driver.Stage.Machine.LastPage, null).Result.Content.ReadAsStringAsync().Result;
        // Takes what stands between "url=" and the next quotation mark, then decodes it:
        // url=x?a=1&amp;b=2" gives x?a=1&b=2. An answer without "url=" fails here with an index
        // out of range.
        return System.Net.WebUtility.HtmlDecode(paid.Split("url=")[1].Split('"')[0]);
    }
}
