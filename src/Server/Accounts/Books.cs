using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Ruzizezare.Protocol.Wire;
using static SQLitePCL.raw;

namespace Ruzizezare.Server.Accounts;

/// <summary>
/// One transaction over accounts and money. Gold and gems only change hands: what players win or are given comes out of the house, what they
/// spend goes back to it, so all purses, pots and the house together always hold nothing.
/// </summary>
internal sealed partial class Books(Statements statements, SqliteTransaction transaction, KnownRecords records, TimeProvider time, Random secrets)
{
    private const string SelectAccount = "SELECT id, game_code, created, gold, gems FROM account ";

    private readonly HashSet<long> untold = []; // accounts whose players are to hear what is in their purses

    /// <summary>What is drawn while the books are open.</summary>
    public Random Secrets => secrets;

    /// <summary>Something was written in this transaction.</summary>
    public bool HasChanged { get; private set; }

    public Account? Find(long account) => One(SelectAccount + "WHERE id = $1", ReadAccount, account);

    public Account? FindByDevice(string device) => One(SelectAccount + "WHERE device = $1", ReadAccount, Digest(device));

    public Account? FindByGameCode(string gameCode) => One(SelectAccount + "WHERE game_code = $1", ReadAccount, gameCode);

    /// <summary>From now on the account belongs to the guest of another device.</summary>
    public void Move(long account, string device) => Run("UPDATE account SET device = $2 WHERE id = $1", account, Digest(device));

    /// <summary>As if the account had been opened so long ago.</summary>
    public void SetAge(long account, TimeSpan age) => Run("UPDATE account SET created = $2 WHERE id = $1", account, (time.GetUtcNow() - age).ToUnixTimeSeconds());

    public bool HasAccounts => One("SELECT EXISTS (SELECT 1 FROM account)", static row => row.GetBoolean(0));

    /// <summary>Opens an account for the guest of a device.</summary>
    /// <param name="gameCode">By which others know the player already; it must be free.</param>
    /// <param name="age">How old the account is to look to others.</param>
    public Account Create(string device, string? gameCode = null, TimeSpan age = default)
    {
        Run("INSERT INTO account (device, game_code, created) VALUES ($1, $2, $3)",
            Digest(device), gameCode ?? Account.NewGameCode(secrets), (time.GetUtcNow() - age).ToUnixTimeSeconds());
        return FindByDevice(device)!;
    }

    /// <summary>
    /// Deletes all that is known of a player; the purse falls to the house. A nameless account stays behind, for a game that still runs may have to
    /// settle with it.
    /// </summary>
    public void Forget(long account)
    {
        var purse = Find(account)!;
        TryTake(account, purse.Gold, purse.Gems);
        Run("DELETE FROM record WHERE account = $1", account);
        Run("DELETE FROM round WHERE account = $1", account);
        records.OnForgotten(account);
        Run("DELETE FROM ticket WHERE account = $1", account);
        Run("UPDATE account SET device = $2, game_code = $3 WHERE id = $1", account, Digest(Guid.NewGuid().ToString()), Account.NewGameCode(secrets)); // that no player knows
    }

    /// <summary>Older books name the devices in plain text, and reading them is enough to sign in as the players. From here on it is not.</summary>
    public void HideDevices()
    {
        foreach (var (id, device) in All("SELECT id, device FROM account", static row => (row.GetInt64(0), row.GetString(1))))
            Run("UPDATE account SET device = $2 WHERE id = $1", id, Digest(device.StartsWith("deleted ", StringComparison.Ordinal) ? Guid.NewGuid().ToString() : device));
    }

    /// <summary>What a feature keeps of a player, or a new record where it has kept nothing yet.</summary>
    public T Read<T>(long account) where T : class, IRecord, new() => Find<T>(account) ?? new T();

    /// <summary>The same, for whoever shows or compares many players at once. The record is shared, and only to be looked at.</summary>
    public T Look<T>(long account) where T : class, IRecord, new() => records.Get(account, Read<T>);

    /// <summary>The accounts of which a feature keeps something.</summary>
    public List<long> FindAll<T>() where T : IRecord => All("SELECT account FROM record WHERE name = $1", static row => row.GetInt64(0), T.Key);

    public void Write<T>(long account, T record) where T : class, IRecord
    {
        Run("INSERT INTO record (account, name, json) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET json = excluded.json", account, T.Key, KeptJson.Write(record));
        records.OnWritten(T.Key, account);
    }

