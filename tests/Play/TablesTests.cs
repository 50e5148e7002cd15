/*
 * Counts how many tables a client asks the server for at sign-in, and reads the lowest classic
 * stake it then holds. Each visit starts a new server and a new player over the same two folders,
 * so a visit begins with what the one before left on disk, and the order of the visits matters.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>Friends play by the tables of the server that they meet on, whatever their own programs brought along.</summary>
public sealed class TablesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("play").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task OnlyTablesThatAreOthersOnTheServerAreFetched()
    {
        Assert.Equal((0, 100), await Visit());
        Assert.Equal((0, 100), await Visit());

        var tables = Directory.CreateDirectory(Path.Combine(folder, "server", "tables")).FullName;
        var stakes = File.ReadAllText(Path.Combine(ShippedTables.Folder, "classic_bet_config.json"));
        // One changed stake, 70 for 100, makes just one table differ. The text must match the
        // shipped file to the letter, or the copy says the same.
        File.WriteAllText(Path.Combine(tables, "classic_bet_config.json"), stakes.Replace("\"BA\": 100,", "\"BA\": 70,", StringComparison.Ordinal));
        Assert.Equal((1, 70), await Visit());
        Assert.Equal((0, 70), await Visit());
        Directory.Delete(tables, recursive: true);
        // The client still holds 70 from before, so the shipped table is fetched anew.
        Assert.Equal((1, 100), await Visit());

        async Task<(int Fetched, long LowestStake)> Visit()
        {
            await using var server = await World.StartAsync(new ServerSettings { Seed = 1, DataFolder = Path.Combine(folder, "server") });
            using var player = new OnlinePlayer(server, seed: 1, Path.Combine(folder, "client"));
            Launch.Current = Launch.Current with { IsDevelopment = true }; // it says what it asks for
            var fetched = 0;
            Stage.Current.Log.Written += entry => fetched += entry.Text.Contains("sending get config", StringComparison.Ordinal) ? 1 : 0;
            ConfigManager.I.Initialize();
            player.SignIn();
            return (fetched, ConfigManager.I.GetConfig<ClassicBetConfig>().GetBetOptions()[0].betAmount);
        }
    }
}
