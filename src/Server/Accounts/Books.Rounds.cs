using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Accounts;

// What features keep of a player for other rounds of their events than the present one.
internal sealed partial class Books
{
    private const int MostEarlier = 4;

    /// <summary>The last few rounds stay, and all that are still to come.</summary>
    public void LayAside<T>(long account, string name, int round, T record) where T : class
    {
        Run("INSERT INTO round (account, name, number, json) VALUES ($1, $2, $3, $4) ON CONFLICT DO UPDATE SET json = excluded.json", account, name, round, KeptJson.Write(record));
        Run("""
            DELETE FROM round WHERE account = $1 AND name = $2 AND number <
                (SELECT number FROM round WHERE account = $1 AND name = $2 AND number <= $3 ORDER BY number DESC LIMIT 1 OFFSET $4)
            """, account, name, round, MostEarlier - 1);
    }

    /// <summary>Null if nothing of the round was laid aside.</summary>
    public T? TakeUp<T>(long account, string name, int round) where T : class
    {
        var json = One("SELECT json FROM round WHERE account = $1 AND name = $2 AND number = $3", static row => row.GetString(0), account, name, round);
        if (json is null)
            return null;
        Run("DELETE FROM round WHERE account = $1 AND name = $2 AND number = $3", account, name, round);
        return KeptJson.Read<T>(json);
    }

    /// <summary>The last round before this one of which something was laid aside.</summary>
    public int? FindRoundBefore(long account, string name, int round) =>
        One("SELECT MAX(number) FROM round WHERE account = $1 AND name = $2 AND number < $3", static row => row.IsDBNull(0) ? null : (int?)row.GetInt32(0), account, name, round);
}
