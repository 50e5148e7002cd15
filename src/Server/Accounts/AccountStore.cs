using System.Collections.Concurrent;
using System.Data;
using Microsoft.Data.Sqlite;
using Ruzizezare.Protocol.Wire;
using static SQLitePCL.raw;

namespace Ruzizezare.Server.Accounts;

/// <summary>
/// Keeps the accounts and all money in one database file. What belongs together is changed in one transaction, so a server that is killed
/// at any moment starts again with books that balance.
/// </summary>
internal sealed class AccountStore : IDisposable
{
    /// <summary>From the second version on the books hold only what tells a device apart, not the id that it signs in with.</summary>
    private const long Version = 2;

    private static readonly TimeSpan copyInterval = TimeSpan.FromDays(1);

    private const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS account (
            id INTEGER PRIMARY KEY,
            device TEXT NOT NULL UNIQUE, -- a digest, see Books.Digest
            game_code TEXT NOT NULL UNIQUE,
            created INTEGER NOT NULL,
            gold INTEGER NOT NULL DEFAULT 0 CHECK (gold >= 0),
            gems INTEGER NOT NULL DEFAULT 0 CHECK (gems >= 0)) STRICT;
        CREATE TABLE IF NOT EXISTS record (
            account INTEGER NOT NULL REFERENCES account,
            name TEXT NOT NULL,
            json TEXT NOT NULL,
            PRIMARY KEY (account, name)) STRICT, WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS record_of_all ON record (name);
        CREATE TABLE IF NOT EXISTS round ( -- records of other rounds than the present one
            account INTEGER NOT NULL REFERENCES account,
            name TEXT NOT NULL,
            number INTEGER NOT NULL,
            json TEXT NOT NULL,
            PRIMARY KEY (account, name, number)) STRICT, WITHOUT ROWID;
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
        CREATE TABLE IF NOT EXISTS clock (latest INTEGER NOT NULL, fell INTEGER) STRICT; -- see Books.LookAtClock
        INSERT INTO clock SELECT (SELECT IFNULL(MAX(created), 0) FROM account), NULL WHERE NOT EXISTS (SELECT 1 FROM clock);
        """;

    private readonly Gate gate = new(GateOrder.Books);
    private readonly KnownRecords records = new();
    private readonly SqliteConnection database;
    private readonly Statements statements;
    private readonly TimeProvider time;
    private readonly Random secrets;
    private readonly BooksFile? file;
    private readonly ITimer? copying;
    private readonly Action<string> log;
    private readonly ConcurrentDictionary<long, PurseNews> purses = new(); // that have changed since the server was started

    /// <param name="folder">Without a folder nothing outlives the store.</param>
    /// <exception cref="BooksException">The folder allows no accounts.</exception>
    public AccountStore(string? folder, TimeProvider time, Random secrets, Action<string> log)
    {
        (this.time, this.secrets, this.log) = (time, secrets, log);
        if (folder is null)
        {
            database = BooksFile.OpenInMemory(Prepare);
            statements = new Statements(database);
            return;
        }
        file = new BooksFile(folder, "accounts", Version);
        database = file.Open(Prepare);
        statements = new Statements(database);
        if (file.Rescue != BooksRescue.None)
            log($"The accounts in {folder} are damaged. {(file.Rescue == BooksRescue.FromCopy ? "The last copy" : "A new file")} takes their place.");
        Copy();
        copying = time.CreateTimer(_ => Copy(), null, copyInterval - (file.AgeOfCopy ?? default), copyInterval);
    }

    /// <summary>Whether the books had to be replaced when they were opened.</summary>
    public BooksRescue Rescue => file?.Rescue ?? BooksRescue.None;

    /// <summary>What is written here outlives the server.</summary>
    public bool IsKept => file is not null;

    /// <summary>Does all of a change or, when it throws, none of it. There is one at a time, so what it reads stays true until its end.</summary>
    public T Change<T>(Func<Books, T> change) => Change(change, static _ => true);

    public void Change(Action<Books> change) => Change(books =>
    {
        change(books);
        return true;
    });

    /// <summary>A change that undoes itself when it answers false.</summary>
    public bool TryChange(Func<Books, bool> change) => Change(change, static isDone => isDone);

    /// <summary>What is in a player's purse now, another object after each change. It takes no lock, for every message asks.</summary>
    public PurseNews? FindPurse(long account) => purses.GetValueOrDefault(account);

    public void Dispose()
    {
        copying?.Dispose();
        using (gate.Enter())
        {
            statements.Dispose();
            database.Dispose();
        }
    }

    private void Prepare(SqliteConnection database)
    {
        Run("PRAGMA locking_mode = EXCLUSIVE"); // two servers would pay each other's stakes back
        using var command = new SqliteCommand("PRAGMA user_version", database);
        var version = (long)command.ExecuteScalar()!;
        if (version > Version)
            throw new SqliteException($"These books have version {version}.", SQLITE_FORMAT);
        var isOld = version < Version;
        Run(Schema);
        using (var transaction = database.BeginTransaction()) // takes the lock
        {
            if (isOld)
            {
                using var statements = new Statements(database);
                new Books(statements, transaction, records, time, secrets).HideDevices();
            }
            transaction.Commit();
        }
        if (isOld)
            Run($"PRAGMA user_version = {Version}; VACUUM; PRAGMA wal_checkpoint(TRUNCATE)"); // nothing of the ids stays between the lines

        void Run(string sql)
        {
            using var command = new SqliteCommand(sql, database);
            command.ExecuteNonQuery();
        }
    }

    /// <summary>Books without a player are not worth a copy, and it would stand for a day.</summary>
    private void Copy()
    {
        try
        {
            var isWorthIt = false;
            Alone(() => isWorthIt = Change(static books => books.HasAccounts));
            if (isWorthIt)
                file!.Copy(database, Alone);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The accounts cannot be copied: {error.Message}");
        }
        catch (ObjectDisposedException)
        {
            // The server has ended meanwhile. The next one makes the copy.
        }

        void Alone(Action action)
        {
            using (gate.Enter())
            {
                ObjectDisposedException.ThrowIf(database.State != ConnectionState.Open, this);
                action();
            }
        }
    }

    private T Change<T>(Func<Books, T> change, Func<T, bool> isWanted)
    {
        using (gate.Enter())
        {
            using var transaction = database.BeginTransaction();
            try
            {
                var books = new Books(statements, transaction, records, time, secrets);
                var result = change(books);
                if (isWanted(result))
                {
                    var news = books.GetPurseNews();
                    transaction.Commit();
                    records.End();
                    foreach (var (account, purse) in news)
                        purses[account] = purse;
                }
                return result;
            }
            finally
            {
                records.Undo(); // unless it was kept
                records.End();
            }
        }
    }
}
