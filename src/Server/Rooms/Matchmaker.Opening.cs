using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rooms;

// How rooms come to be: for a wish, for players whose games have ended, or out of what the last server left.
internal sealed partial class Matchmaker
{
    private const int PrivateCodeLength = 7;

    /// <summary>Takes up the games that the last server left. Of those that cannot be rebuilt, the stakes go back.</summary>
    public void Restore() => accounts.Change(books =>
    {
        foreach (var (id, json) in books.ReadRooms())
            try
            {
                Restore(id, StoredRoom.Read(json));
            }
            catch (Exception error)
            {
                settings.Log($"A game cannot be rebuilt: {error}");
                books.ForgetRoom(id);
            }
        lostGames.UnionWith(books.ReturnStakesOfLostRooms());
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

    private void Restore(string id, StoredRoom stored)
    {
        var kind = features.Kinds.Find(stored.Terms) ?? throw new NotSupportedException($"Nobody holds such games: {stored.Terms}");
        var room = Make(id, kind, stored.Terms, stored.Game.matchType);
        room.Restore(stored);
        rooms.Add(id, room);
        foreach (var account in room.Accounts)
            // Of two games of one player, one is over.
            if (!room.HasEnded || !roomOf.ContainsKey(account))
                roomOf[account] = room;
        kind.OnRestored(room);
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
