/*
 * Runs three siege tools at a small size, namely a crowd of players, a client that sends hostile
 * frames and a server that is killed, and asserts on the figures they return.
 */
using Ruzizezare.Siege;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests;

/// <summary>The siege in short; the tool runs it at full length.</summary>
public class ReliabilityTests
{
    [Fact]
    public async Task ManyGamesAtOnceEndAndKeepTheBooksInOrder()
    {
        await using var server = await GameServer.StartAsync(PatientClock.For(Quick.Settings with { HasBots = true }));
        var figures = await new Crowd(server, seed: 1).PlayAsync(games: 150, players: 20);
        Assert.True(figures.IsGood, string.Join('\n', [figures, .. figures.Disagreements]));
        // Good figures mean little if nothing went wrong on the way, so enough connections must
        // have been lost and enough turns compared.
        Assert.True(figures.ConnectionsLost > 5 && figures.TurnsCompared > 100, figures.ToString());
    }

    [Fact]
    public async Task HostileFramesChangeNothing()
    {
        var figures = await new HostileClient(seed: 1).AttackAsync(frames: 300);
        Assert.True(figures.IsGood, string.Join('\n', [figures, .. figures.Harm]));
    }

    [Fact]
    public async Task GamesGoOnAfterTheServerWasKilled()
    {
        var figures = await Crash.RunAsync();
        Assert.True(figures.IsGood, string.Join('\n', [figures, .. figures.Disagreements]));
    }
}
