using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

/// <summary>Why a move was turned down.</summary>
public enum MoveRefusal
{
    None,
    NoPlayer,
    NoChecker,
    WrongStart,
    NotOnTop,
    MissingDice,
    AlreadyBorneOff,
    InvalidFromBar,
    InvalidBearOff,
    InvalidOnBoard,
}

/// <summary>The rules of play on a game's board. Server and clients ask the same ones, so that they always agree.</summary>
public static class Moves
{
    /// <summary>The checkers that can move, each with the die values that it can use. Of the dice that bear it off only the smallest is
    /// listed.</summary>
    public static Dictionary<int, List<int>> GetActiveTokensWithSteps(this GameData game, IEnumerable<int> rolls, int playerIndex)
    {
        var position = game.GetPosition();
        int[] values = [.. rolls.Distinct().Order()];
        var movable = new Dictionary<int, List<int>>();
        for (int place = 1; place < Place.Count; place++)
        {
            if (position[playerIndex, place] == 0)
                continue;
            var steps = new List<int>(values.Length);
            foreach (int die in values)
            {
                if (!position.CanMove(playerIndex, place, die))
                    continue;
                steps.Add(die);
                if (die >= place)
                    break;
            }
            if (steps.Count > 0)
                movable.Add(game.GetStack(playerIndex, place)[^1], steps);
        }
        return movable;
    }

    /// <summary>Whether one die can move one checker.</summary>
    public static bool CanMove(this GameData game, TokenData token, int roll) =>
        token.state != TokenState.BearingOff && game.IsOnTop(token) && game.GetPosition().CanMove(token.playerIndex, token.Place, roll);

    /// <summary>Whether a player has any move left with the dice of the roll.</summary>
    public static bool HasMoves(this GameData game, int playerIndex) =>
        game.GetPlayer(playerIndex) is { } player && game.GetActiveTokensWithSteps(player.rolledDices, playerIndex).Count > 0;

    public static bool IsBearingOffAllowed(this GameData game, int playerIndex) => game.GetPosition().IsBearingOffAllowed(playerIndex);

    /// <summary>
    /// The points that a checker can reach, each with the dice to use; bearing off stands under -1. Where a forced move would be played by
    /// itself, or feature items wait on a point on the way, only single dice are offered.
    /// </summary>
    public static Dictionary<int, List<int>> GetValidTargetPointIndices(
        this GameData game, int playerIndex, TokenData token, IEnumerable<int> diceRolls)
    {
        var targets = new Dictionary<int, List<int>>();
        if (token.state == TokenState.BearingOff || !game.IsOnTop(token))
            return targets;

        int[] dice = [.. diceRolls.Order()];
        var moves = new MoveList(stackalloc Move[8]);
        game.GetPosition().FindMoves(playerIndex, token.Place, dice, ref moves);
        bool singleDiceOnly = game.GetActiveTokensWithSteps(dice, playerIndex).IsForced();
        foreach (var move in moves.Found)
        {
            int point = move.BearsOff ? Place.OffBoardPoint : Place.ToPoint(playerIndex, move.To);
            var steps = move.GetSteps(dice);
            if (steps.Count == 1)
                singleDiceOnly |= game.HasAmmoDataAt(point);
            else if (singleDiceOnly)
                break;
            targets.Add(point, steps);
        }
        return targets;
    }

    /// <summary>The only move that the dice leave, if they leave just one: a single checker with a single die value. Every client plays it
    /// by itself, and no client sends it.</summary>
    public static (int TokenIndex, int Die)? GetForcedMove(this GameData game, int playerIndex)
    {
        if (game.GetPlayer(playerIndex) is not { } player)
            return null;
        var movable = game.GetActiveTokensWithSteps(player.rolledDices, playerIndex);
        return movable.IsForced() ? (movable.First().Key, movable.First().Value[0]) : null;
    }

    /// <summary>Plays the forced moves that follow from the roll or from the last move, one after the other, and returns them.</summary>
    public static List<TokenMove> PlayForcedMoves(this GameData game, int playerIndex)
    {
        var played = new List<TokenMove>();
        while (game.GetForcedMove(playerIndex) is var (tokenIndex, die)
            && game.MoveToken(playerIndex, tokenIndex, [die], game.GetPlayer(playerIndex)!.tokenData[tokenIndex].pointIndex) is { } move)
            played.Add(move);
        return played;
    }

