namespace Ruzizezare.Protocol.User;

/// <summary>What a player's name may be made of.</summary>
public static class PlayerName
{
    // Letters by their kind, but they are never seen.
    private const string InvisibleLetters = "\u115F\u1160\u3164\uFFA0";

    public static bool IsLetter(char letter) => char.IsLetterOrDigit(letter) && !InvisibleLetters.Contains(letter);
}
