/*
 * Tests the card albums: opening packs, paying for full sets, using wild cards, the change from
 * one album to the next, and the ways to get packs by winning, buying or membership. The tests
 * speak to the server as the player's client does, through helpers that send one request and await
 * its answer. What would take long to earn is put into the books directly by Give and Change,
 * which work on the account of "device", the one that EnterAsync signs in. Where time matters, a
 * Calendar is the server's clock and is moved by hand.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Cards;

public class CardCollectionTests
{
    /// <summary>
    /// Ends the test if the packs stop bringing new cards, instead of letting it run forever.
    /// </summary>
    private const int MostPacks = 200;

    /// <summary>Pack by pack to the last card: each brings something new, and every set and the album pay once.</summary>
    [Fact]
    public async Task AnAlbumIsFilledAndPaidOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await EnterAsync(server);
        var table = server.Get<CardAlbums>().GetTable(1);
        // The test keeps its own account of cards, rewards, stars and wild cards and compares it
        // with the answers.
        var (own, paid, before) = (new HashSet<CardCollectionCardData>(), new List<GameRewardsInfo>(), await player.SignInAsync());
        var (stars, wild) = (0, 0);
        for (var i = 0; own.Count < table.Cards.Count(); i++)
        {
            Assert.True(i < MostPacks);
            // Goes through the types in turn, from 1 to PackTypes, and then begins again.
            var type = 1 + i % AlbumLimits.PackTypes;
            Give(server, type);
            var opened = await OpenAsync(player, type, number: i + 1);
            // The answer was lost, so the player asks again.
            if (i % 10 == 0)
                Assert.Equivalent(opened, await OpenAsync(player, type, number: i + 1));

            var cards = opened.openedPackData!.Cards!;
            // A pack holds one card more than its type, all different: type 3 has 4 cards.
            Assert.Equal((0, type + 1, type + 1), (opened.error, cards.Count, cards.Distinct().Count()));
            Assert.Contains(cards, card => !own.Contains(card));
            // The highest type must bring a missing ace for as long as one is missing.
            if (type == AlbumLimits.PackTypes && table.Cards.Any(card => table.GetGrade(card) == AlbumLimits.Ace && !own.Contains(card)))
                Assert.Contains(cards, card => table.GetGrade(card) == AlbumLimits.Ace && !own.Contains(card));
            // Cards that he had already bring their grade in stars, so this has to be reckoned
            // before the new cards join own. Full lots of stars become wild cards: if 10 were
            // required, 8 stars and 5 more would give one wild card and leave 3.
            stars += cards.Where(own.Contains).Sum(table.GetGrade);
            (wild, stars) = (wild + stars / table.starsRequiredForWildCard, stars % table.starsRequiredForWildCard);
            Assert.Equal((wild, stars), (opened.updatedWildCardCount, opened.updatedDuplicateStars));
            own.UnionWith(cards);
            paid.AddRange(opened.setCompleteRewards!.Values.SelectMany(static set => set).Concat(opened.albumCompleteRewards ?? []));
        }
        var due = table.collectionSets!.Values.SelectMany(static set => set.reward!).Concat(table.albumRewards!);
        // Equal counts mean that no reward was left out or given again over all the packs.
        Assert.Equal(due.Count(), paid.Count);
        var after = await player.SignInAsync();
        Assert.Equal((before.coins + RewardLists.GetTotalGold(due), before.gems + RewardLists.GetTotalGems(due)), (after.coins, after.gems));
        Assert.Contains(table.GetAlbumBoardSkin()!, after.boards!.Keys);
        Assert.All(table.GetDice(), dice => Assert.Contains(dice, after.diceData!.Keys));

        // Once all is there, packs still bring stars.
        Give(server, 1);
        Assert.Empty((await OpenAsync(player, 1)).setCompleteRewards!);
        // Types below 1 do not exist and are refused with an error.
        Assert.Equal(1, (await OpenAsync(player, 0)).error);
        Assert.Equal(1, (await OpenAsync(player, -1)).error);
    }

    [Fact]
    public async Task WildCardsStandForMissingCardsOrGold()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await EnterAsync(server);
        var table = server.Get<CardAlbums>().GetTable(1);
        // Starts with 5 wild cards and 3 stars.
        Change(server, static album => album.SetWildCards(5, 3));
        Assert.Equal(0, (await UseAsync(player, new() { SetNumber = 2, CardNumber = 1 })).error);
        Assert.Equal(1, (await UseAsync(player, new() { SetNumber = 2, CardNumber = 1 })).error);   // he has it now
        // Aces cannot be had for a wild card, and the next request names a card 10 where a set has
        // 9.
        Assert.Equal(1, (await UseAsync(player, table.Cards.First(card => table.GetGrade(card) == AlbumLimits.Ace))).error);
        Assert.Equal(1, (await UseAsync(player, new() { SetNumber = 2, CardNumber = 10 })).error);
        // Leaves one card of set 1 missing, so the wild card used next fills the set.
        Change(server, album => table.Cards.Where(card => card is { SetNumber: 1, CardNumber: not 2 }).ToList().ForEach(album.AddCard));
        var last = await UseAsync(player, new() { SetNumber = 1, CardNumber = 2 });
        // Two of the five were used; the refused requests cost nothing, which leaves 3.
        Assert.Equal((3, 1), (last.newWildCardCount, last.setCompleteRewards!.Single().Key));
        Assert.Equal(table.collectionSets!.Count, last.newSetData!.Count);

        var before = (await player.SignInAsync()).coins;
        // The order counts: 4 are more than he has and -1 is no number of cards, so both are
        // refused and the 3 are still there for the last request.
        Assert.Equal((1, 1, 0), ((await ExchangeAsync(player, 4)).error, (await ExchangeAsync(player, -1)).error, (await ExchangeAsync(player, 3)).error));
        Assert.Equal(before + 3 * table.wildCardGoldMultiplier, (await player.SignInAsync()).coins);
        Assert.Equal(1, (await ExchangeAsync(player, 1)).error);
    }

    /// <summary>Nobody has to be there for it. Packs that were not opened and wild cards go along, and the cards are rare in another way.</summary>
    [Fact]
    public async Task OneAlbumFollowsTheOther()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await EnterAsync(server);
        var first = await GetAlbumAsync(player);
        Assert.Equal(("1", 9), (first.featureEventTimeData!.currentEventId, first.collectionSetsData!.Count));
        Give(server, 3);
        // Opened from the packs that an album begins with; the one of type 3 given above stays
        // closed.
        await OpenAsync(player, 1);
        Change(server, static album => album.SetWildCards(2, 3));
        // Far enough for the second album to run, without a request from the player in between.
        clock.Days += 30;
        var next = await GetAlbumAsync(player);
        Assert.Equal("2", next.featureEventTimeData!.currentEventId);
        Assert.True(next.featureEventTimeData.timeLeftToNextEndInSeconds > 0 && next.featureEventTimeData.timeLeftToNextStartInSeconds > 0);
        Assert.Empty(next.GetOwnedCards());
        Assert.Equal((2, 3), (next.WildCards, next.Stars));
        // This adds up if each album begins with a pack of type 1 and one of type 2: 1 - 1 + 1,
        // then 1 + 1, and the pack of type 3 that was carried over.
        Assert.Equal((1, 2, 1), (next.GetUnopenedCardPackCountForPackType(1), next.GetUnopenedCardPackCountForPackType(2), next.GetUnopenedCardPackCountForPackType(3)));
        await player.SendAsync(new GetConfigMessage { PayloadURI = ConfigURI.GetConfig, Payload = new() { type = ConfigMap.Of<CardCollectionConfig>().Type } }, RouterHeader.User);
        var table = (await player.ExpectAsync<ConfigMessage<CardCollectionConfig>>()).Payload!;
        Assert.Equal("2", table.EventId);
        Assert.NotEqual(server.Get<CardAlbums>().GetTable(1).name, table.name);
        // Nine cards to a set: four of type 1, two of type 2 and one each of types 3, 4 and 5.
        Assert.All(table.collectionSets!.Values, static set => Assert.Equal([1, 1, 1, 1, 2, 2, 3, 4, 5], set.cards!.Values.Select(static card => card.cardType).Order()));

        // The clock was ahead: nothing of the present album is lost.
        await OpenAsync(player, 3);
        clock.Days -= 30;
        var again = await GetAlbumAsync(player);
        // The 2 cards are those from the pack of type 1 opened in the first album, not the 4 from
        // the second. Packs and wild cards belong to no single album, so the pack of type 3 stays
        // used up.
        Assert.Equal((2, 0, 2), (again.GetOwnedCards().Count(), again.GetUnopenedCardPackCountForPackType(3), again.WildCards));
    }

    /// <summary>
    /// The last number is both the type of the pack found and how many there are, 0 for none. A
    /// locked album and a private game bring nothing.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Public, true, 1)]
    [InlineData(GameMode.Public, false, 0)]
    [InlineData(GameMode.Private, true, 0)]
    public async Task WinnersOfPublicGamesFindAPack(GameMode mode, bool isUnlocked, int packs)
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1], HasBots = true });
        using var player = await EnterAsync(server, isUnlocked);
        using var other = await Player.EnterAsync(server, "other");
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (mode, mode == GameMode.Public ? 100 : 0);
        var room = await player.JoinAsync(wish);
        // A bot takes the other seat in a public game, but a private one waits for a second player
        // to join by its room id.
        if (mode == GameMode.Private)
            await other.JoinAsync(Quick.PrivateGame(room.roomId));
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        // The scripted roll ends the game without a move being sent. Without a pack the room data
        // is null and counts as type 0.
        Assert.Equal(packs, (await player.ExpectAsync<GameEndMessage>()).Payload!.cCCardPackRoomData?.PackType ?? 0);
        // One pack of type 1 is there from the beginning.
        Assert.Equal(1 + packs, (await GetAlbumAsync(player)).GetUnopenedCardPackCountForPackType(1));
    }

    [Fact]
    public async Task PacksAreOnSaleOnceEachTime()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await EnterAsync(server);
        var sale = await GetSaleAsync();
        Assert.True(sale.IsRunning);
        var receipt = await Buying.PurchaseAsync(server, player, sale.pkgId!);
        Assert.Equivalent(sale.Rewards, receipt.ccSalesPackRewards);
        // The sale is over for whoever has bought, and a second payment for the same product is
        // refused.
        Assert.False(receipt.ccSalesPackData!.IsRunning);
        Assert.NotEqual(0, (await Buying.OpenPaymentAsync(player, sale.pkgId!)).ErrorCode);
        Assert.Equal(1, (await GetAlbumAsync(player)).GetUnopenedCardPackCountForPackType(5));
        clock.Days += 6;   // two later
        var rush = await GetSaleAsync();
        Assert.Equal((true, true, false), (rush.IsRunning, rush.IsRushWeek, rush.pkgId == sale.pkgId));
        clock.Days += 1;
        // 86400 seconds are a day. The time left is rounded to whole days, and moving on by those
        // 2 days below starts the next sale.
        Assert.Equal((false, 2), ((await GetSaleAsync()).IsRunning, (int)Math.Round((await GetSaleAsync()).SaleStartsIn / 86400)));
        // A full album has no use for packs.
        clock.Days += 2;
        // Taken while the sale still offers it, because afterwards pkgId is null. The payment must
        // be refused even to a player who still knows the product.
        var product = (await GetSaleAsync()).pkgId!;
        // Fills album 1, which has to be the current one still; 9 days have passed by now.
        Change(server, album => server.Get<CardAlbums>().GetTable(1).Cards.ToList().ForEach(album.AddCard));
        Assert.Null((await GetSaleAsync()).pkgId);
        Assert.NotEqual(0, (await Buying.OpenPaymentAsync(player, product)).ErrorCode);

        async Task<CcSalesPackData> GetSaleAsync()
        {
            await player.SendAsync(UserPayloadURI.GetCcSalesPackData, RouterHeader.User);
            return (await player.ExpectAsync<CcSalesPackDataMessage>()).Payload!;
        }
    }

    [Fact]
    public async Task MembersHaveAPackMoreInEachAlbum()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await EnterAsync(server);
        // Refused before membership, granted once with it, and refused again for the same album.
        Assert.NotEqual(0, await TakeAsync());
        server.Accounts.Change(static books => Quick.MakeMember("device", books));
        Assert.Equal(0, await TakeAsync());
        Assert.NotEqual(0, await TakeAsync());
        Assert.Equal(1, (await GetAlbumAsync(player)).GetUnopenedCardPackCountForPackType(4));

        async Task<int> TakeAsync()
        {
            await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.VipCardCollectionBoostClaim }, RouterHeader.User);
            return (await player.ExpectAsync<VipBoostAckMessage>()).Payload!.Error;
        }
    }

    private static async Task<Player> EnterAsync(GameServer server, bool isUnlocked = true)
    {
        var player = await Player.EnterAsync(server, "device");
        // Experience enough to unlock the cards. Without it a win brings no pack, as a case of
        // WinnersOfPublicGamesFindAPack shows.
        if (isUnlocked)
            server.Accounts.Change(static books => books.Change<Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        return player;
    }

    private static void Give(GameServer server, int type) => Change(server, album => album.AddPacks(type));

    /// <summary>
    /// Opens the account's album record, lets the caller change it and writes it back, all within
    /// one change of the books.
    /// </summary>
    private static void Change(GameServer server, Action<CardCollectionAlbumData> change) => server.Accounts.Change(books =>
    {
        var account = books.FindByDevice("device")!.Id;
        var record = server.Get<CardAlbums>().Open(account, books);
        change(record.Album);
        books.Write(account, record);
    });

    private static async Task<CardCollectionAlbumData> GetAlbumAsync(Player player)
    {
        await player.SendAsync(UserPayloadURI.GetCardCollectionAlbumData, RouterHeader.User);
        return (await player.ExpectAsync<CardCollectionAlbumDataMessage>()).Payload!;
    }

    /// <summary>
    /// The number goes out as the Sequence of the message, by which a repeated request can be told
    /// from a new one.
    /// </summary>
    private static async Task<OpenCCCardPackResponse> OpenAsync(Player player, int type, int number = 0)
    {
        await player.SendAsync(new OpenCCCardPackRequestMessage { PayloadURI = UserPayloadURI.OpenCardCollectionCardPack, Sequence = number, Payload = new() { packType = type } }, RouterHeader.User);
        return (await player.ExpectAsync<OpenCCCardPackResponseMessage>()).Payload!;
    }

    private static async Task<UseCCWildCardAck> UseAsync(Player player, CardCollectionCardData card)
    {
        await player.SendAsync(new UseCCWildCardReqMessage { PayloadURI = UserPayloadURI.UseCCWildCard, Payload = new() { CardToUnlock = card } }, RouterHeader.User);
        return (await player.ExpectAsync<UseCCWildCardAckMsg>()).Payload!;
    }

    private static async Task<ConvertCCWildCardsToCurrencyAck> ExchangeAsync(Player player, int count)
    {
        await player.SendAsync(new ConvertCCWildCardsToCurrencyReqMessage { PayloadURI = UserPayloadURI.ConvertCCWildCardsToCurrency, Payload = new() { CardsToConvert = count } }, RouterHeader.User);
        return (await player.ExpectAsync<ConvertCCWildCardsToCurrencyAckMsg>()).Payload!;
    }
}
