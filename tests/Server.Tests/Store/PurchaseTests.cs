/*
 * Follows a purchase from the opening of its payment to its delivery, and checks that what was
 * paid for arrives once and only with the player who paid. The server opens a payment, the shop
 * turns it into a purchase with a token, and CompleteAsync shows that token to the server, which
 * answers with a receipt. AskShopAsync speaks to the shop directly, and "finish" there closes a
 * purchase so that the product can be bought anew. Payments on the web skip the token: the player
 * asks by PaymentID. Most sums are checked by signing in again, as the player's record shows what
 * he really has.
 */
using System.Net;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Store;
using Ruzizezare.Server.Tables;
using Ruzizezare.Worlds;
using static Ruzizezare.Server.Tests.Buying;

namespace Ruzizezare.Server.Tests.Store;

public class PurchaseTests
{
    private const string Gold = "ruz_store_gold_1.99usd", Gems = "ruz_store_gems_0.99usd";

    [Fact]
    public async Task WhatWasPaidForArrivesOnceHoweverOftenItIsAskedFor()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var before = player.User;
        var bought = await BuyAsync(server, player, Gems);
        var receipt = await CompleteAsync(player, bought);
        // The receipt tells what was added and not what the purse now holds: 80 gems and no coins.
        Assert.Equal((true, 80L, 0L, Gems), (receipt.success, receipt.gems, receipt.coins, receipt.LastGemRelatedPurchasePackID));

        // The answer was lost: the same one comes again, until the player's record has told him of his purse.
        Assert.Equivalent(receipt, await CompleteAsync(player, bought));
        var after = await player.SignInAsync();
        Assert.Equal((before.gems + 80, before.coins, true, Gems), (after.gems, after.coins, after.isBuyer, after.LastGemRelatedPurchasePkgId));
        // The sign-in has shown the player his new purse, so the token now brings Known in place
        // of the receipt, and the gems stay as they are.
        Assert.Equal(PurchaseError.Known, (await CompleteAsync(player, bought)).errorCode);
        Assert.Equal(after.gems, (await player.SignInAsync()).gems);

