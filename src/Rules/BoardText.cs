using System.Globalization;

namespace Ruzizezare.Rules;

/// <summary>
/// A board as testers write it: "6*5 8*3 13*5 24*2 / 1". Each side counts its own places, see <see cref="Place"/>; what is not named is borne off.
/// </summary>
public static class BoardText
{
    /// <returns>Where each checker of a seat stands, 0 for the tray; null if that makes no board.</returns>
    public static int[]? ReadPlaces(string? text, int seat, int checkers)
    {
        if (text?.Split('/').ElementAtOrDefault(seat) is not { } side)
            return null;
        var places = new List<int>();
        foreach (var stack in side.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = stack.Split('*');
            if (parts.Length > 2 || !TryRead(parts[0], Place.Bar, out var place) || !TryRead(parts.ElementAtOrDefault(1) ?? "1", checkers, out var count))
                return null;
            places.AddRange(Enumerable.Repeat(place, count));
        }
        return places.Count <= checkers ? [.. places, .. new int[checkers - places.Count]] : null;
    }

    private static bool TryRead(string text, int most, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number) && number <= most;
}
