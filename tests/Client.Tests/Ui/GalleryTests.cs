using System.Collections.Concurrent;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Ui;

public class GalleryTests
{
    private static readonly Catalog Catalog = Catalog.From(typeof(Sample).Assembly);

    /// <summary>A page that throws, or asks for a picture that nobody draws, would only be noticed by who looks at it.</summary>
    [Theory]
    [InlineData("en", 1136, 475)]
    [InlineData("ar", 1422, 0)]
    public void EveryPageShowsWithoutComplaint(string language, float height, float side)
    {
        var complaints = new ConcurrentBag<string>();
        Parallel.ForEach(Catalog.All<Sample>().ToArray(), page =>
        {
            var (name, sample) = page;
            // Some pages bring features of their own along. In few pixels they complain as well, and take half of the time.
            using var driver = new StageDriver(Catalog.From(typeof(Sample).Assembly), height: height, pixelScale: .25f, side: side);
            LocaleManager.I.UpdateCurrLang(language);
            driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(sample) } }, name);
            driver.Run(1);
            driver.Picture().Dispose();
            foreach (var problem in driver.Problems)
                complaints.Add($"{name}: {problem}");
            // Whoever presses beside the letters means to write as well.
            foreach (var field in driver.Stage.Root.FindAll<TextField>().Where(static field => field.Parent is { Surface: WellSurface } well && field.Height < well.Height))
                complaints.Add($"{name}: {field.Name} doesn't fill its well.");
        });
        Assert.True(complaints.IsEmpty, string.Join('\n', complaints));
    }

    /// <summary>A machine that wakes up after a long time starts the game afresh, whatever stands on the screen.</summary>
    [Fact]
    public void NoPageAsksForAPlayerWhoIsForgotten()
    {
        var complaints = new ConcurrentBag<string>();
        Parallel.ForEach(Catalog.All<Sample>().ToArray(), page =>
        {
            var (name, sample) = page;
            var catalog = Catalog.From(typeof(Sample).Assembly);
            catalog.Add<SceneSource>("next", static () => new Scene());
            using var driver = new StageDriver(catalog, pixelScale: .25f);
            driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(sample) } }, name);
            driver.Run(2.5); // some pages are in motion then
            driver.Stage.Scenes.LoadFirst("next");
            UserManager.I.Reload();
            driver.Run(.1);
            foreach (var problem in driver.Problems)
                complaints.Add($"{name}: {problem}");
        });
        Assert.True(complaints.IsEmpty, string.Join('\n', complaints));
    }

    /// <summary>Whoever cannot see what Enter would press pays for other dice where he wanted to roll.</summary>
    [Theory]
    [InlineData("stakes/re-roll open")]
    [InlineData("lobby/full")]
    [InlineData("league/list")]
    public void WhateverTabReachesShowsIt(string name)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Sample).Assembly), pixelScale: .5f, side: 475);
        driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(Catalog.Find<Sample>(name)!) } }, name);
        driver.Run(1);
        var input = driver.Stage.Input;
        var reached = new HashSet<IKeyTarget>();
        for (driver.Press(Key.Tab); reached.Add(input.Focus!); driver.Press(Key.Tab))
        {
            var shown = Look();
            input.Focus!.OnFocus(false);
            Assert.False(shown.SequenceEqual(Look()), $"{((Node)input.Focus).Path} looks as ever.");
        }

        SKColor[] Look()
        {
            driver.Frame(0);
            using var picture = SKBitmap.FromImage(driver.Picture());
            return picture.Pixels;
        }
    }
}