        // Until the buyer has finished, the shop gives him the same token for the same money; afterwards he can buy again.
        Assert.Equal(bought.purchaseToken, (await AskShopAsync<ProductDetailsList>(server, "products", "buyer")).Unfinished.Single().purchaseToken);
        // This closes the purchase at the shop. Only then does buying the same product give a new
        // token.
        await AskShopAsync<PostPurchaseResponse>(server, "finish", "buyer", Gems);
        Assert.Empty((await AskShopAsync<ProductDetailsList>(server, "products", "buyer")).Unfinished);
        Assert.NotEqual(bought.purchaseToken, (await BuyAsync(server, player, Gems)).purchaseToken);
    }

    /// <summary>Play money is endless. The server reads his purchases with every game and at every purchase, and all others wait meanwhile.</summary>
    [Fact]
    public async Task WhoeverBuysWithoutEndGetsItAllAndLeavesLittleToRead()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var before = player.User.coins;
        var first = await BuyAsync(server, player, Gold);
        await CompleteAsync(player, first);
        await AskShopAsync<PostPurchaseResponse>(server, "finish", "buyer", Gold);
        // The oldest books have left the payment open.
        var payment = server.Get<Shop>().Find(first.purchaseToken!)!.Value.PaymentID;
        // Writes straight into the player's record, and puts a payment that has been delivered
        // back among the open ones.
        server.Accounts.Change(books => books.Change<PurchaseRecord>(books.FindByDevice("device")!.Id, purchases => purchases.Payments.Add(new() { ID = payment, Product = Gold })));
        // A hundred purchases go well beyond the 50 entries that the record may keep, so old ones
        // have to be dropped on the way.
        for (var i = 0; i < 100; i++)
            await PurchaseAsync(server, player, Gold);
        // Hands in the first token again after all the others. The answer doesn't matter here; the
        // sum at the end shows that it brought nothing.
        await CompleteAsync(player, first);
        var purchases = server.Accounts.Change(static books => books.Read<PurchaseRecord>(books.FindByDevice("device")!.Id));
        Assert.InRange(purchases.Delivered.Count, 1, 50);
        Assert.InRange(purchases.LastReceipts.Count, 1, 50);
        Assert.Null(server.Get<Shop>().Find(first.purchaseToken!));
        // The first purchase and the hundred after it make 101 * 12000 = 1212000 coins, so none
        // was lost and none was delivered twice.
        Assert.Equal(before + 101 * 12000, (await player.SignInAsync()).coins);
    }

    /// <summary>With each purchase the server looks for those that were paid for, and a sign-in delivers them all at once.</summary>
    [Fact]
    public async Task WhoeverNeverFetchesWhatHePaysForCannotGoOnWithoutEnd()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var before = player.User.coins;
        for (var i = 0; i < 50; i++)
        {
            // The purchase is paid for and then closed at the shop, but never handed in with
            // CompleteAsync, so the server is left with it.
            await BuyAsync(server, player, Gold);
            await AskShopAsync<PostPurchaseResponse>(server, "finish", "buyer", Gold);
        }
        // After 50 of these the server opens no further payment. The sign-in below delivers them
        // and makes room again.
        Assert.Null((await OpenPaymentAsync(player, Gold)).PaymentID);
        await player.SignInAsync();
        await PurchaseAsync(server, player, Gold);
        // 50 purchases came with the sign-in and one was handed in as usual: 51 * 12000 = 612000.
        Assert.Equal(before + 51 * 12000, (await player.SignInAsync()).coins);
    }

    /// <summary>Somebody else has signed in on the device meanwhile, and an older client has closed at the shop what it was refused.</summary>
    [Fact]
    public async Task WhatWasPaidForComesAtTheNextSignInThoughTheShopHasClosedItsBooks()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var before = player.User.gems;
        await BuyAsync(server, player, Gems);
        // Nobody has handed the purchase in, and the shop no longer lists it as unfinished. The
        // sign-in has to deliver it without being shown the token.
        await AskShopAsync<PostPurchaseResponse>(server, "finish", "buyer", Gems);
        await player.SignInAsync();
        // The receipt comes unasked after the sign-in, as a message of its own.
        Assert.Equal(80, (await player.ExpectAsync<CompletePurchaseAckMessage>()).Payload!.gems);
        // The second sign-in must not deliver the gems again.
        Assert.Equal(before + 80, (await player.SignInAsync()).gems);
        Assert.Equal(before + 80, (await player.SignInAsync()).gems);
    }

    /// <summary>A product can hold more for some players than for others.</summary>
    [Fact]
    public async Task EverySectionSellsWhatItShowsToThePlayersOfItsCohort()
    {
        const string Picks = "ruz_store_picks10_0.99usd";
        // The table comes from a GameTables of the test's own. It has to be changed before the
        // server starts, which receives it through its settings.
        var table = new GameTables(Quick.Settings).GetConfig<StoreConfig>();
        foreach (var (section, product) in new[] { ("gold", Gold), ("gem", Gems), ("card", Picks), ("ccsale", "") })
            table.cohortedStoreSections![section]!["1"] = [new() { pkgId = product, cost = "77", grant = 777, directChannelPurchaseBenefit = [] }];
        // The value 1 of the experiment puts the player into the cohort with the key "1" that was
        // filled above.
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [table], Experiments = new Dictionary<string, int> { [Experiment.Store] = 1 } });
        using var player = await Player.EnterAsync(server, "device");
        // The same grant of 777 arrives as coins, gems or cardBonus, depending on the section that
        // the product stands in.
        Assert.Equal(777, (await PurchaseAsync(server, player, Gold)).coins);
        Assert.Equal(777, (await PurchaseAsync(server, player, Gems)).gems);
        Assert.Equal(777, (await PurchaseAsync(server, player, Picks)).cardBonus);
        await player.SendAsync(UserPayloadURI.GetCcSalesPackData, RouterHeader.User);
        // This section is only looked at, not bought from, so its changed price shows that the
        // cohort was used.
        Assert.Equal("77", (await player.ExpectAsync<CcSalesPackDataMessage>()).Payload!.cost);
    }

    [Fact]
    public async Task NobodyIsServedWithoutHavingPaidForJustThat()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        using var thief = await Player.EnterAsync(server, "other");
        Assert.Equal(1, (await OpenPaymentAsync(player, "ruz_store_gold_0.01usd")).ErrorCode);
        var bought = await BuyAsync(server, player, Gold);

        // The token is real, but the payment behind it was opened by another player.
        Assert.Equal(PurchaseError.Refused, (await CompleteAsync(thief, bought)).errorCode);
        Assert.Equal(PurchaseError.Refused, (await CompleteAsync(player, bought with { purchaseToken = "invented" })).errorCode);
        // Whatever the client calls it, it gets what it paid for.
        Assert.Equal((12000L, Gold), await CompleteAsync(player, bought with { productID = "ruz_store_gold_49.99usd" }) is var receipt ? (receipt.coins, receipt.pkgId) : default);
        // A cheap purchase with the payment of a dear one.
        var dear = await OpenPaymentAsync(thief, "ruz_store_gold_49.99usd");
        // The shop is asked for the cheap product with a payment that was opened for the dear one.
        // The server has to refuse such a purchase when it is handed in.
        var cheap = await AskShopAsync<PostPurchaseResponse>(server, "buy", "thief", Gold, dear.PaymentID);
        Assert.Equal(PurchaseError.Refused, (await CompleteAsync(thief, cheap)).errorCode);
        // After all these attempts the thief has the coins that he came with.
        Assert.Equal(thief.User.coins, (await thief.SignInAsync()).coins);
    }

    /// <summary>The shop's page is open to everybody who can reach the server.</summary>
    [Fact]
    public async Task NobodyPaysWithoutAPaymentThatTheServerHasOpened()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        using var browser = new HttpClient(World.Of(server).MakeWeb());
        Assert.Equal(1, (await AskShopAsync<PostPurchaseResponse>(server, "buy", "stranger", Gold, "invented")).errorCode);
        // The same attempt through the web page. Host and port are the server's own; only scheme,
        // path and query are replaced.
        var page = new UriBuilder(server.Address) { Scheme = Uri.UriSchemeHttp, Path = "/shop/pay", Query = $"payment=invented&product={Gold}" }.Uri;
        using (var paid = await browser.PostAsync(page, null))
            Assert.False(paid.IsSuccessStatusCode);

        // Each is good for one purchase.
        var payment = (await OpenPaymentAsync(player, Gold)).PaymentID;
        // The first purchase uses the payment up, so a second buyer gets 1 for the same one.
        Assert.Equal(0, (await AskShopAsync<PostPurchaseResponse>(server, "buy", "buyer", Gold, payment)).errorCode);
        Assert.Equal(1, (await AskShopAsync<PostPurchaseResponse>(server, "buy", "another", Gold, payment)).errorCode);
    }

    /// <summary>Over a real network, which watches how much it carries.</summary>
    [Fact]
    public async Task AFloodIsRefused()
    {
        // Starts a GameServer itself where the other tests use World, because the limit belongs to
        // the real connection.
        await using var server = await GameServer.StartAsync(Quick.Settings);
        // It is refused before it is sent; a line that is cut meanwhile would hide the answer.
        using var browser = new HttpClient(new SocketsHttpHandler { UseProxy = false, Expect100ContinueTimeout = Timeout.InfiniteTimeSpan }) { DefaultRequestHeaders = { ExpectContinue = true }, Timeout = Timeout.InfiniteTimeSpan };
        var page = new UriBuilder(server.Address) { Scheme = Uri.UriSchemeHttp, Path = "/shop/buy" }.Uri;
        // With two dollar signs only double braces insert a value, and the single ones are part of
        // the JSON. The body exceeds a million characters, but the client waits without limit for
        // leave to send it, and the refusal comes first.
        using var answer = await browser.PostAsync(page, new StringContent($$"""{"buyer":"{{new string('x', 1_000_000)}}"}""", null, "application/json"));
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, answer.StatusCode);
    }

    [Fact]
    public async Task WhatIsPaidForOnTheWebComesWithItsExtraOnceAndToItsBuyerAlone()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        using var thief = await Player.EnterAsync(server, "other");
        using var browser = new HttpClient(World.Of(server).MakeWeb());
        // Hebrew is asked for first, so the page must carry that language and run from right to
        // left.
        browser.DefaultRequestHeaders.Add("Accept-Language", "he-IL,en;q=0.5");
        var before = player.User.coins;
        Assert.Equal(1, (await BeginAsync("ruz_store_gold_0.01usd")).ErrorCode);
        var payment = await BeginAsync(Gold);

        // Reading the page only shows the question. It is the POST further down that pays.
        var question = await browser.GetStringAsync(payment.PaymentUrl);
        Assert.Contains("lang=\"he\" dir=\"rtl\"", question);
        Assert.Contains("$ 1.99", question);
        // The page may hold Hebrew letters as HTML entities, so it is decoded before the words are
        // compared.
        Assert.Contains("12000 זהב", WebUtility.HtmlDecode(question));
        // Nothing is paid yet, so nothing comes.
        await AskAsync(player);
        Assert.Equal(before, (await player.SignInAsync()).coins);

        // Paying twice costs nothing more and brings nothing more.
        for (var i = 0; i < 2; i++)
            using (var paid = await browser.PostAsync(payment.PaymentUrl, null))
                Assert.True(paid.IsSuccessStatusCode);
        // Once paid, the page has no form left with which to pay again.
        Assert.DoesNotContain("<form", await browser.GetStringAsync(payment.PaymentUrl));
        // A link would open the game for whoever plays on this machine as a rule.
        Assert.DoesNotContain("ruzizezare://", await browser.GetStringAsync(payment.PaymentUrl + InitiatePurchaseResponse.WithoutWayBack));
        // The thief knows the right PaymentID and is still refused, as the payment belongs to the
        // player who opened it.
        await AskAsync(thief);
        Assert.Equal(PurchaseError.Refused, (await thief.ExpectAsync<CompletePurchaseAckMessage>()).Payload!.errorCode);
        // Asking again brings the same receipt, but the sum below must hold the coins only once.
        for (var i = 0; i < 2; i++)
        {
            await AskAsync(player);
            var receipt = (await player.ExpectAsync<CompletePurchaseAckMessage>()).Payload!;
            // The extra for paying on the web is a tenth of the coins and stands in a list of its
            // own: 12000 + 1200 = 13200.
            Assert.Equal((12000, 1200), (receipt.coins, receipt.DirectStorePurchaseBenefitRewards!.Single().gold));
        }
        Assert.Equal(before + 13200, (await player.SignInAsync()).coins);

        // Only sends the question. Whoever expects a receipt reads it himself, since none is
        // awaited before the payment is made. It uses the payment from above, so it can't be
        // called before that is opened.
        Task AskAsync(Player who) => who.SendAsync(new GetPurchaseMessage { PayloadURI = UserPayloadURI.GetPurchase, Payload = new() { PaymentID = payment.PaymentID } }, RouterHeader.User);

        async Task<InitiatePurchaseResponse> BeginAsync(string product)
        {
            await player.SendAsync(new InitiatePurchaseRequestMessage { PayloadURI = UserPayloadURI.InitiatePurchase, Payload = new() { ProductID = product } }, RouterHeader.User);
            return (await player.ExpectAsync<InitiatePurchaseResponseMessage>()).Payload!;
        }
    }
}
