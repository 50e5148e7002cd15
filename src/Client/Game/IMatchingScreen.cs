using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>
/// The search for an opponent on screen. The lobby has one and the table has one; the second goes on where the first had to stop. When both
/// players are there it brings them to the table and says <see cref="GameManager.OnMatchFound"/>.
/// </summary>
public interface IMatchingScreen
{
    /// <summary>Begins in the lobby. Once the screen stands, <see cref="GameManager.SwitchToGameScene"/> leads on.</summary>
    void StartSearching();

    /// <summary>The search has not ended with the scene, or with the line.</summary>
    void ContinueSearching();

    /// <summary>The server has opened the room.</summary>
    void OnRoomJoinAck(RoomJoinAck answer);

    /// <summary>The server tells of the room again, after <see cref="ContinueSearching"/>.</summary>
    void OnRoomCheckAck(RoomCheckAck answer);

    /// <summary>An opponent has come.</summary>
    void UpdatePlayers();

    /// <summary>The server lets the user go. The screen leads to the lobby.</summary>
    void OnCancelConfirm();

    /// <summary>The game that the user watches is there.</summary>
    void OnSpectatorRoomJoinAck(SpectatorRoomJoinAck answer)
    {
    }

    /// <summary>The code of a private room, and the ways to invite friends to it.</summary>
    void ShowPrivateModeElements(bool show)
    {
    }

    /// <summary>The room of a challenge is closed; another one takes its place.</summary>
    void StartNewPrivateGame()
    {
    }

    /// <summary>The challenged friend does not want to play.</summary>
    void OnChallengeReject()
    {
    }
}
