using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Siege;

/// <summary>What is left of accounts and games when the server is killed in the middle of them.</summary>
public sealed record CrashFigures(int Games, int AccountsLost, int GamesLost, long MissingGold, IReadOnlyList<string> Disagreements)
{
    public bool IsGood => AccountsLost == 0 && GamesLost == 0 && MissingGold == 0 && Disagreements.Count == 0;

    public override string ToString() =>
        $"killed in the middle of {Games} games: {AccountsLost} accounts and {GamesLost} games lost, {Disagreements.Count} disagreements, {MissingGold} gold appeared or was lost";
}

/// <summary>Kills a server while players think about their turns, starts another one and lets them play on.</summary>
public static class Crash
{
    private static readonly long[] stakes = [100, 250, 500, 1000, 2500, 5000];

    public static async Task<CrashFigures> RunAsync()
    {
        var folder = Directory.CreateTempSubdirectory("siege").FullName;
        try
        {
            var players = await PlayUntilKilledAsync(folder);
            await using var server = await GameServer.StartAsync(PatientClock.For(new() { DataFolder = folder, Haste = 1000 }));
            var results = await Task.WhenAll(players.Select(player => player.ResumeAsync(server.Address))).WaitAsync(PatientClock.LongestWait);
            var accountsLost = 0;
            foreach (var player in players)
            {
                var gameCode = player.User.gameCode;
                await player.SignInAsync();
                accountsLost += player.User.newlyCreated || player.User.gameCode != gameCode ? 1 : 0;
                player.Dispose();
            }
            return new CrashFigures(stakes.Length, accountsLost, results.Count(static result => result?.ranks is null),
                server.Accounts.Change(static books => books.GetBalance()).Gold, [.. players.SelectMany(static player => player.Disagreements)]);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Each player plays for another stake, so that all of them meet bots, which wait as long as they think.</summary>
    private static async Task<List<ScriptedClient>> PlayUntilKilledAsync(string folder)
    {
        using var server = await ServerProcess.StartPatientAsync(folder);
        var killed = new TaskCompletionSource();
        var players = new List<ScriptedClient>();
        var thinking = new List<Task>();
        foreach (var stake in stakes)
        {
            var thinks = new TaskCompletionSource();
            var player = new ScriptedClient(server.Address, $"player {stake}", players.Count)
            {
                BeforeTurn = () =>
                {
                    thinks.TrySetResult();
                    return killed.Task;
                },
            };
            await player.SignInAsync();
            players.Add(player);
            thinking.Add(thinks.Task);
        }
        // All at once, for the server does not wait for ever until a player has thought.
        var games = players.Zip(stakes, static (player, stake) => player.PlayAsync(Crowd.Wish(RoomType.Classic, stake))).ToList();
        await Task.WhenAll(thinking).WaitAsync(PatientClock.LongestWait);
        server.Kill();
        killed.SetResult();
        await Task.WhenAll(games).ContinueWith(static _ => { }, TaskScheduler.Default); // all of them have lost their connection
        return players;
    }
}
