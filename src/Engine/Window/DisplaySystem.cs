using System.Numerics;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>In what Linux's two ways of showing windows differ.</summary>
internal static class DisplaySystem
{
    private const string X11First = "x11,wayland";

    /// <summary>How far a finger moves for what is reported as one notch of a wheel, beside how far a notch moves a list.</summary>
    private const float FingerNotch = 1 / 7f;

    /// <summary>
    /// Wayland first, for X11's windows are blurred there on displays that are magnified. But GNOME draws no frames for Wayland's windows, and the
    /// library that does so keeps it to itself when one is minimised: the game would go on unseen. Null leaves it to the system.
    /// </summary>
    public static string? Preferred { get; } = !OperatingSystem.IsLinux() ? null : IsGnome ? X11First : "wayland,x11";

    /// <summary>
    /// What to try again with when there is no graphics card after all. Wayland's windows take pictures only from a card, and if the processor plays
    /// it, each frame costs half a core, seen or not. A magnified display is worth that. Null where the present way is as good as any.
    /// </summary>
    public static string? PreferredWithoutCard(float magnification) => IsWayland && magnification <= 1 ? X11First : null;

    /// <summary>The system never says that a window was minimised, only that nothing of it is seen any more.</summary>
    public static bool TellsOnlyWhatIsSeen => IsWayland;

    /// <summary>Swapping pictures waits for one refresh, whatever was asked for.</summary>
    public static bool WaitsForEveryRefresh => IsWayland;

    private static bool IsWayland => SDL_GetCurrentVideoDriver() == "wayland";

    private static bool IsGnome => Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")?.Contains("GNOME", StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>A wheel turns by whole notches, a finger on a touch pad by parts of them.</summary>
    public static Vector2 ToNotches(Vector2 turned) =>
        IsWayland && (turned.X != MathF.Round(turned.X) || turned.Y != MathF.Round(turned.Y)) ? turned * FingerNotch : turned;
}
