using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rooms;

// How rooms come to be: for a wish, for players whose games have ended, or out of what the last server left.
internal sealed partial class Matchmaker
{
    private const int PrivateCodeLength = 7;

    /// <summary>Takes up the games that the last server left. Of those that cannot be rebuilt or lack another one that belongs to them, and of those for a
    /// stake that has been taken off the table since, the stakes go back.</summary>
    public void Restore() => accounts.Change(books =>
    {
        var left = new List<(string Id, StoredRoom Room)>();
        foreach (var (id, json) in books.ReadRooms())
            Rebuild(id, () => left.Add((id, StoredRoom.Read(json))));
        var hopeless = new List<StoredRoom>();
        var all = left.ConvertAll(static game => game.Room);
        foreach (var (id, stored) in left)
            Rebuild(id, () =>
            {
                if (TryRestore(id, stored, all))
                    return;
                hopeless.Add(stored);
                books.ForgetRoom(id);
            });
        foreach (var (account, hasStaked) in books.ReturnStakesOfLostRooms())
            lostGames[account] = hasStaked;
        foreach (var games in hopeless.GroupBy(stored => (Kind: features.Kinds.Find(stored.Terms)!, stored.Terms.Cost)))
            foreach (var account in games.Key.Kind.FindPayersInAdvance([.. games]))
            {
                books.Give(account, gold: games.Key.Cost);
                lostGames[account] = true;
            }

        void Rebuild(string id, Action step)
        {
            try
            {
                step();
            }
            catch (Exception error)
            {
                settings.Log($"A game cannot be rebuilt: {error}");
                books.ForgetRoom(id);
            }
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
            room.Before = players;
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

    /// <summary>False for a game that is not over and cannot go on: there is its stake no more, or not the other games that it needs.</summary>
    private bool TryRestore(string id, StoredRoom stored, IReadOnlyList<StoredRoom> all)
    {
        var kind = features.Kinds.Find(stored.Terms) ?? throw new NotSupportedException($"Nobody holds such games: {stored.Terms}");
        var goesOn = stored.Game.gameState != GameState.Over || stored.Terms.IsTournament;
        if (goesOn && (stored.Terms.FindOption(kind.GetBets(tables, stored.Terms, stored.Game.matchType)) is null || !kind.IsComplete(stored, all)))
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
