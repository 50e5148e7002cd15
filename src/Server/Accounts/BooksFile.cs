using Microsoft.Data.Sqlite;
using SQLitePCL;
using static SQLitePCL.raw;

namespace Ruzizezare.Server.Accounts;

/// <summary>What became of books that were damaged.</summary>
internal enum BooksRescue
{
    None,
    FromCopy,
    Anew,
}

/// <summary>
/// The file that the books lie in, with a copy that is hardly older than a day. The copy takes the place of a file that is damaged
/// or was emptied; the damaged one is kept, as what is in it may still be rescued.
/// </summary>
/// <param name="version">The newest that this server can read.</param>
internal sealed class BooksFile(string folder, string name, long version = 0)
{
    private const int SecondsToWaitForLock = 1;
    private const int HeadLength = 100;
    private const int PagesAtOnce = 256; // a megabyte

    /// <summary>A new one is due every day. The last one was finished a while after it was due, so it is not quite a day old then.</summary>
    private static readonly TimeSpan copyAge = TimeSpan.FromHours(23);

    private readonly string path = Path.Combine(folder, name + ".db"), copy = Path.Combine(folder, name + ".copy.db"), damaged = Path.Combine(folder, name + ".damaged.db");

    public BooksRescue Rescue { get; private set; }

    /// <summary>Null if a new one is due. A copy from the future is old, too: the computer's clock was ahead.</summary>
    public TimeSpan? AgeOfCopy => DateTime.UtcNow - File.GetLastWriteTimeUtc(copy) is { Ticks: >= 0 } age && age < copyAge ? age : null;

    /// <summary>A database that goes when it is closed.</summary>
    public static SqliteConnection OpenInMemory(Action<SqliteConnection> prepare)
    {
        var database = Connect(":memory:");
        prepare(database);
        return database;
    }

    /// <param name="prepare">Writes what has to be there, so that a folder that allows nothing is noticed at once.</param>
    /// <exception cref="BooksException"/>
    public SqliteConnection Open(Action<SqliteConnection> prepare)
    {
        SqliteConnection? database = null;
        try
        {
            PrivateFile.Claim(path);
            if (!IsSound(path, isEmptySound: !File.Exists(copy)))
                Replace();
            database = Connect(path);
            prepare(database);
            return database;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            database?.Dispose();
            throw new BooksException(folder, error);
        }
    }

    /// <summary>Copies the books if that was long ago. Large ones take seconds, so the players have their turn after each part.</summary>
    /// <param name="alone">Does something while nobody else uses the books, and throws when they are closed.</param>
    public void Copy(SqliteConnection books, Action<Action> alone)
    {
        if (AgeOfCopy is not null)
            return;
        var unfinished = PrivateFile.Claim(copy + ".new");
        try
        {
            File.WriteAllBytes(unfinished, []); // of a server that was killed
            Fill(unfinished, books, alone);
            var isSound = IsSound(unfinished, isEmptySound: false);
            alone(() =>
            {
                if (!isSound)
                    throw new SqliteException("Their file is damaged. When the server starts again, the last copy takes its place.", SQLITE_CORRUPT);
                File.Move(unfinished, copy, overwrite: true);
            });
        }
        finally
        {
            alone(() => File.Delete(unfinished)); // at once: a part of a copy takes the last room on the disk from the players
        }
    }

    /// <summary>What the players change in the parts that are copied already, the database changes in the copy as well.</summary>
    private static void Fill(string target, SqliteConnection books, Action<Action> alone)
    {
        using (var database = Connect(target))
        {
            // Nobody needs a half of it, so the disk can take its time.
            using (var command = new SqliteCommand("PRAGMA journal_mode = OFF; PRAGMA synchronous = OFF", database))
                command.ExecuteNonQuery();
            sqlite3_backup? copying = null;
            try
            {
                var result = SQLITE_OK;
                while (result == SQLITE_OK)
                {
                    alone(() => result = sqlite3_backup_step(copying ??= sqlite3_backup_init(database.Handle, "main", books.Handle, "main"), PagesAtOnce));
                    Thread.Sleep(1); // or the next part would begin before those who wait have woken up
                }
                if (result != SQLITE_DONE)
                    SqliteException.ThrowExceptionForRC(result, database.Handle);
            }
            finally
            {
                copying?.Dispose();
            }
        }
        using var file = File.OpenHandle(target, access: FileAccess.ReadWrite);
        RandomAccess.FlushToDisk(file);
    }

    private void Replace()
    {
        // What the database has written beside it belongs to it.
        foreach (var ending in (string[])["", "-wal"])
            if (File.Exists(path + ending))
                File.Move(path + ending, damaged + ending, overwrite: true);
        PrivateFile.Claim(path);
        Rescue = BooksRescue.Anew;
        if (!IsSound(copy, isEmptySound: false))
            return;
        File.Copy(copy, path, overwrite: true);
        Rescue = BooksRescue.FromCopy;
    }

    private static SqliteConnection Connect(string path)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = SecondsToWaitForLock }.ToString());
        database.Open();
        return database;
    }

    private bool IsSound(string file, bool isEmptySound)
    {
        // The database takes a file that lacks its head for a new one.
        var length = File.Exists(file) ? new FileInfo(file).Length : 0;
        if (length < HeadLength)
            return length == 0 && isEmptySound;
        try
        {
            using var database = Connect(file);
            using var found = new SqliteCommand("PRAGMA user_version", database);
            using var check = new SqliteCommand("PRAGMA quick_check(1)", database);
            return (long)found.ExecuteScalar()! > version // what a newer server writes may look like damage
                || check.ExecuteScalar() is "ok";
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLITE_CORRUPT or SQLITE_NOTADB)
        {
            return false;
        }
    }
}
