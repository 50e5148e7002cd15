using System.Globalization;
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Island;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Worlds.Walks;

/// <summary>All that a player can own: as the client knows it, and as the server's books have it.</summary>
public static class Belongings
{
    private static readonly (string Name, Func<UserData, string?> Own, Func<GameServer, Books, long, string> Booked)[] all =
    [
        ("gold and gems", static user => $"{user.gold} {user.gems}", static (_, books, account) => $"{books.Find(account)!.Gold} {books.Find(account)!.Gems}"),
        ("dice", static user => List(user.diceData), static (_, books, account) => List(books.Read<OwnedCollections>(account).Dice)),
        ("boards", static user => List(user.boards.Keys), static (_, books, account) => List(books.Read<OwnedCollections>(account).Boards)),
        ("pictures", static user => List(user.unlockedAvatars.Keys), static (_, books, account) => List(books.Read<OwnedCollections>(account).Avatars)),
        ("tickets", static user => Tickets(user.betTickets), static (_, books, account) => Tickets(books.GetTickets(account))),
        ("lucky dice", static user => List(user.Part<RezezErerManager>().rezezErers), static (server, books, account) => List(server.Get<LuckyDiceBoxes>().Open(account, books).Held)),
        ("picks", static user => $"{user.Part<DuruvIzizManager>().cardsCount} {user.Part<DuruvIzizManager>().cardsCount100}",
            static (_, books, account) => books.Read<PickRecord>(account) is var picks ? $"{picks.Times10} {picks.Times100}" : ""),
        ("packs", static user => user.Part<CardCollectionManager>().Album.unopenedPacksCounts is { } packs ? List(packs) : null, static (server, books, account) => List(server.Get<CardAlbums>().Open(account, books).Album.unopenedPacksCounts)),
        ("cards", static user => user.Part<CardCollectionManager>() is { IsAlbumHere: true, Album: var album } ? Cards(album) : null, static (server, books, account) => Cards(server.Get<CardAlbums>().Open(account, books).Album)),
        ("hammers", static user => user.Part<ZedarovOdadirManager>() is { UseMockData: false, Data: { } island } ? $"{island.CurrAmmo}" : null,
            static (server, books, account) => $"{server.Get<Server.Island.Island>().Describe(books, account).CurrAmmo}"),
        ("rolls of dice", static user => Rolls(user.Part<ReroZurerManager>().Data), static (server, books, account) => Rolls(server.Get<ReroZurer>().Describe<ReroZurerData>(books, account))),
        ("propellers", static user => Rolls(user.Part<VadavariReroManager>().Data), static (server, books, account) => Rolls(server.Get<VadavariRero>().Describe<VadavariReroData>(books, account))),
    ];

    /// <summary>What the client and the books see differently. What the client has not asked for yet is no difference.</summary>
    public static List<string> Compare(UserData user, GameServer server) => server.Accounts.Change(books =>
    {
        if (books.FindByGameCode(user.gameCode!) is not { Id: var account })
            return [];
        return all.Select(thing => (thing.Name, Own: thing.Own(user), Booked: thing.Booked(server, books, account)))
            .Where(static thing => thing.Own != null && thing.Own != thing.Booked)
            .Select(static thing => $"{thing.Name}: {thing.Own}, and by the books {thing.Booked}").ToList();
    });

    private static string List(IEnumerable<string> names) => string.Join(", ", names.Order(StringComparer.Ordinal));

    private static string List<TKey, TCount>(Dictionary<TKey, TCount>? counts) where TKey : notnull where TCount : IEquatable<TCount> =>
        List((counts ?? []).Where(static entry => !entry.Value.Equals(default)).Select(static entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Key}: {entry.Value}")));

    private static string Tickets(Dictionary<long, BetTicket> tickets) =>
        List(tickets.ToDictionary(static ticket => ticket.Key, static ticket => (ticket.Value.classic, ticket.Value.hypergammon)));

    private static string Cards(CardCollectionAlbumData album) =>
        $"{List(album.GetOwnedCards().ToDictionary(static card => $"{card.SetNumber}-{card.CardNumber}", album.GetCount))}; {album.WildCards} wild ones, {album.Stars} stars";

    private static string Rolls(IPassData? pass) => pass is null ? "" : $"{pass.Rolls}, {pass.Points} points";
}
