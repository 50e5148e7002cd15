namespace Ruzizezare.Client.Game;

/// <summary>The search for an opponent on screen, part of the game scene.</summary>
public interface IMatchingScreen
{
    /// <summary>Leaves the search for somebody in public.</summary>
    void OnCancel();

    /// <summary>Leaves the private room.</summary>
    void OnClose();

    /// <summary>The code of the private room, and the ways to invite friends to it.</summary>
    void ShowPrivateModeElements(bool show);

    /// <summary>The room of a challenge is closed; another one takes its place.</summary>
    void StartNewPrivateGame();

    /// <summary>The challenged friend does not want to play.</summary>
    void OnChallengeReject();
}
