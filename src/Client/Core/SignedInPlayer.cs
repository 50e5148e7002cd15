namespace Ruzizezare.Client.Core;

/// <summary>What sounds, dialogs and reports have to know of the player who is signed in. The session has all the rest.</summary>
public interface ISignedInPlayer
{
    string? GameCode { get; }
    string? CountryCode { get; }

    /// <summary>Puts together what the server hears of one visit.</summary>
    string? SessionID { get; }

    /// <summary>The server lets the lobby and the game have music.</summary>
    bool HasBackgroundMusic { get; }
}

public static class SignedInPlayer
{
    private static readonly StageLocal<ISignedInPlayer?> player = new(static () => null);

    /// <summary>Null before a player has signed in.</summary>
    public static ISignedInPlayer? I { get => player.Value; set => player.Value = value; }
}
