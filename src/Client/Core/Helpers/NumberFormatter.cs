using System.Globalization;

namespace Ruzizezare.Client.Core;

/// <summary>Amounts as short texts for the player: "950", "12K", "2.5M".</summary>
public static class NumberFormatter
{
    /// <summary>Shortens from 10000 on, or from 1000 on if asked to.</summary>
    public static string ToSimpleK(double num, bool checkLessThan10000 = false)
    {
        var size = Math.Abs(num);
        var (divisor, suffix) = checkLessThan10000 && size is >= 1000 and < 10_000 ? (1000, "K") : Shorten(size);
        return (num < 0 ? "-" : "") + (size / divisor).ToString("0.##", CultureInfo.CurrentCulture) + suffix;
    }

    /// <summary>Keeps the first digit only: 4567 gives "4K".</summary>
    public static string GetFloorApproximation(long num)
    {
        var step = 1L;
        while (Math.Abs(num) / step >= 10)
            step *= 10;
        return ToSimpleK(num / step * step, checkLessThan10000: true);
    }

    /// <summary>At most about this many characters, from 4 to 7; digits are cut, not rounded.</summary>
    public static string ToSimpleOfLength(long num, int len)
    {
        len = Math.Clamp(len, 4, 7);
        var whole = num.ToString(CultureInfo.InvariantCulture);
        if (whole.Length <= len || num < 10_000)
            return whole;
        var (divisor, suffix) = Shorten(num);
        var digitsBeforePoint = (num / divisor).ToString(CultureInfo.InvariantCulture).Length;
        var scale = (decimal)Math.Pow(10, Math.Max(0, len - 1 - digitsBeforePoint));
        return (Math.Floor(num * scale / divisor) / scale).ToString("0.#####", CultureInfo.CurrentCulture) + suffix;
    }

    private static (int Divisor, string Suffix) Shorten(double size) => size switch
    {
        < 10_000 => (1, ""),
        < 1_000_000 => (1000, "K"),
        < 1_000_000_000 => (1_000_000, "M"),
        _ => (1_000_000_000, "B"),
    };
}
