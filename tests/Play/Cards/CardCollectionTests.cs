/*
 * Runs a whole client against a server in the same process and compares the card album on both
 * sides. Each test signs a player in so that his account exists, changes the server's books
 * through ServerView, and signs him in again to load them. Then requests go out over a Cable that
 * the test can disturb, and LiveUntil lets the client's time pass until the answer shows. At the
 * end the client's counts must equal the booked ones.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Cards;

public class CardCollectionTests
{
    /// <summary>Packs, wild cards and exchanges in any order, over a line that breaks again and again: after each of them client and server hold the same.</summary>
    [Fact]
    public async Task ClientAndServerCountTheSame()
    {
        // Each type of pack is stocked with this many, so none can run out, even if all the draws
        // fell on one type.
        const int Steps = 300;
        await using var server = await World.StartAsync(new ServerSettings());
        var cable = new Cable(server);
        var view = new ServerView(server);
        // The client's life is one blocking, synchronous run. LongRunning gives it a thread of its
        // own instead of holding one of the pool's.
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            view.Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
            view.Change(player.Device, (books, account) =>
            {
                // The record is changed in memory, and books.Write below puts it into the books.
                var record = server.Get<CardAlbums>().Open(account, books);
                for (var type = 1; type <= AlbumLimits.PackTypes; type++)
                    record.Album.AddPacks(type, Steps);
                books.Write(account, record);
            });
            player.SignInAgain();
            // The seed is constant, so the choice between the three kinds of request repeats from
            // run to run.
            var (cards, chance, asker) = (player.User.Part<CardCollectionManager>(), new Random(1), ModalManager.I);
            cards.Fetch();
            player.LiveUntil(() => cards.IsAlbumHere);
            var answers = 0;
            // Packs and wild cards report by these events. An exchange is not counted here, which
            // is why the wait below has another condition for it.
            EventManager.I.StartListening(EventType.OnOpenCardCollectionPackResponse, _ => answers++);
            EventManager.I.StartListening(EventType.CardOpenedWithWildCard, _ => answers++);
            for (var i = 0; i < Steps; i++)
            {
                // Without a line the question would not be asked, and he would press again.
                player.LiveUntil(static () => Network.IsConnected);
                // Taken before the request goes out, or an answer that comes quickly would already
                // be in it and the wait would not end.
                var before = answers;
                // Null once he owns all cards below the ace. From then on wild cards are left for
                // exchanges.
                var missing = CardCollectionManager.Table.Cards.FirstOrDefault(card => !cards.Album.IsCardOwned(card) && CardCollectionManager.Table.GetGrade(card) < AlbumLimits.Ace);
                // Needs its value here, since the second condition, which sets it, is not reached
                // when a wild card is used. An exchange gives all wild cards at once, so it is
                // done when their number is 0.
                var isExchange = false;
                if (cards.Album.WildCards > 0 && missing is not null && chance.Next(3) == 0)
                    CardRequests.UseWildCard(missing, asker, static () => { });
                else if (isExchange = cards.Album.WildCards > 1 && chance.Next(4) == 0)
                    CardRequests.Exchange(cards.Album.WildCards, asker, static _ => { }, static () => { });
                else
                    CardRequests.OpenPack(chance.Next(1, AlbumLimits.PackTypes + 1), asker, static () => { });
                // At i = 0, 25, 50 and so on up to 275, twelve times, and just after the request,
                // so that the line is lost while the answer is still due.
                if (i % 25 == 0)
                    player.LoseLine(cable);
                player.LiveUntil(() => isExchange ? cards.Album.WildCards == 0 : answers > before);

                Assert.Equal(view.GetPurse(player.Device), player.Purse);
                // Change serves for reading here: nothing is written back.
                var album = view.Change(player.Device, (books, account) => server.Get<CardAlbums>().Open(account, books).Album);
                Assert.Equal((album.WildCards, album.Stars, album.GetTotalUnopenedPacksCount()), (cards.Album.WildCards, cards.Album.Stars, cards.Album.GetTotalUnopenedPacksCount()));
                // Compares set by set in the order of the dictionaries, so it notices a wrong card
                // even where the totals agree.
                Assert.Equal(album.collectionSetsData!.Values.Select(static set => set.CardsValue), cards.Album.collectionSetsData!.Values.Select(static set => set.CardsValue));
            }
            // The 300 steps have to complete the album, aces included. Fewer steps or another seed
            // may leave a gap without any fault in the counting.
            Assert.Equal(CardCollectionManager.Table.Cards.Count(), cards.Album.GetOwnedCards().Count());
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The line goes silent while he buys packs. When it is back, the album that he has asked for holds them before he hears that he has bought them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task PacksBoughtOnASilentLineCountOnce(bool isTester)
    {
        await using var server = await World.StartAsync(new ServerSettings { IsDevelopment = true });
        var cable = new Cable(server);
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            // Set before the sign-in, and with keeps whatever else the launch already holds.
            Launch.Current = Launch.Current with { IsDevelopment = true };
            player.SignIn();
            view.Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
            player.SignInAgain();
            var cards = player.User.Part<CardCollectionManager>();
            PayloadSender.Send(UserPayloadURI.TestSale, new TestSaleMessage { Payload = new() { saleName = "cards" } });
            player.LiveUntil(() => cards.Sale != null && PurchaseManager.I.IsInitialized());
            // Stands on no page of the shop. It is hung under the ModalManager to be on the stage,
            // and gives the package that is bought and waited for.
            var price = new BuyButton();
            price.Initialise(cards.Sale!.pkgId, cards.Sale.cost, cards.Sale.currency);
            ModalManager.I.Children.Add(price);
            GamePrefs.SetBool(DebugPrefs.CustomPurchase, isTester);

            // Without the tester's setting, buying first opens a dialog. It is opened while the
            // line is whole, and its button is pressed after the line has gone silent, so in both
            // cases the purchase itself falls into the silence.
            if (!isTester)
                Buy();
            player.LiveFor(1);
            // Deaf, not mute: the client's messages still arrive, so the server books the packs,
            // while its answers are held back for 30 seconds.
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(30);
            // Asked before the purchase, so both answers are under way together. A client that
            // added the bought packs to an album which already holds them would count them twice.
            cards.Fetch();
            if (isTester)
                Buy();
            else
                player.Click(player.Find<CommonModal>()!.FindAll<Button>().First(static button => button.Text == "SHOP_BUY_NOW"));
            player.LiveUntil(() => cards.IsAlbumHere);
            player.LiveUntil(() => !PurchaseManager.I.IsUnderWay(price.packageId));
            // Lets the client take in what is still on its way before the two counts are compared.
            player.CatchUp();

            var booked = view.Change(player.Device, (books, account) => server.Get<CardAlbums>().Open(account, books).Album.GetTotalUnopenedPacksCount());
            Assert.Equal(booked, cards.Album.GetTotalUnopenedPacksCount());

            void Buy() => PurchaseManager.I.BuyProductID(price.packageId);
        }, TaskCreationOptions.LongRunning);
    }
}
