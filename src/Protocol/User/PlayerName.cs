namespace Ruzizezare.Protocol.User;

/// <summary>What a player may be called. Other players see it, so not every text will do.</summary>
public static class PlayerName
{
    public const int Longest = 10;

    // Letters by their kind, but they are never seen.
    private const string InvisibleLetters = "\u115F\u1160\u3164\uFFA0";

    /// <summary>The key of what is wrong with a name as the player writes it; null for a good one.</summary>
    public static string? FindFault(string text) =>
        string.IsNullOrWhiteSpace(text) ? "NAME_EMPTY"
        : !IsName(text.Trim()) ? "CODE_ONLY_ALPHA_NUM"
        : null;

    public static bool IsName(string text) => text is { Length: > 0 and <= Longest } && text.All(static letter => letter == ' ' || char.IsLetterOrDigit(letter) && !InvisibleLetters.Contains(letter));
}
