/*
 * Buys every product the shop lists, loses the line before the answers can arrive, and checks that
 * client and server agree on what the player owns. PatientShop stands between PurchaseManager and
 * the server's Shop: it notes purchases when they start, pays for them together when the test says
 * so, and keeps them as unfinished until the manager finishes them. Initialize hands unfinished
 * ones in again, which is how a purchase can outlive the lost line.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Store;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play.Store;

public class PurchaseTests
{
    /// <summary>He buys all that there is, and the line breaks before he hears that he has it. On the next one he is told of his whole purse, album and passes.</summary>
    [Fact]
    public async Task WhatIsBoughtWhileTheLineBreaksCountsOnce()
    {
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true });
        var cable = new Cable(server);
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            view.Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
            player.SignInAgain();
            // The sales are sent before the product details are fetched, and CatchUp runs in
            // between.
            foreach (var sale in new[] { "combo", "endless", "dice", "cards" })
                PayloadSender.Send(UserPayloadURI.TestSale, new TestSaleMessage { Payload = new() { saleName = sale } });
            player.CatchUp();
            var shop = new PatientShop(server.Get<Shop>());
            PurchaseManager.I.Billing = shop;
            PurchaseManager.I.FetchProductDetails();
            // Products is empty until Initialize has filled it, so the billing must be set and the
            // details fetched before this loop.
            foreach (var product in shop.Products)
            {
                var price = new BuyButton();
                price.Initialise(product, null, null);
                ModalManager.I.Children.Add(price);
                PurchaseManager.I.BuyProductID(product);
            }
            player.CatchUp();
            player.BeginGame(RoomType.Classic);

            // The player hears nothing for one second. The line is lost after half of it, so the
            // answers to the payments are still outstanding by then.
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(1);
            player.User.Part<CardCollectionManager>().Fetch();
            shop.TakeMoney();
            foreach (var pass in PassNames.All)
                pass.Pass!.BuyRolls(ModalManager.I, static _ => { }, static () => { });
            player.LiveFor(.5);
            player.LoseLine(cable);
            player.LiveUntil(() => !shop.Products.Any(PurchaseManager.I.IsUnderWay));
            player.CatchUp();
            Assert.Empty(Belongings.Compare(player.User, server));
            Assert.True(player.User.Part<DuruvIzizManager>().cardsCount100 > 0);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>Takes the money for all at once. What isn't finished when the line is back, it tells a moment later, as the real one does.</summary>
    private sealed class PatientShop(Shop shop) : IBilling
    {
        private readonly List<(string Product, string Payment)> asked = [];
        /// <summary>
        /// Keyed by product, so a later payment for the same product would replace the earlier
        /// entry.
        /// </summary>
        private readonly Dictionary<string, PostPurchaseResponse> unfinished = [];

        public IReadOnlyList<string> Products { get; private set; } = [];

        public void Initialize(IReadOnlyList<string> products)
        {
            // A product for which the shop has no detail is dropped here, and so never appears in
            // Products.
            var details = products.Select(Shop.GetDetail).OfType<ProductDetail>().ToList();
            Products = details.ConvertAll(static detail => detail.productID);
            PurchaseManager.I.UpdateProductDetails(new() { productDetails = details });
            // The values are copied when the timer fires, not when it is set. What was finished
            // within that tenth of a second is left out, and FinishPurchase can remove entries
            // while the copy is walked.
            PurchaseManager.I.After(.1f, () => Array.ForEach([.. unfinished.Values], PurchaseManager.I.ValidatePurchase));
        }

        public void StartPurchase(string product, string paymentID) => asked.Add((product, paymentID));

        public void TakeMoney()
        {
            foreach (var (product, payment) in asked)
                PurchaseManager.I.ValidatePurchase(unfinished[product] = new(product, shop.Pay(payment, product), 0));
        }

        public void FinishPurchase(string product)
        {
            unfinished.Remove(product);
            PurchaseManager.I.FinishPurchase(product);
        }
    }
}
