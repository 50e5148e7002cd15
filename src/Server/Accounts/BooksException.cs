using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Ruzizezare.Server.Accounts;

/// <summary>Why a server cannot keep accounts.</summary>
public enum BooksTrouble
{
    Other,
    DiskFull,
    NotWritable,
    InUse,
    TooNew,
}

/// <summary>The accounts cannot be opened, and the player can do something about it.</summary>
public sealed class BooksException(BooksTrouble trouble, string folder, Exception cause) : IOException($"The accounts in {folder} cannot be opened: {Describe(trouble, cause)}", cause)
{
    // As the systems number them; Windows has its own numbers.
    private const int NoSpaceLeft = 28, ReadOnlyDisk = 30;

    internal BooksException(string folder, Exception cause) : this(Recognise(cause), folder, cause)
    {
    }

    public BooksTrouble Trouble => trouble;

    internal static BooksTrouble Recognise(Exception cause) => cause switch
    {
        IOException { HResult: NoSpaceLeft or unchecked((int)0x80070070) } or SqliteException { SqliteErrorCode: SQLITE_FULL } => BooksTrouble.DiskFull,
        SqliteException { SqliteExtendedErrorCode: SQLITE_IOERR_SHMSIZE } => BooksTrouble.DiskFull, // there is no room for what lies beside the books while they are open
        UnauthorizedAccessException or IOException { HResult: ReadOnlyDisk or unchecked((int)0x80070013) } => BooksTrouble.NotWritable,
        SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN or SQLITE_PERM } => BooksTrouble.NotWritable,
        SqliteException { SqliteErrorCode: SQLITE_BUSY or SQLITE_LOCKED } => BooksTrouble.InUse,
        SqliteException { SqliteErrorCode: SQLITE_FORMAT } => BooksTrouble.TooNew,
        _ => BooksTrouble.Other,
    };

    /// <summary>The key of the text that tells the player what to do about it; null if there is nothing to do.</summary>
    internal static string? FindAdvice(Exception cause, ServerSettings settings) => Recognise(cause) switch
    {
        // It is not his disk. Older clients lack this key and show it as it stands, so it can be read.
        BooksTrouble.DiskFull or BooksTrouble.NotWritable when !settings.IsPlayersOwn => "The disk of the game server is full or locked. Please tell whoever runs it.",
        BooksTrouble.DiskFull => "DISK_FULL",
        BooksTrouble.NotWritable => "FOLDER_CLOSED",
        _ => null,
    };

    private static string Describe(BooksTrouble trouble, Exception cause) => trouble switch
    {
        BooksTrouble.DiskFull => "the disk is full.",
        BooksTrouble.NotWritable => "nothing can be written there.",
        BooksTrouble.InUse => "the game or another server uses them. Close that first, or name another folder with --data.",
        BooksTrouble.TooNew => "a newer version of the game has written them. Start that one, or name another folder with --data.",
        _ => cause.Message,
    };
}
