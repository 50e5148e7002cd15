using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Desktop;

/// <summary>
/// The game server that comes with the program, so that one command gives a whole game. It starts beside the window; code that needs it earlier
/// waits for its address.
/// </summary>
internal sealed class LocalServer : IDisposable
{
    /// <summary>The program's own line ends at once, but on a busy machine that can take a while.</summary>
    private static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(10);

    private readonly Task<GameServer> server;

    public LocalServer(Launch launch, double periodSpeed)
    {
        var settings = new ServerSettings
        {
            DataFolder = launch.DataFolder is { } folder ? FolderIn(folder) : null,
            IsPlayersOwn = true,
            HasCompanions = true,
            IsDevelopment = launch.IsDevelopment,
            PeriodSpeed = periodSpeed,
            Log = Console.Error.WriteLine,
        };
        server = Task.Run(() => StartAsync(settings));
        Address = FindAddress();
    }

    public Task<Uri> Address { get; }

    /// <summary>Where the accounts lie, also while a server for friends has them open.</summary>
    public static string FolderIn(string folder) => Path.Combine(folder, "server");

    // By now the stage's thread brings nothing back that was awaited on it.
    public void Dispose() => Task.Run(EndAsync).Wait();

    private static async Task<GameServer> StartAsync(ServerSettings settings)
    {
        try
        {
            return await GameServer.StartAsync(settings);
        }
        catch (Exception error)
        {
            // Games on the device need no server.
            settings.Log($"The game server does not start: {error.Message}");
            throw new ServerTrouble(Explain(error), error);
        }
    }

    private static string Explain(Exception error) => error switch
    {
        BooksException { Trouble: BooksTrouble.DiskFull } => "DISK_FULL",
        BooksException { Trouble: BooksTrouble.NotWritable } => "FOLDER_CLOSED",
        BooksException { Trouble: BooksTrouble.InUse } => "SERVER_RUNS", // the player's own, for friends: it keeps its accounts here, too
        BooksException { Trouble: BooksTrouble.TooNew } => "NEW_UPDATE_HARD",
        TableException => "TABLES_CLOSED",
        _ => "SERVER_BROKEN",
    };

    private async Task<Uri> FindAddress() => (await server.ConfigureAwait(false)).Address;

    private async Task EndAsync()
    {
        await server.ContinueWith(static _ => { }, TaskScheduler.Default);
        if (!server.IsCompletedSuccessfully)
            return;
        await server.Result.HearFarewellsAsync(longestFarewell);
        await server.Result.DisposeAsync();
    }
}
