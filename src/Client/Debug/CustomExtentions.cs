using System.Globalization;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Debugging;

/// <summary>What testers write into fields, as numbers.</summary>
internal static class CustomExtentions
{
    /// <summary>The field is empty.</summary>
    public const int NotGiven = -1;

    public static long ConvertTextToLong(string text) => Convert<long>(text);

    public static int ConvertTextToInt(string text) => Convert<int>(text);

    public static float ConvertTextToFloat(string text) => Convert<float>(text);

    /// <summary>Reads "2d 3h 4m 5s"; each part may be missing.</summary>
    public static long ConvertTextToTimeInSeconds(string text) => text == "" ? NotGiven : (long)ClockTime.ParseDuration(text).TotalSeconds;

    private static T Convert<T>(string text) where T : struct, System.Numerics.INumber<T>
    {
        if (text == "")
            return T.CreateChecked(NotGiven);
        if (T.TryParse(text, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number))
            return number;
        ModalManager.I.OpenFloatMessage($"Invalid Input: {text}");
        return T.Zero;
    }
}
