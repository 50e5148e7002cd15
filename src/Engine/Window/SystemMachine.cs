/*
 * Answers what the base class asks about language, display and notices, through SDL and the stage
 * window. Where SDL has no answer, the language, screen size and dpi fall back to the base class.
 * These are asked afresh on each read, whereas the country is read once, at construction.
 * Disposing of this ends the notices it owns and leaves the window alone.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>The computer that the window is open on.</summary>
internal sealed unsafe class SystemMachine(StageWindow window) : Machine, IDisposable
{
    private const float PlainDpi = 96;

    private readonly DesktopNotices notices = new();

    public override string Language
    {
        get
        {
            using var preferred = SDL_GetPreferredLocales();
            if (preferred is not { Count: > 0 })
                return base.Language;
            var first = preferred[0];
            var region = Marshal.PtrToStringUTF8((nint)first.country);
            // Language "en" with country "US" gives "en-US"; without a country it is "en" alone.
            return Marshal.PtrToStringUTF8((nint)first.language) + (region == null ? "" : $"-{region}");
        }
    }

    // Asked before the stage runs: from then on many systems answer for the game's language. Those without a region name one that is none.
    public override string Country { get; } = RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } country and not "IV" ? country : "";

    public override Vector2 ScreenPixels
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window.SystemWindow));
            // The mode's size is in points, so 1440 by 900 at a density of 2 gives 2880 by 1800
            // pixels.
            return mode == null ? base.ScreenPixels : new Vector2(mode->w, mode->h) * mode->pixel_density;
        }
    }

    /// <summary>
    /// SDL answers 0 when it fails, hence the test. A scale of 1.5 gives 144 dpi.
    /// </summary>
    public override float ScreenDpi => SDL_GetWindowDisplayScale(window.SystemWindow) is > 0 and var scale ? PlainDpi * scale : base.ScreenDpi;

    public override bool IsFullScreen { get => window.IsFullScreen; set => window.IsFullScreen = value; }

    public override void ShowNotice(string title, string text, string channel, Action? clicked = null) => notices.Show(title, text, channel, () =>
    {
        // The caller's action runs before the window comes forward; without one, a click still
        // brings the window up.
        clicked?.Invoke();
        StageWindow.ComeForward();
    });

    public override void CloseNotices() => notices.Close();

    public void Dispose() => notices.Dispose();

    protected override bool Open(Uri page) => SDL_OpenURL(page.AbsoluteUri);
}
