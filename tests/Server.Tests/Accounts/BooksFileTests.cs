/*
 * Tests what becomes of the account database when its file is damaged, copied, written by a newer
 * version or closed to writing. The servers are pointed at a temporary folder through Settings,
 * and EnterAsync runs one from start to stop, so that calls in a row are starts in a row on the
 * same files. The tests of copying do without a server: they open a BooksFile with a large table
 * through OpenWithMany and pass Copy a delegate of their own, which sees each turn of the work.
 * Write changes the file while no server has it open.
 */
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Worlds;
using static SQLitePCL.raw;

namespace Ruzizezare.Server.Tests.Accounts;

/// <summary>What can happen to the file that the accounts lie in.</summary>
public sealed class BooksFileTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no two cases share a folder.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    private string Books => Path.Combine(folder, "accounts.db");

    private ServerSettings Settings => Quick.Settings with { DataFolder = folder };

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// SQLite takes an empty file for a new, empty database, so length 0 checks that the server
    /// does not simply begin anew on it. With 5000 bytes of x the file is no database at all.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5000)]
    public async Task DamagedBooksAreReplacedByTheirCopyAndThePlayerIsTold(int length)
    {
        var before = await EnterAsync(static _ => Task.CompletedTask);
        var copy = Path.Combine(folder, "accounts.copy.db");
        await EnterAsync(static _ => Task.CompletedTask); // at the second start there is something to copy
        File.WriteAllBytes(Books, [.. Enumerable.Repeat((byte)'x', length)]);

        var after = await EnterAsync(async player =>
        {
            // The notice stands before the first answer. Null from the second call means that a
            // lobby answer came with no further notice ahead of it.
            Assert.Equal("BOOKS_FROM_COPY", await AskLobbyAsync(player));
            Assert.Null(await AskLobbyAsync(player));
        });
        // The same id and code, on an account that is not new, can only come from the copy, for
        // the books themselves were overwritten.
        Assert.Equal((false, before.userId, before.gameCode), (after.newlyCreated, after.userId, after.gameCode));
        // The damaged file is put aside rather than deleted, and its length shows that it is the
        // one written above.
        Assert.Equal(length, new FileInfo(Path.Combine(folder, "accounts.damaged.db")).Length);

        // Now neither the books nor their copy can be read, so the server has to begin with empty
        // books, and the known device gets a new account.
        File.WriteAllText(Books, "x");
        File.WriteAllText(copy, "x");
        Assert.True((await EnterAsync(static async player => Assert.Equal("BOOKS_ANEW", await AskLobbyAsync(player)))).newlyCreated);
    }

    /// <summary>A copy from the future would stand until that day comes. And yesterday's was finished somewhat later than it was begun, so at the same time today it is not quite
    /// a day old.</summary>
    [Theory]
    [InlineData(365 * 24 * 60)]
    [InlineData(-24 * 60 + 5)]
    public async Task TheCopyIsMadeAnewEachDayAndAfterTheClockWasAhead(int minutesFromNow)
    {
        var copy = Path.Combine(folder, "accounts.copy.db");
        // The first start makes the books and the second one their copy, whose time can then be
        // changed.
        for (var i = 0; i < 2; i++)
            await EnterAsync(static _ => Task.CompletedTask);
        // 365 * 24 * 60 minutes put the copy a year ahead; -24 * 60 + 5 make it 23 hours and 55
        // minutes old. In both cases the next start must write it anew, which shows in a time
        // close to the present.
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddMinutes(minutesFromNow));
        await EnterAsync(static _ => Task.CompletedTask);
        Assert.InRange(File.GetLastWriteTimeUtc(copy), DateTime.UtcNow.AddHours(-1), DateTime.UtcNow.AddHours(1));
    }

    /// <summary>It was still good when the server was started.</summary>
    [Fact]
    public async Task TheNextCopyIsDueADayAfterTheLastAndNotAfterTheStart()
    {
        var copy = Path.Combine(folder, "accounts.copy.db");
        for (var i = 0; i < 2; i++)
            await EnterAsync(static _ => Task.CompletedTask);
        // At 22 hours the copy is still good at the start. With the 3 hours that pass below it is
        // 25 hours old and due, while a day counted from the start would have 21 hours to go.
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddHours(-22));
        await using var server = await World.StartAsync(Settings);
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddDays(-1)); // only the world's time passes
        World.Of(server).Pass(TimeSpan.FromHours(3));
        Assert.InRange(File.GetLastWriteTimeUtc(copy), DateTime.UtcNow.AddHours(-1), DateTime.UtcNow);
    }

    /// <summary>To copy what many players have takes long, and nobody waits for it. What they do meanwhile is in the copy, too.</summary>
    [Fact]
    public void PlayersGoOnWhileTheBooksAreCopied()
    {
        var file = new BooksFile(folder, "accounts");
        using (var books = OpenWithMany(file))
        {
            var (isFree, turns) = (true, 0);
            // The delegate stands for the server's turns: the copying is done inside action, and
            // whatever players do happens between two calls.
            file.Copy(books, action =>
            {
                // A turn that began within another one would find isFree false.
                Assert.True(isFree);
                isFree = false;
                action();
                isFree = true;
                // After the first turn all rows are changed and one is added, so a copy that kept
                // pages from before the change would still show the old owners.
                if (turns++ == 0)
                    Run(books, "UPDATE coin SET owner = 'meanwhile'; INSERT INTO coin VALUES ('new')");
            });
            // Fewer than 4 turns would mean that players wait for large pieces at once, and more
            // than 100 that the work is cut too small.
            Assert.InRange(turns, 4, 100);
        }
        // Without pooling the file is closed on disposal; a pooled connection would hold it open,
        // and Windows would not let Dispose delete the folder.
        using var copy = new SqliteConnection($"Data Source={Path.Combine(folder, "accounts.copy.db")};Pooling=False");
        copy.Open();
        using var owners = new SqliteCommand("SELECT group_concat(DISTINCT owner) || COUNT(*) FROM coin", copy);
        // Two owners are left, and 100000 rows and the new one make 100001.
        Assert.Equal("meanwhile,new100001", owners.ExecuteScalar());
    }

    /// <summary>The last copy stays, the host hears of it, and no part of the new one takes up the room that the players need.</summary>
    [Fact]
    public void NoCopyIsMadeOfDamagedBooks()
    {
        var file = new BooksFile(folder, "accounts");
        using var books = OpenWithMany(file);
        var copy = Path.Combine(folder, "accounts.copy.db");
        File.WriteAllText(copy, "the last one");
        // Two days old, so the copy is not spared for being recent.
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddDays(-2));
        using (var disk = File.Open(Books, FileMode.Open, FileAccess.Write, FileShare.ReadWrite)) // or Windows keeps it for the server alone
        {
            // The first 4096 bytes, with the header of the database, stay as they are, and all
            // after them becomes zeros. The connection is open already, so the damage has to be
            // noticed while copying.
            disk.Position = 4096;
            disk.Write(new byte[disk.Length - 4096]);
        }
        Assert.Throws<SqliteException>(() => file.Copy(books, static action => action()));
        Assert.Equal("the last one", File.ReadAllText(copy));
        Assert.Empty(Directory.GetFiles(folder, "*.new"));
    }

    /// <summary>The next server may be at its own copy already.</summary>
    [Fact]
    public void ACopyThatTheServersEndHasCutShortTouchesNothingMore()
    {
        var file = new BooksFile(folder, "accounts");
        using var books = OpenWithMany(file);
        var isOpen = true;
        Assert.Throws<ObjectDisposedException>(() => file.Copy(books, action =>
        {
            // Throws as a closed server would. The first turn still runs and then sets isOpen to
            // false, so it is the second turn that fails, with the copy half made.
            ObjectDisposedException.ThrowIf(!isOpen, books);
            action();
            isOpen = false;
        }));
        // The unfinished file still lies there: after the end, the copying does not even clean up,
        // since a file of that name may belong to the next server by then.
        Assert.Single(Directory.GetFiles(folder, "*.new"));
    }

    /// <summary>
    /// Long texts in 100000 rows make the file large enough for a copy in several turns. The
    /// checkpoint moves everything from the write-ahead log into the main file and empties the log,
    /// so that a test which overwrites the main file hits the data itself.
    /// </summary>
    private static SqliteConnection OpenWithMany(BooksFile file) => file.Open(static books => Run(books, """
        PRAGMA journal_mode = WAL;
        CREATE TABLE coin (owner);
        WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 100000) INSERT INTO coin SELECT 'somebody who has been here before ' || i FROM n;
        PRAGMA wal_checkpoint(TRUNCATE);
        """));

    private static void Run(SqliteConnection database, string sql)
    {
        using var command = new SqliteCommand(sql, database);
        command.ExecuteNonQuery();
    }

    /// <summary>Whoever knows the id of a device is its player.</summary>
    [Fact]
    public async Task NobodyElseReadsWhoPlaysHere()
    {
        const string Device = "a device of before";
        var account = (await EnterAsync(static _ => Task.CompletedTask, Device)).userId;
        // Sets the books back to version 0 with the device in plain text, so the next start has to
        // convert them. The player must then still be found by the same device.
        Write($"UPDATE account SET device = '{Device}'; PRAGMA user_version = 0");
        Assert.Equal(account, (await EnterAsync(static _ => Task.CompletedTask, Device)).userId);
        foreach (var file in Directory.GetFiles(folder))
        {
            // Searches the copy and whatever else lies in the folder as well as the books, for the
            // plain id could survive in any of them.
            Assert.DoesNotContain(Device, File.ReadAllText(file), StringComparison.Ordinal);
            // Windows has no such file modes, and asking for them there throws.
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Fact]
    public async Task BooksOfANewerVersionAreLeftAsTheyAre()
    {
        await EnterAsync(static _ => Task.CompletedTask);
        // writable_schema lets the table definitions be edited as text. SQLite cannot parse the
        // one put in here, so the server has to report TooNew for version 3 without being able to
        // use the tables.
        Write("PRAGMA writable_schema = ON; UPDATE sqlite_schema SET sql = 'CREATE TABLE clock (latest) OF TOMORROW' WHERE name = 'clock'; PRAGMA user_version = 3");
        var before = File.ReadAllBytes(Books);
        Assert.Equal(BooksTrouble.TooNew, (await Assert.ThrowsAsync<BooksException>(() => World.StartAsync(Settings))).Trouble);
        // Compared byte by byte, so that even a harmless write, such as a change of journal mode,
        // would be found.
        Assert.Equal(before, File.ReadAllBytes(Books));
    }

    [Fact]
    public async Task AFolderThatAllowsNothingIsNamed()
    {
        // A folder in the place of the file makes opening the books fail.
        Directory.CreateDirectory(Books);
        var error = await Assert.ThrowsAsync<BooksException>(() => World.StartAsync(Settings));
        Assert.Contains(folder, error.Message, StringComparison.Ordinal);
    }

    /// <summary>A result is told once it is paid, and nobody is left alone with a game that does not go on. Nor is he sent to a disk that is not his.</summary>
    [Theory]
    [InlineData(true, "FOLDER_CLOSED")]
    [InlineData(false, "The disk of the game server is full or locked. Please tell whoever runs it.")]
    public async Task AGameWaitsForADiskThatCannotBeWritten(bool isPlayersOwn, string advice)
    {
        await using var server = await World.StartAsync(Settings with { IsPlayersOwn = isPlayersOwn });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        using var third = await Player.EnterAsync(server, "third");
        await Quick.StartAsync(first, second, Quick.PublicGame());
        // From here on writes fail, though both players have staked and their game is running.
        SetWritable(false);
        Assert.Equal(advice, (await third.JoinAsync(Quick.PublicGame())).errorMessage);
        // Buttons wait for these answers.
        Assert.NotEqual(0, (await Buying.OpenPaymentAsync(third, "ruz_store_gems_0.99usd")).ErrorCode);
        await third.SendAsync(new AddBuddyMessage { Sequence = 1, PayloadURI = UserPayloadURI.AddBuddy, Payload = new() { gameCode = first.User.gameCode } }, RouterHeader.User);
        Assert.NotEqual(0, (await third.ExpectAsync<ChangeAckMessage>()).Payload!.error);
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        await first.SendAsync(new NameChangeMessage { PayloadURI = UserPayloadURI.NameChange, Payload = new NameChange { name = "Ada" } }, RouterHeader.User);
        // Whichever of the two comes first is taken: the notice has to come before the end of the
        // game, as the result is not paid yet.
        var news = await first.ExpectAsync<WireMessage>(static message => message is GameQuitMessage or AnnouncementDataMessage);
        Assert.Equal(("NOTHING_KEPT", advice), Assert.IsType<AnnouncementDataMessage>(news).Payload is { } notice ? (notice.Title, notice.Message) : default);
        // Once writing works again, the held back result arrives without the player asking a
        // second time.
        SetWritable(true);
        Assert.NotNull((await first.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd);
        var won = (await second.ExpectAsync<GameEndMessage>()).Payload!;
        // The winner has what he came with, less the stake of 100, plus what he won. The balance
        // of 0 shows that the payment put held up by the disk was made neither twice nor in part.
        Assert.Equal((second.User.coins - 100 + won.coinsWon, 0), ((await second.SignInAsync()).coins, server.Accounts.Change(static books => books.GetBalance()).Gold));

        void SetWritable(bool isWritable)
        {
            // With query_only SQLite refuses writes on this connection but goes on reading, which
            // is how a full or locked disk is imitated.
            using var command = new SqliteCommand($"PRAGMA query_only = {!isWritable}", DatabaseOf(server.Accounts));
            command.ExecuteNonQuery();
        }
    }

    /// <summary>This happens every few seconds, and there may be tickets of many thousand players.</summary>
    [Fact]
    public async Task AStakeIsGivenBackWithoutWritingEverybodysTickets()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        server.Accounts.Change(books =>
        {
            var players = Enumerable.Range(0, 100).Select(i => books.Create($"{i}").Id).ToArray();
            foreach (var player in players)
                books.GiveTicket(player, 100, RoomType.Classic);
            Assert.True(books.TryStakeTicket(players[7], "room", 100, RoomType.Classic));
            // SQLite counts the rows inserted, updated and deleted since the connection was
            // opened, so the difference is what ReturnStakes wrote. At most 3 are allowed, where
            // writing everybody's tickets would make about 100.
            var before = sqlite3_total_changes(DatabaseOf(server.Accounts).Handle);
            books.ReturnStakes("room");
            Assert.InRange(sqlite3_total_changes(DatabaseOf(server.Accounts).Handle) - before, 1, 3);
            Assert.Equal(1, books.GetTickets(players[7])[100].classic);
        });
    }

    /// <summary>
    /// Reaches the private field of AccountStore by its name. If the field is renamed there, this
    /// still compiles and fails when it is called.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "database")]
    private static extern ref SqliteConnection DatabaseOf(AccountStore accounts);

    /// <summary>What another version has left there.</summary>
    private void Write(string sql)
    {
        // Without pooling the file is let go at the end, so that the next server finds it free.
        using var database = new SqliteConnection($"Data Source={Books};Pooling=False");
        database.Open();
        using var command = new SqliteCommand(sql, database);
        command.ExecuteNonQuery();
    }

    /// <summary>
    /// The player and then the server are disposed before the task completes, so a caller may touch
    /// the files as soon as it has the result.
    /// </summary>
    private async Task<UserPayload> EnterAsync(Func<Player, Task> act, string device = "device")
    {
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, device);
        await act(player);
        return player.User;
    }

    /// <summary>What the server announces before it answers.</summary>
    private static async Task<string?> AskLobbyAsync(Player player)
    {
        await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.LobbyInfoGetReq }, RouterHeader.User);
        var first = await player.ExpectAsync<WireMessage>(static message => message is AnnouncementDataMessage or LobbyInfoGetMessage);
        return (first as AnnouncementDataMessage)?.Payload!.Message;
    }
}
