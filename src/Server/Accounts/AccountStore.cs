using Microsoft.Data.Sqlite;

namespace Ruzizezare.Server.Accounts;

/// <summary>
/// Keeps the accounts and all money in one database file. What belongs together is changed in one transaction, so a server that is killed
/// at any moment starts again with books that balance.
/// </summary>
internal sealed class AccountStore : IDisposable
{
    private const string FileName = "accounts.db";
    private const int SecondsToWaitForLock = 1;

    private const string Schema = """
        PRAGMA locking_mode = EXCLUSIVE; -- two servers would pay each other's stakes back
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS account (
            id INTEGER PRIMARY KEY,
            device TEXT NOT NULL UNIQUE,
            game_code TEXT NOT NULL UNIQUE,
            created INTEGER NOT NULL,
            gold INTEGER NOT NULL DEFAULT 0 CHECK (gold >= 0),
            gems INTEGER NOT NULL DEFAULT 0 CHECK (gems >= 0)) STRICT;
        CREATE TABLE IF NOT EXISTS record (
            account INTEGER NOT NULL REFERENCES account,
            name TEXT NOT NULL,
            json TEXT NOT NULL,
            PRIMARY KEY (account, name)) STRICT, WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS ticket (
            account INTEGER NOT NULL REFERENCES account,
            bet INTEGER NOT NULL,
            room_type INTEGER NOT NULL,
            count INTEGER NOT NULL CHECK (count >= 0),
            PRIMARY KEY (account, bet, room_type)) STRICT, WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS stake (
            account INTEGER NOT NULL REFERENCES account,
            room TEXT NOT NULL,
            gold INTEGER NOT NULL CHECK (gold >= 0),
            ticket_bet INTEGER,
            ticket_room_type INTEGER,
            PRIMARY KEY (account, room)) STRICT, WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS room (id TEXT PRIMARY KEY, json TEXT NOT NULL) STRICT, WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS house (gold INTEGER NOT NULL, gems INTEGER NOT NULL) STRICT;
        INSERT INTO house SELECT 0, 0 WHERE NOT EXISTS (SELECT 1 FROM house);
        """;

    private readonly Lock gate = new();
    private readonly SqliteConnection database;
    private readonly TimeProvider time;

    /// <param name="folder">Without a folder nothing outlives the store.</param>
    public AccountStore(string? folder, TimeProvider time)
    {
        this.time = time;
        IsKept = folder is not null;
        var file = folder is null ? ":memory:" : Path.Combine(Directory.CreateDirectory(folder).FullName, FileName);
        database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = SecondsToWaitForLock }.ToString());
        try
        {
            database.Open();
            using var create = database.CreateCommand();
            create.CommandText = Schema;
            create.ExecuteNonQuery();
            Change(static _ => { }); // takes the lock
        }
        catch (SqliteException error)
        {
            database.Dispose();
            throw new IOException($"The accounts in {folder} cannot be opened. Another server may use them.", error);
        }
    }

    /// <summary>What is written here outlives the server.</summary>
    public bool IsKept { get; }

    /// <summary>Does all of a change or, when it throws, none of it. There is one at a time, so what it reads stays true until its end.</summary>
    public T Change<T>(Func<Books, T> change) => Change(change, static _ => true);

    public void Change(Action<Books> change) => Change(books =>
    {
        change(books);
        return true;
    });

    /// <summary>A change that undoes itself when it answers false.</summary>
    public bool TryChange(Func<Books, bool> change) => Change(change, static isDone => isDone);

    public void Dispose()
    {
        lock (gate)
            database.Dispose();
    }

    private T Change<T>(Func<Books, T> change, Func<T, bool> isWanted)
    {
        lock (gate)
        {
            using var transaction = database.BeginTransaction();
            var result = change(new Books(database, transaction, time));
            if (isWanted(result))
                transaction.Commit();
            return result;
        }
    }
}
