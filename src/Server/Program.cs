/*
 * Reads the options, then either prints the stored reports and ends, or plays a rehearsal, starts
 * the game server and waits for a signal. The exit code is 0 after help, reports or an ordinary
 * stop, 2 for options that cannot be read, and 1 for a failure of files, network or access rights.
 */
using System.Runtime.InteropServices;
using Ruzizezare.Server;

if (args is ["--help" or "-h", ..])
{
    Console.WriteLine(Options.Help);
    return 0;
}
if (Options.Read(args, out var problem) is not { } settings)
{
    Console.Error.WriteLine($"{problem}\n\n{Options.Help}");
    return 2;
}
try
{
    if (settings.OnlyReports)
    {
        // The log lets no control characters through, and these lines hold what players wrote.
        var screen = settings with { Log = Console.WriteLine };
        foreach (var entry in HostReport.Read(settings))
            screen.Log(entry);
        return 0;
    }
    Console.SetError(new TerminalWriter(Console.Error));
    // Some services run as a user without a home, and no certificate is served where none is known.
    Environment.SetEnvironmentVariable("HOME", Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify));
    // Comes before the start, so an exception in the rehearsal means that no server is started.
    await Rehearsal.PlayAsync();
    await using var server = await GameServer.StartAsync(settings with { Log = Console.Error.WriteLine });
    Console.WriteLine($"Serving games at {server.Address}");
    Console.WriteLine(server.FriendsLine is { } line ? $"You and your friends start the game with:  {line}" : $"On this machine the game starts with:  --server {server.Address}");
    await WaitForSignalAsync();
    return 0;
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static async Task WaitForSignalAsync()
{
    var stopped = new TaskCompletionSource();
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    await stopped.Task;

    void Stop(PosixSignalContext signal)
    {
        // Otherwise the runtime would end the process at once, before the server above is
        // disposed. A second signal may follow, hence TrySetResult, which does not throw when the
        // task is already complete.
        signal.Cancel = true;
        stopped.TrySetResult();
    }
}
