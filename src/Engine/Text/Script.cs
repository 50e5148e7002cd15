using System.Text;

namespace Ruzizezare.Engine;

/// <summary>What the engine must know of scripts beyond shaping them.</summary>
internal static class Script
{
    /// <summary>Whether the first letter belongs to a script that runs from right to left.</summary>
    public static bool RunsRightToLeft(string text)
    {
        foreach (var rune in text.EnumerateRunes())
            if (Rune.IsLetter(rune))
                return IsRightToLeft(rune.Value);
        return false;
    }

    public static bool IsRightToLeft(int character) =>
        character is >= 0x590 and < 0x900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFF00 or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000;
}
