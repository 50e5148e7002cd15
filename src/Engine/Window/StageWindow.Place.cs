using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

// Where the window stands, and how large it is.
public sealed unsafe partial class StageWindow
{
    private const float RoomBesideWindow = .92f;

    /// <summary>Wide enough that there is something to see beside the view, and narrow enough for something else beside the window.</summary>
    private const float SuitableShape = 1.4f;

    private static readonly (int Width, int Height) sizeForUnknownDisplay = (540, 960), leastSize = (320, 480);

    private SDL_Rect place; // the last one at which it was neither minimised nor as large as the display

    /// <summary>For the next start.</summary>
    public WindowPlace Place => new(place.x, place.y, place.w, place.h, Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED), Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));

    internal bool IsFullScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(window, value);
    }

    private bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window) & flag) != 0;

    private SDL_Window* Create(SDL_WindowFlags kind)
    {
        var display = SDL_GetPrimaryDisplay();
        var kept = settings.Place is { } last ? FindRoom(last) : null;
        var size = kept is { } known ? new Vector2(known.Width, known.Height) : FindSize(display);
        if (kept is { IsFullScreen: true })
            kind |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        else if (kept is { IsMaximised: true })
            kind |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        var made = SDL_CreateWindow(settings.Title, (int)size.X, (int)size.Y,
            kind | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (made == null)
            return null;
        var middle = (int)SDL_WINDOWPOS_CENTERED_DISPLAY(display);
        SDL_SetWindowPosition(made, kept?.X ?? middle, kept?.Y ?? middle);
        SDL_SetWindowMinimumSize(made, leastSize.Width, leastSize.Height);
        ShowIcon(made);
        SDL_ShowWindow(made);
        place = new SDL_Rect { x = kept?.X ?? 0, y = kept?.Y ?? 0, w = (int)size.X, h = (int)size.Y };
        // The system may have put it on another display than it was measured for.
        if (kept == null && SDL_GetDisplayForWindow(made) is var where && where != display && FindSize(where) is var fitting && (fitting.X < size.X || fitting.Y < size.Y))
            SDL_SetWindowSize(made, (int)fitting.X, (int)fitting.Y);
        return made;
    }

    /// <summary>
    /// A display may have been taken away since, or have become smaller: the window then moves to where all of it is seen. Null where it is too
    /// large for that.
    /// </summary>
    private static WindowPlace? FindRoom(WindowPlace place)
    {
        var area = new SDL_Rect { x = place.X, y = place.Y, w = place.Width, h = place.Height };
        SDL_Rect bounds;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&area), &bounds) || place.Width > bounds.w || place.Height > bounds.h)
            return null;
        return place with
        {
            X = Math.Clamp(place.X, bounds.x, bounds.x + bounds.w - place.Width),
            Y = Math.Clamp(place.Y, bounds.y, bounds.y + bounds.h - place.Height),
        };
    }

    private Vector2 FindSize(SDL_DisplayID display)
    {
        var wanted = settings.Size ?? sizeForUnknownDisplay;
        var size = new Vector2(wanted.Width, wanted.Height) * (SDL_GetDisplayContentScale(display) is > 0 and var scale ? scale : 1);
        SDL_Rect bounds;
        if (!SDL_GetDisplayUsableBounds(display, &bounds))
            return size;
        var room = new Vector2(bounds.w, bounds.h) * RoomBesideWindow;
        return settings.Size == null ? new Vector2(Math.Min(room.X, room.Y * SuitableShape), room.Y) : size * Math.Min(1, Math.Min(room.X / size.X, room.Y / size.Y));
    }

    private void RememberPlace()
    {
        if (Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        SDL_Rect now;
        if (SDL_GetWindowPosition(window, &now.x, &now.y) && SDL_GetWindowSize(window, &now.w, &now.h))
            place = now;
    }

    private void ShowIcon(SDL_Window* made)
    {
        const int side = 128;
        if (settings.Icon is not { } icon)
            return;
        var pixels = SDL_CreateSurface(side, side, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        if (pixels == null)
            return;
        using (var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(side, side, SkiaSharp.SKColorType.Bgra8888, SkiaSharp.SKAlphaType.Unpremul), pixels->pixels, pixels->pitch))
            icon(surface.Canvas, side);
        SDL_SetWindowIcon(made, pixels);
        SDL_DestroySurface(pixels);
    }
}
