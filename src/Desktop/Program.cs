using System.Runtime.InteropServices;
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Desktop;

const double SecondsToTable = 2;

Terminal.Join();
if (Options.Read(args, out var problem) is not { } options)
{
    Console.Error.WriteLine($"{problem}\n\n{Options.Help}");
    return 2;
}
if (options.WantsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}

using var start = OnlyStart.Claim(options.Launch.DataFolder, options.Launch.Link ?? options.Launch.Message);
if (start == null)
{
    Console.Error.WriteLine("The game is already open.");
    return 0;
}

// The system takes its time to put a window up. Meanwhile the server starts, the features register, and the kit warms up.
using var server = options.Launch.Server == null ? new LocalServer(options.Launch, options.PeriodSpeed) : null;
var catalog = Task.Run(() => Catalog.From(typeof(Launch).Assembly));
_ = Task.Run(() => Rehearsal.ShowKit(catalog.Result));
using var window = OpenWindow(options);
if (window == null)
    return 1;
using var stage = new Stage(catalog.Result, options.Seed);
stage.Log.Written += entry => Console.Error.WriteLine($"{entry.Level}: {entry.Text}{(entry.Error == null ? "" : $"\n{entry.Error.StackTrace}")}");
var address = server?.Address ?? options.Launch.Server!;
Launch.Current = options.Launch with { Server = address, SocialNetwork = options.Launch.IsDevelopment ? new TestNetwork(address) : null };
start.OpenedAgain += text => stage.Post(() =>
{
    if (PushMessages.IsMessage(text))
        stage.Machine.OpenMessage(text);
    else
        stage.Machine.FollowLink(text);
});
if (options.Narrate)
    _ = new Narrator(stage, window);
stage.Scenes.Load("LoadingScene");
// Before the player can choose a game, but not before he sees where.
stage.Root.AfterReal(SecondsToTable, () => Task.Run(() => Rehearsal.ShowTable(catalog.Result)));
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseWindow);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindow);
window.Run(stage);
KeptPlace.Write(options.Launch.DataFolder, window.Place);
return 0;

static StageWindow? OpenWindow(Options options)
{
    try
    {
        return new StageWindow(new WindowSettings
        {
            Title = Launch.Product,
            Size = options.Size,
            Place = options.Size == null ? KeptPlace.Read(options.Launch.DataFolder) : null,
            Icon = Mark.DrawIcon,
            Surround = Palette.Night950,
            InMemory = options.Software,
        });
    }
    catch (InvalidOperationException error)
    {
        Console.Error.WriteLine(error.Message);
        StageWindow.Tell(Launch.Product, error.Message);
        return null;
    }
}

// Whoever stops the program from a terminal wants what it knows to be kept, too.
static void CloseWindow(PosixSignalContext signal)
{
    signal.Cancel = true;
    StageWindow.Close();
}
