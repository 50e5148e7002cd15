using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>Draws into memory with all of the processor's cores, and copies the result to the window.</summary>
internal sealed unsafe class MemoryScreen : Screen
{
    private readonly SKPictureRecorder recorder = new();
    private SDL_Surface* pixels;
    private IReadOnlyList<SKRectI> drawn = [];

    public MemoryScreen(SDL_Window* window) : base(window)
    {
        // Left to itself, SDL sends the finished picture through OpenGL. X11 takes it as it is; other systems may have no such way.
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    public override bool Keeps(int width, int height) => pixels != null && pixels->w == width && pixels->h == height;

    public override SKCanvas Begin(int width, int height, IReadOnlyList<SKRectI> parts)
    {
        drawn = parts;
        if (!Keeps(width, height))
        {
            SDL_DestroySurface(pixels);
            pixels = SDL_CreateSurface(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
            if (pixels == null)
                throw new InvalidOperationException($"No picture of {width} x {height} fits into memory: {SDL_GetError()}");
        }
        return recorder.BeginRecording(SKRect.Create(width, height), useRTree: true);
    }

    public override void Show()
    {
        using var strokes = recorder.EndRecording();
        var shown = SDL_GetWindowSurface(Window);
        // SDL takes every screen of 30 bits for one of high contrast, and would pale the colours for it.
        SDL_SetSurfaceColorspace(shown, SDL_Colorspace.SDL_COLORSPACE_SRGB);
        foreach (var drawing in drawn)
        {
            Sheet.Play(strokes, new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch, drawing);
            var part = new SDL_Rect { x = drawing.Left, y = drawing.Top, w = drawing.Width, h = drawing.Height };
            // It is changed to what could be copied.
            var copied = part;
            if (shown != null && SDL_BlitSurface(pixels, &part, shown, &copied))
                SDL_UpdateWindowSurfaceRects(Window, &part, 1);
        }
    }

    public override void Dispose()
    {
        recorder.Dispose();
        SDL_DestroySurface(pixels);
        pixels = null;
    }
}