    /// <summary>Whether a move is legal: the checker lies where the mover says, on top, the dice are there, and the rules offer it.</summary>
    public static MoveRefusal CheckMove(this GameData game, int playerIndex, int tokenIndex, IReadOnlyList<int> steps, int start)
    {
        if (game.GetPlayer(playerIndex) is not { } player)
            return MoveRefusal.NoPlayer;
        if (player.GetToken(tokenIndex) is not { } token)
            return MoveRefusal.NoChecker;
        if (start != token.pointIndex)
            return MoveRefusal.WrongStart;
        if (steps.Count == 0 || steps.Any(die => steps.Count(step => step == die) > player.rolledDices.Count(rolled => rolled == die)))
            return MoveRefusal.MissingDice;
        if (token.state == TokenState.BearingOff)
            return MoveRefusal.AlreadyBorneOff;
        if (!game.IsOnTop(token))
            return MoveRefusal.NotOnTop;

        int from = token.Place;
        var position = game.GetPosition();
        if (steps.Count == 1 ? position.CanMove(playerIndex, from, steps[0]) : CanCombine(position, playerIndex, from, player.rolledDices, steps))
            return MoveRefusal.None;
        return from == Place.Bar ? MoveRefusal.InvalidFromBar
            : steps.Sum() >= from ? MoveRefusal.InvalidBearOff
            : MoveRefusal.InvalidOnBoard;
    }

    /// <summary>Moves a checker by the sum of some dice, hits, bears off, and notes the move. An illegal move changes nothing and gives
    /// null; <see cref="CheckMove"/> says why.</summary>
    public static TokenMove? MoveToken(this GameData game, int playerIndex, int tokenIndex, IReadOnlyList<int> steps, int start)
    {
        if (game.CheckMove(playerIndex, tokenIndex, steps, start) != MoveRefusal.None)
            return null;

        var player = game.GetPlayer(playerIndex)!;
        var token = player.tokenData[tokenIndex];
        int from = token.Place;
        int to = from - steps.Sum();
        foreach (int die in steps)
            player.rolledDices.Remove(die);

        Pop(game.GetStack(playerIndex, from));
        var move = new TokenMove
        {
            tokenIndex = tokenIndex,
            activeIndex = playerIndex,
            nums = [.. steps],
            start = start,
            end = Place.ToPoint(playerIndex, to),
            fromBar = from == Place.Bar,
            toBearingOff = to <= Place.Tray,
            hitTokenIndex = to > Place.Tray ? Hit(game, player, to) : -1,
        };
        token.PutOnPoint(to);
        game.GetStack(playerIndex, to).Add(tokenIndex);
        if (move.toBearingOff && ++player.goalCount >= game.gameConfig.GetGoalRequired())
            player.playerState = PlayerState.Completed;
        game.previousMovesData.Add(move);
        return move;
    }

    /// <summary>Takes the last move of the turn back and returns it. Null when there is none, or when it has ended the game.</summary>
    public static TokenMove? ReverseMove(this GameData game)
    {
        if (game.previousMovesData is not [.., var move]
            || game.GetPlayer(move.activeIndex) is not { } player || player.IsGameOver()
            || player.GetToken(move.tokenIndex) is not { } token || !game.IsOnTop(token))
            return null;

        game.previousMovesData.RemoveAt(game.previousMovesData.Count - 1);
        Pop(game.GetStack(player.index, token.Place));
        if (token.state == TokenState.BearingOff)
            player.goalCount--;
        if (move.hitTokenIndex >= 0)
            PutBack(game, player, move.hitTokenIndex, Place.ForOpponent(token.Place));

        if (move.fromBar)
            token.PutOnBar();
        else
            token.PutOnPoint(Place.OfPoint(player.index, move.start));
        game.GetStack(player.index, token.Place).Add(token.index);
        player.rolledDices.AddRange(move.nums ?? []);
        return move;
    }

    private static bool IsForced(this Dictionary<int, List<int>> movable) => movable.Count == 1 && movable.First().Value.Count == 1;

    private static bool IsOnTop(this GameData game, TokenData token) =>
        game.GetStack(token.playerIndex, token.Place) is [.., var top] && top == token.index;

    private static bool CanCombine(Position position, int playerIndex, int from, List<int> rolled, IReadOnlyList<int> steps)
    {
        int[] dice = [.. rolled.Order()];
        var moves = new MoveList(stackalloc Move[8]);
        position.FindMoves(playerIndex, from, dice, ref moves);
        foreach (var move in moves.Found)
            if (move.GetSteps(dice).SequenceEqual(steps.Order()))
                return true;
        return false;
    }

    /// <summary>Sends a lone opposing checker on a place to its bar and returns its index; -1 when there is none.</summary>
    private static int Hit(GameData game, PlayerData player, int place)
    {
        int opponent = player.GetOpponentIndex();
        var stack = game.GetStack(opponent, Place.ForOpponent(place));
        if (stack.Count == 0)
            return -1;
        int hit = Pop(stack);
        game.GetPlayer(opponent)!.tokenData[hit].PutOnBar();
        game.GetStack(opponent, Place.Bar).Add(hit);
        player.killCount++;
        return hit;
    }

    private static void PutBack(GameData game, PlayerData player, int hit, int place)
    {
        int opponent = player.GetOpponentIndex();
        Pop(game.GetStack(opponent, Place.Bar));
        game.GetPlayer(opponent)!.tokenData[hit].PutOnPoint(place);
        game.GetStack(opponent, place).Add(hit);
        player.killCount--;
    }

    private static int Pop(List<int> stack)
    {
        int top = stack[^1];
        stack.RemoveAt(stack.Count - 1);
        return top;
    }
}
