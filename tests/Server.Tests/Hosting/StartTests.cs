/*
 * Tests the start of the server: two background parts that write to one log show that a failed
 * start stops what already runs, and the other tests check the address that a separate program or
 * an error message names.
 */
using System.Net;
using Ruzizezare.Siege;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Hosting;

public class StartTests
{
    [Fact]
    public async Task AServerThatCannotStartLeavesNothingBehindThatGoesOn()
    {
        var log = new List<string>();
        // Watchman comes first and is running when ClosedPort throws, so the failed start has to
        // call its StopAsync before the exception gets out.
        await Assert.ThrowsAsync<IOException>(() => World.StartAsync(Quick.Settings with { Log = log.Add }, typeof(Watchman), typeof(ClosedPort)));
        Assert.Equal(["begins", "rests"], log);
    }

    [Fact]
    public async Task TheProgramSaysWhereItServes()
    {
        var folder = Directory.CreateTempSubdirectory();
        // The program has to end before its folder is deleted, so the block closes first.
        using (var program = await ServerProcess.StartAsync(folder.FullName))
            Assert.Equal(("ws", true, "/ws"), (program.Address.Scheme, program.Address.IsLoopback, program.Address.AbsolutePath));
        folder.Delete(recursive: true);
    }

    [Fact]
    public async Task AnAddressOfAnotherMachineIsNamed()
    {
        var error = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(Quick.Settings with { Address = IPAddress.Parse("203.0.113.5"), IsDevelopment = false }));
        Assert.Contains("203.0.113.5", error.Message, StringComparison.Ordinal);
    }

    private sealed class Watchman(ServerSettings settings) : IBackgroundPart
    {
        public void Start() => settings.Log("begins");

        public Task StopAsync()
        {
            settings.Log("rests");
            return Task.CompletedTask;
        }
    }

    private sealed class ClosedPort : IBackgroundPart
    {
        public void Start() => throw new IOException("The port is in use.");

        public Task StopAsync() => Task.CompletedTask;
    }
}
