using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

// Re-rolls and doubles: what can be bought or risked before the dice are played.
internal sealed partial class Room
{
    private const int MaxTurnsWithReRoll = 5;
    private const int MaxReRollsInTurn = 2;

    /// <summary>Other dice are recommended if they gain more than this, in stakes: for one roll in fourteen.</summary>
    private const double PoorRoll = .2;

    private const float TimeToAnswerDouble = 15;
    private const float GraceToAnswerDouble = 3;

    private long doubleOffered; // when
    private float answerEnds; // seconds after that
    private float reserveAtOffer; // of the player who is asked

    /// <summary>Throws the dice of the turn again, at the price that the player was told last.</summary>
    public void ReRoll(Seat seat)
    {
        var player = seat.Player;
        var price = game.nextUndoCost;
        var isPaidWithAdvert = false;
        if (!IsTurnOf(seat, PlayerState.DiceRoll) || !CanReRoll(seat) || !TryBook(books =>
            {
                books.Change<Profile>(seat.Account!.Value, profile => profile.HasReRolled = true);
                return books.TryTake(seat.Account.Value, gems: price) || (isPaidWithAdvert = player.CanShowAdBasedReRoll);
            }))
        {
            ShowState(seat);
            return;
        }

        if (isPaidWithAdvert)
            seat.Extras.TurnsWithAdvertReRoll = 0;
        if (seat.Extras.FreeReRolls > 0)
            seat.Extras.FreeReRolls--;
        else
            seat.ReRolls++;
        var dealt = dice.Deal();
        var ack = new UndoAck { activeIndex = seat.Index, numDices = dealt.Length, dices = dealt, rolls = dealt, nextUndoCost = GetReRollPrice(seat), freeRerollCounts = seat.Extras.FreeReRolls };
        player.Undo(ack);
        ack.canNextUndo = player.canUndo = CanReRoll(seat);
        ack.totalGameUndoLeft = GetReRollsLeft(seat);
        game.UpdateOnUndoAck(ack);
        ShowDice(seat);
        Send(seat, GamePayloadURI.UndoAck, new UndoAckMessage { Payload = ack });
        if (!ack.canNextUndo)
            CommitRoll(); // the client has no choice left and says nothing more
    }

    public void Double(Seat seat, DoubleOffered message)
    {
        if (message.offered && CanDouble(seat))
            OfferDouble(seat);
        else if (!message.offered && state == GameState.Active && game.isDoubleActive && seat != Active) // an offer stays open when the game ends
        {
            seat.HasRefusedDouble = !message.accepted;
            AnswerDouble(message.accepted);
        }
        else
            ShowState(seat);
    }

    /// <summary>The dice of the toss are the first roll, and they stay, but for a new player's first games.</summary>
    private bool IsRollFixed => game.isFirstRoll && !game.gameConfig.IsOnboardingMode;

    private bool CanReRoll(Seat seat) => !IsRollFixed && seat.Player.sameTurnUndoCount < MaxReRollsInTurn
        && (seat.Player.sameTurnUndoCount > 0 || seat.Player.undoCount < MaxTurnsWithReRoll);

    /// <summary>The player may have other dice, and is far better off with nearly any others.</summary>
    private bool HasPoorRoll(Seat seat) => IsTurnOf(seat, PlayerState.DiceRoll) && CanReRoll(seat)
        && game.GetPosition().GetGainOfOtherDice(seat.Index, seat.Player.dices[0], seat.Player.dices[1]) > PoorRoll;

    /// <summary>Only for a player who lacks the gems and has the time: the turn's clock runs on meanwhile.</summary>
    private bool MayPayWithAdvert(Seat mover) => mover.Extras.TurnsWithAdvertReRoll > 0 && HasTimeForAdvert(mover) && mover.Player.undoCount < MaxTurnsWithReRoll
        && accounts.Change(books => books.Find(mover.Account!.Value)!.Gems) < GetReRollPrice(mover);

    /// <summary>In gems. The prices of the stake rise from one paid re-roll to the next; the last one stays.</summary>
    private int GetReRollPrice(Seat seat) =>
        seat.Extras.FreeReRolls == 0 && Option.undoCosts is { Count: > 0 } prices ? prices[Math.Min(seat.ReRolls, prices.Count - 1)] : 0;

    private static int GetReRollsLeft(Seat seat) => MaxTurnsWithReRoll - seat.Player.undoCount;

    private bool CanDouble(Seat seat) => IsTurnOf(seat, PlayerState.DiceRoll)
        && !game.isFirstRoll
        && !seat.HasSeenDice
        && !game.IsPlayerBlocked(seat.Index)
        && (game.curDoubleUser < 0 || game.curDoubleUser == seat.Index)
        && game.nextDoubleBet > game.betPool
        && game.gameConfig.IsNextDoublingAllowed(Bets, game.curDoubleValue);

    private void OfferDouble(Seat seat)
    {
        var opponent = OpponentOf(seat);
        seat.DoublesOffered++;
        game.isDoubleActive = true;
        AwaitAnswer();
        Save();
        SendOthers(seat, GamePayloadURI.DoubleOffered, new DoubleOfferedMessage
        {
            Payload = new DoubleOffered { offered = true, senderIndex = seat.Index, isUserGoldZero = opponent.Player.coins < 1 },
        });
    }

