using Ruzizezare.Engine.Synthesis;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

public sealed record WindowSettings
{
    public string Title { get; init; } = "";

    /// <summary>In the system's own points; a smaller display gets a smaller window of the same shape. Null for one that suits the display.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Colour above and below the view, where the window is higher than it.</summary>
    public SKColor Surround { get; init; } = SKColors.Black;

    /// <summary>Where it stood the last time. It is taken where the displays still allow it.</summary>
    public WindowPlace? Place { get; init; }

    /// <summary>Draws the program's emblem in a square with sides of this many pixels.</summary>
    public Action<SKCanvas, int>? Icon { get; init; }

    /// <summary>Leaves the graphics card alone.</summary>
    public bool InMemory { get; init; }
}

/// <summary>
/// Shows a stage on the screen and brings it real time, pointer and keys. It can be opened before there is a stage, so that the system
/// puts the window up while the program is still collecting itself.
/// </summary>
public sealed unsafe partial class StageWindow : IDisposable
{
    private const double LongestFrame = 5;
    private WindowSettings settings;
    private Screen screen;
    private Pace pace;
    private SDL_Window* window;
    private Stage? stage;
    private ViewFit view;
    private int pixelWidth, pixelHeight;
    private Task<Speaker?>? speaker;
    private bool hears;

    public StageWindow(WindowSettings settings)
    {
        this.settings = settings;
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // whoever comes from another window means his first click
        SDL_SetAppMetadata(settings.Title, null, settings.Title);
        var isChosen = SDL_GetHint(SDL_HINT_VIDEO_DRIVER) != null;
        Connect(isChosen ? null : DisplaySystem.Preferred);
        screen = Open();
        if (!isChosen && screen is MemoryScreen && DisplaySystem.PreferredWithoutCard(SDL_GetWindowDisplayScale(window)) is { } better)
        {
            // Nothing was drawn yet, so this window was never seen.
            screen.Dispose();
            SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            Connect(better);
            screen = Open();
        }
        pace = new Pace(screen);
        Measure();
    }

    internal SDL_Window* SystemWindow => window;

    /// <summary>A frame has reached the screen.</summary>
    public event Action? FrameShown;

    /// <summary>Lives until the window is closed or the stage asks for the end.</summary>
    public void Run(Stage shown)
    {
        stage = shown;
        hears = takesText = false;
        using var machine = new SystemMachine(this);
        stage.Machine = machine;
        stage.Input.Clipboard = new SystemClipboard();
        stage.Resize(ViewFit.Width, view.Height, view.Scale, view.Side);
        pace.Restart();
        using var resizing = new LiveResize(Frame);
        while (!closed && !stage.QuitRequested)
        {
            HandleEvents(stage.IsPaused ? PatienceWhileAway : pace.MillisecondsLeft(stage.Machine.FrameRate));
            LeaveUnlessAwake();
            KeepDisplayLit(stage.Machine.StaysAwake && !isAway);
            if (!stage.IsPaused && pace.IsDue)
                Frame();
        }
        stage = null;
    }

