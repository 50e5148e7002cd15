using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// Leads a player through a turn: dice, moves by itself where there is no choice, offers the rest, and passes the turn when nothing is left.
/// What is legal, the <see cref="Moves"/> say.
/// </summary>
public sealed class RuzizezareEngine
{
    /// <summary>With less time left the player could not decide on another roll.</summary>
    private const float LeastTimeForUndo = 4;

    private const float UndoTime = 5, OnboardingUndoTime = 10_000;

    private readonly GameSession session;

    /// <summary>The opponent's client has already played the forced move that the user still has to make by hand.</summary>
    private bool isPlayedElsewhere;

    /// <summary>The only move is about to be played. What the player clicks until then can only mean that one.</summary>
    private bool isPlayingSoon;

    /// <summary>The last search found a single move, which is played without the player.</summary>
    public bool autoMoving { get; private set; }

    internal RuzizezareEngine(GameSession session) => this.session = session;

    private GameData Game => session.Data;
    private IGameBoard Board => session.Board;
    private bool IsAgainstComputer => session.AI != null;
    private bool IsOnServer => session.Configuration.isRemoteGame;

    /// <summary>Stacks the checkers as the players' records list them.</summary>
    public void Initialize() => Game.InitPointsData();

    /// <summary>The player rolls. Gives the dice, or null while a server still has to deal them.</summary>
    public List<int>? DiceClicked(int index, bool useTestNums = false)
    {
        if (Game.GetPlayer(index) is not { } player)
        {
            Debug.LogError($"DiceClicked: no player {index}");
            return [];
        }
        session.Line.Read(false);
        if (IsOnServer)
        {
            if (player.HasDices(2))
                return player.RollDices(canUndo: true);
            session.Line.Read(true);
            session.Line.Send(new FetchDiceMessage { Payload = new FetchDice { activeIndex = index, numDices = 2 } }, GamePayloadURI.FetchDice);
            return null;
        }
        // The tutorial deals the dice that it speaks of.
        if (player.playerState != PlayerState.Toss && !useTestNums && !session.Configuration.isTutorial)
            player.UpdateDice(Game.GetNextRolls(index, session.Stage.Random));
        return player.RollDices(canUndo: true);
    }

    /// <summary>The dice lie, and the player still has this many seconds.</summary>
    public void RollComplete(int index, float timeLeft)
    {
        session.Line.Read(true);
        if (!session.IsStillPlaying(Game) || index != Game.activeIndex
            || Game.GetPlayer(index) is not { } player || player.playerState == PlayerState.Toss)
            return;
        isPlayedElsewhere = false;
        if (player.rolledDices.Count == 0)
        {
            Board.EnableDiceRoll(index);
            return;
        }
        bool mayUndo = player.playerType == PlayerType.Self && CanBuyRoll(player, timeLeft);
        if (mayUndo)
        {
            session.Line.Read(false);
            // A player who can do nothing else must not be kept waiting.
            Board.EnableUndo(Game.nextUndoCost, session.Configuration.IsOnboardingMode && Game.HasMoves(index) ? OnboardingUndoTime : UndoTime);
        }
        else if (player.playerType == PlayerType.Self && player.canUndo)
            KeepRoll(player);
        // Nothing is played by itself while the user may still want other dice.
        if (CheckMoves(player, autoMove: !mayUndo))
            return;
        if (mayUndo)
        {
            // A player who doesn't want other dice need not wait until they are no longer on offer.
            Board.ToggleRedoDoneButtons(enable: true, turnSwitch: false);
            if (!Board.Explain(TrackerType.OnbMoveBlocked, static () => { }))
                ShowNoValidMove();
        }
        // The tutorial explains it, and goes on by itself.
        else if (!session.Configuration.isTutorial)
            PassWithoutMove(player, 0.2f);
    }

    /// <summary>The user has decided on another roll, or lets the time for it pass.</summary>
    public void Undo(bool undo)
    {
        session.Line.Read(true);
        if (!session.IsStillPlaying(Game) || Game.GetActivePlayer() is not { playerType: PlayerType.Self } player)
            return;
        if (!undo)
        {
            KeepRoll(player);
            // A player who cannot move has read it already, and the server passes the turn.
            if (Game.HasMoves(player.index))
                CheckTurn(player.index, moveReversed: false);
            else
                Board.ToggleRedoDoneButtons(enable: false, turnSwitch: false);
            return;
        }
        Board.ToggleRedoDoneButtons(enable: false, turnSwitch: false);
        Game.IsUndoClickedInTurn = true;
        player.rolledDices.Clear();
        Board.UndoDice(player.index);
        Board.DeActivateTokens(player.index);
        if (player.sameTurnUndoCount == 0)
            Board.UpdateUndoLeft(Game.maxUndoCount - player.undoCount - 1);
        GameReports.ReRollAsked();
        FirebasePerformanceLogger.I.StartPerformanceTrace(TraceNames.UndoTime);
        session.Line.Send(new UndoMessage { Payload = new DiceUndo { activeIndex = player.index, numDices = 2 } }, GamePayloadURI.Undo);
    }

