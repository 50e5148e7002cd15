using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Rooms;

/// <summary>Knows all rooms and who is in which, and brings players together. A player is in one room at a time.</summary>
internal sealed partial class Matchmaker(AccountStore accounts, GameTables tables, GameFeatures features, PlayerCards cards, ServerSettings settings) : IAsyncDisposable
{
    private const int CostOfWrongCode = 100; // messages, see Connection.Slow
    private const int CostOfShow = 20; // likewise: all who look at the list of rooms hear who comes to one

    private readonly Gate gate = new(GateOrder.Tables);
    private readonly Dictionary<string, Room> rooms = [];
    private readonly Dictionary<long, Room> roomOf = [];
    private readonly List<Room> waiting = []; // for a second player
    private readonly Dictionary<long, bool> lostGames = []; // whose game could not be rebuilt or did not wait any longer, until they were told; and whether a stake came back
    private readonly HashSet<long> quitters = []; // who chose to leave the last game
    private int roomsOpened;

    /// <summary>A player has come into a room or left one, or the game there has begun or ended. Listeners must not wait for anything of it.</summary>
    public event Action<long>? Moved;

    /// <summary>A player waits for an opponent. A listener that sends one has to be quick.</summary>
    public event Action<Room>? Waiting;

    /// <summary>A player has not come back to the search, or called it off too late, and has the stake again. The client may lack it.</summary>
    public event Action<long>? SearchForgotten;

    public Room? FindRoomOf(long account)
    {
        using (gate.Enter())
            return roomOf.GetValueOrDefault(account);
    }

    public Room? FindRoom(string id)
    {
        using (gate.Enter())
            return rooms.GetValueOrDefault(id);
    }

    public IReadOnlyList<Room> FindRooms(GameKind kind)
    {
        using (gate.Enter())
            return [.. rooms.Values.Where(room => room.Kind == kind)];
    }

    /// <summary>Why a player has no game any more.</summary>
    /// <param name="hasStakeAgain">The stake came back without his doing.</param>
    public Absence GetAbsence(long account, out bool hasStakeAgain)
    {
        using (gate.Enter())
            return lostGames.Remove(account, out hasStakeAgain) ? Absence.GameLost : quitters.Contains(account) ? Absence.PlayerLeft : Absence.GameOver;
    }

    /// <summary>Puts a player into the room that was wished for, opened if need be. Who asks again is told again, and who is refused goes on
    /// waiting in the room of before.</summary>
    public JoinError Join(Connection connection, RoomJoin wish)
    {
        using (gate.Enter())
        {
            var terms = GameTerms.Of(wish, settings.IsDevelopment);
            var kind = features.Kinds.Find(terms);
            if (kind is not null)
                terms = kind.Complete(terms with { IsDoublingDisabled = terms.IsDoublingDisabled || !kind.HasDoubles }, wish, connection.Account);
            if (roomOf.GetValueOrDefault(connection.Account) is { HasEnded: false } current && IsBoundTo(current, wish, terms, connection.Account))
            {
                current.Post(connection, current.Welcome);
                return JoinError.None;
            }
            if (!string.IsNullOrEmpty(wish.roomId))
                return JoinById(connection, wish.roomId, terms);
            if (kind is null)
                return JoinError.NotOffered;
            if (GetRefusal(kind, terms, connection.Account) is not JoinError.None and var refusal)
                return refusal;
            if (terms.IsAllIn)
                terms = terms with { Cost = CountAll(connection.Account) };
            var room = FindChallengeInTurn(terms, connection.Account) ?? kind.Choose(waiting, terms) ?? OpenFirst(kind, terms);
            return room is null ? JoinError.NotOffered : Enter(connection, room);
        }
    }

    /// <summary>Why a player may not play such a game now, be it his first one or a rematch.</summary>
    public JoinError GetRefusal(GameKind kind, GameTerms terms, long account) => accounts.Change(books => kind.GetRefusal(terms, account, books));

    public void TellOfWaiting(Room room) => Waiting?.Invoke(room);

