using System.Runtime.InteropServices;
using Microsoft.Extensions.Configuration;
using Ruzizezare.Server;

const int DefaultPort = 7724;

var options = new ConfigurationBuilder().AddCommandLine(args).Build();
await using var server = await GameServer.StartAsync(new ServerSettings
{
    Port = options.GetValue("port", DefaultPort),
    DataFolder = options["data"] ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "ruzizezare", "server"),
    Haste = options.GetValue("haste", 1.0),
    HasBots = options.GetValue("bots", true),
    IsDevelopment = options.GetValue("development", false),
    Log = Console.Error.WriteLine,
});
Console.WriteLine($"Serving games at {server.Address}");

var stopped = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
await stopped.Task;

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    stopped.TrySetResult();
}
