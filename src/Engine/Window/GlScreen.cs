using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>Draws with the graphics card, through OpenGL.</summary>
internal sealed unsafe class GlScreen : Screen
{
    private const uint Rgba8 = 0x8058, NameOfRenderer = 0x1F01;
    private const int StencilBits = 8;
    private const double KeptUnused = 10; // seconds
    private static readonly (string Folder, string Names)[] cards = [("/dev/dri", "renderD*"), ("/dev", "nvidia*"), ("/dev", "dxg"), ("/dev", "mali*")];
    private static readonly string[] processorsAsCards = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software Rasterizer"];

    private readonly SDL_GLContextState* state;
    private readonly GRContext context;
    private readonly delegate* unmanaged<int> getResetStatus; // null where the card's driver doesn't tell
    private double tidied;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    private GlScreen(SDL_Window* window, SDL_GLContextState* state, GRContext context) : base(window)
    {
        this.state = state;
        this.context = context;
        getResetStatus = (delegate* unmanaged<int>)SDL_GL_GetProcAddress("glGetGraphicsResetStatus");
    }

    /// <summary>The card was reset, for instance by a new driver or after a long sleep.</summary>
    public override bool IsLost => getResetStatus != null && getResetStatus() != 0;

    /// <summary>To be called before the window is created.</summary>
    public static void AskFor()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, (int)SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
    }

    /// <summary>
    /// Whether there may be a card. Where there is none, Linux has its processor play one, which takes 100 MiB as soon as it is asked for
    /// anything; so its devices are looked at first.
    /// </summary>
    public static bool IsWorthATry => !OperatingSystem.IsLinux() || cards.Any(static card => Directory.Exists(card.Folder) && Directory.EnumerateFiles(card.Folder, card.Names).Any());

    /// <summary>Null where there is no OpenGL that serves.</summary>
    public static GlScreen? Open(SDL_Window* window)
    {
        var state = SDL_GL_CreateContext(window);
        if (state == null)
        {
            // Old drivers cannot tell of a reset.
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, 0);
            state = SDL_GL_CreateContext(window);
        }
        if (state == null)
            return null;
        if (IsPlayedByProcessor())
        {
            SDL_GL_DestroyContext(state);
            return null;
        }
        // Skia mistakes a context that was made through GLX for one of EGL when it finds those functions, and crashes.
        using var functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (functions != null && GRContext.CreateGl(functions) is { } context)
            return new GlScreen(window, state, context);
        SDL_GL_DestroyContext(state);
        return null;
    }

    /// <summary>Drawing in memory does the same several times faster.</summary>
    private static bool IsPlayedByProcessor()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        var name = getString == null ? null : Marshal.PtrToStringUTF8((nint)getString(NameOfRenderer));
        return name != null && processorsAsCards.Any(played => name.Contains(played, StringComparison.OrdinalIgnoreCase));
    }

    public override SKCanvas Begin(int width, int height, IReadOnlyList<SKRectI> parts)
    {
        if (surface == null || target!.Width != width || target.Height != height)
        {
            surface?.Dispose();
            target?.Dispose();
            target = new GRBackendRenderTarget(width, height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
            surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                ?? throw new InvalidOperationException($"No picture of {width} x {height} can be drawn with OpenGL.");
        }
        return surface.Canvas;
    }

    public override void Show()
    {
        context.Flush();
        SDL_GL_SwapWindow(Window);
        if (RealClock.Now - tidied < KeptUnused)
            return;
        tidied = RealClock.Now;
        context.PurgeUnusedResources((long)(KeptUnused * 1000));
    }

    public override bool WaitForRefresh(int nth) => SDL_GL_SetSwapInterval(DisplaySystem.WaitsForEveryRefresh ? 1 : nth);

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(state);
    }
}
