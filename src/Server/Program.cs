using System.Runtime.InteropServices;
using Microsoft.Extensions.Configuration;
using Ruzizezare.Server;

const int DefaultPort = 7724;

var options = new ConfigurationBuilder().AddCommandLine(args).Build();
var settings = new ServerSettings
{
    Port = options.GetValue("port", DefaultPort),
    DataFolder = options["data"] ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "ruzizezare", "server"),
    Haste = options.GetValue("haste", 1.0),
    HasBots = options.GetValue("bots", true),
    HasFirstGames = options.GetValue("first-games", false),
    IsDevelopment = options.GetValue("development", false),
    Log = Console.Error.WriteLine,
};
try
{
    await using var server = await GameServer.StartAsync(settings);
    Console.WriteLine($"Serving games at {server.Address}");
    await WaitForSignalAsync();
    return 0;
}
catch (IOException error)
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
        signal.Cancel = true;
        stopped.TrySetResult();
    }
}