    private void AwaitAnswer()
    {
        clock.Pause();
        doubleOffered = settings.Clock.GetTimestamp();
        var opponent = OpponentOf(Active);
        reserveAtOffer = opponent.Player.penaltyTimeLeft;
        GiveTimeToAnswer();
        if (opponent.IsBot)
            AnswerDoubleForBot(opponent);
    }

    private void GiveTimeToAnswer()
    {
        answerEnds = SinceOffer + TimeToAnswerDouble;
        next.Set(TimeSpan.FromSeconds(TimeToAnswerDouble + GraceToAnswerDouble), EndTimeToAnswer);
    }

    private float SinceOffer => (float)settings.Clock.GetElapsedTime(doubleOffered).TotalSeconds;

    /// <summary>Of the player who is asked. The game waits longer for him than for others, and that is at his own cost.</summary>
    private float ReserveToAnswer => Math.Max(0, reserveAtOffer - Math.Max(0, SinceOffer - TimeToAnswerDouble));

    private float GetTimeToAnswer() => game.isDoubleActive ? Math.Max(0, answerEnds - SinceOffer) : 0;

    /// <summary>Whoever has no line was never asked. To come back he has his reserve, as in a turn of his own.</summary>
    private void EndTimeToAnswer()
    {
        var opponent = OpponentOf(Active);
        NoticeSilence(opponent);
        if (ReserveToAnswer <= 0 || opponent is { IsAway: false, Connection: null })
        {
            AnswerDouble(isAccepted: false);
            return;
        }
        next.Set(TimeSpan.FromSeconds(ReserveToAnswer), () => AnswerDouble(isAccepted: false));
        if (opponent.IsAway)
            return;
        // He may have answered in time on a line that has only just fallen silent.
        opponent.Connection!.WhenHeard(() => Post(() =>
        {
            if (state == GameState.Active && game.isDoubleActive && GetTimeToAnswer() == 0 && !opponent.IsAway)
                AnswerDouble(isAccepted: false);
        }));
    }

    /// <summary>The line of a player is back who may not have heard of the offer.</summary>
    private void AskAgain(Seat seat)
    {
        if (state != GameState.Active || !game.isDoubleActive || seat == Active || ReserveToAnswer <= 0)
            return;
        seat.Player.penaltyTimeLeft = ReserveToAnswer;
        GiveTimeToAnswer();
        if (Active.Connection is not null) // a bot has no clock to set right
            ShowState(Active);
    }

    private void AnswerDouble(bool isAccepted)
    {
        next.Stop();
        if (!isAccepted)
        {
            // The offer stays open: it tells why the game has ended, also to a player who comes back later.
            End(Active, WinType.Normal);
            return;
        }
        // If his line had stood still, that would be known by now. He has spoken on and answered no heartbeat, and wins no time by that. A bot is late only
        // if the server has slept.
        if (OpponentOf(Active) is { IsBot: false } late && SinceOffer > answerEnds + SocketConnection.TimeToNoticeSilence.TotalSeconds)
            late.Player.penaltyTimeLeft = ReserveToAnswer;
        game.isDoubleActive = false;
        clock.Resume();
        if (TryRaiseStakes())
        {
            Send(Active, GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new DoubleOffered { accepted = true, timeLeft = clock.AllShown } });
            SendOthers(Active, GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new DoubleOffered { doubleComplete = true, timeLeft = clock.AllShown } });
        }
        else
            ShowStateToAll();
        if (Active.IsBot)
            RollForBot();
    }

    /// <summary>One of the two may have spent the gold since the offer. Then it falls through.</summary>
    private bool TryRaiseStakes()
    {
        var raise = game.nextDoubleBet - game.betPool;
        var before = (game.betPool, game.curDoubleValue, game.curDoubleUser);
        (game.betPool, game.curDoubleValue, game.curDoubleUser) = (game.nextDoubleBet, 2 * game.curDoubleValue, OpponentOf(Active).Index);
        var isPaid = TryBook(books =>
        {
            if (!Players.All(player => books.TryStake(player.Account!.Value, Id, raise)))
                return false;
            Save(books);
            return true;
        });
        if (!isPaid)
            (game.betPool, game.curDoubleValue, game.curDoubleUser) = before;
        else
            foreach (var bot in Seats.Where(static seat => seat.Account is null))
                bot.Player.coins -= raise;
        CountCoins();
        game.nextDoubleBet = GetNextDoubleBet();
        return isPaid;
    }

    /// <summary>The pot after the next double: no player can put in more than the purse holds.</summary>
    private long GetNextDoubleBet() => game.betPool + Math.Min(game.betPool, Seats.Min(seat => seat.Player.coins));

    /// <summary>Looks into the purses of the players; a bot has none but what it shows.</summary>
    private void CountCoins() => accounts.Change(books =>
    {
        foreach (var player in Players)
            player.Player.coins = books.Find(player.Account!.Value)!.Gold;
    });
}
