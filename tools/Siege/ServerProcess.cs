using System.Diagnostics;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Siege;

/// <summary>The server as a program of its own, which can be killed.</summary>
public sealed class ServerProcess : IDisposable
{
    public const string ServeFlag = "--serve";

    private readonly Process process;

    private ServerProcess(Process process, Uri address) => (this.process, Address) = (process, address);

    public Uri Address { get; }

    /// <summary>In bytes.</summary>
    public long Memory => Look().WorkingSet64;

    /// <summary>What all cores together have done for it so far.</summary>
    public TimeSpan Work => Look().TotalProcessorTime;

    public static Task<ServerProcess> StartAsync(string dataFolder) => StartAsync("Ruzizezare.Server.dll", "--port", "0", "--development", "true", "--data", dataFolder);

    /// <summary>One that gives up no player, however busy the machine is.</summary>
    public static Task<ServerProcess> StartPatientAsync(string dataFolder) => StartAsync("Ruzizezare.Siege.dll", ServeFlag, dataFolder);

    /// <summary>What the process does that <see cref="StartPatientAsync"/> starts, until it is killed.</summary>
    public static async Task ServePatientlyAsync(string dataFolder)
    {
        await using var server = await GameServer.StartAsync(PatientClock.For(new() { DataFolder = dataFolder, Haste = 1000, IsDevelopment = true, Log = Console.Error.WriteLine }));
        Console.WriteLine(server.Address);
        await Task.Delay(Timeout.Infinite);
    }

    private static async Task<ServerProcess> StartAsync(string program, params string[] words)
    {
        var process = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", [Path.Combine(AppContext.BaseDirectory, program), .. words])
        {
            RedirectStandardOutput = true,
        })!;
        var greeting = await process.StandardOutput.ReadLineAsync() ?? throw new InvalidOperationException("The server does not start.");
        return new ServerProcess(process, new Uri(greeting.Split(' ')[^1]));
    }

    /// <summary>Ends it without a chance to put anything in order.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    private Process Look()
    {
        process.Refresh();
        return process;
    }

    public void Dispose()
    {
        if (!process.HasExited)
            Kill();
        process.Dispose();
    }
}
