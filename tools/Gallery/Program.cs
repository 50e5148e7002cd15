/*
 * Runs the gallery from the command line: it lists pages or sounds, records a sound, or shows a
 * page in a window, a recording or a picture. The cases are tried in turn and each ends the
 * program, so the later ones can rely on a name and a page that was found. The exit code is 0 on
 * success, 1 for an unknown name and 2 for wrong options.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Gallery;
using SkiaSharp;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 2;
}
var catalog = Catalog.From(typeof(Sample).Assembly);
if (options.ListsSounds)
{
    SoundRoom.List(catalog);
    return 0;
}
if (options.Name == null)
{
    Console.WriteLine(string.Join('\n', catalog.All<Sample>().Select(page => page.Key).Order(StringComparer.Ordinal)));
    return 0;
}
var isHeard = options.Out?.EndsWith(".wav", StringComparison.Ordinal) == true;
// Sounds are looked up only when the output ends in .wav, and before pages, so a sound wins over a
// page of the same name.
if (isHeard && catalog.Find<Patch>(options.Name) is { } sound)
{
    SoundRoom.Save(options.Name, SoundRoom.Play(catalog, options.Name, sound), options.Out!);
    return 0;
}
if (catalog.Find<Sample>(options.Name) is not { } sample)
{
    Console.Error.WriteLine($"Nothing in the gallery is called \"{options.Name}\". Without a name it lists what there is.");
    return 1;
}
// What exceeds 640 is split between both sides: a width of 800 gives 80 on each.
using var driver = new StageDriver(catalog, height: options.Height, pixelScale: options.Scale, side: (options.Width - 640) / 2);
if (options.Language is { } language)
    LocaleManager.I.UpdateCurrLang(language);
driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(sample) } }, options.Name);
if (options.Out is not { } file)
{
    using var window = new StageWindow(new WindowSettings { Title = options.Name, Surround = Palette.Night950 });
    window.Run(driver.Stage);
    return 0;
}
if (isHeard)
{
    var recorder = SoundRoom.Listen(driver);
    driver.Run(options.After);
    SoundRoom.Save(options.Name, recorder.Mix(0, options.After), file);
    return 0;
}
driver.Run(options.After);
using var picture = driver.Picture();
// The crop is given in units and the picture is in pixels: 10,20,100,50 at scale 2 cuts 200 by 100
// pixels from (40 down, 20 across).
using var shown = options.Crop is [var x, var y, var w, var h]
    ? picture.Subset(SKRectI.Round(SKRect.Create(x * options.Scale, y * options.Scale, w * options.Scale, h * options.Scale)))
    : picture;
using var data = shown.Encode(SKEncodedImageFormat.Png, 100);
File.WriteAllBytes(file, data.ToArray());
foreach (var problem in driver.Problems)
    Console.Error.WriteLine(problem);
return 0;
