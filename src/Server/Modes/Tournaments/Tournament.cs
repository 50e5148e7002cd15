using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Modes.Tournaments;

/// <summary>
/// What the three rooms of one tournament know of each other: two first games, whose winners play the final. Each room tells it from its own thread, and
/// no card that lies here is changed any more.
/// </summary>
internal sealed class Tournament(string id, GameTerms terms, TimeProvider clock)
{
    public const int FirstGames = 2, Final = 2, Players = 4;

    private readonly Gate gate = new(GateOrder.Last);
    private readonly Room?[] rooms = new Room?[FirstGames + 1];
    private readonly PlayerInfo?[] players = new PlayerInfo?[Players];
    private readonly Seat?[] winners = new Seat?[FirstGames];
    private long counted; // since when the players count down to the next game

    public string Id => id;

    /// <summary>Of its rooms, which add their places.</summary>
    public GameTerms Terms => terms;

    public bool IsFull { get; private set; }

    /// <summary>The winners are on their way to the final.</summary>
    public bool IsFinalOpen { get; set; }

    /// <summary>The dice of the final have been thrown.</summary>
    public bool HasFinalBegun { get; private set; }

    public bool IsOver => Result is not null;

    /// <summary>How the final has ended, for those who did not play it.</summary>
    public GameEnd? Result { get; private set; }

    public double SecondsCounted => clock.GetElapsedTime(counted).TotalSeconds;

    /// <summary>By place. Empty for a room that there is not.</summary>
    public string[] RoomIds
    {
        get
        {
            using (gate.Enter())
                return [.. rooms.Select(static room => room?.Id ?? "")];
        }
    }

    public IReadOnlyList<Room> Rooms
    {
        get
        {
            using (gate.Enter())
                return [.. rooms.OfType<Room>()];
        }
    }

    /// <summary>Both winners with the rooms that they come from, once there are two and no final yet.</summary>
    public IReadOnlyList<(Room Last, Seat Seat)>? Finalists
    {
        get
        {
            using (gate.Enter())
                return rooms is [{ } first, { } second, null] && winners is [{ } one, { } other] && !IsFinalOpen ? [(first, one), (second, other)] : null;
        }
    }

    /// <summary>The room with the next free chair, which may not be open yet; null if all are taken.</summary>
    public int? FindFreePlace()
    {
        using (gate.Enter())
            return Array.IndexOf(players, null) is var slot and >= 0 ? slot / 2 : null;
    }

    public Room? FindRoom(int place)
    {
        using (gate.Enter())
            return rooms[place];
    }

    /// <summary>The player has won the first game, and there is no final yet.</summary>
    public bool IsFinalistWaiting(long account)
    {
        using (gate.Enter())
            return !IsOver && rooms[Final] is null && winners.Any(winner => winner?.Account == account);
    }

    /// <summary>Takes over who sits in a room. Returns who has come since the last time.</summary>
    public IReadOnlyList<PlayerInfo> Update(Room room, int place)
    {
        using (gate.Enter())
        {
            var isNew = rooms[place] is null;
            rooms[place] = room;
            if (place == Final)
            {
                counted = isNew ? clock.GetTimestamp() : counted;
                return [];
            }
            var before = players[(2 * place)..(2 * place + 2)];
            for (var seat = 0; seat < 2; seat++)
                players[2 * place + seat] = room.Seats.FirstOrDefault(player => player.Index == seat) is { } player ? Describe(player, place) : null;
            winners[place] = room.Seats.FirstOrDefault(static player => player.Result?.ranks?[player.Index] == 1);
            var wasFull = IsFull;
            IsFull = players.All(static player => player is not null);
            if (IsFull && !wasFull)
                counted = clock.GetTimestamp();
            return [.. players[(2 * place)..(2 * place + 2)].OfType<PlayerInfo>().Where(player => before.All(other => other?.id != player.id))];
        }
    }

    /// <summary>A room is no more. Returns who had sat there.</summary>
    public IReadOnlyList<PlayerInfo> Remove(Room room, int place)
    {
        using (gate.Enter())
        {
            if (rooms[place] != room)
                return [];
            rooms[place] = null;
            if (place == Final || IsFull)
                return [];
            var gone = players[(2 * place)..(2 * place + 2)].OfType<PlayerInfo>().ToArray();
            Array.Clear(players, 2 * place, 2);
            return gone;
        }
    }

    public void BeginFinal() => HasFinalBegun = true;

    public void End(GameEnd result) => Result = result;

    /// <summary>All players but those that the room itself describes, as they stand in the tournament.</summary>
    public IEnumerable<PlayerInfo> GetOthers(int place, PlayerInfo[] present)
    {
        using (gate.Enter())
            return [.. players.Where((player, slot) => player is not null && (place == Final ? present.All(other => other.id != player.id) : slot / 2 != place))!];
    }

    public PlayerStat? FindCareer(int index)
    {
        using (gate.Enter())
            return (index < Players ? players.ElementAtOrDefault(index) : players.FirstOrDefault(player => player?.index == index))?.playerStats?.At(index);
    }

    /// <summary>A loser keeps the seat of the first round; a winner has one in the final.</summary>
    public static void Place(PlayerInfo card, int place, int seat, int rank) => (card.index, card.tournamentStatus) = rank switch
    {
        _ when place == Final => (2 * Final + seat, TournamentStatus.Final),
        1 => (2 * Final + place, TournamentStatus.Final),
        2 => (2 * place + seat, TournamentStatus.Out),
        _ => (2 * place + seat, TournamentStatus.Qualifier),
    };

    private static PlayerInfo Describe(Seat seat, int place)
    {
        var card = seat.Player.GetPlayerInfo();
        card.playerType = PlayerType.Remote;
        Place(card, place, seat.Index, seat.Result?.ranks?[seat.Index] ?? 0);
        return card;
    }
}
