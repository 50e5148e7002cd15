using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Rooms;

// What each player is shown of the room: the own seat is the local player, the other one, even a bot, a remote one.
internal sealed partial class Room
{
    private const int MaxMeterIntroductions = 3;

    /// <summary>Shows a player who comes back how the game stands. Dice that the player has seen already are kept.</summary>
    public void Resume(Seat seat, RoomCheck question)
    {
        if (IsTurnOf(seat, PlayerState.DiceRoll) && seat.HasSeenDice)
            CommitRoll();
        ShowState(seat);
        if (state == GameState.Over && Kind.HidesResult(this) && seat.Connection is { } connection)
        {
            // Once it has the result, a client asks for the series alone. Only that it has come may have been lost with the line.
            if (string.IsNullOrEmpty(question.roomId) && !string.IsNullOrEmpty(question.tournamentId))
                HearEnd(seat);
            else
                // He may see that he is out, and would not know why.
                accounts.Change(books => MissedEnd.Tell(connection, books, accounts));
        }
        TellMissed(seat);
        if (seats[1 - seat.Index] is { IsAway: true } other)
            TellOfLine(other, isAway: true);
        RepeatRematch(seat);
        AwaitHearing(seat);
    }

    /// <summary>The whole state. A client rebuilds its game from it, whatever it thought before.</summary>
    public void ShowState(Seat seat)
    {
        if (IsUnbooked)
            return;
        var answer = GetCheckAck(seat);
        Send(seat, GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage { Payload = answer, Count = seat.LastWord });
        if (answer.gameEnd is not null)
            AwaitHearingOfEnd(seat);
    }

    public void ShowStateToPlayers()
    {
        foreach (var player in Players)
            ShowState(player);
    }

    private RoomJoinAck GetJoinAck(Seat seat)
    {
        // As it was before the game. Older clients take the stake out themselves, at the first toss.
        var (gold, gems) = GetPurse(seat, withStake: true);
        var ack = new RoomJoinAck
        {
            coins = gold,
            gems = gems,
            isOnTicket = IsOnTicket(seat),
            roomCost = Terms.Cost,
            roomId = Id,
            players = GetCards(seat),
            gameMode = Terms.Mode,
            gameType = GameType.Dudar,
            roomType = Terms.RoomType,
            matchType = game.gameConfig.matchType,
            suiteType = Terms.Suite,
            nextUndoCost = GetReRollPrice(seat),
            freeRerollCount = seat.Extras.FreeReRolls,
            maxUndoCost = MaxTurnsWithReRoll,
            maxSameTurnUndoCount = MaxReRollsInTurn,
            totalGameUndoLeft = GetReRollsLeft(seat),
            isDoublingDisabled = Terms.IsDoublingDisabled,
            doublingTime = TimeToAnswerDouble,
            challengedGameCode = Terms.ChallengedCode,
            challengeExpireInSec = TimeLeftToAccept,
            betViewersCount = matchmaker.Onlookers,
            ammoData = seat.Extras.AmmoPieces,
            wasSeasonPassLiveAtStart = seat.Extras.WasSeasonPassLive,
            IsWinStreakOn = seat.Extras.IsWinStreakOn,
        };
        Kind.AddTo(ack, this, seat);
        return ack;
    }

    private RoomCheckAck GetCheckAck(Seat seat)
    {
        var ack = Describe(GetCards(seat));
        // Shown two players, an older client believes that the stake has been taken.
        var isPaid = state != GameState.Matching || Seats.Count() == 2;
        (ack.coins, ack.gems) = GetPurse(seat, withStake: !isPaid);
        ack.isOnTicket = IsOnTicket(seat);
        ack.gameEnd = seat.Result;
        ack.rerollNudge = seat.HasSeenDice && HasPoorRoll(seat);
        ack.totalGameUndoLeft = GetReRollsLeft(seat);
        (ack.nextUndoCost, ack.freeRerollCount) = (GetReRollPrice(seat), seat.Extras.FreeReRolls);
        ack.CanShowAdBasedReRoll = seat.Player.CanShowAdBasedReRoll;
        ack.probabilityMeterData = GetProbability(seat);
        ack.ammoData = seat.Extras.AmmoPieces;
        ack.ammoDelta = seat.Extras.Ammo;
        ack.wasSeasonPassLiveAtStart = seat.Extras.WasSeasonPassLive;
        ack.IsWinStreakOn = seat.Extras.IsWinStreakOn;
        ack.betViewersCount = matchmaker.Onlookers;
        Kind.AddTo(ack, this, seat);
        return ack;
    }

