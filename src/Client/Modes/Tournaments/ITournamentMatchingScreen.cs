using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>
/// The bracket of a tournament on screen, a node of the game scene that its kind of game brings there: two rooms whose winners meet in a third. While it counts down to a game it
/// holds the game's messages back; <see cref="GameManager.OnMatchFound"/> lets them go on.
/// </summary>
public interface ITournamentMatchingScreen
{
    bool Active { get; set; }

    /// <summary>Seconds until the final begins, said before its second player is known.</summary>
    float finalStartDelay { set; }

    /// <summary>The user's place, 2 x room + seat; -1 until he is seated.</summary>
    int selfTournIndex { get; }

    /// <summary>Begins with an empty bracket.</summary>
    void Initialize(bool playRoller);

    /// <param name="getOldIndex">A finalist, who also stands where he came from.</param>
    /// <param name="timeLeft">Seconds until the first games begin.</param>
    void AddPlayer(PlayerInfo player, bool animate, bool getOldIndex, float timeLeft);

    void RemovePlayer(int roomIndex, int seat);
    void UpdateStats(PlayerStat stat);
    string GetPlayerId(int roomIndex, int seat);
    void PlayerLost(int roomIndex, int seat, bool animate);
    void PlayerWon(int roomIndex, int seat, bool animate, bool getOldIndex, string playerID);

    /// <summary>Who has won the final.</summary>
    void SetWinner(GameEnd result);

    void ShowReward(bool isUserLost);

    /// <summary>The server's name for the game in a room, by which it can be watched.</summary>
    void UpdateRoom(int roomIndex, string roomId);

    void UpdateFinalRoom(string roomId);

    /// <summary>How far the players of a first game still have to go.</summary>
    void UpdatePips(TournPipCount count);

    /// <summary>The final has begun.</summary>
    void ShowFinalPlaying();

    // The eye at a room that leads to its game.
    void ToggleSpectatorIcon(int roomIndex, bool show);
    void ToggleAllSpectatorIcons(bool show);
    void ToggleFinalSpectatorIcon(bool show);

    /// <summary>Drops all that was still to be shown.</summary>
    void ClearAnimationQueue();
}
