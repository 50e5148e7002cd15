namespace Ruzizezare.Client.Game;

/// <summary>What the search for an opponent has to show of private rooms. A game scene without it can only go back to the lobby.</summary>
public interface IMatchingScreen
{
    /// <summary>The code of the room, and the ways to invite friends to it.</summary>
    void ShowPrivateModeElements(bool show);

    /// <summary>The room of a challenge is closed; another one takes its place.</summary>
    void StartNewPrivateGame();

    /// <summary>The challenged friend does not want to play.</summary>
    void OnChallengeReject();
}
