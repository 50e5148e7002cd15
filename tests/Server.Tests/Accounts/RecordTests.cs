/*
 * Tests the records that features keep for an account in the books: they lie apart by their Key,
 * the ways of reading them agree, and neither reading nor undoing costs much. Each test that needs
 * a server starts its own and does its work inside Change or TryChange. What was written is undone
 * when the delegate of TryChange returns false or the one given to Try throws, and several tests
 * look at the records before and after that. Dice and Cards each hold a class called Record, for
 * which TestRecords generates the JSON code.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Accounts;

/// <summary>What features keep of a player stays apart, whatever their classes are called.</summary>
public class RecordTests
{
    [Fact]
    public async Task RecordsOfOneNameDoNotOverwriteEachOther()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(Dice.Record), typeof(Cards.Record));
        using var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(books =>
        {
            var account = books.FindByDevice("device")!.Id;
            // Both classes are called Record and differ in their keys, "test-dice" and
            // "test-cards". Kept by class name, the second would replace the first.
            books.Write(account, new Dice.Record { Count = 3 });
            books.Write(account, new Cards.Record { Count = 5 });
            Assert.Equal((3, 5), (books.Read<Dice.Record>(account).Count, books.Read<Cards.Record>(account).Count));
        });
    }

    /// <summary>They are read from the file once. What was undone since then must not be seen in them.</summary>
    [Fact]
    public async Task TheRecordsOfAllPlayersAreWhatTheBooksHold()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(Dice.Record));
        using var player = await Player.EnterAsync(server, "device");
        var account = server.Accounts.Change(static books => books.FindByDevice("device")!.Id);
        // Besides returning the counts, each call checks that Read and Look agree, and that
        // ReadAll for a period gives the same as filtering all records.
        int[] Count() => server.Accounts.Change(books =>
        {
            Assert.Equal(books.Read<Dice.Record>(account).Count, books.Look<Dice.Record>(account).Count);
            // Dice.Record names its Count as its period, so the records of period 5 are those with
            // Count 5.
            Assert.All([3, 5, 7], period => Assert.Equal(books.ReadAll<Dice.Record>().Where(entry => entry.Record.Count == period), books.ReadAll<Dice.Record>(period)));
            return books.ReadAll<Dice.Record>().Select(static entry => entry.Record.Count).ToArray();
        });

        // The account exists, and Read and Look answer for it, but ReadAll lists nothing until a
        // record is written.
        Assert.Empty(Count());
        server.Accounts.Change(books => books.Write(account, new Dice.Record { Count = 3 }));
        Assert.Equal([3], Count());
        // Within the change the new 5 is seen already. Returning false undoes it, so the next
        // Count must find 3 again.
        Assert.False(server.Accounts.TryChange(books =>
        {
            books.Write(account, new Dice.Record { Count = 5 });
            Assert.Equal((5, 5), (books.ReadAll<Dice.Record>().Single().Record.Count, books.Look<Dice.Record>(account).Count));
            return false;
        }));
        Assert.Equal([3], Count());
        server.Accounts.Change(books =>
        {
            // The exception undoes what was done inside Try and nothing else; the outer change
            // goes on and sees 3 in place of 7.
            books.Try(() =>
            {
                books.Change<Dice.Record>(account, static record => record.Count = 7);
                Assert.Equal(7, books.ReadAll<Dice.Record>().Single().Record.Count);
                throw new InvalidOperationException();
            }, static _ => { });
            Assert.Equal(3, books.ReadAll<Dice.Record>().Single().Record.Count);
        });
        // With the account its record has to go from what ReadAll keeps, too.
        server.Accounts.Change(books => books.Forget(account));
        Assert.Empty(Count());
    }

    /// <summary>Players undo changes all the time, with each question for a game that they have missed. The server must not read what it keeps of everybody anew then, for all
    /// wait meanwhile.</summary>
    [Fact]
    public async Task OnlyWhatWasUndoneIsReadAgain()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(Dice.Record));
        server.Accounts.Change(static books =>
        {
            for (var i = 0; i < 1000; i++)
                books.Write(books.Create($"{i}").Id, new Dice.Record { Count = i });
        });
        Assert.False(server.Accounts.TryChange(static books =>
        {
            // The read after this must see -1. Then the comparison is false, TryChange undoes the
            // write, and only this one record has to be read anew.
            books.Write(books.FindByDevice("7")!.Id, new Dice.Record { Count = -1 });
            return books.ReadAll<Dice.Record>()[7].Record.Count != -1;
        }));
        server.Accounts.Change(static books =>
        {
            // Counts this thread's allocations, so other work does not disturb it. 50,000 bytes
            // are 50 for each of the 1000 records, too few to read them all from JSON again.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Assert.Equal(7, books.ReadAll<Dice.Record>()[7].Record.Count);
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 50_000);
        });
    }

    /// <summary>A hundred features have their say at each sign-in, most of them without writing anything, and everybody waits meanwhile.</summary>
    [Fact]
    public async Task AFeatureThatWritesNothingCostsNextToNothing()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        server.Accounts.Change(static books =>
        {
            // The first call bears what is paid once, such as compiling the methods, and so stays
            // out of the measurement. The 100 calls after it may take 600 bytes each.
            Ask(1);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Ask(100);
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 60_000);

            void Ask(int features)
            {
                for (var i = 0; i < features; i++)
                    books.Try(static () => { }, static _ => { });
            }
        });
    }

    [Fact]
    public async Task NoServerStartsWithTwoRecordsOfOneKey()
    {
        // Thief returns the key of Cards.Record, so the two would overwrite each other. The start
        // has to fail, with a message that names the class.
        var error = await Assert.ThrowsAsync<InvalidOperationException>(() => World.StartAsync(Quick.Settings, typeof(Cards.Record), typeof(Thief)));
        Assert.Contains(nameof(Thief), error.Message);
    }

    /// <summary>A record without generated code would be found out only when a player needs it.</summary>
    [Fact]
    public void EveryRecordCanBeKept()
    {
        // Write is generic and the record types are known only at run time, so it is called by
        // reflection for each class in the assembly of IRecord. A new record must become a JSON
        // object; a type without generated code makes the call throw.
        var write = typeof(KeptJson).GetMethod(nameof(KeptJson.Write))!;
        foreach (var record in typeof(IRecord).Assembly.GetTypes().Where(static type => type.IsClass && type.IsAssignableTo(typeof(IRecord))))
            Assert.StartsWith("{", (string)write.MakeGenericMethod(record).Invoke(null, [Activator.CreateInstance(record)])!);
    }

    internal static class Dice
    {
        internal sealed class Record : IRecord, IByPeriod
        {
            public static string Key => "test-dice";

            public int Count;

            /// <summary>
            /// The period follows Count, so writing a record with another Count moves it to another
            /// period.
            /// </summary>
            IEnumerable<int> IByPeriod.Periods => [Count];
        }
    }

    internal static class Cards
    {
        internal sealed class Record : IRecord
        {
            public static string Key => "test-cards";

            public int Count;
        }
    }

    private sealed class Thief : IRecord
    {
        public static string Key => Cards.Record.Key;
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(RecordTests.Dice.Record), TypeInfoPropertyName = "Dice")]
[JsonSerializable(typeof(RecordTests.Cards.Record), TypeInfoPropertyName = "Cards")]
internal sealed partial class TestRecords : JsonSerializerContext;
