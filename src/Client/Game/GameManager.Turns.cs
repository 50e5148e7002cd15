using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Game;

// Toss, dice, moves and turns, as a server reports them or the device makes them up itself.
public sealed partial class GameManager
{
    public void StartToss(Toss toss)
    {
        if (series?.BeginRound(toss) == false)
            return;
        gameState = GameState.Toss;
        gameEngine!.Initialize();
        gameData!.StartToss(toss);
        gameBoard!.ShowPlayerHandlers(true);
        gameBoard.Toss(toss);
        GameReports.TossEnded(gameData, toss);
        if (!toss.isFirstToss || series != null)
            return;
        gameData.isUserGoldZero = toss.isUserGoldZero;
        if (gameConfiguration!.isSpectator)
            return;
        GameReports.GameStarted(gameData);
        TakeEntryFee();
    }

    /// <summary>The board has shown who begins.</summary>
    public void OnTossDone()
    {
        if (gameState == GameState.Toss)
            gameState = GameState.Active;
    }

    /// <summary>Shows the roll of a player who does not roll on this board. Its dice came with the turn.</summary>
    public void DiceRoll(DiceRoll roll)
    {
        if (gameData == null || gameBoard == null)
        {
            Debug.LogError($"DiceRoll: gameData null {gameData == null}, gameBoard is null = {gameBoard == null} ");
            return;
        }
        SetReadQueue(false);
        var dices = gameData.RollDice(roll.activeIndex);
        gameBoard.RollDice(roll.activeIndex, dices);
        if (roll.numDices == 4 || dices.Count == 4)
            EventManager.I.TriggerEvent(EventType.TriggerProfileGameAnimation, roll.activeIndex);
    }

    /// <summary>Plays a move that was not made on this board. Forced moves every client has made by itself.</summary>
    public void TokenMove(TokenMove move)
    {
        if (move.autoMoved)
            return;
        SetReadQueue(false);
        if (!gameEngine!.MoveToken(move.activeIndex, move.tokenIndex, move.nums ?? [], move.start))
            Reconnect();
    }

    private void OnTokenMoveResult(TokenMoveResult result)
    {
        if (result.AllTokensHomeXpGiven && !gameConfiguration!.IsOnboardingMode)
            gameBoard!.TriggerAllTokensHomeXpGiven();
    }

    /// <summary>The opponent takes a move back.</summary>
    private void RedoMove()
    {
        if (!gameEngine!.ReverseMove())
            Reconnect();
    }

    /// <summary>The turn has passed. Features read from it what the finished turn has earned them.</summary>
    public event Action<TurnSwitch>? TurnSwitched;

    public void TurnSwitch(TurnSwitch turn)
    {
        if (!gameEngine!.CanSwitchTurn() || turn.dices == null)
            Reconnect();
        gameData!.totalGameUndoCheck = turn.totalGameUndoCheck;
        int lastIndex = gameData.SwitchTurn(turn);
        gameBoard!.SwitchTurn(gameData.activeIndex, lastIndex);
        gameData.previousMovesData.Clear();
        TurnSwitched?.Invoke(turn);
        ShowWinProbability(turn.ProbabilityMeterData);
    }

    /// <summary>The user is done with the turn.</summary>
    public void OnTurnEnd()
    {
        if (gameData?.GetSelfPlayer() is not { } self)
            return;
        if (self.showIAA)
        {
            self.showIAA = false;
            var game = gameData;
            AdBreaks.Show(Kind.AdvertAfterTurn, () =>
            {
                // The game may have ended meanwhile.
                if (game == gameData && gameState == GameState.Active)
                    OnTurnEnd();
            });
            return;
        }
        SendMessageToRouter(new WireMessage(), GamePayloadURI.AllMovesDone);
        SetReadQueue(true);
        gameEngine!.SwitchTurn();
    }
}
