/*
 * Tests the window around a stage: how the view fits into it, which addresses it opens, how its
 * place is remembered, and how a running StageWindow deals with events and pixels. The first three
 * need no window. The others run one on SDL's dummy video driver, which needs no screen, and the
 * driver has to be named before the window is made. Run blocks until the stage or the window is
 * ended, so whatever is to happen meanwhile is prepared beforehand, as steps in a queue or a
 * listener to FrameShown.
 */
using System.Globalization;
using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ruzizezare.Engine.Tests;

public class WindowTests
{
    /// <summary>
    /// The view is 640 wide. 1280 by 2560 is drawn at double size, which leaves 1280 units of
    /// height. 2000 by 1136 leaves (2000 - 640) / 2 = 680 at each side. 320 by 1000 would give 2000
    /// units, but the height stops at 1422, or 711 pixels, with 144 left above.
    /// </summary>
    [Theory]
    [InlineData(640, 1136, 1136, 0, 0)]
    [InlineData(1280, 2560, 1280, 0, 0)]
    [InlineData(2000, 1136, 1136, 680, 0)]
    [InlineData(320, 1000, 1422, 0, 144)]
    public void TheViewFillsTheWindowOrStandsInItsMiddle(int width, int height, float units, float left, float top)
    {
        var fit = ViewFit.Into(width, height);
        Assert.Equal((units, left, top), (fit.Height, fit.Left, fit.Top));
        var corner = fit.ToPixel(new Vector2(ViewFit.Width, fit.Height));
        Assert.InRange(corner.X, width - left - 1, width - left + 1);
        Assert.InRange(corner.Y, height - top - 1, height - top + 1);
        // There and back must give the same point, or clicks would miss what is drawn.
        Assert.Equal(new Vector2(320, 500), fit.ToView(fit.ToPixel(new Vector2(320, 500))));
    }

