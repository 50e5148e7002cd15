/*
 * Runs the program from its command line to its exit code: 2 for words that make no sense, 1 for a
 * failure, 0 otherwise. Once OnlyStart has claimed the data folder, the server, the catalog and
 * the window are made ready side by side, and then a Visit runs in the window until the player
 * closes it.
 */
using System.Runtime.InteropServices;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Desktop;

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
if (options.TakesLinks is { } takesLinks)
    return OwnLinks.Turn(takesLinks) ? 0 : 1;

// Claimed before anything is remembered or started, so a second program leaves the first one's
// choice of server alone. Declared first, it is released last, after the window.
using var start = OnlyStart.Claim(options.Launch.DataFolder, options.Launch.Link ?? options.Launch.Message);
if (start == null)
{
    Console.Error.WriteLine(options.ChoosesServer ? "The game is already open. To play on another server, close it first." : "The game is already open.");
    return 0;
}

var folder = options.Launch.DataFolder;
if (options.ChoosesServer)
    ChosenServer.Remember(folder, options.Server);
// The system takes its time to put a window up. Meanwhile the server starts, the features register, and the kit warms up.
var visit = new Visit(options, options.ChoosesServer ? options.Server : ChosenServer.Recall(folder));
// The lambda holds the variable, not its present value, so links also reach the visit that
// replaces this one below.
start.OpenedAgain += text => visit.Open(text);
var catalog = Task.Run(() => Catalog.From(typeof(Launch).Assembly));
_ = Task.Run(() => Rehearsal.ShowKit(catalog.Result));
_ = Task.Run(OwnLinks.Offer);
using var window = OpenWindow(options);
if (window == null)
{
    visit.Dispose();
    return 1;
}
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseWindow);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindow);
using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, CloseWindow);
visit.Run(window, catalog.Result);
// The old visit ends before the next begins. One on the program's own server gets no PlayHere, so
// this runs at most once.
while (visit.GoesOnHere)
{
    visit.Dispose();
    visit = new Visit(options, chosen: null);
    visit.Run(window, catalog.Result);
}
KeptPlace.Write(folder, window.Place);
visit.Dispose();
return 0;

static StageWindow? OpenWindow(Options options)
{
    string[] screens = ["DISPLAY", "WAYLAND_DISPLAY"];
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
        // An empty variable counts as none.
        if (OperatingSystem.IsLinux() && !screens.Any(static name => Environment.GetEnvironmentVariable(name) is { Length: > 0 }))
            Console.Error.WriteLine("There is no screen here. The game also runs on a virtual one: put \"xvfb-run -a\" before its command.");
        StageWindow.Tell(Launch.Product, error.Message);
        return null;
    }
}

// A user who stops the program from a terminal wants what it knows to be kept, too.
static void CloseWindow(PosixSignalContext signal)
{
    // Without this the process would end at once, and neither the window's place nor the visit's
    // Dispose would be reached.
    signal.Cancel = true;
    StageWindow.Close();
}