    /// <summary>Gives the free chair of a room to a bot, unless a player has just been promised it.</summary>
    public void SeatBot(Room room)
    {
        using (gate.Enter())
            if (waiting.Remove(room))
                room.Post(room.EnterBot);
    }

    /// <summary>From now on leaving costs the stake. False when one of the players has just gone and the room doesn't know yet.</summary>
    public bool TryBegin(Room room, IEnumerable<long> players)
    {
        using (gate.Enter())
        {
            room.IsPlaying = !waiting.Contains(room) && players.All(player => roomOf.GetValueOrDefault(player) == room);
            TellOfPlayers(room);
            return room.IsPlaying;
        }
    }

    public void End(Room room)
    {
        using (gate.Enter())
        {
            (room.IsPlaying, room.HasEnded) = (false, true);
            TellOfPlayers(room);
        }
    }

    /// <summary>Lets a player go who waits or whose game has ended. The stake of a game that has not begun is given back.</summary>
    /// <param name="paid">For a game that has ended before the player could hear of it. He has it back, too.</param>
    /// <returns>False if he has gone before.</returns>
    public bool Leave(Room room, long account, bool hasQuit = false, long paid = 0)
    {
        using (gate.Enter())
        {
            if (roomOf.GetValueOrDefault(account) != room)
                return false; // and is in the next one already
            roomOf.Remove(account);
            Moved?.Invoke(account);
            if (hasQuit)
                quitters.Add(account);
            if (!room.HasEnded)
                accounts.Change(books => books.ReturnStakes(room.Id, account));
            else if (paid > 0)
                accounts.Change(books => books.Give(account, gold: paid));
            var isReplaced = !room.HasEnded && room.Kind.GoesOnWithoutPlayer(room);
            var isEmpty = !isReplaced && !roomOf.ContainsValue(room) && !(room.HasEnded && room.Kind.KeepsPlayers(room));
            if (isEmpty)
                Forget(room);
            if (isEmpty || room.HasEnded)
                waiting.Remove(room);
            else if (!isReplaced && !room.IsRematch)
                waiting.Add(room);
            room.Post(() => room.OnLeft(account, isEmpty, isReplaced));
            return true;
        }
    }

    /// <param name="reason">Which the player hears when he asks for the game.</param>
    /// <inheritdoc cref="Leave"/>
    public void ForgetSearch(Room room, long account, Absence reason = Absence.GameOver, long paid = 0)
    {
        Leave(room, account, hasQuit: reason == Absence.PlayerLeft, paid);
        if (FindRoomOf(account) is not null)
            return;
        SearchForgotten?.Invoke(account);
        // He may not hear that, and asks when he is back.
        using (gate.Enter())
            if (reason == Absence.GameLost && !roomOf.ContainsKey(account))
                lostGames[account] = room.Kind.GetPrice(room.Terms) > 0;
    }

    public void OnSilent(Connection connection)
    {
        if (connection.Player is { } player)
            FindRoomOf(player)?.OnSilent(connection);
    }

    public void OnDisconnected(Connection connection)
    {
        if (!connection.IsSignedIn)
            return;
        FindRoomOf(connection.Account)?.OnDisconnected(connection);
        StopWatching(connection);
    }

    public async ValueTask DisposeAsync()
    {
        Room[] open;
        using (gate.Enter())
            open = [.. rooms.Values];
        await Task.WhenAll(open.Select(room => room.StopAsync()));
    }

    /// <summary>The stake of a game that has not begun comes back before the next one is paid.</summary>
    private long CountAll(long account) => accounts.Change(books =>
        books.Find(account)!.Gold + (roomOf.GetValueOrDefault(account) is { HasEnded: false } current ? books.GetStake(account, current.Id) : 0));

    private void TellOfPlayers(Room room)
    {
        foreach (var player in room.Accounts)
            Moved?.Invoke(player);
    }

    private void Forget(Room room)
    {
        rooms.Remove(room.Id);
        accounts.Change(books => books.ForgetRoom(room.Id));
    }

    /// <summary>The player has no choice but the room that he is in, or means that one.</summary>
    private bool IsBoundTo(Room current, RoomJoin wish, GameTerms terms, long account) =>
        current.IsPlaying || IsRepeated(wish, terms, current) || !waiting.Contains(current) && IsChallengedTo(terms, current, account);

