namespace Ruzizezare.Server.Accounts;

// Games as they are written down, to outlive their server.
internal sealed partial class Books
{
    public void WriteRoom(string room, string json) =>
        Run("INSERT INTO room (id, json) VALUES ($1, $2) ON CONFLICT DO UPDATE SET json = excluded.json", room, json);

    public void ForgetRoom(string room) => Run("DELETE FROM room WHERE id = $1", room);

    public List<(string Id, string Json)> ReadRooms() => All("SELECT id, json FROM room", static row => (row.GetString(0), row.GetString(1)));

    /// <summary>Gives back every stake that lies in the pot of a room that there is no more. Returns whose they were, and whether they were worth anything.</summary>
    public List<(long Account, bool HasStaked)> ReturnStakesOfLostRooms()
    {
        var lost = All("SELECT account, room, gold > 0 OR ticket_bet IS NOT NULL FROM stake WHERE room NOT IN (SELECT id FROM room)",
            static row => (Account: row.GetInt64(0), Room: row.GetString(1), HasStaked: row.GetBoolean(2)));
        foreach (var room in lost.Select(static stake => stake.Room).Distinct())
            ReturnStakes(room);
        return lost.ConvertAll(static stake => (stake.Account, stake.HasStaked));
    }
}
