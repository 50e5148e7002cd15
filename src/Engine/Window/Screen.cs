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

    /// <summary>Nothing that is drawn will be seen any more: another screen has to be opened.</summary>
    public virtual bool IsLost => false;

    /// <summary>Whether the last frame is still there and was as large, so that only what has changed need be drawn.</summary>
    public virtual bool Keeps(int width, int height) => false;

    /// <summary>A canvas of this many pixels, of which only some parts will be drawn on. What was there before is lost.</summary>
    public abstract SKCanvas Begin(int width, int height, IReadOnlyList<SKRectI> parts);

    /// <summary>Brings what was drawn to the window.</summary>
    public abstract void Show();

    /// <summary>Lets <see cref="Show"/> wait for every n-th refresh of the display. False where there is nothing to wait for.</summary>
    public virtual bool WaitForRefresh(int nth) => false;

    public abstract void Dispose();
}
