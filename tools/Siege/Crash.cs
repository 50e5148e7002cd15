using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Siege;

/// <summary>What is left of the accounts when the server is killed in the middle of games.</summary>
public sealed record CrashFigures(int Games, int AccountsLost, long StakesLost, long MissingGold)
{
    public bool IsGood => AccountsLost == 0 && StakesLost == 0 && MissingGold == 0;

    public override string ToString() =>
        $"killed in the middle of {Games} games: {AccountsLost} accounts and {StakesLost} gold of stakes lost, {MissingGold} gold appeared or was lost";
}

/// <summary>Kills a server while players think about their turns, starts it again and looks into the purses.</summary>
public static class Crash
{
    private static readonly long[] stakes = [100, 250, 500, 1000, 2500, 5000];

    public static async Task<CrashFigures> RunAsync()
    {
        var folder = Directory.CreateTempSubdirectory("siege").FullName;
        try
        {
            var before = await PlayUntilKilledAsync(folder);
            int accountsLost = 0;
            long stakesLost = 0;
            using (var server = await ServerProcess.StartAsync(folder))
                foreach (var player in before)
                {
                    using var again = new ScriptedClient(server.Address, player.Device, seed: 0);
                    await again.SignInAsync();
                    accountsLost += again.User.newlyCreated || again.User.gameCode != player.User.gameCode ? 1 : 0;
                    stakesLost += player.User.coins - again.Gold;
                }
            using var accounts = new AccountStore(folder, TimeProvider.System);
            return new CrashFigures(stakes.Length, accountsLost, stakesLost, accounts.Change(books => books.GetBalance()).Gold);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Each player plays for another stake, so that all of them meet bots, which wait as long as they think.</summary>
    private static async Task<List<ScriptedClient>> PlayUntilKilledAsync(string folder)
    {
        using var server = await ServerProcess.StartAsync(folder);
        var killed = new TaskCompletionSource();
        var players = new List<ScriptedClient>();
        var thinking = new List<Task>();
        var games = new List<Task>();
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
            games.Add(player.PlayAsync(Crowd.Wish(RoomType.Classic, stake)));
        }
        await Task.WhenAll(thinking).WaitAsync(TimeSpan.FromSeconds(30));
        server.Kill();
        killed.SetResult();
        await Task.WhenAll(games).ContinueWith(static _ => { }, TaskScheduler.Default); // all of them have lost their connection
        return players;
    }
}