    /// <summary>What a feature keeps of all players, or of those of a period. The records are shared, and only to be looked at: whoever changes one reads it for himself.</summary>
    public IReadOnlyList<Known<T>> ReadAll<T>(int? period = null) where T : class, IRecord => records.GetAll(
        () => All("SELECT account, json FROM record WHERE name = $1 ORDER BY account", static row => new Known<T>(row.GetInt64(0), KeptJson.Read<T>(row.GetString(1))!), T.Key),
        Find<T>, period);

    public void Change<T>(long account, Action<T> change) where T : class, IRecord, new()
    {
        var record = Read<T>(account);
        change(record);
        Write(account, record);
    }

    /// <summary>Does something that may fail alone: then nothing of it is done, and all the rest stands. What is wrong with the books themselves
    /// still undoes everything.</summary>
    public void Try(Action action, Action<Exception> onError)
    {
        Execute("SAVEPOINT part");
        try
        {
            action();
        }
        catch (Exception error) when (error is not SqliteException { SqliteErrorCode: not SQLITE_CONSTRAINT })
        {
            Execute("ROLLBACK TO part");
            records.Undo();
            onError(error);
        }
        Execute("RELEASE part");
    }

    /// <summary>Pays from the house.</summary>
    public void Give(long account, long gold = 0, long gems = 0)
    {
        Run("UPDATE account SET gold = gold + $2, gems = gems + $3 WHERE id = $1", account, gold, gems);
        Run("UPDATE house SET gold = gold - $1, gems = gems - $2", gold, gems);
        TellPurse(account);
    }

    /// <summary>Pays to the house. A purse that holds less stays as it is.</summary>
    public bool TryTake(long account, long gold = 0, long gems = 0)
    {
        if (Run("UPDATE account SET gold = gold - $2, gems = gems - $3 WHERE id = $1 AND gold >= $2 AND gems >= $3", account, gold, gems) == 0)
            return false;
        Run("UPDATE house SET gold = gold + $1, gems = gems + $2", gold, gems);
        TellPurse(account);
        return true;
    }

    /// <summary>The player hears what is in his purse once this is booked. To be called wherever it changes.</summary>
    public void TellPurse(long account) => untold.Add(account);

    /// <summary>With his purse the player hears that this game has counted for him.</summary>
    public void TellGame(long account, string room)
    {
        Write(account, new LastGame { Room = room });
        TellPurse(account);
    }

    public (long Account, PurseNews News)[] GetPurseNews() => [.. untold.Select(account => Find(account)!).Select(purse => (purse.Id, new PurseNews
    {
        gold = purse.Gold,
        gems = purse.Gems,
        betTickets = GetTickets(purse.Id),
        lastGame = Read<LastGame>(purse.Id).Room,
    }))];

    /// <summary>What all purses, pots and the house hold together: nothing, unless money appeared or was lost.</summary>
    public (long Gold, long Gems) GetBalance() => One("""
        SELECT (SELECT SUM(gold) FROM house) + (SELECT IFNULL(SUM(gold), 0) FROM account) + (SELECT IFNULL(SUM(gold), 0) FROM stake),
               (SELECT SUM(gems) FROM house) + (SELECT IFNULL(SUM(gems), 0) FROM account)
        """, row => (row.GetInt64(0), row.GetInt64(1)));

    /// <summary>A device's id is all it takes to sign in as its player, so the books tell devices apart without holding their ids. These are random
    /// and long, and cannot be guessed from the digest.</summary>
    public static string Digest(string device) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(device)));

    private T? Find<T>(long account) where T : class, IRecord =>
        One("SELECT json FROM record WHERE account = $1 AND name = $2", static row => row.GetString(0), account, T.Key) is { } json ? KeptJson.Read<T>(json) : null;

    private Account ReadAccount(SqliteDataReader row)
    {
        var (created, now) = (row.GetInt64(2), time.GetUtcNow().ToUnixTimeSeconds());
        if (created > now)
            created = FindFall() ?? now;
        return new(row.GetInt64(0), row.GetString(1), DateTimeOffset.FromUnixTimeSeconds(created), row.GetInt64(3), row.GetInt64(4));
    }

    private T? One<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var statement = statements.Take(sql, transaction, values);
        using var row = statement.Command.ExecuteReader();
        return row.Read() ? read(row) : default;
    }

    private List<T> All<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var statement = statements.Take(sql, transaction, values);
        using var row = statement.Command.ExecuteReader();
        var all = new List<T>();
        while (row.Read())
            all.Add(read(row));
        return all;
    }

    private int Run(string sql, params ReadOnlySpan<object?> values)
    {
        HasChanged = true;
        return Execute(sql, values);
    }

    private int Execute(string sql, params ReadOnlySpan<object?> values)
    {
        using var statement = statements.Take(sql, transaction, values);
        return statement.Command.ExecuteNonQuery();
    }
}
