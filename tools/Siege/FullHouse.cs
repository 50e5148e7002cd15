using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Siege;

/// <summary>What one server needs for so many players, and how long it lets them wait.</summary>
public sealed record HouseFigures(int Players, int Games, TimeSpan Time, long Megabytes, double Cores, TimeSpan UsualAnswer, TimeSpan SlowAnswer, IReadOnlyList<string> Disagreements)
{
    public bool IsGood => Disagreements.Count == 0;

    public override string ToString() =>
        $"{Players} players sat down {Games} times in {Time.TotalMinutes:F0} min; the server needs {Megabytes} MB and {Cores:F1} of {Environment.ProcessorCount} cores, "
        + $"and answers in {UsualAnswer.TotalMilliseconds:F0} ms, 95 of 100 times in {SlowAnswer.TotalMilliseconds:F0} ms";
}

/// <summary>Fills a server of its own with people who play at the pace of people, with each other and with those whom the server keeps. Not all of them stay:
/// some leave the table before the game has begun or in the middle of it, some go and come back.</summary>
/// <param name="past">So many have played there in the last year.</param>
/// <param name="hasMidnight">Amid the evening a week ends.</param>
public sealed class FullHouse(int players, int seed, int past = 0, bool hasMidnight = false)
{
    private const int GuestsAtTheDoor = 50;
    private const double LeastThought = 2, MostThought = 8; // seconds before a turn
    private const double LongestPatience = 30, LongestBreak = 20; // likewise
    private const double Doubt = .3;
    private const double ChanceToLeave = .4, ChanceOfBreak = .2, ChanceToLoseLine = .1;
    private const int MessagesOfShortGame = 50;

    private static readonly TimeSpan longestQueue = TimeSpan.FromMinutes(4); // at the door
    private static readonly TimeSpan settling = TimeSpan.FromSeconds(30), longestAnswer = TimeSpan.FromSeconds(20);

    private readonly ConcurrentQueue<TimeSpan> answers = [];
    private readonly ConcurrentBag<ScriptedClient> clients = [];
    private int games;

    /// <param name="time">How long it is watched once all guests are there.</param>
    public async Task<HouseFigures> FillAsync(TimeSpan time)
    {
        var folder = Directory.CreateTempSubdirectory("siege").FullName;
        try
        {
            var midnight = hasMidnight ? Midnight.After(players, time / 2) : null;
            if (past > 0)
                Past.Write(folder, past, seed, midnight ?? TimeProvider.System);
            HouseFigures figures;
            using (var server = await ServerProcess.StartAsync(folder, midnight))
            {
                var evening = LiveAsync(server, time, midnight);
                figures = await await Task.WhenAny(evening, AwaitStandstillAsync(evening, time));
            }
            using var accounts = new AccountStore(folder, TimeProvider.System, new Random(seed), Console.Error.WriteLine);
            var missing = accounts.Change(static books => books.GetBalance());
            return missing == default ? figures : figures with { Disagreements = [.. figures.Disagreements, $"{missing.Gold} gold and {missing.Gems} gems appeared or were lost."] };
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private async Task<HouseFigures> LiveAsync(ServerProcess server, TimeSpan time, Midnight? midnight)
    {
        using var closing = new CancellationTokenSource();
        var guests = new ConcurrentBag<Task>();
        using var queue = new CancellationTokenSource(longestQueue);
        try
        {
            await Parallel.ForAsync(0, players, new ParallelOptions { MaxDegreeOfParallelism = GuestsAtTheDoor, CancellationToken = queue.Token }, async (number, _) =>
            {
                var random = new Random(seed + number);
                var client = await EnterAsync(server.Address, random, number < past ? Past.NameDevice(number) : Guid.NewGuid().ToString());
                // At once: a client that only waits hears no heartbeats, and is shown out.
                guests.Add(Task.Run(() => PlayAsync(client, server.Address, random, closing.Token)));
            });
        }
        catch (OperationCanceledException)
        {
            // The house is full: the next ones come in ever more slowly. How it serves those who are there is worth knowing all the same.
        }
        var there = guests.Count;
        await Task.Delay(settling);
        answers.Clear();
        if (midnight is not null)
        {
            time = midnight.Left + time / 2;
            foreach (var client in clients)
                guests.Add(client.AskAtMidnightAsync());
        }
        var (work, watch) = (server.Work, Stopwatch.StartNew());
        await Task.Delay(time);
        var cores = (server.Work - work) / watch.Elapsed;
        var (memory, waits) = (server.Memory, answers.Order().ToArray());
        await closing.CancelAsync();
        await Task.WhenAll(guests);
        return new HouseFigures(there, games, time, memory >> 20, cores, waits[waits.Length / 2], waits[waits.Length * 95 / 100],
            [.. there < players ? [$"Only {there} of {players} players came in within {longestQueue.TotalMinutes:F0} minutes."] : Array.Empty<string>(), .. clients.SelectMany(static client => client.Disagreements)]);
    }

    /// <summary>Ends when a guest has waited for an answer for so long that none will come.</summary>
    private async Task<HouseFigures> AwaitStandstillAsync(Task evening, TimeSpan time)
    {
        while (!evening.IsCompleted)
        {
            await Task.Delay(TimeSpan.FromSeconds(1));
            var waiting = clients.Where(static client => client.Waits > longestAnswer).ToArray();
            if (waiting.Length > 0)
                return new HouseFigures(players, games, time, 0, 0, longestAnswer, longestAnswer, [$"{waiting.Length} players wait for an answer that does not come: {waiting[0].Situation}"]);
        }
        return await (Task<HouseFigures>)evening;
    }

    private async Task<ScriptedClient> EnterAsync(Uri address, Random random, string device)
    {
        var client = new ScriptedClient(address, device, random.Next())
        {
            Doubt = Doubt,
            BeforeTurn = () => Task.Delay(TimeSpan.FromSeconds(LeastThought + random.NextDouble() * (MostThought - LeastThought))),
            Answered = answers.Enqueue,
        };
        clients.Add(client);
        await client.SignInAsync();
        return client;
    }

    /// <summary>Game after game, until the house closes.</summary>
    private async Task PlayAsync(ScriptedClient client, Uri address, Random random, CancellationToken closing)
    {
        try
        {
            while (true)
            {
                Interlocked.Increment(ref games);
                int? cut = random.NextDouble() < ChanceToLoseLine ? random.Next(MessagesOfShortGame) : null;
                var patience = random.NextDouble() < ChanceToLeave ? Task.Delay(TimeSpan.FromSeconds(random.NextDouble() * LongestPatience), CancellationToken.None) : null;
                if (await client.PlayAsync(Crowd.Wish(RoomType.Classic, 100), cut, closing, patience) is null)
                {
                    client.Dispose();
                    client = await EnterAsync(address, random, Guid.NewGuid().ToString()); // who has lost everything makes room for another
                }
                else if (random.NextDouble() < ChanceOfBreak)
                {
                    client.Dispose();
                    await Task.Delay(TimeSpan.FromSeconds(random.NextDouble() * LongestBreak), closing);
                    await client.SignInAsync();
                }
            }
        }
        catch (Exception error) when (error is OperationCanceledException || error is WebSocketException && closing.IsCancellationRequested)
        {
            client.Dispose();
        }
    }
}
