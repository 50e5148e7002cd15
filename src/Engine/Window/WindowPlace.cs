using System.Globalization;

namespace Ruzizezare.Engine;

/// <summary>Where a window stands, in the system's own points. What fills the display stands there once it no longer does.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximised, bool IsFullScreen)
{
    private const string Maximised = "maximised", FullScreen = "full-screen", Plain = "window";

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {(IsFullScreen ? FullScreen : IsMaximised ? Maximised : Plain)}");

    /// <summary>Null for anything that <see cref="ToString"/> has not written.</summary>
    public static WindowPlace? Read(string text) =>
        text.Split(' ') is [var x, var y, var width, var height, Maximised or FullScreen or Plain] words
        && Number(x) is { } left && Number(y) is { } top && Number(width) is > 0 and var wide && Number(height) is > 0 and var high
            ? new(left, top, wide, high, words[^1] == Maximised, words[^1] == FullScreen)
            : null;

    private static int? Number(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
}
