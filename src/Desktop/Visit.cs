using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Platform;

namespace Ruzizezare.Desktop;

/// <summary>A player's time on one server: from the first screen until he closes the game, or goes on on the program's own server.</summary>
internal sealed class Visit : IDisposable
{
    private const double SecondsToTable = 2;

    private readonly Options options;
    private readonly Launch launch;
    private readonly LocalServer? ownServer;
    private Stage? stage;

    /// <param name="chosen">Null for the program's own server, which starts at once.</param>
    public Visit(Options options, ChosenServer? chosen)
    {
        this.options = options;
        ownServer = chosen == null ? new LocalServer(options.Launch, options.PeriodSpeed) : null;
        var address = ownServer?.Address ?? Task.FromResult(chosen!.Address);
        launch = options.Launch with
        {
            DataFolder = options.Launch.DataFolder is { } folder && chosen != null ? chosen.FolderIn(folder) : options.Launch.DataFolder,
            HearsLinks = options.Launch.DataFolder == Options.UsualFolder,
            Server = address,
            ServerKey = chosen?.Key,
            ServerName = chosen?.Host,
            HasServerToItself = chosen == null,
            PlayHere = chosen is { Address.IsLoopback: false } ? PlayHere : null,
            SocialNetwork = options.Launch.IsDevelopment ? new TestNetwork(address) : null,
            AppleAuth = options.Launch.IsDevelopment ? new TestApple(address) : null,
        };
    }

    public bool GoesOnHere { get; private set; }

    public void Run(StageWindow window, Catalog catalog)
    {
        stage = new Stage(catalog, options.Seed);
        stage.Log.Written += new Report(Console.Error, isWhole: launch.IsDevelopment).Write;
        Launch.Current = launch;
        if (options.Launch.DataFolder is { } folder)
            GamePrefs.BringAlong(ChosenServer.FoldersIn(folder).Where(other => other != launch.DataFolder));
        if (options.Narrate)
            _ = new Narrator(stage, window);
        stage.Scenes.Load(SceneNames.Loading);
        // Before the player can choose a game, but not before he sees where.
        stage.Root.AfterReal(SecondsToTable, () => Task.Run(() => Rehearsal.ShowTable(catalog)));
        window.Run(stage);
    }

    /// <summary>Hands on the link or message that the game was opened with again. Any thread may call it.</summary>
    public void Open(string text) => stage?.Post(() =>
    {
        if (PushMessages.IsMessage(text))
            stage.Machine.OpenMessage(text);
        else
            stage.Machine.FollowLink(text);
    });

    public void Dispose()
    {
        stage?.Dispose();
        ownServer?.Dispose();
    }

    private void PlayHere()
    {
        GoesOnHere = true;
        stage!.Quit();
    }
}