    /// <summary>Ends <see cref="Run"/> as if the owner had closed the window. Any thread may call it.</summary>
    public static void Close()
    {
        var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&e);
    }

    /// <summary>For bad news before there is a window: the system shows them in one of its own, if it can.</summary>
    public static void Tell(string title, string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Brings the window to the front, out of the task bar too. Any thread may call it.</summary>
    public static void ComeForward() => Wake(comesForward: true);

    /// <summary>Has the task bar point to the window until its owner comes back. Any thread may call it.</summary>
    public static void AskForAttention() => Wake(comesForward: false);

    private static void Wake(bool comesForward)
    {
        var e = new SDL_Event { user = new SDL_UserEvent { type = (uint)SDL_EventType.SDL_EVENT_USER, code = comesForward ? 1 : 0 } };
        SDL_PushEvent(&e);
    }

    public void Dispose()
    {
        speaker?.Result?.Dispose();
        DropCursors();
        screen.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    /// <param name="systems">The ways of showing windows, the best first; null leaves it to the system.</param>
    private static void Connect(string? systems)
    {
        if (systems != null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, systems);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        MouseEchoes.Drop();
        // Only a game that is played keeps the display from darkening.
        SDL_EnableScreenSaver();
    }

    private Screen Open()
    {
        if (!settings.InMemory && GlScreen.IsWorthATry)
        {
            GlScreen.AskFor();
            window = Create(SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window != null && GlScreen.Open(window) is { } card)
                return card;
            SDL_DestroyWindow(window);
        }
        window = Create(0);
        return window != null ? new MemoryScreen(window) : throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
    }

    /// <summary>Takes over the window's present size. A minimised one may have none; the view then keeps the last.</summary>
    private void Measure()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(window, &width, &height) || width <= 0 || height <= 0)
            return;
        (pixelWidth, pixelHeight) = (width, height);
        view = ViewFit.Into(width, height);
        stage?.Resize(ViewFit.Width, view.Height, view.Scale, view.Side);
    }

    private void Frame()
    {
        var seconds = pace.Begin();
        if (seconds > LongestFrame)
        {
            // The machine slept, or the whole program was held: the stage did not live these seconds.
            stage!.Pause();
            stage.Resume(seconds);
            seconds = 0;
        }
        MovePointer();
        stage!.Step(seconds);
        ShowPointerShape(stage.Input.Shape);
        FollowCaret();
        if (!isAway && (stage.NeedsDraw || uncovered))
            Draw();
        Listen();
    }

    /// <summary>Once there is something to see, and beside it: a sound card may take a while to answer.</summary>
    private void Listen()
    {
        speaker ??= Task.Run(Speaker.Open);
        if (hears || !speaker.IsCompleted)
            return;
        hears = true;
        stage!.Sound.Output = speaker.Result;
        if (speaker.Result == null)
        {
            stage.Log.Write(LogLevel.Info, "Nothing will be heard: no sound card answers.");
            return;
        }
        // The first click is not to wait for its sound. Loops are long, and make themselves when they are wanted, as further takes do.
        var takes = stage.Catalog.All<Patch>().Where(static entry => !entry.Value.Loops).Select(static entry => entry.Value.Takes[0]).ToArray();
        Task.Run(() => Array.ForEach(takes, static take => _ = take.Value));
    }

    /// <summary>Puts a new window in the place of one that shows nothing any more.</summary>
    private void OpenAnew()
    {
        stage!.Log.Write(LogLevel.Warning, "The graphics card has lost the picture. It is drawn anew.");
        settings = settings with { Place = Place };
        screen.Dispose();
        SDL_DestroyWindow(window);
        screen = Open();
        pace = new Pace(screen);
        pace.Restart();
        takesText = false;
        Measure();
    }

    private void Draw()
    {
        if (screen.IsLost)
            OpenAnew();
        var parts = FindParts();
        uncovered = false;
        var canvas = screen.Begin(pixelWidth, pixelHeight, parts);
        using var region = new SKRegion();
        region.SetRects([.. parts]);
        // Not the region itself: that would stay where it is when strokes are painted elsewhere.
        using var edge = region.GetBoundaryPath();
        if (edge != null)
            canvas.ClipPath(edge);
        else // what has changed lies outside the window
            canvas.ClipRect(SKRect.Empty);
        canvas.Clear(settings.Surround);
        canvas.Save();
        canvas.Translate(view.Left, view.Top);
        canvas.ClipRect(new SKRect(-view.Left, 0, pixelWidth - view.Left, MathF.Round(view.Height * view.Scale)));
        stage!.Draw(canvas);
        canvas.Restore();
        screen.Show();
        FrameShown?.Invoke();
    }

    /// <summary>The pixels that are to be drawn: all of them, or those that have changed.</summary>
    private IReadOnlyList<SKRectI> FindParts()
    {
        var all = new SKRectI(0, 0, pixelWidth, pixelHeight);
        if (uncovered || stage!.ChangedParts is not { } changed || !screen.Keeps(pixelWidth, pixelHeight))
            return [all];
        return [.. changed.Select(Pixels).Where(all.IntersectsWith).Select(part => SKRectI.Intersect(part, all)).Where(static part => !part.IsEmpty)];

        SKRectI Pixels(SKRect part) => SKRectI.Ceiling(new SKRect(view.Left + part.Left * view.Scale, view.Top + part.Top * view.Scale,
            view.Left + part.Right * view.Scale, view.Top + part.Bottom * view.Scale), outwards: true);
    }
}
