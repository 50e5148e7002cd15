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

    /// <param name="midnight">The clock that it goes by, if not by the right one.</param>
    public static Task<ServerProcess> StartAsync(string dataFolder, Midnight? midnight = null) => midnight is null
        ? StartAsync("Ruzizezare.Server.dll", "--port", "0", "--development", "true", "--data", dataFolder)
        : StartAsync("Ruzizezare.Siege.dll", ServeFlag, dataFolder, midnight.ToString());

    /// <summary>One that gives up no player, however busy the machine is.</summary>
    public static Task<ServerProcess> StartPatientAsync(string dataFolder) => StartAsync("Ruzizezare.Siege.dll", ServeFlag, dataFolder);

    /// <summary>What the process does that is started with <see cref="ServeFlag"/>, until it is killed.</summary>
    public static async Task ServeAsync(string dataFolder, string? midnight)
    {
        var settings = new ServerSettings { DataFolder = dataFolder, IsDevelopment = true, Log = Console.Error.WriteLine };
        await using var server = await GameServer.StartAsync(midnight is null ? PatientClock.For(settings with { Haste = 1000 }) : settings with { Clock = Midnight.Read(midnight), HasCompanions = true });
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
