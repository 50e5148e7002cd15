using System.Collections.Concurrent;
using System.Diagnostics;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Siege;

/// <summary>What many clients at once, some of which lose their connection, leave behind.</summary>
public sealed record CrowdFigures(
    int Games, int Hung, int ConnectionsLost, int TurnsCompared, IReadOnlyList<string> Disagreements, long MissingGold, long MissingGems, TimeSpan Time)
{
    public bool IsGood => Hung == 0 && Disagreements.Count == 0 && MissingGold == 0 && MissingGems == 0;

    public override string ToString() =>
        $"{Games} games in {Time.TotalSeconds:F1} s, {ConnectionsLost} connections lost, {Hung} games hung; {TurnsCompared} turns compared, "
        + $"{Disagreements.Count} disagreements; {MissingGold} gold and {MissingGems} gems appeared or were lost";
}

/// <summary>Many clients that play whole games on one server at once, against each other and against its bots.</summary>
public sealed class Crowd(GameServer server, int seed)
{
    private const int GamesPerLostConnection = 10;
    private const int MessagesOfShortGame = 50;

    private static readonly RoomJoin[] wishes =
    [
        Wish(RoomType.Classic, 100), Wish(RoomType.Classic, 100), Wish(RoomType.Classic, 250), Wish(RoomType.Hypergammon, 100),
    ];

    private readonly ConcurrentBag<ScriptedClient> clients = [];
    private int gamesStarted;
    private int hung;

    public static RoomJoin Wish(RoomType roomType, long cost) => new()
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = roomType,
        matchType = MatchType.MatchMaking,
        roomCost = cost,
    };

    public async Task<CrowdFigures> PlayAsync(int games, int players)
    {
        var watch = Stopwatch.StartNew();
        await Task.WhenAll(Enumerable.Range(0, players).Select(player => Task.Run(() => PlayAsync(games, new Random(seed + player)))));
        var time = watch.Elapsed;

        var disagreements = clients.SelectMany(client => client.Disagreements).ToList();
        var (gold, gems) = server.Accounts.Change(books =>
        {
            foreach (var client in clients)
                if (books.FindByDevice(client.Device) is { } account && (account.Gold, account.Gems) != (client.Gold, client.Gems))
                    disagreements.Add($"{account} has {client.Gold} gold and {client.Gems} gems by the client's own count.");
            return books.GetBalance();
        });
        return new CrowdFigures(
            games, hung, clients.Sum(client => client.ConnectionsLost), clients.Sum(client => client.TurnsCompared), disagreements, gold, gems, time);
    }

    private async Task PlayAsync(int games, Random random)
    {
        var client = await EnterAsync(random);
        while (Interlocked.Increment(ref gamesStarted) is var number && number <= games)
        {
            using var limit = new CancellationTokenSource(PatientClock.LongestWait);
            int? cut = number % GamesPerLostConnection == 0 ? random.Next(MessagesOfShortGame) : null;
            try
            {
                while (await client.PlayAsync(wishes[random.Next(wishes.Length)], cut, limit.Token) is null)
                    client = await EnterAsync(random); // who has lost everything makes room for another
            }
            catch (OperationCanceledException)
            {
                Interlocked.Increment(ref hung);
                client.Disagreements.Add($"A game hangs: {client.Situation}");
                client = await EnterAsync(random);
            }
        }
    }

    private async Task<ScriptedClient> EnterAsync(Random random)
    {
        var client = new ScriptedClient(server.Address, Guid.NewGuid().ToString(), random.Next());
        await client.SignInAsync();
        clients.Add(client);
        return client;
    }
}
