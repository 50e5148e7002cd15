/*
 * Keeps the client's own picture of a game in step with the server's messages and plays the
 * client's turns. Each message that the reading loop lets through goes to ReactAsync, which
 * changes the picture and, where it is this client's move, goes on with the turn: perhaps a check,
 * then doubling, dice, re-rolls and moves. A turn often stops after a question and is taken up
 * again by the handler of its answer. Whatever the picture cannot explain is noted in
 * Disagreements, and a finished game is handed back through result.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Siege;

// The game as this client sees it.
public sealed partial class ScriptedClient
{
    private const double ChanceToDouble = 0.05;
    private const double ChanceToAccept = 0.7;
    private const double ChanceToReRoll = 0.1;
    private const double ChanceToTakeBack = 0.1;
    private const double ChanceToQuit = 0.001;

    private GameData game = new(new GameConfiguration());
    /// <summary>
    /// Set when a game is over; the reading loop returns it and clears it for the next game.
    /// </summary>
    private GameEnd? result;
    /// <summary>
    /// True from the start of the game to the first turn switch; meanwhile neither doubles nor
    /// re-rolls are allowed.
    /// </summary>
    private bool isFirstTurn;
    /// <summary>
    /// Keeps the stake from being taken twice, and tells Finish whether there is a stake to give
    /// back.
    /// </summary>
    private bool hasPaid;
    private string? pictureToCompare; // before the answer to a check that this client asked for out of doubt

    private PlayerData Self => game.GetPlayer(game.selfIndex)!;

    private bool IsOwnTurn => game.activeIndex == game.selfIndex;

    /// <summary>
    /// Messages that match no case, or come without the payload their case needs, change nothing.
    /// </summary>
    private async Task ReactAsync(WireMessage message)
    {
        switch (message)
        {
            case RoomJoinAckMessage { Payload: { } joined }:
                (wish, askedAt) = (null, null);
                hasPaid = false;
                // Joining alone costs nothing: the stake leaves the purse only with the first
                // toss, so both sides must still agree here.
                Compare("The purse", Gold, joined.coins);
                Begin(joined.gameMode, joined.roomType, joined.matchType, joined.suiteType, joined.roomCost, joined.isDoublingDisabled);
                game.Init(joined);
                game.InitPointsData();
                break;
            case PlayerInfoMessage { Payload: { } player } when game.tosses.Count == 0: // later it tells whose line is gone or back
                game.AddPlayer(player);
                game.InitPointsData();
                break;
            case TossMessage { Payload: { } toss }:
                game.StartToss(toss);
                game.isUserGoldZero = toss.isUserGoldZero;
                // With a stake of 500, a purse of 5000 falls to 4500 at the first toss. Any later
                // toss finds hasPaid set and takes nothing.
                if (toss.isFirstToss && !hasPaid)
                    Gold -= game.gameConfig.roomCost;
                hasPaid = true;
                break;
            case GameStartMessage { Payload: { } start }:
                game.StartGame(start);
                isFirstTurn = true;
                await BeginTurnAsync();
                break;
            case TurnSwitchMessage { Payload: { } turn }:
                // Must be asked before SwitchTurn, while activeIndex still names the player whose
                // turn is ending.
                if (game.HasMoves(game.activeIndex))
                    Disagreements.Add("The turn went on while there were moves left.");
                isFirstTurn = false;
                // Without this, ReverseMove could reach back into the turn before, and MoveAsync
                // would count old moves as made in the new one.
                game.previousMovesData.Clear();
                game.SwitchTurn(turn);
                await BeginTurnAsync();
                break;
            case DiceRollMessage:
                game.RollDice(game.activeIndex);
                // Forced moves are not sent by the side that plays them, so this client has to
                // make the opponent's by itself, here and after each move that is reported.
                game.PlayForcedMoves(game.activeIndex);
                break;
            case FetchDiceAckMessage { Payload: { } ack }:
                game.RollExtraDice(game.selfIndex, ack.dices!);
                // Takes up the turn that RollAsync left when it asked for missing dice.
                await KeepOrReRollAsync();
                break;
            case UpdateDiceMessage { Payload: { } update }:
                game.UpdateDice(update.activeIndex, update.dices);
                game.nextUndoCost = update.nextUndoCost;
                break;
            case TokenMoveMessage { Payload: { } move }:
                if (game.MoveToken(move.activeIndex, move.tokenIndex, move.nums!, move.start) is null)
                    Disagreements.Add($"The opponent's move from {move.start} by {string.Join('+', move.nums!)} is not possible here.");
                game.PlayForcedMoves(game.activeIndex);
                break;
            // In spite of its name this takes a move back: MoveAsync sends the same message after
            // its own ReverseMove.
            case { PayloadURI: GamePayloadURI.RedoMove }:
                if (game.ReverseMove() is null)
                    Disagreements.Add("The opponent took back a move that was not made here.");
                break;
            case UndoAckMessage { Payload: { } ack }:
                // The price is the one that stood when the re-roll was asked for, so it is paid
                // before the answer is applied to the game.
                Gems -= game.nextUndoCost;
                Self.Undo(ack);
                game.UpdateOnUndoAck(ack);
                game.RollDice(game.selfIndex);
                // If another re-roll is allowed, the new dice are weighed like the first ones.
                // Otherwise they stand, and the moves follow without a DiceRoll message.
                await (ack.canNextUndo ? KeepOrReRollAsync() : MoveAsync(playsForced: true));
                break;
            case DoubleOfferedMessage { Payload: { } offer }:
                await ReactAsync(offer);
                break;
            case RoomCheckAckMessage { Payload: { } state }:
                await ReactAsync(state);
                break;
            case GameEndMessage { Payload: { } end } when !isLeaving: // the answer to the goodbye brings it, too
                Finish(end);
                break;
            case GameQuitMessage { Payload: { } quit }:
                Finish(quit.gameEnd);
                break;
        }
    }

    /// <summary>
    /// Starts from an empty GameData, so nothing of an earlier game or picture is carried over.
    /// Callers must run Init and InitPointsData on it before they use it.
    /// </summary>
    private void Begin(GameMode mode, RoomType roomType, MatchType matchType, SuiteType suite, long cost, bool isDoublingDisabled) =>
        game = new GameData(new GameConfiguration
        {
            gameMode = mode,
            gameType = GameType.Dudar,
            roomType = roomType,
            matchType = matchType,
            suiteType = suite,
            roomCost = cost,
            isDoublingDisabled = isDoublingDisabled,
            isRemoteGame = true,
        });

    private async Task BeginTurnAsync()
    {
        // Nothing is sent for a blocked player; the client waits for the next message.
        if (!IsOwnTurn || game.IsPlayerBlocked(game.selfIndex))
            return;
        await BeforeTurn();
        ForgetQuestions();
        // Drawn without Happens, so a client with a Mind checks as well. At the default of 1 the
        // test always holds, since NextDouble stays below 1; at 0 it never does. After a check,
        // the turn goes on from the handler of its answer.
        if (random.NextDouble() < Doubt)
        {
            pictureToCompare = Describe();
            await CheckAsync();
        }
        else
            await RollAsync();
    }

    /// <summary>Before the dice are kept the player may double, and afterwards buy others.</summary>
    private async Task RollAsync()
    {
        if (Happens(ChanceToQuit))
        {
            await LeaveAsync();
            return;
        }
        // A Mind decides for itself; without one, chance does. The turn then rests until the
        // answer comes, and an accepted double leads back into this method.
        if (CanDouble() && (Mind?.WantsToDouble(game, game.selfIndex, isLast: true) ?? Happens(ChanceToDouble)))
        {
            game.isDoubleActive = true;
            await SendAsync(GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new DoubleOffered { offered = true } });
            return;
        }
        // Dice may be known ahead of the roll. Only when two are not at hand are they fetched, and
        // the FetchDiceAck case goes on from there.
        if (!Self.HasDices(2))
        {
            await SendAsync(GamePayloadURI.FetchDice, new FetchDiceMessage { Payload = new FetchDice { activeIndex = game.selfIndex, numDices = 2 } });
            return;
        }
        game.RollDice(game.selfIndex);
        await KeepOrReRollAsync();
    }

    // The table's word on higher doubles is the server's; the first one is allowed everywhere.
    private bool CanDouble() => !isFirstTurn && game.gameConfig.IsValidModeForDoubling() && game.gameConfig.roomCost > 0 && game.curDoubleValue < 2
        && game.curDoubleUser != 1 - game.selfIndex && Self.sameTurnUndoCount == 0 && !game.isUserGoldZero && game.nextDoubleBet > game.betPool;

    private async Task KeepOrReRollAsync()
    {
        // The first re-roll of a turn also needs undoCount below maxUndoCount, further ones do
        // not. With both at 2, a turn that has one re-roll may have another within its own limit,
        // but a turn without any may not begin.
        var mayReRoll = !isFirstTurn && Gems >= game.nextUndoCost && Self.sameTurnUndoCount < game.maxSameTurnUndoCount
            && (Self.sameTurnUndoCount > 0 || Self.undoCount < game.maxUndoCount);
        if (mayReRoll && Happens(ChanceToReRoll))
        {
            await SendAsync(GamePayloadURI.Undo, new UndoMessage { Payload = new DiceUndo { activeIndex = game.selfIndex, numDices = 2 } });
            return;
        }
        // Says that the dice are kept, which has to reach the server before the moves made with
        // them.
        await SendAsync(GamePayloadURI.DiceRoll, new DiceRollMessage { Payload = new DiceRoll { activeIndex = game.selfIndex, numDices = 2 } });
        await MoveAsync(playsForced: true);
    }

    /// <summary>Moves until nothing can be moved, and takes some of the moves back on the way.</summary>
    private async Task MoveAsync(bool playsForced)
    {
        // Not after a check, when the state has just been taken from the server as it stands.
        if (playsForced)
            game.PlayForcedMoves(game.selfIndex);
        while (!game.IsGameOver())
        {
            // The chance is drawn first, so ReverseMove runs only when a move shall really go
            // back. Each further one needs a new draw: two in a row come about once in a hundred
            // times. The loop also ends when nothing is left to take back.
            while (Happens(ChanceToTakeBack) && game.ReverseMove() is not null)
                await SendAsync(GamePayloadURI.RedoMove, new WireMessage());
            if (!game.HasMoves(game.selfIndex))
            {
                // A turn in which no move stands ends without this message.
                if (game.previousMovesData.Count > 0)
                    await SendAsync(GamePayloadURI.AllMovesDone, new WireMessage());
                return;
            }
            var move = Mind is null ? ChooseAtRandom() : Choose(Mind);
            await SendAsync(GamePayloadURI.TokenMove, new TokenMoveMessage { Payload = move });
            game.MoveToken(game.selfIndex, move.tokenIndex, move.nums!, move.start);
            game.PlayForcedMoves(game.selfIndex);
        }
    }

    /// <summary>
    /// With a Mind this is always false and draws no number, so such a client neither quits nor
    /// takes moves back.
    /// </summary>
    private bool Happens(double chance) => Mind is null && random.NextDouble() < chance;

    private TokenMove Choose(BotPlayer mind)
    {
        // Cannot be asked without a possible move; MoveAsync has made sure of one with HasMoves.
        var move = mind.ChooseMove(game, game.selfIndex)!;
        return new TokenMove { tokenIndex = move.TokenIndex, activeIndex = game.selfIndex, nums = [.. move.Steps], start = move.StartPointIndex };
    }

    private TokenMove ChooseAtRandom()
    {
        // Picks the token first and then its target, so tokens are equally likely, however far
        // they can go. If one has a single target and another three, the first move comes up half
        // the time and each of the others one time in six.
        var movable = game.GetActiveTokensWithSteps(Self.rolledDices, game.selfIndex).Keys.ToArray();
        var token = Self.tokenData[movable[random.Next(movable.Length)]];
        var targets = game.GetValidTargetPointIndices(game.selfIndex, token, Self.rolledDices).Values.ToArray();
        return new TokenMove { tokenIndex = token.index, activeIndex = game.selfIndex, nums = targets[random.Next(targets.Length)], start = token.pointIndex };
    }

    /// <summary>
    /// The message has two meanings: with offered set it is the opponent's question, otherwise it
    /// says that a double has been accepted.
    /// </summary>
    private async Task ReactAsync(DoubleOffered offer)
    {
        if (offer.offered)
        {
            await AnswerDoubleAsync();
            return;
        }
        // Worked out before the pot changes. With a pot of 1000 and a next bet of 2000 the raise
        // is 1000: a purse of 5000 falls to 4000, one of 600 to 0.
        var raise = game.nextDoubleBet - game.betPool;
        Gold = Math.Max(0, Gold - raise);
        game.betPool += raise;
        game.curDoubleValue *= 2;
        // The cube goes to the player who accepted, not to the one whose turn it is; CanDouble
        // then keeps the other from doubling.
        game.curDoubleUser = 1 - game.activeIndex;
        game.isDoubleActive = false;
        // Both sides hear of the acceptance, but only the one who offered still has to roll.
        if (IsOwnTurn)
            await RollAsync();
    }

    private Task AnswerDoubleAsync() => SendAsync(GamePayloadURI.DoubleOffered, new DoubleOfferedMessage
    {
        Payload = new DoubleOffered { accepted = Mind?.TakesDouble(game, game.selfIndex, isLast: true) ?? random.NextDouble() < ChanceToAccept },
    });

    /// <summary>Takes the whole state in place of the own picture, and goes on from there.</summary>
    private async Task ReactAsync(RoomCheckAck state)
    {
        // An opponent who comes back is given time to answer, and the client that has offered a double is shown it. And whoever plays on and leaves in the moment in
        // which the opponent gives up is shown the end.
        if (!isChecking && wish is null && state.gameState != GameState.Matching && state.gameEnd is null && !(state.isDoublingActive && state.activeIndex == game.selfIndex))
            Disagreements.Add($"The server refused {lastSent}, while here: {Situation}");
        // Must come before askedAt is cleared, because Waits is reckoned from it and would be
        // zero.
        if (isChecking)
            Answered(Waits);
        (isChecking, wish, askedAt) = (false, null, null);
        // Taken out at once, so that one picture is compared only once. A check after a lost
        // connection may have none, and then nothing is compared.
        var picture = pictureToCompare;
        pictureToCompare = null;
        if (state.errorCode != 0)
        {
            // The game ended while the line was dead, and the client had said goodbye before.
            (Gold, Gems) = (state.coins, state.gems);
            result = new GameEnd();
            return;
        }
        Begin(state.gameMode, state.roomType, state.matchType, state.suiteType, state.roomCost, state.isDoublingDisabled);
        game.Init(state);
        game.InitPointsData();
        hasPaid = state.players is { Length: 2 };
        isFirstTurn = false; // a client cannot tell
        // Compared only after the new state is in game, as Describe reads it from there, and
        // before the purse is overwritten with the server's figures.
        if (picture is not null && state.gameEnd is null) // or the opponent has given up meanwhile
        {
            Compare("The picture", picture, Describe());
            Compare("The purse", Gold, state.coins);
            TurnsCompared++;
        }
        (Gold, Gems) = (state.coins, state.gems);

        if (state.gameEnd is { } end)
            result = end;
        else if (game.isDoubleActive && !IsOwnTurn)
            await AnswerDoubleAsync();
        else if (state.gameState == GameState.Active && IsOwnTurn && !game.isDoubleActive && !game.IsPlayerBlocked(game.selfIndex))
            await (Self.playerState == PlayerState.DiceRoll ? RollAsync() : MoveAsync(playsForced: false));
    }

    /// <param name="end">Null when the player has left before the game began.</param>
    private void Finish(GameEnd? end)
    {
        // Gives the stake back to a player who left before the start: after a stake of 500, a
        // purse of 4500 returns to 5000.
        if (end is null)
            Gold += hasPaid ? game.gameConfig.roomCost : 0; // shown two players after its line broke, it had counted the stake as paid
        else
            Gold += end.ranks![game.selfIndex] == 1 ? end.coinsWon : -end.coinsLost;
        // Never null, because the reading loop goes on until there is a result.
        result = end ?? new GameEnd();
    }

    private void Compare<T>(string what, T here, T there)
    {
        // Pictures are strings and purses numbers, so Equals compares their contents.
        if (!Equals(here, there))
            Disagreements.Add($"{what} is\n{here}\nhere and\n{there}\nat the server.");
    }

    /// <summary>All that a turn begins with.</summary>
    private string Describe() => string.Join('\n', game.GetPlayers().OrderBy(player => player.index).Select(player =>
        $"{string.Join(' ', player.tokenData.Select(token => token.Place))}; "
        + $"bar {string.Join(' ', game.GetBarData(player.index))}; off {string.Join(' ', game.GetBearingOffData(player.index))}; "
        + $"points {string.Join(' ', game.GetPointsData(player.index).Select(stack => $"{stack.Key}: {string.Join(' ', stack.Value)}"))}; "
        + $"dice {string.Join(' ', player.dices)}"))
        + $"\nseat {game.activeIndex} moves; pot {game.betPool}, next {game.nextDoubleBet}, cube {game.curDoubleValue} of {game.curDoubleUser}, re-roll {game.nextUndoCost}";
}
