using System.Runtime.InteropServices;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Desktop;
using Ruzizezare.Engine;

const string FirstScene = "LoadingScene";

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

// The system takes its time to put a window up; the features register meanwhile.
var catalog = Task.Run(() => Catalog.From(typeof(Launch).Assembly));
using var window = new StageWindow(new WindowSettings
{
    Title = "ruzizezare",
    Width = options.Size.Width,
    Height = options.Size.Height,
    Surround = Palette.Night950,
    InMemory = options.Software,
});
using var stage = new Stage(catalog.Result, options.Seed);
stage.Log.Written += entry => Console.Error.WriteLine($"{entry.Level}: {entry.Text}{(entry.Error == null ? "" : $"\n{entry.Error.StackTrace}")}");
Launch.Current = options.Launch;
if (options.Narrate)
    _ = new Narrator(stage, window);
if (stage.Catalog.Find<SceneSource>(FirstScene) != null)
    stage.Scenes.Load(FirstScene);
else
    stage.Scenes.Show(new StartScene(), nameof(StartScene));
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseWindow);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindow);
window.Run(stage);
return 0;

// Whoever stops the program from a terminal wants what it knows to be kept, too.
static void CloseWindow(PosixSignalContext signal)
{
    signal.Cancel = true;
    StageWindow.Close();
}
