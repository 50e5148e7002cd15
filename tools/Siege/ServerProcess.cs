using System.Diagnostics;

namespace Ruzizezare.Siege;

/// <summary>The server as a program of its own, which can be killed.</summary>
public sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    private ServerProcess(Process process, Uri address) => (this.process, Address) = (process, address);

    public Uri Address { get; }

    /// <summary>In bytes.</summary>
    public long Memory => Look().WorkingSet64;

    /// <summary>What all cores together have done for it so far.</summary>
    public TimeSpan Work => Look().TotalProcessorTime;

    public static async Task<ServerProcess> StartAsync(string dataFolder, int haste = 1000)
    {
        string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Ruzizezare.Server.dll"), "--port", "0", "--haste", $"{haste}", "--development", "true", "--data", dataFolder];
        var process = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", arguments)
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