    [Theory]
    [InlineData("https://example.com/a?b=c", true)]
    [InlineData("mailto:help@example.com?subject=x", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("--version", false)]
    [InlineData("calc.exe", false)]
    public void OnlyWebPagesAndMailAddressesAreOpened(string address, bool opens)
    {
        using var driver = new StageDriver();
        Assert.Equal(opens, driver.Stage.Machine.OpenPage(address));
        // A refused address leaves no trace in LastPage either.
        Assert.Equal(opens, driver.Stage.Machine.LastPage != null);
    }

    [Fact]
    public void AWindowsPlaceSurvivesTheProgram()
    {
        // A place left of the main screen has a negative coordinate, which must be written and
        // read back too.
        foreach (var place in new WindowPlace[] { new(-1920, 40, 900, 700, false, false), new(0, 0, 640, 1136, true, false), new(5, 6, 7, 8, false, true) })
            Assert.Equal(place, WindowPlace.Read(place.ToString()));
        // Each text breaks one rule: it is empty, has a size of zero, lacks the last word, has an
        // unknown one, or has letters for numbers. Read answers null and does not throw.
        foreach (var text in new[] { "", "0 0 0 700 window", "0 0 900 700", "0 0 900 700 gone", "a b c d window" })
            Assert.Null(WindowPlace.Read(text));
    }

    /// <summary>
    /// Fills the stage, writes down what reaches it and plays one step of its script in each
    /// update. What a step pushes can so take effect before the next step runs.
    /// </summary>
    private sealed class Witness : Node, IClickable
    {
        public List<string> Seen { get; } = [];
        public Queue<Action> Script { get; } = new();

        protected override void Build()
        {
            Inset = 0;
            CatchesPointer = true;
        }

        public void OnClick(PointerEvent pointer) => Seen.Add($"click {pointer.Place}");

        /// <summary>
        /// Called from within OnPause, because a paused stage gets no update in which the script
        /// could bring the window back.
        /// </summary>
        public Action? WhenAway { get; set; }

        protected override void OnPause(bool paused)
        {
            Seen.Add(paused ? "away" : "back");
            if (paused)
                WhenAway?.Invoke();
        }

        protected override void Update()
        {
            if (Script.TryDequeue(out var step))
                step();
        }
    }

    [Fact]
    public void AWindowBringsWhatTheSystemReportsUntilItIsClosed()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var window = new StageWindow(new WindowSettings { Size = (320, 568), InMemory = true });
        using var stage = new Stage();
        var witness = new Witness();
        stage.Root.Children.Add(witness);
        // Frames may follow each other within a millisecond, which keeps the run short.
        stage.Machine.FrameRate = 1000;
        stage.Input.KeyPressed += (key, modifiers) => witness.Seen.Add($"{key} {modifiers}");
        witness.Script.Enqueue(() =>
        {
            // The window is half as large as the view, so the pixel (160, 100) arrives as (320,
            // 200).
            Push(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 160, y = 100 } });
            Push(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, x = 160, y = 100 } });
        });
        witness.Script.Enqueue(() => Push(new SDL_Event
        {
            key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_V, mod = SDL_Keymod.SDL_KMOD_LCTRL },
        }));
        witness.Script.Enqueue(() =>
        {
            Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED });
            Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_RESTORED });
        });
        witness.Script.Enqueue(() =>
        {
            // With this set, the minimized window causes no pause, and the next step still gets
            // its update.
            stage.Machine.StaysAwake = true;
            Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED });
        });
        witness.Script.Enqueue(() => witness.Seen.Add("still here"));
        witness.Script.Enqueue(() =>
        {
            // The window is still minimized, so taking the wish back pauses the stage now. That is
            // the second "away", and WhenAway then restores the window.
            stage.Machine.StaysAwake = false;
            witness.WhenAway = () => Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_RESTORED });
        });
        witness.Script.Enqueue(StageWindow.Close);
        // Returns once the last step has closed the window, so the whole script has to be queued
        // before this.
        window.Run(stage);
        Assert.Equal([$"click {new Vector2(320, 200)}", "V Control", "away", "back", "still here", "away", "back"], witness.Seen);
        Assert.True(stage.DrawnFrames > 0);
    }

    [Fact]
    public void TheOwnersCountryIsKnownWhateverTheGameSpeaks()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        CultureInfo.CurrentCulture = new("de-CH");
        // The region is cached by .NET, so it is dropped here for the next line to read it by the
        // new culture.
        CultureInfo.CurrentCulture.ClearCachedData();
        var country = RegionInfo.CurrentRegion.TwoLetterISORegionName; // Windows has a setting of its own for it
        using var window = new StageWindow(new WindowSettings { Size = (320, 568), InMemory = true });
        using var stage = new Stage();
        var known = "";
        window.FrameShown += () =>
        {
            // German without a country. Country must still tell the region that held before the
            // switch.
            stage.Culture = new("de");
            CultureInfo.CurrentCulture.ClearCachedData(); // or the first answer would stand, by chance
            known = stage.Machine.Country;
            stage.Quit();
        };
        window.Run(stage);
        Assert.Equal(country, known);
    }

    /// <summary>First all of it is drawn, then only what has changed.</summary>
    [Fact]
    public unsafe void AWindowWithoutAGraphicsCardShowsTheWholeStage()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var window = new StageWindow(new WindowSettings { Size = (320, 568), InMemory = true });
        using var stage = new Stage();
        var tile = new Tile { Left = 300, Top = 500, Size = new Vector2(60) };
        stage.Root.Children.Add([new Wheel { Inset = 0 }, tile]);
        // Laid out like the format the surface is converted to below, so that both can be compared
        // pixel by pixel.
        using var shown = new SKBitmap(new SKImageInfo(320, 568, SKColorType.Bgra8888, SKAlphaType.Opaque));
        // Each shown frame is compared first and then takes one step, so five steps make five
        // comparisons. The tile moves right, then down, then out of the view at 640, where its old
        // place must be painted over, and then once more out of sight.
        var steps = new Queue<Action>([() => tile.Left += 100, () => tile.Top += 100, () => tile.Left += 1000, () => tile.Left += 100, stage.Quit]);
        var wrong = new List<int>();
        window.FrameShown += () =>
        {
            int count;
            // SDL hands over the list of windows, and the caller has to free it. The window itself
            // stays valid after that.
            var windows = SDL_GetWindows(&count);
            var surface = SDL_GetWindowSurface(windows[0]);
            SDL_free(windows);
            SDL_ConvertPixels(surface->w, surface->h, surface->format, surface->pixels, surface->pitch, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, shown.GetPixels(), shown.RowBytes);
            using var picture = SKBitmap.FromImage(stage.Picture());
            // The number of differing pixels is kept for each frame, so a failure shows which step
            // went wrong.
            wrong.Add(picture.Pixels.Zip(shown.Pixels).Count(static pair => pair.First != pair.Second));
            steps.Dequeue()();
        };
        window.Run(stage);
        Assert.Equal([0, 0, 0, 0, 0], wrong);
    }

    /// <summary>Crosses every part of the window that is drawn on its own.</summary>
    private sealed class Wheel : Node
    {
        protected override void Draw(SKCanvas canvas)
        {
            // The colour turns around the middle of the 640 by 1136 view, so a strip drawn in the
            // wrong place shows. Gold at both ends closes the circle without a seam.
            using var paint = new SKPaint { Shader = SKShader.CreateSweepGradient(new SKPoint(320, 568), [SKColors.Gold, SKColors.Navy, SKColors.Gold]) };
            canvas.DrawRect(0, 0, Width, Height, paint);
        }
    }

    private sealed class Tile : Node
    {
        private readonly SKPaint white = new() { Color = SKColors.White };

        protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, white);
    }

    /// <summary>
    /// SDL copies the event into its queue, so a pointer to the parameter is enough.
    /// </summary>
    private static unsafe void Push(SDL_Event e) => SDL_PushEvent(&e);
}
