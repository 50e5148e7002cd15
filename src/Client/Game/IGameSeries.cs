using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// Games that belong together, such as those of a tournament. Its kind of game makes one for each visit. It is told what a single game would do
/// by itself, and says whether the present game has any part in it.
/// </summary>
public interface IGameSeries
{
    /// <summary>No game follows. Between its games a series goes on.</summary>
    bool IsOver { get; }

    /// <summary>The next game waits for the user.</summary>
    bool MustStay { get; }

    /// <summary>Seats at the board those whom the server has let in and the user plays first.</summary>
    void Fill(GameData game, RoomJoinAck answer);

    /// <summary>The server has let the user in.</summary>
    void Join(RoomJoinAck answer);

    /// <summary>Builds everything anew after a room check. False when the user has no game to go on with.</summary>
    bool Rebuild(RoomCheckAck answer);

    void AddPlayer(PlayerInfo player);
    void UpdateStats(PlayerStat stat);

    /// <summary>False when the throw is for a game in which the user has no part.</summary>
    bool BeginRound(Toss toss);

    /// <summary>What the server says of this sort of series alone. False for what it doesn't know.</summary>
    bool Apply(object record);

    void EndGame(GameEnd result, bool fromRCA);

    /// <summary>Counts a game of the user.</summary>
    void Book(GameEnd result, bool hasWon);

    /// <summary>Asks the server to let the user go.</summary>
    void SendQuit();

    /// <summary>A player leaves. False when the lobby is on its way, or nothing was waiting for it.</summary>
    bool Leave(GameQuit quit);

    /// <summary>Another game takes the table.</summary>
    void Hide();
}
