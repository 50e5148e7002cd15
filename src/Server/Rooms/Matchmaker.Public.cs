using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

// Rooms that all players can see: they are listed, games in them can be watched, and bots hold some of them.
internal sealed partial class Matchmaker
{
    private readonly Dictionary<Connection, Room> watched = [];
    private volatile int onlookers;

    /// <summary>Something has changed that those outside can see. Comes on the room's own thread, a room's changes in their order.</summary>
    public event Action<RoomPicture>? RoomChanged;

    /// <summary>A bot without an account has come to a table. Comes on the room's own thread.</summary>
    public event Action<PlayerStat>? BotSeated;

    /// <summary>How many players look at the list of rooms.</summary>
    public int Onlookers { get => onlookers; set => onlookers = value; }

    public void Show(RoomPicture room)
    {
        try
        {
            RoomChanged?.Invoke(room);
        }
        catch (Exception error)
        {
            settings.Log($"A room cannot be shown: {error}");
        }
    }

    public void Introduce(PlayerStat bot) => BotSeated?.Invoke(bot);

    /// <summary>False when there is no such game; otherwise the room answers.</summary>
    public bool TryWatch(Connection connection, string id)
    {
        StopWatching(connection);
        return TryGoToWatch(connection, id, static (room, connection, card) => room.AddWatcher(connection, card));
    }

    /// <summary>For a watcher whose line broke. False for a player, and for a game that there is no more.</summary>
    public bool TryResumeWatching(Connection connection, string id) =>
        MayHaveWatched(connection.Account, id) && TryGoToWatch(connection, id, static (room, connection, card) => room.ResumeWatching(connection, card));

    /// <param name="then">Done when nothing more comes from the game.</param>
    public void StopWatching(Connection connection, Action? then = null)
    {
        using (gate.Enter())
            if (watched.Remove(connection, out var room) && rooms.ContainsKey(room.Id))
            {
                room.Post(() =>
                {
                    room.RemoveWatcher(connection);
                    then?.Invoke();
                });
                return;
            }
        then?.Invoke();
    }

    /// <summary>Opens a room in which a bot waits for a challenger.</summary>
    /// <param name="peer">A player whose card the bot's is modelled on.</param>
    public Room? OpenForBot(GameTerms terms, PlayerInfo peer)
    {
        using (gate.Enter())
        {
            if (features.Kinds.Find(terms) is not { } kind || OpenFirst(kind, terms) is not { } room)
                return null;
            rooms.Add(room.Id, room);
            waiting.Add(room);
            room.Post(() => room.EnterBot(peer));
            return room;
        }
    }

    public bool IsAnybodyIn(Room room)
    {
        using (gate.Enter())
            return roomOf.ContainsValue(room);
    }

    /// <summary>Closes a room in which no player sits, and none has just been promised a seat.</summary>
    public void Close(Room room)
    {
        using (gate.Enter())
        {
            if (roomOf.ContainsValue(room))
                return;
            waiting.Remove(room);
            Forget(room);
            room.Post(room.CloseForGood);
        }
    }

    /// <summary>Whoever looks on in a series has a room of his own there, and comes back to that. Whoever has just left a game has played it, and whoever lost his
    /// chair while he was away is to hear that.</summary>
    private bool MayHaveWatched(long account, string id)
    {
        using (gate.Enter())
            return !roomOf.ContainsKey(account) && !lostGames.ContainsKey(account) && rooms.GetValueOrDefault(id) is { Kind.IsInPublic: true } room && !room.Accounts.Contains(account);
    }

    private bool TryGoToWatch(Connection connection, string id, Action<Room, Connection, Spectator> watch)
    {
        if (FindRoom(id) is not { Kind.HasWatchers: true } room)
            return false;
        connection.Slow(CostOfShow);
        var card = accounts.Change(books => cards.Of(books.Find(connection.Account)!, books));
        using (gate.Enter())
            watched[connection] = room;
        room.Post(() => watch(room, connection, new Spectator
        {
            userId = card.id,
            gameCode = card.gameCode,
            playerName = card.name,
            avatarID = card.avatarID,
            frameID = card.frameID,
        }));
        return true;
    }
}
