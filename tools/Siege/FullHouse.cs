using System.Collections.Concurrent;
using System.Diagnostics;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Siege;

/// <summary>What one server needs for so many players, and how long it lets them wait.</summary>
public sealed record HouseFigures(int Players, long Megabytes, double Cores, TimeSpan UsualAnswer, TimeSpan SlowAnswer, IReadOnlyList<string> Disagreements)
{
    public bool IsGood => Disagreements.Count == 0;

    public override string ToString() =>
        $"{Players} players in {Players / 2} games need {Megabytes} MB and {Cores:F1} of {Environment.ProcessorCount} cores; "
        + $"they have their answers in {UsualAnswer.TotalMilliseconds:F0} ms, 95 of 100 in {SlowAnswer.TotalMilliseconds:F0} ms";
}

/// <summary>Fills a server of its own with people who play each other at the pace of people.</summary>
public sealed class FullHouse(int players, int seed)
{
    private const int GuestsAtTheDoor = 50;
    private const double LeastThought = 2, MostThought = 8; // seconds before a turn
    private const double Doubt = .3;

    private static readonly TimeSpan settling = TimeSpan.FromSeconds(30), watching = TimeSpan.FromSeconds(60);

    private readonly ConcurrentQueue<TimeSpan> answers = [];
    private readonly ConcurrentBag<ScriptedClient> clients = [];

    public async Task<HouseFigures> FillAsync()
    {
        var folder = Directory.CreateTempSubdirectory("siege").FullName;
        try
        {
            using var server = await ServerProcess.StartAsync(folder, haste: 1);
            using var closing = new CancellationTokenSource();
            var games = new ConcurrentBag<Task>();
            await Parallel.ForAsync(0, players, new ParallelOptions { MaxDegreeOfParallelism = GuestsAtTheDoor }, async (number, _) =>
            {
                var client = await EnterAsync(server.Address, number);
                clients.Add(client);
                // At once: whoever only waits hears no heartbeats, and is shown out.
                games.Add(Task.Run(() => PlayAsync(client, closing.Token)));
            });
            await Task.Delay(settling);
            answers.Clear();
            var (work, time) = (server.Work, Stopwatch.StartNew());
            await Task.Delay(watching);
            var cores = (server.Work - work) / time.Elapsed;
            var (memory, waits) = (server.Memory, answers.Order().ToArray());
            await closing.CancelAsync();
            await Task.WhenAll(games);
            return new HouseFigures(players, memory >> 20, cores, waits[waits.Length / 2], waits[waits.Length * 95 / 100], [.. clients.SelectMany(static client => client.Disagreements)]);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private async Task<ScriptedClient> EnterAsync(Uri address, int number)
    {
        var random = new Random(seed + number);
        var client = new ScriptedClient(address, Guid.NewGuid().ToString(), random.Next())
        {
            Doubt = Doubt,
            BeforeTurn = () => Task.Delay(TimeSpan.FromSeconds(LeastThought + random.NextDouble() * (MostThought - LeastThought))),
            Answered = answers.Enqueue,
        };
        await client.SignInAsync();
        return client;
    }

    /// <summary>Game after game, until the house closes or the purse is empty.</summary>
    private static async Task PlayAsync(ScriptedClient client, CancellationToken closing)
    {
        try
        {
            while (await client.PlayAsync(Crowd.Wish(RoomType.Classic, 100), null, closing) is not null)
            {
            }
        }
        catch (OperationCanceledException)
        {
            client.Dispose();
        }
    }
}
