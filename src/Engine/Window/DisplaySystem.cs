using System.Numerics;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>In what Linux's two ways of showing windows differ.</summary>
internal static class DisplaySystem
{
    private const string FrameLibrary = "libdecor-0.so.0";

    /// <summary>How far a finger moves for what is reported as one notch of a wheel, beside how far a notch moves a list.</summary>
    private const float FingerNotch = 1 / 7f;

    /// <summary>
    /// Wayland first, for X11's windows are blurred there on displays that are magnified. But GNOME draws no frames for Wayland's windows, and
    /// without the library that does so nothing would be there to move or close them by. Null leaves it to the system.
    /// </summary>
    public static string? Preferred { get; } = !OperatingSystem.IsLinux() ? null
        : IsGnome && !NativeLibrary.TryLoad(FrameLibrary, out _) ? "x11,wayland" : "wayland,x11";

    /// <summary>Nobody says that a window was minimised, only that nothing of it is seen any more.</summary>
    public static bool TellsOnlyWhatIsSeen => IsWayland;

    /// <summary>Swapping pictures waits for one refresh, whatever was asked for.</summary>
    public static bool WaitsForEveryRefresh => IsWayland;

    private static bool IsWayland => SDL_GetCurrentVideoDriver() == "wayland";

    private static bool IsGnome => Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")?.Contains("GNOME", StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>A wheel turns by whole notches, a finger on a touch pad by parts of them.</summary>
    public static Vector2 ToNotches(Vector2 turned) =>
        IsWayland && (turned.X != MathF.Round(turned.X) || turned.Y != MathF.Round(turned.Y)) ? turned * FingerNotch : turned;
}
