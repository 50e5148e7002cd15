using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Game;

/// <summary>Toss, dice, moves and turns, as a server reports them or the device makes them up itself.</summary>
internal sealed class Play(GameSession game)
{
    public void Toss(Toss toss)
    {
        if (game.Series?.BeginRound(toss) == false)
            return;
        game.State = GameState.Toss;
        game.Engine.Initialize();
        game.Data.StartToss(toss);
        game.Board.ShowPlayerHandlers(true);
        game.Board.Toss(toss);
        GameReports.TossEnded(game.Data, toss);
        if (!toss.isFirstToss || game.Series != null)
            return;
        game.Data.isUserGoldZero = toss.isUserGoldZero;
        if (game.Configuration.isSpectator)
            return;
        GameReports.GameStarted(game.Data);
        game.Board.UpdateProfileCoins();
    }

    public void OnTossDone()
    {
        if (game.State == GameState.Toss)
            game.State = GameState.Active;
    }

    public void Start(GameStart start)
    {
        game.Configuration.playerCount = start.playerCount;
        if (!game.Data.StartGame(start))
            Debug.LogError($"PlayerData is null for activeIndex:{start.activeIndex}");
        game.Data.timeLeft -= game.Line.Late;
        game.State = start.gameState;
        game.Engine.Initialize();
        game.Board.StartGame(game.Data.activeIndex);
    }

    /// <summary>Shows the roll of a player who does not roll on this board. Its dice came with the turn.</summary>
    public void Roll(DiceRoll roll)
    {
        if (game.Table.Board == null)
        {
            Debug.LogError("DiceRoll: gameData null False, gameBoard is null = True ");
            return;
        }
        game.Line.Read(false);
        var dices = game.Data.RollDice(roll.activeIndex);
        game.Board.RollDice(roll.activeIndex, dices);
        if (roll.numDices == 4 || dices.Count == 4)
            EventManager.I.TriggerEvent(EventType.TriggerProfileGameAnimation, roll.activeIndex);
    }

    /// <summary>Plays a move that was not made on this board. Forced moves every client has made by itself.</summary>
    public void Move(TokenMove move)
    {
        if (move.autoMoved)
            return;
        game.Line.Read(false);
        if (!game.Engine.MoveToken(move.activeIndex, move.tokenIndex, move.nums ?? [], move.start))
            CatchUp();
    }

    public void OnMoveResult(TokenMoveResult result)
    {
        if (result.AllTokensHomeXpGiven && !game.Configuration.IsOnboardingMode)
            game.Board.TriggerAllTokensHomeXpGiven();
    }

    /// <summary>The opponent takes a move back.</summary>
    public void TakeBack()
    {
        if (!game.Engine.ReverseMove())
            CatchUp();
    }

    public void SwitchTurn(TurnSwitch turn)
    {
        if (!game.Engine.CanSwitchTurn() || turn.dices == null)
            CatchUp();
        game.Data.totalGameUndoCheck = turn.totalGameUndoCheck;
        int lastIndex = game.Data.SwitchTurn(turn);
        game.Data.timeLeft -= game.Line.Late;
        game.Board.SwitchTurn(game.Data.activeIndex, lastIndex);
        if (turn.penaltyTimeLeft is { } reserve)
            game.Board.SetReserve(lastIndex, reserve);
        game.Data.previousMovesData.Clear();
        game.Manager.TellTurn(turn);
        game.Stakes.ShowWinProbability(turn.ProbabilityMeterData);
    }

    /// <summary>The board of a user who leaves stands still. All that the game has brought him comes with the server's farewell, which must not be thrown
    /// away for another look at it.</summary>
    private void CatchUp()
    {
        if (!game.Leaving.IsSent)
            game.CatchingUp.Begin();
    }

    /// <summary>The user is done with the turn.</summary>
    public void EndTurn()
    {
        if (game.Data.GetSelfPlayer() is not { } self)
            return;
        bool bringsAdvert = self.showIAA;
        self.showIAA = false;
        SendDone();
        game.Line.Read(true);
        game.Engine.SwitchTurn();
        // Not before: the time for the turn would run on behind it.
        if (bringsAdvert)
            AdBreaks.Show(game.Kind.AdvertAfterTurn, static () => { });
    }

    public void SendDone() => game.Line.Send(new WireMessage(), GamePayloadURI.AllMovesDone);

    /// <summary>Goes on in the middle of a turn.</summary>
    public void RestartTurn()
    {
        game.Data.timeLeft -= game.Line.Late;
        game.Engine.ReStartTurn(game.Data.activeIndex);
        game.Board.ReStartTurn(game.Data.activeIndex);
    }
}
