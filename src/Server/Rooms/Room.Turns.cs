using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Rooms;

// The toss and the turns. A client that asks for what the rules forbid is sent the true state of the game.
internal sealed partial class Room
{
    /// <summary>More than a player ever needs, as each one has to be shown to the opponent.</summary>
    private const int MaxTakeBacksInTurn = 50;

    private const float TimeForAdvert = 30;

    /// <summary>Dice that leave no move are to be read by both players.</summary>
    private const double TimeToReadDice = 1.8, LeastTimeToReadDice = .5;

    private long diceShown; // when

    /// <summary>The mover keeps the dice as they are. Testers have chosen theirs.</summary>
    public void KeepRoll(Seat seat, List<int>? seen)
    {
        if (!IsTurnOf(seat, PlayerState.DiceRoll))
        {
            ShowState(seat);
            return;
        }
        seat.IsUnaware = false;
        if (settings.IsDevelopment && !game.isFirstRoll && Dice.CanLie(seen) && !seen.SequenceEqual(seat.Player.dices))
        {
            seat.Player.UpdateDice([.. seen]);
            // The opponent may have been shown others.
            seat.HasSeenDice = false;
        }
        CommitRoll();
    }

    public void MoveToken(Seat seat, TokenMove wish)
    {
        if (wish.autoMoved || IsRepeated(wish))
            return; // a forced move that has been played here already
        if (state is GameState.Matching or GameState.Toss)
            return; // the last one of the game before, which has led the player here; the state of this one would hide its result
        if (!IsTurnOf(seat, PlayerState.TokenMove) || wish.nums is not { Count: <= 4 } steps || !TryMove(wish.tokenIndex, steps, wish.start))
            ShowState(seat);
    }

    /// <summary>Takes the last move back. Even if it was forced, it is not played again by itself.</summary>
    public void RedoMove(Seat seat)
    {
        if (IsTurnOf(seat, PlayerState.TokenMove) && seat.TakeBacks++ < MaxTakeBacksInTurn && game.ReverseMove() is not null)
            SendOthers(seat, GamePayloadURI.RedoMove, new WireMessage());
        else
            ShowState(seat);
    }

    public void EndTurn(Seat seat)
    {
        if (IsTurnOf(seat, PlayerState.TokenMove) && !game.HasMoves(seat.Index))
            SwitchTurn();
        else
            ShowState(seat);
    }

    /// <summary>The player throws. Only now do the clients hear the dice of the turn, so that no player can double with them in mind.</summary>
    public void FetchDice(Seat seat)
    {
        if (IsTurnOf(seat, PlayerState.DiceRoll))
        {
            seat.IsUnaware = false;
            ShowDice(seat);
            Send(seat, GamePayloadURI.FetchDiceAck, new FetchDiceAckMessage
            {
                Payload = new FetchDiceAck { activeIndex = seat.Index, numDices = seat.Player.dices.Count, dices = [.. seat.Player.dices], rerollNudge = HasPoorRoll(seat) },
            });
        }
        else
            ShowState(seat);
    }

    private bool IsTurnOf(Seat seat, PlayerState phase) =>
        state == GameState.Active && game.activeIndex == seat.Index && seat.Player.playerState == phase && !game.isDoubleActive;

    private bool IsRepeated(TokenMove wish) => game.previousMovesData is [.., var last]
        && last.tokenIndex == wish.tokenIndex && last.start == wish.start && last.nums!.SequenceEqual(wish.nums ?? []);

    private void Begin()
    {
        if (!matchmaker.TryBegin(this, Players.Select(player => player.Account!.Value)))
            return;
        state = GameState.Toss;
        Before = [];
        EndInvitations(isTimeOver: false);
        foreach (var bot in Seats.Where(static seat => seat.Account is null))
            bot.Player.coins -= Kind.GetPrice(Terms);
        CountCoins();
        game.isUserGoldZero = Seats.Any(seat => seat.Player.coins < 1);
        if (Kind.HasToss)
            Toss(isFirst: true);
        else
            StartGame(random.Next(seats.Length), dice.Deal());
        // His line has gone since he sat down, or between two games of a series.
        foreach (var absent in Players.Where(static player => player is { IsBot: false, Connection.IsRetired: true }).ToArray())
            TellOfLine(absent, isAway: true);
        if (Kind.GoesOnWithoutPlayer(this))
            foreach (var player in Players)
            {
                player.IsUnaware = true;
                AwaitHearing(player);
            }
    }

    private void Toss(bool isFirst)
    {
        var toss = new Toss
        {
            dices = dice.Toss(),
            isFirstToss = isFirst,
            isUserGoldZero = game.isUserGoldZero,
            playerCoins = [.. Seats.Select(seat => seat.Player.coins)],
        };
        game.StartToss(toss);
        Save();
        SendAll(GamePayloadURI.Toss, new TossMessage { Payload = toss });
        if (isFirst)
            Kind.OnBegun(this, toss);
        AfterToss();
    }

    private void AfterToss() => next.Set(Pause(1.8), () =>
    {
        if (game.GetToss(0) == game.GetToss(1))
            Toss(isFirst: false);
        else
        {
            // The dice of the toss are the first roll.
            var winner = game.GetToss(0) > game.GetToss(1) ? 0 : 1;
            StartGame(winner, [game.GetToss(winner), game.GetToss(1 - winner)]);
        }
    });

    private void StartGame(int first, int[] dealt)
    {
        state = GameState.Active;
        var start = new GameStart
        {
            gameState = state,
            turnTime = Option.turnTime,
            activeIndex = first,
            roomId = Id,
            playerCount = seats.Length,
            dices = dealt,
            nextDoubleBet = GetNextDoubleBet(),
        };
        game.StartGame(start);
        game.nextUndoCost = GetReRollPrice(Active); // as the player has read since he sat down
        BeginTurn();
        SendAll(GamePayloadURI.GameStart, new GameStartMessage { Payload = start });
        AwaitRoll();
    }

