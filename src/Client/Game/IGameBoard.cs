using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// The board on screen, as the game manager and the rules engine see it. They change the <see cref="GameData"/> first and then say what to
/// show; the board shows it and reports back when it is done, and when a player has pressed or moved something:
/// <list type="bullet">
/// <item>a roll: <see cref="RuzizezareEngine.DiceClicked"/> for the dice, then <see cref="RuzizezareEngine.RollComplete"/> once they lie;</item>
/// <item>a checker: <see cref="RuzizezareEngine.TokenClicked"/> for its targets, then <see cref="RuzizezareEngine.PlayToken"/>;</item>
/// <item>Redo and Done: <see cref="RuzizezareEngine.TakeBack"/> and <see cref="GameManager.OnTurnEnd"/>.</item>
/// </list>
/// The game scene holds one; the game manager finds it there. What stands here the game waits for; what only shows something has its own file.
/// </summary>
public partial interface IGameBoard
{
    /// <summary>The last thing shown was a move taken back.</summary>
    bool moveReversed { get; set; }

    /// <summary>A checker is in the air.</summary>
    bool isTokenMoving { get; }

    /// <summary>The window for another roll is open.</summary>
    bool IsUndoActive { get; }

    /// <summary>Throws the dice for the first move. On the device equal dice lead to another <see cref="GameManager.StartToss"/>; else the
    /// board goes on with <see cref="GameManager.OfflineGameStart"/> for the winner and <see cref="GameManager.OnTossDone"/>.</summary>
    void Toss(Toss toss);

    void StartGame(int index);

    /// <summary>Begins the turn of one player and ends that of the other.</summary>
    void SwitchTurn(int index, int lastIndex);

    /// <summary>Sets a player's reserve right by the server's clock.</summary>
    void SetReserve(int index, float timeLeft);

    /// <summary>Goes on in the middle of a turn.</summary>
    void ReStartTurn(int index);

    /// <summary>Lets the player roll once more in this turn.</summary>
    void EnableDiceRoll(int index);

    /// <summary>Rolls dice that the player did not roll himself.</summary>
    void RollDice(int index, List<int> dices);

    /// <summary>Offers the user these checkers, each with the dice that can move it.</summary>
    void ActivateTokens(int playerIndex, Dictionary<int, List<int>> tokens);

    void MoveToken(TokenMove move, Action moved);

    /// <summary>Shows a move that was taken back.</summary>
    void ReverseMove(TokenMove move, Action moved);

    /// <summary>The clock of a turn stands while an offer to double is open.</summary>
    void PauseTimer(int index);

    /// <param name="left">Seconds that the server counts, reserve included; null if it does not say.</param>
    void ResumeTimer(int index, float? left = null);

    /// <summary>An offer to double is open; the user has made it, or has to answer.</summary>
    void ResumeDouble(bool self);

    /// <summary>Offers another roll for some seconds, then calls <see cref="RuzizezareEngine.Undo"/> with the user's choice.</summary>
    void EnableUndo(int cost, float seconds);

    /// <summary>The dice of another roll are there.</summary>
    void UpdateUndoHandler(bool activate);
}