    /// <summary>Looks for moves. One that leaves no choice is played at once if it may; others are offered to the player of the seat. False
    /// when there is none.</summary>
    public bool CheckMoves(PlayerData player, bool autoMove)
    {
        isPlayingSoon = false;
        autoMove &= !session.Configuration.isTutorial;
        var movable = Game.GetActiveTokensWithSteps(player.rolledDices, player.index);
        if (movable.Count == 0)
        {
            Board.ForgetActivatedTokens();
            return false;
        }
        autoMoving = Game.GetForcedMove(player.index) != null;
        if (autoMove && movable.Count == 1)
        {
            var (tokenIndex, steps) = movable.First();
            Board.EnableToken(player.index, tokenIndex, steps);
            if (autoMoving)
            {
                PlaySoon(player, tokenIndex, steps);
                Board.CheckForTutorial();
                return true;
            }
        }
        if (player.playerType == PlayerType.Self)
        {
            session.Line.WaitForMove();
            Board.ActivateTokens(player.index, movable);
        }
        else if (player.playerType == PlayerType.Bot)
            session.AI?.SelectToken(player.index);
        Board.CheckForTutorial();
        return true;
    }

    /// <summary>A checker was chosen: shows where it can go.</summary>
    public void TokenClicked(int playerIndex, int tokenIndex, bool showHighlights)
    {
        if (playerIndex != Game.activeIndex || Game.GetPlayer(playerIndex) is not { } player || player.GetToken(tokenIndex) is not { } token)
        {
            Debug.LogError("Something went wrong");
            return;
        }
        if (Board.IsUndoActive)
        {
            Board.StopUndo();
            KeepRoll(player);
            isPlayedElsewhere = autoMoving;
        }
        if (showHighlights)
            Board.HighlightPoints(Game.GetValidTargetPointIndices(playerIndex, token, player.rolledDices), playerIndex);
    }

    /// <summary>Plays a move of the user and tells the server. False when it is not legal.</summary>
    public bool PlayToken(int playerIndex, int tokenIndex, List<int> steps)
    {
        if (isPlayingSoon)
            return true;
        int start = Game.GetPlayer(playerIndex)?.GetToken(tokenIndex)?.pointIndex ?? Place.OffBoardPoint;
        if (Game.CheckMove(playerIndex, tokenIndex, steps, start) == MoveRefusal.None)
        {
            GameReports.TokenMoves(Game.GetPlayer(playerIndex)!, session.Configuration);
            session.Line.Send(new TokenMoveMessage
            {
                Payload = new TokenMove { activeIndex = playerIndex, tokenIndex = tokenIndex, nums = steps, start = start, autoMoved = isPlayedElsewhere },
            }, GamePayloadURI.TokenMove);
        }
        if (MoveToken(playerIndex, tokenIndex, steps, start))
            return true;
        session.CatchingUp.Begin();
        return false;
    }

    /// <summary>Takes the user's last move back and tells the server.</summary>
    public bool TakeBack()
    {
        if (!ReverseMove())
            return false;
        session.Line.Send(new WireMessage(), GamePayloadURI.RedoMove);
        return true;
    }

    /// <summary>Plays a move and shows it. False when it is not legal; nothing has changed then.</summary>
    public bool MoveToken(int playerIndex, int tokenIndex, List<int> steps, int start)
    {
        session.Line.Read(false);
        if (Game.MoveToken(playerIndex, tokenIndex, steps, start) is not { } move)
        {
            session.Line.Read(true);
            Debug.Log($"Refused: {Game.CheckMove(playerIndex, tokenIndex, steps, start)}, TI: {tokenIndex}, steps: {string.Join(", ", steps)}, start: {start}");
            return false;
        }
        isPlayedElsewhere = false;
        if (Game.IsGameOver())
            Board.ToggleRedoButton(false);
        Board.MoveToken(move, WhilePlaying(() => TokenMoved(move)));
        return true;
    }

    /// <summary>Takes the last move of the turn back. False when there is none to take back, or a checker is still in the air.</summary>
    public bool ReverseMove()
    {
        if (Board.isTokenMoving || Game.ReverseMove() is not { } move)
            return false;
        session.Line.Read(false);
        Board.ReverseMove(move, WhilePlaying(MoveReversed));
        return true;
    }

    /// <summary>Goes on after a move, a move taken back, or a game found again.</summary>
    public void CheckTurn(int index, bool moveReversed)
    {
        autoMoving = false;
        if (Game.GetActivePlayer() is not { } player)
            return;
        if (player.IsGameOver())
        {
            Board.EndTurn(index, onRoomCheck: false);
            SwitchTurn();
            return;
        }
        if (index != player.index)
        {
            Debug.LogError("Something went wrong");
            return;
        }
        if (player.playerState == PlayerState.DiceRoll)
        {
            Board.EnableDiceRoll(index);
            return;
        }
        if (!CheckMoves(player, autoMove: !moveReversed))
            EndWithoutMove(player);
    }