    private void SwitchTurn()
    {
        var done = Active;
        var mover = OpponentOf(done);
        var earned = new TurnSwitch();
        if (done.Account is not null)
            Book(books => done.Extras.Ammo = EndTurnOf(books, done, earned));
        game.isFirstRoll = false;
        game.previousMovesData.Clear();
        var turn = new TurnSwitch
        {
            activeIndex = mover.Index,
            dices = dice.Deal(),
            nextUndoCost = GetReRollPrice(mover),
            turnCountActiveUser = mover.Player.turnCount + 1,
            nextDoubleBet = GetNextDoubleBet(),
            totalGameUndoLeft = GetReRollsLeft(mover),
            ShowIAAInTurn = mover.Extras.TurnsBetweenAdverts is > 0 and var turns && (mover.Player.turnCount + 1) % turns == 0 && HasTimeForAdvert(mover),
            CanShowAdBasedReRoll = MayPayWithAdvert(mover),
            penaltyTimeLeft = clock.ReserveLeft,
        };
        game.SwitchTurn(turn);
        mover.HasSeenDice = false;
        mover.TakeBacks = 0;
        turn.dices = [];
        BeginTurn();
        foreach (var seat in Seats)
        {
            turn.ProbabilityMeterData = GetProbability(seat);
            (turn.ammoDelta, turn.ammoDataChange) = seat == done ? (earned.ammoDelta, earned.ammoDataChange) : (null, null);
            Send(seat, GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = turn });
        }
        (turn.ProbabilityMeterData, turn.ammoDelta, turn.ammoDataChange) = (null, null, null);
        SendWatchers(GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = turn });
        AwaitRoll();
    }

    /// <summary>The advert comes after the turn, but the player's next one may begin behind it. That must not lose the game.</summary>
    private static bool HasTimeForAdvert(Seat mover) => mover.Player.penaltyTimeLeft > TimeForAdvert;

    /// <summary>The players hear of no turn that would be lost if the server stopped now.</summary>
    private void BeginTurn()
    {
        clock.Start(game.turnTime, Active.Player.penaltyTimeLeft, RunOutOfTime);
        Save();
        CountPips();
        Kind.OnTurn(this, pips);
    }

    private void AwaitRoll()
    {
        var mover = Active;
        if (game.IsPlayerBlocked(mover.Index))
            next.Set(Pause(TimeToReadDice), SwitchTurn);
        else if (mover.IsBot)
            BeginBotTurn(mover);
        else
            next.Stop();
    }

    /// <summary>The mover has thrown and may still want other dice. The opponent sees only that he chooses, and the dice once they count.</summary>
    private void ShowDice(Seat mover)
    {
        mover.HasSeenDice = true;
        diceShown = settings.Clock.GetTimestamp();
        Save();
        SendOthers(mover, GamePayloadURI.UpdateDice, new UpdateDiceMessage
        {
            Payload = new UpdateDice { activeIndex = mover.Index, numDices = mover.Player.dices.Count, dices = [.. mover.Player.dices], nextUndoCost = game.nextUndoCost },
        });
    }

    /// <summary>The dice count.</summary>
    private void CommitRoll()
    {
        var mover = Active;
        if (!game.isFirstRoll && !mover.HasSeenDice)
            ShowDice(mover);
        mover.Player.RollDices(canUndo: false);
        Save();
        SendOthers(mover, GamePayloadURI.DiceRoll, new DiceRollMessage
        {
            Payload = new DiceRoll { activeIndex = mover.Index, numDices = mover.Player.rolledDices.Count },
        });
        PlayOn();
    }

    private bool TryMove(int tokenIndex, List<int> steps, int start)
    {
        if (game.MoveToken(game.activeIndex, tokenIndex, steps, start) is not { } move)
            return false;
        SendOthers(Active, GamePayloadURI.TokenMove, new TokenMoveMessage { Payload = move });
        PlayOn();
        return true;
    }

    /// <summary>Plays the moves that every client plays by itself, and sees what comes after them.</summary>
    private void PlayOn()
    {
        var mover = Active;
        game.PlayForcedMoves(mover.Index);
        RewardAllTokensHome(mover);
        if (game.IsGameOver())
            End(mover, game.GetWinType(mover.Index));
        else if (mover.IsBot)
            MoveBot(mover);
        else if (!game.HasMoves(mover.Index) && game.previousMovesData.Count == 0)
            next.Set(Pause(GetTimeToReadDice(mover)), SwitchTurn); // the client has nothing to confirm
    }

    /// <summary>A person on the other side sees the dice only now. The mover may have thought about others for a while.</summary>
    private double GetTimeToReadDice(Seat mover) => OpponentOf(mover).IsBot
        ? Math.Max(LeastTimeToReadDice, TimeToReadDice - settings.Clock.GetElapsedTime(diceShown).TotalSeconds)
        : TimeToReadDice;

    private void RewardAllTokensHome(Seat mover)
    {
        if (mover.Extras.HasBroughtAllHome || !game.IsBearingOffAllowed(mover.Index))
            return;
        mover.Extras.HasBroughtAllHome = true;
        mover.Extras.XpInPlay += XpInPlay.ForAllHome;
        Send(mover, GamePayloadURI.TokenMoveResult, new TokenMoveResultMessage { Payload = new TokenMoveResult { AllTokensHomeXpGiven = true } });
    }

    private void RunOutOfTime()
    {
        var loser = Active;
        var winType = GetWinTypeWithout(loser);
        loser.Player.playerState = PlayerState.TimeOut;
        End(OpponentOf(loser), winType);
    }
}