    private bool IsRepeated(RoomJoin wish, GameTerms terms, Room current) => string.IsNullOrEmpty(wish.roomId)
        ? terms.CouldMean(current.Terms)
        : current.Id == wish.roomId && !waiting.Contains(current);

    private JoinError JoinById(Connection connection, string id, GameTerms terms)
    {
        if (!rooms.TryGetValue(id, out var room) || room.IsDeserted && room != roomOf.GetValueOrDefault(connection.Account))
        {
            connection.Slow(CostOfWrongCode); // or all codes could be tried while a player waits for a friend
            if (roomOf.GetValueOrDefault(connection.Account) is not { HasEnded: false, Kind.IsByInvitation: true } own || waiting.Contains(own))
                return JoinError.UnknownRoom;
            // Two friends have entered each other's code at the same moment. One has come into the other's room, and the room of before is gone.
            own.Post(connection, own.Welcome);
            return JoinError.None;
        }
        if (room == roomOf.GetValueOrDefault(connection.Account))
            return JoinError.OwnRoom;
        if (!waiting.Contains(room) || !IsChairFor(connection.Account, room))
            return JoinError.RoomFull;
        // A player who sends others a room's id might hide what it costs.
        if (terms.Mode != room.Terms.Mode || terms.Cost < room.Terms.Cost)
            return JoinError.UnknownRoom;
        return GetRefusal(room.Kind, room.Terms, connection.Account) is not JoinError.None and var refusal ? refusal : Enter(connection, room);
    }

    /// <summary>The chair of a friend who was challenged is kept.</summary>
    private bool IsChairFor(long account, Room room) =>
        room.Terms.ChallengedCode is not { } code || accounts.Change(books => books.Find(account)!.GameCode) == code;

    /// <summary>Two friends who challenge each other at the same moment would wait for one another.</summary>
    private Room? FindChallengeInTurn(GameTerms terms, long account) =>
        terms.ChallengedCode is { } code && accounts.Change(books => books.FindByGameCode(code)) is { } friend
        && roomOf.GetValueOrDefault(friend.Id) is { IsAnybodyThere: true } room && waiting.Contains(room) && IsChallengedTo(terms, room, account) ? room : null;

    /// <summary>Whether a room keeps its chair for this player, who wants the same game but has named another friend.</summary>
    private bool IsChallengedTo(GameTerms terms, Room room, long account) =>
        terms.ChallengedCode is not null && room.Terms.ChallengedCode is { } code && IsChairFor(account, room) && (terms with { ChallengedCode = code }).CouldMean(room.Terms);

    private JoinError Enter(Connection connection, Room room)
    {
        var account = connection.Account;
        var current = roomOf.GetValueOrDefault(account);
        PlayerInfo? card = null;
        if (!accounts.TryChange(books =>
            {
                if (current is { HasEnded: false })
                    books.ReturnStakes(current.Id, account);
                return TryTakeStake(books, account, room, out card);
            }))
            return JoinError.TooFewCoins;

        if (current is not null)
            Leave(current, account);
        rooms.TryAdd(room.Id, room);
        roomOf.Add(account, room);
        Moved?.Invoke(account);
        quitters.Remove(account);
        lostGames.Remove(account);
        if (!waiting.Remove(room))
            waiting.Add(room);
        if (room.Kind.IsInPublic)
            connection.Slow(CostOfShow);
        room.Post(() => room.Enter(new Guest(card!, account, connection)));
        return JoinError.None;
    }

    /// <summary>The stake lies in the pot from the start, so it cannot be spent while waiting. The card shows the purse as it was before.</summary>
    private bool TryTakeStake(Books books, long account, Room room, out PlayerInfo card)
    {
        card = cards.Of(books.Find(account)!, books);
        return room.Kind.TakesTickets(room.Terms, room.Game.gameConfig.matchType) && books.TryStakeTicket(account, room.Id, room.Terms.Cost, room.Terms.RoomType)
            || books.TryStake(account, room.Id, room.Kind.GetPrice(room.Terms));
    }
}
