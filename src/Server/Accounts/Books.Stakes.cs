using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Server.Accounts;

// What players have put into the pots of games that are not over.
internal sealed partial class Books
{
    /// <summary>Puts gold from a purse into the pot of a room. A purse that holds less stays as it is.</summary>
    public bool TryStake(long account, string room, long gold)
    {
        if (Run("UPDATE account SET gold = gold - $2 WHERE id = $1 AND gold >= $2", account, gold) == 0)
            return false;
        Run("INSERT INTO stake (account, room, gold) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET gold = gold + excluded.gold", account, room, gold);
        TellPurse(account);
        return true;
    }

    /// <summary>Enters a game with a free ticket in place of the stake.</summary>
    public bool TryStakeTicket(long account, string room, long bet, RoomType roomType)
    {
        if (Run("UPDATE ticket SET count = count - 1 WHERE account = $1 AND bet = $2 AND room_type = $3 AND count > 0", account, bet, (int)roomType) == 0)
            return false;
        Run("INSERT INTO stake (account, room, gold, ticket_bet, ticket_room_type) VALUES ($1, $2, 0, $3, $4)", account, room, bet, (int)roomType);
        TellPurse(account);
        return true;
    }

    /// <summary>Something of the player's lies in a pot. A game that costs nothing has one, too, with nothing in it.</summary>
    public bool HasStake(long account) => One("SELECT EXISTS (SELECT * FROM stake WHERE account = $1)", static row => row.GetBoolean(0), account);

    /// <summary>The gold of a player in the pot of a room.</summary>
    public long GetStake(long account, string room) =>
        One("SELECT gold FROM stake WHERE account = $1 AND room = $2", row => row.GetInt64(0), account, room);

    /// <summary>A free ticket lies in the pot of a room in place of the player's stake.</summary>
    public bool IsOnTicket(long account, string room) =>
        One("SELECT ticket_bet IS NOT NULL FROM stake WHERE account = $1 AND room = $2", static row => row.GetBoolean(0), account, room);

    /// <summary>Empties the pot of a game that has been decided. The house pays the winner.</summary>
    public void CollectStakes(string room)
    {
        Run("UPDATE house SET gold = gold + (SELECT IFNULL(SUM(gold), 0) FROM stake WHERE room = $1)", room);
        Run("DELETE FROM stake WHERE room = $1", room);
    }

    /// <summary>Gives back what was put into the pot of a room, by one player or by all.</summary>
    public void ReturnStakes(string room, long? account = null)
    {
        foreach (var owner in All("SELECT account FROM stake WHERE room = $1 AND ($2 IS NULL OR account = $2)", static row => row.GetInt64(0), room, account))
            TellPurse(owner);
        Run("""
            UPDATE account SET gold = gold +
                (SELECT IFNULL(SUM(stake.gold), 0) FROM stake WHERE stake.account = id AND room = $1)
            WHERE id IN (SELECT account FROM stake WHERE room = $1) AND ($2 IS NULL OR id = $2)
            """, room, account);
        Run("""
            UPDATE ticket SET count = count + (SELECT COUNT(*) FROM stake
                WHERE stake.account = ticket.account AND ticket_bet = bet AND ticket_room_type = room_type AND room = $1)
            WHERE account IN (SELECT account FROM stake WHERE room = $1) AND ($2 IS NULL OR account = $2)
            """, room, account);
        Run("DELETE FROM stake WHERE room = $1 AND ($2 IS NULL OR account = $2)", room, account);
    }

    public void GiveTicket(long account, long bet, RoomType roomType)
    {
        Run("INSERT INTO ticket (account, bet, room_type, count) VALUES ($1, $2, $3, 1) ON CONFLICT DO UPDATE SET count = count + 1", account, bet, (int)roomType);
        TellPurse(account);
    }

    /// <summary>Pays gold for those of a player's tickets.</summary>
    public void ExchangeTickets(long account, Func<long, RoomType, bool> isDue)
    {
        foreach (var (bet, type, count) in All("SELECT bet, room_type, count FROM ticket WHERE account = $1 AND count > 0", static row => (row.GetInt64(0), (RoomType)row.GetInt32(1), row.GetInt32(2)), account))
            if (isDue(bet, type))
            {
                // The row stays: one more may come back to it from a pot.
                Run("UPDATE ticket SET count = 0 WHERE account = $1 AND bet = $2 AND room_type = $3", account, bet, (int)type);
                Give(account, gold: bet * count);
            }
    }

    public Dictionary<long, BetTicket> GetTickets(long account) =>
        All("SELECT bet, room_type, count FROM ticket WHERE account = $1", static row => (Bet: row.GetInt64(0), Type: (RoomType)row.GetInt32(1), Count: row.GetInt32(2)), account)
            .GroupBy(ticket => ticket.Bet)
            .ToDictionary(bet => bet.Key, bet => new BetTicket
            {
                classic = bet.Where(ticket => ticket.Type == RoomType.Classic).Sum(ticket => ticket.Count),
                hypergammon = bet.Where(ticket => ticket.Type == RoomType.Hypergammon).Sum(ticket => ticket.Count),
            });
}
