using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>What the window's pixels are drawn with.</summary>
internal abstract unsafe class Screen(SDL_Window* window) : IDisposable
{
    protected SDL_Window* Window { get; } = window;

    /// <summary>Of the display that the window is on; 0 if the system does not tell.</summary>
    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Window));
            return mode == null ? 0 : mode->refresh_rate;
        }
    }

    /// <summary>A canvas of this many pixels. What was on it before is lost.</summary>
    public abstract SKCanvas Begin(int width, int height);

    /// <summary>Brings what was drawn to the window.</summary>
    public abstract void Show();

    /// <summary>Lets <see cref="Show"/> wait for every n-th refresh of the display. False where there is nothing to wait for.</summary>
    public virtual bool WaitForRefresh(int nth) => false;

    public abstract void Dispose();
}

/// <summary>Draws with the graphics card.</summary>
internal sealed unsafe class GlScreen : Screen
{
    private const uint Rgba8 = 0x8058;
    private const int StencilBits = 8;
    private readonly SDL_GLContextState* state;
    private readonly GRContext context;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    private GlScreen(SDL_Window* window, SDL_GLContextState* state, GRContext context) : base(window)
    {
        this.state = state;
        this.context = context;
    }

    /// <summary>To be called before the window is created.</summary>
    public static void AskFor()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
    }

    /// <summary>Null where there is no OpenGL that serves.</summary>
    public static GlScreen? Open(SDL_Window* window)
    {
        var state = SDL_GL_CreateContext(window);
        if (state == null)
            return null;
        // Skia mistakes a context that was made through GLX for one of EGL when it finds those functions, and crashes.
        using var functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (functions != null && GRContext.CreateGl(functions) is { } context)
            return new GlScreen(window, state, context);
        SDL_GL_DestroyContext(state);
        return null;
    }

    public override SKCanvas Begin(int width, int height)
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
    }

    public override bool WaitForRefresh(int nth) => SDL_GL_SetSwapInterval(nth);

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(state);
    }
}

/// <summary>Draws into memory and copies the result to the window: slower, but it works everywhere.</summary>
internal sealed unsafe class MemoryScreen(SDL_Window* window) : Screen(window)
{
    private SDL_Surface* pixels;
    private SKSurface? surface;

    public override SKCanvas Begin(int width, int height)
    {
        if (surface == null || pixels->w != width || pixels->h != height)
        {
            Dispose();
            pixels = SDL_CreateSurface(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
            if (pixels == null)
                throw new InvalidOperationException($"No picture of {width} x {height} fits into memory: {SDL_GetError()}");
            surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);
        }
        return surface.Canvas;
    }

    public override void Show()
    {
        var shown = SDL_GetWindowSurface(Window);
        if (shown != null && SDL_BlitSurface(pixels, null, shown, null))
            SDL_UpdateWindowSurface(Window);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        surface = null;
        SDL_DestroySurface(pixels);
        pixels = null;
    }
}