    /// <summary>All of a game that players and watchers see alike.</summary>
    private RoomCheckAck Describe(PlayerInfo[] players) => new()
    {
        players = players,
        roomCost = Terms.Cost,
        roomId = Id,
        gameMode = Terms.Mode,
        gameType = GameType.Dudar,
        roomType = Terms.RoomType,
        matchType = game.gameConfig.matchType,
        suiteType = Terms.Suite,
        gameState = state,
        playerCount = seats.Length,
        tosses = [.. game.tosses],
        tossIndex = game.tosses.Count / 2 - 1,
        activeIndex = game.activeIndex,
        turnTime = game.turnTime,
        timeLeft = clock.TurnShown,
        previousMoves = [.. game.previousMovesData],
        nextUndoCost = game.nextUndoCost,
        maxUndoCost = MaxTurnsWithReRoll,
        maxSameTurnUndoCount = MaxReRollsInTurn,
        isDoublingDisabled = Terms.IsDoublingDisabled,
        isAllInBet = Terms.IsAllIn,
        curDoubleValue = game.curDoubleValue,
        curDoubleUser = game.curDoubleUser,
        doublingTime = TimeToAnswerDouble,
        doubleTimeLeft = GetTimeToAnswer(),
        isDoublingActive = game.isDoubleActive,
        isUserGoldZero = game.isUserGoldZero,
        nextDoubleBet = game.nextDoubleBet,
        betPool = game.betPool,
        challengedGameCode = Terms.ChallengedCode,
        challengeExpireInSec = TimeLeftToAccept,
        spectators = [.. watchers.Select(static watcher => watcher.Card)],
    };

    private (long Gold, long Gems) GetPurse(Seat seat, bool withStake) => accounts.Change(books =>
    {
        var account = books.Find(seat.Account!.Value)!;
        return (account.Gold + (withStake ? books.GetStake(account.Id, Id) : 0), account.Gems);
    });

    private bool IsOnTicket(Seat seat) => accounts.Change(books => books.IsOnTicket(seat.Account!.Value, Id));

    /// <param name="viewer">Null for a watcher.</param>
    private PlayerInfo[] GetCards(Seat? viewer) => [.. Seats.Select(seat => GetCard(seat, viewer))];

    private PlayerInfo GetCard(Seat seat, Seat? viewer)
    {
        var card = seat.Player.GetPlayerInfo();
        card.playerType = seat == viewer ? PlayerType.Self : PlayerType.Remote;
        card.playerStats!.index = seat.Index;
        ShowMarks(card.tokens!, seat, viewer);
        if (state == GameState.Active && seat == Active)
            card.penaltyTimeLeft = clock.ReserveShown;
        if (card.playerState == PlayerState.DiceRoll)
        {
            card.rolls = [];
            if (!game.isFirstRoll && !seat.HasSeenDice)
                (card.dices, card.lastRolls) = ([], []);
        }
        // A client that comes back doesn't know which roll it is, but it knows when a turn has no re-roll left.
        if (IsRollFixed)
            card.sameTurnUndoCount = MaxReRollsInTurn;
        return card;
    }

    private ProbabilityMeterData GetProbability(Seat seat) => new()
    {
        WinRate = seats[1 - seat.Index] == null ? .5f : (float)game.GetPosition().GetWinRate(seat.Index, game.activeIndex),
        MaxTooltipShows = MaxMeterIntroductions,
    };
}
