using System.Numerics;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Plays a roll and returns the board after it, still seen by the player.</summary>
internal interface IPlayer
{
    Board Play(in Board board, (int Die, int Other) roll);
}

/// <summary>A bot as it sits at the tables.</summary>
internal sealed class BotOfLevel(Skill skill, Board start) : IPlayer
{
    private readonly Thinker thinker = new(Judge.For(in start, skill.SeesShots), skill);
    private ulong turns;

    public Board Play(in Board board, (int Die, int Other) roll) =>
        thinker.Choose(in board, roll.Die, roll.Other, roll.Die == roll.Other ? 4 : 2, mood: turns++).After;
}

/// <summary>The first step of the ladder: looks one turn ahead and adds up pips, blots, points and anchors.</summary>
internal sealed class PlainPlayer : IPlayer
{
    private const uint Wall = 0b111111u << 3, Anchors = 0b111111u << 19;

    private readonly TurnFinder finder = new();

    public Board Play(in Board board, (int Die, int Other) roll)
    {
        Board best = default;
        float most = float.MinValue;
        foreach (ref readonly var turn in finder.Find(in board, roll))
            if (Rate(turn.After) is var rated && rated > most)
                (best, most) = (turn.After, rated);
        return best;
    }

    private static float Rate(in Board board)
    {
        var own = board.Roller;
        float rated = board.Other.Pips - own.Pips;
        if (!board.HasContact)
            return rated + 10 * own[Place.Tray] - 3 * own.Count(~Checkers.Home & ~Checkers.Tray);
        for (int place = 1; place <= Place.Points; place++)
            if (own[place] == 1)
                rated -= (Place.Bar - place) * GetRisk(board.Other, Place.ForOpponent(place));
            else if (own[place] > 3)
                rated -= own[place] - 3;
        return rated + 5 * BitOperations.PopCount(own.Pairs & Wall) + ((own.Pairs & Anchors) != 0 ? 1 : 0);
    }

    /// <summary>How likely a single checker is hit: often within the reach of one die, seldom within that of two.</summary>
    private static float GetRisk(in Checkers other, int place)
    {
        uint behind = other.Any >> place;
        return (behind & 0b1111110) != 0 ? .3f : (behind & 0b1111110000000) != 0 ? .1f : 0;
    }
}

/// <summary>The computer of the game on the device, as far as it moves by its score.</summary>
internal sealed class ScorePlayer : IPlayer
{
    private readonly SimBot bot = new(BotParameters.Default);

    public Board Play(in Board board, (int Die, int Other) roll)
    {
        var position = new Position();
        for (int place = 0; place < Place.Count; place++)
            (position[0, place], position[1, place]) = (board.Roller[place], board.Other[place]);
        List<int> dice = roll.Die == roll.Other ? [roll.Die, roll.Die, roll.Die, roll.Die] : [Math.Min(roll.Die, roll.Other), Math.Max(roll.Die, roll.Other)];
        while (Choose(in position, [.. dice]) is { } move)
        {
            position.Move(0, move.From, move.To);
            foreach (int die in move.GetSteps([.. dice]))
                dice.Remove(die);
        }
        return Board.Of(in position, 0);
    }

    private Move? Choose(in Position position, int[] dice)
    {
        var moves = new MoveList(stackalloc Move[BotEngine.MaxMoves]);
        for (int place = 1; place < Place.Count; place++)
            if (position[0, place] > 0)
                position.FindMoves(0, place, dice, ref moves);
        return moves.Count == 0 ? null : moves.Found[bot.ChooseMove(in position, 0, dice, moves.Found)];
    }
}
