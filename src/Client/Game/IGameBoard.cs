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
/// The game scene holds one; the game manager finds it there.
/// </summary>
public partial interface IGameBoard
{
    /// <summary>The last thing shown was a move taken back.</summary>
    bool moveReversed { get; set; }

    /// <summary>A checker is in the air.</summary>
    bool isTokenMoving { get; }

    void ResetBoard();
    void LoadBoardAssets();
    void AddUser();

    /// <summary>Sets players and checkers up as the game has them now.</summary>
    void Initialize();

    void ShowBoardPlacement(bool showAgain);
    void ShowTokenPlacement();

    void ShowPlayerHandlers(bool show);

    /// <summary>Throws the dice for the first move. On the device equal dice lead to another <see cref="GameManager.StartToss"/>; else the
    /// board goes on with <see cref="GameManager.OfflineGameStart"/> for the winner and <see cref="GameManager.OnTossDone"/>.</summary>
    void Toss(Toss toss);

    void StartGame(int index);

    /// <summary>Begins the turn of one player and ends that of the other.</summary>
    void SwitchTurn(int index, int lastIndex);

    void EndTurn(int index, bool onRoomCheck);

    /// <summary>Lets the player roll once more in this turn.</summary>
    void EnableDiceRoll(int index);

    /// <summary>Rolls dice that the player did not roll himself.</summary>
    void RollDice(int index, List<int> dices);

    /// <summary>Offers the user these checkers, each with the dice that can move it.</summary>
    void ActivateTokens(int playerIndex, Dictionary<int, List<int>> tokens);

    /// <summary>Picks up the only checker that can move.</summary>
    void EnableToken(int playerIndex, int tokenIndex, List<int> steps);

    void DeActivateTokens(int playerIndex);

    /// <summary>The search for moves has found none.</summary>
    void ForgetActivatedTokens();

    /// <summary>Shows where the chosen checker can go: points, or -1 for the tray, each with the dice that lead there.</summary>
    void HighlightPoints(Dictionary<int, List<int>> targets, int playerIndex);

    void RevertPointHighlights();

    void MoveToken(TokenMove move, Action moved);

    /// <summary>Shows a move that was taken back.</summary>
    void ReverseMove(TokenMove move, Action moved);

    void ToggleRedoButton(bool enable);

    /// <summary>The turn may switch by itself when the player is done.</summary>
    void ToggleRedoDoneButtons(bool enable, bool turnSwitch);

    void CheckForTutorial();
    void PauseTimer(int index);
    void OnGameEnd();
}