    /// <summary>Goes on in the middle of a turn, after the game was built anew.</summary>
    public void ReStartTurn(int index)
    {
        isPlayedElsewhere = false;
        CheckTurn(index, moveReversed: true);
        Board.moveReversed = autoMoving;
    }

    /// <summary>Whether the active player has nothing left to play.</summary>
    public bool CanSwitchTurn() => Game.activeIndex >= 0 && !Game.HasMoves(Game.activeIndex);

    /// <summary>Passes the turn, or ends the game.</summary>
    public void SwitchTurn()
    {
        if (!session.IsStillPlaying(Game))
            return;
        Board.moveReversed = false;
        session.Line.Read(true);
        if (IsAgainstComputer)
        {
            session.AI!.SwitchTurn();
            return;
        }
        // On a server the turn passes when the server says so, in the tutorial when the lesson does.
        if (IsOnServer || session.Configuration.isTutorial)
            return;
        if (Game.IsGameOver())
        {
            var result = Game.GetGameEnd(Game.GetWinner());
            result.gameEndMessage = "WELL_DONE";
            session.Ending.End(result, fromRCA: false);
        }
        else
            session.Play.SwitchTurn(DealNextTurn());
    }

    /// <summary>The next turn of a game on the device, with its dice.</summary>
    internal TurnSwitch DealNextTurn()
    {
        var random = session.Stage.Random;
        return new TurnSwitch { activeIndex = 1 - Game.activeIndex, dices = [random.RollDie(), random.RollDie()] };
    }

    /// <summary>The player's time has run out, and the game with it.</summary>
    public void TimeUp(int index)
    {
        Board.DeActivateTokens(index);
        if (Game.GetActivePlayer() is { } player)
            player.playerState = PlayerState.TimeOut;
        SwitchTurn();
    }

    /// <summary>An animation may outlive its game; what was to follow then does not.</summary>
    private Action WhilePlaying(Action next)
    {
        var game = Game;
        return () =>
        {
            if (session.IsStillPlaying(game))
                next();
        };
    }

    private bool CanBuyRoll(PlayerData player, float timeLeft) => IsOnServer && timeLeft > LeastTimeForUndo
        && player.canUndo && player.CanUndoInTurn() && !player.AreAllUndosOver() && !session.Stakes.IsUndoDisabled() && !player.HasWinningRoll();

    /// <summary>The roll counts.</summary>
    private void KeepRoll(PlayerData player)
    {
        session.Line.Send(new DiceRollMessage
        {
            Payload = new DiceRoll { activeIndex = player.index, numDices = 2, testDiceNums = [.. player.rolledDices] },
        }, GamePayloadURI.DiceRoll);
        player.ResetSameTurnUndoCount();
        if (player.rolledDices.Count == 4)
            EventManager.I.TriggerEvent(EventType.TriggerProfileGameAnimation, player.index);
    }

    /// <summary>Gives the player a moment to see which checker it is.</summary>
    private void PlaySoon(PlayerData player, int tokenIndex, List<int> steps)
    {
        session.Line.Read(false);
        isPlayingSoon = true;
        session.Later(0.2, () =>
        {
            isPlayingSoon = false;
            MoveToken(player.index, tokenIndex, steps, player.tokenData[tokenIndex].pointIndex);
        });
    }

    private void TokenMoved(TokenMove move)
    {
        session.Line.Read(true);
        // What waited behind the move may have passed the turn already.
        if (move.activeIndex == Game.activeIndex)
            CheckTurn(move.activeIndex, moveReversed: false);
    }

    /// <summary>Nothing is played by itself now: the player wants to choose anew.</summary>
    private void MoveReversed()
    {
        CheckTurn(Game.activeIndex, moveReversed: true);
        session.Line.Read(true);
    }

    private void EndWithoutMove(PlayerData player)
    {
        if (IsAgainstComputer && player.index != Game.GetSelfIndex())
        {
            session.AI!.SwitchTurn();
            return;
        }
        // With all dice played the player says when he is done, and an opponent on a server says so there.
        if (player.rolledDices.Count == 0 || IsOnServer && player.index != Game.selfIndex)
            return;
        bool hasPlayed = player.rolledDices.Count != player.lastRolls.Count;
        if (hasPlayed)
            ShowNoValidMove();
        else
            PassWithoutMove(player, 0.3f);
        Board.ToggleRedoDoneButtons(enable: hasPlayed, turnSwitch: false);
    }

    private void PassWithoutMove(PlayerData player, float delay)
    {
        ShowNoValidMove();
        PassTurnIn(delay, player);
    }

    /// <summary>The player can do nothing, and has a moment to see it.</summary>
    public void PassTurnIn(float seconds, PlayerData player)
    {
        int turn = player.turnCount;
        session.Later(seconds, () =>
        {
            // A server may have passed the turn already, and the next one is not to be hurried.
            if (player.index == Game.activeIndex && player.turnCount == turn)
                SwitchTurn();
        });
    }

    private static void ShowNoValidMove() => ModalManager.I.OpenFloatMessage("NO_VALID_MOVE", isOfTurn: true);
}
