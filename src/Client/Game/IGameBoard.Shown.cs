using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

// What only shows something. Nothing waits for it, so a board without a picture leaves it out.
public partial interface IGameBoard
{
    void ResetBoard() { }
    void LoadBoardAssets() { }
    void AddUser() { }

    /// <summary>Sets players and checkers up as the game has them now.</summary>
    void Initialize() { }

    void ShowBoardPlacement(bool showAgain) { }

    /// <summary>Does it once the board lies on the table.</summary>
    void AfterEntry(Action action) => action();

    void ShowTokenPlacement() { }
    void ShowPlayerHandlers(bool show) { }
    void ResumeToss(int index) { }
    void EndTurn(int index, bool onRoomCheck) { }
    void OnGameEnd() { }

    /// <summary>Picks up the only checker that can move.</summary>
    void EnableToken(int playerIndex, int tokenIndex, List<int> steps) { }

    void DeActivateTokens(int playerIndex) { }

    /// <summary>The search for moves has found none.</summary>
    void ForgetActivatedTokens() { }

    /// <summary>Shows where the chosen checker can go: points, or -1 for the tray, each with the dice that lead there.</summary>
    void HighlightPoints(Dictionary<int, List<int>> targets, int playerIndex) { }

    void ToggleRedoButton(bool enable) { }

    /// <summary>The turn may switch by itself when the player is done.</summary>
    void ToggleRedoDoneButtons(bool enable, bool turnSwitch) { }

    void CheckForTutorial() { }

    /// <summary>Explains to a new player what has just happened, and then goes on. False when there is nothing to explain; then the caller goes on.</summary>
    bool Explain(TrackerType what, Action goOn) => false;

    /// <summary>Takes the dice back and rolls again, until <see cref="UpdateUndoHandler"/> says that the new dice are there.</summary>
    void UndoDice(int index) { }

    void StopUndo() { }
    void UpdateUndoLeft(int count) { }

    /// <summary>The other player has seen his dice and may still take others, or he has just done so.</summary>
    void ShowChoiceOfDice(int index, bool hasRerolled) { }

    void UpdateLastRollsOnDices(int index) { }
    void UpdatePlayerHandlerData() { }
    void UpdateProfileCoins() { }
    void UpdateDoublingDice(bool hide) { }
    void ToggleDoubleButton(bool show) { }

    /// <summary>If the user wants to be spared the button, and has nothing else to choose.</summary>
    void RollSoon(int index) { }
    void SetProbabilityMeter(ProbabilityMeterData data) { }
    void TriggerAllTokensHomeXpGiven() { }
    void NewMessage(string text, int index) { }
    void NewEmoji(int emoji, int index) { }
}
