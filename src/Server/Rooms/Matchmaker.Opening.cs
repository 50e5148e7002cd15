using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rooms;

// How rooms come to be: for a wish, for players whose games have ended, or out of what the last server left.
internal sealed partial class Matchmaker
{
    private const int PrivateCodeLength = 7;

    /// <summary>Takes up the games that the last server left. Of those that cannot be rebuilt, and of those for a stake that has been taken off the table
    /// since, the stakes go back.</summary>
    public void Restore() => accounts.Change(books =>
    {
        var withoutStake = new List<StoredRoom>();
        foreach (var (id, json) in books.ReadRooms())
            try
            {
                var stored = StoredRoom.Read(json);
                if (TryRestore(id, stored))
                    continue;
                withoutStake.Add(stored);
                books.ForgetRoom(id);
            }
            catch (Exception error)
            {
                settings.Log($"A game cannot be rebuilt: {error}");
                books.ForgetRoom(id);
            }
        lostGames.UnionWith(books.ReturnStakesOfLostRooms());
        foreach (var games in withoutStake.GroupBy(stored => (Kind: features.Kinds.Find(stored.Terms)!, stored.Terms.Cost)))
            foreach (var account in games.Key.Kind.FindPayersInAdvance([.. games]))
            {
                books.Give(account, gold: games.Key.Cost);
                lostGames.Add(account);
            }
    });

    /// <summary>Gives players whose games have ended another one together. False when one of them cannot pay, or has gone and no bot may take the
    /// place.</summary>
    /// <param name="players">Each with the player's last room.</param>
    public bool TryOpenFor(IReadOnlyList<(Room Last, Seat Seat)> players, GameTerms terms, MatchType matchType)
    {
        using (gate.Enter())
        {
            if (features.Kinds.Find(terms) is not { } kind || Open(kind, terms, matchType) is not { } room)
                return false;
            var present = players.Where(player => player.Seat.Account is { } account && roomOf.GetValueOrDefault(account) == player.Last).ToArray();
            if (players.Any(player => player.Seat.Account is not null && !present.Contains(player)) && !kind.GoesOnWithoutPlayer(room))
                return false;
            var guests = new List<Guest>();
            if (!accounts.TryChange(books => players.All(player => TryInvite(books, player.Seat, isPresent: present.Contains(player), room, guests))))
                return false;
            rooms.Add(room.Id, room);
            foreach (var (last, seat) in present)
            {
                Leave(last, seat.Account!.Value);
                roomOf.Add(seat.Account.Value, room);
                Moved?.Invoke(seat.Account.Value);
            }
            room.Post(() => room.EnterTogether(guests));
            return true;
        }
    }

    /// <summary>False for a game whose stake there is no more, and which is not over.</summary>
    private bool TryRestore(string id, StoredRoom stored)
    {
        var kind = features.Kinds.Find(stored.Terms) ?? throw new NotSupportedException($"Nobody holds such games: {stored.Terms}");
        var goesOn = stored.Game.gameState != GameState.Over || stored.Terms.IsTournament;
        if (goesOn && stored.Terms.FindOption(kind.GetBets(tables, stored.Terms, stored.Game.matchType)) is null)
            return false;
        var room = Make(id, kind, stored.Terms, stored.Game.matchType);
        room.Restore(stored);
        rooms.Add(id, room);
        foreach (var account in room.Accounts)
            // Of two games of one player, one is over.
            if (!room.HasEnded || !roomOf.ContainsKey(account))
                roomOf[account] = room;
        kind.OnRestored(room);
        return true;
    }

    private Room? OpenFirst(GameKind kind, GameTerms terms) =>
        kind.Open(terms, rooms.Values) is { } complete ? Open(kind, complete, complete.IsTournament ? MatchType.Tournament : MatchType.MatchMaking) : null;

    /// <summary>Null for a stake that there is not.</summary>
    private Room? Open(GameKind kind, GameTerms terms, MatchType matchType) =>
        terms.FindOption(kind.GetBets(tables, terms, matchType)) is null ? null : Make(NewId(kind), kind, terms, matchType);

    private Room Make(string id, GameKind kind, GameTerms terms, MatchType matchType) =>
        new(id, kind, terms, matchType, roomsOpened++, this, tables, features, accounts, settings);

    private string NewId(GameKind kind)
    {
        while (true)
        {
            // Players tell each other the codes of private rooms.
            var id = kind.IsByInvitation ? settings.Secrets.GetString("0123456789", PrivateCodeLength) : settings.Secrets.GetHexString(32, lowercase: true);
            if (!rooms.ContainsKey(id))
                return id;
        }
    }

    private bool TryInvite(Books books, Seat seat, bool isPresent, Room room, List<Guest> guests)
    {
        if (seat.Account is not { } account || !isPresent)
        {
            var bot = seat.Player.GetPlayerInfo();
            bot.isBot = true;
            guests.Add(new Guest(bot));
        }
        else if (TryTakeStake(books, account, room, out var card))
            guests.Add(new Guest(card, account, seat.Connection));
        else
            return false;
        return true;
    }
}
