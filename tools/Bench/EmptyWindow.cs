/*
 * Opens an OpenGL window, has Skia clear it to one colour and reports on standard output; Program
 * calls Show when Word is the only argument.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ruzizezare.Bench;

/// <summary>The least that a program with a window can do: one frame drawn by Skia. What every start is measured against.</summary>
internal static unsafe class EmptyWindow
{
    public const string Word = "--empty-window", Shown = "shown", Size = "540x960";

    public static void Show()
    {
        const int width = 540, height = 960;
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        var window = SDL_CreateWindow("empty"u8, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GL_CreateContext(window);
        // Names that begin with "egl" are answered with 0, which tells Skia that there is no such
        // function.
        using var functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        using var context = GRContext.CreateGl(functions);
        using var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        using var surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        surface.Canvas.Clear(SKColors.DarkBlue);
        context.Flush();
        SDL_GL_SwapWindow(window);
        // Told only after the swap, so whoever reads it knows that the frame was handed over.
        Console.WriteLine(Shown);
        // Show never returns: the process has to be ended from outside.
        Thread.Sleep(Timeout.Infinite);
    }
}
