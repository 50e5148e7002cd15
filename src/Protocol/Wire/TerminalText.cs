namespace Ruzizezare.Protocol.Wire;

/// <summary>What a program says where it was started may quote what came from outside, and a terminal obeys some of it.</summary>
public static class TerminalText
{
    public static string WithoutControls(this string text) =>
        string.Concat(text.Select(static letter => char.IsControl(letter) && letter is not ('\n' or '\r' or '\t') ? '?' : letter));
}
