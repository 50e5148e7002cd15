namespace Ruzizezare.Rules.Judgement;

/// <summary>Both sides, each by its own places: the one that rolls next and the other one.</summary>
internal readonly record struct Board(Checkers Roller, Checkers Other)
{
    public static Board Of(in Position position, int roller) => new(Checkers.Of(in position, roller), Checkers.Of(in position, 1 - roller));

    /// <summary>The same board when the other side rolls.</summary>
    public Board Turned() => new(Other, Roller);

    /// <summary>Whether a checker can still be hit.</summary>
    public bool HasContact => Roller.Rear + Other.Rear > Place.Bar;

    public bool AreBothHome => Roller.Rear <= Place.HomeEnd && Other.Rear <= Place.HomeEnd;

    /// <summary>A rough guess at how many turns the side that is ahead still needs.</summary>
    public float GetTurnsLeft() => Math.Min(GetTurns(Roller), GetTurns(Other));

    /// <summary>The roller takes a checker from one place to another, and hits.</summary>
    public Board Move(int from, int to)
    {
        var other = Other;
        if (to > Place.Tray)
        {
            uint target = 1u << Place.ForOpponent(to);
            if ((other.Any & target) != 0)
                other = other.Remove(target).Add(Checkers.Bar);
        }
        return new Board(Roller.Remove(1u << from).Add(1u << Math.Max(to, Place.Tray)), other);
    }

    // Near the end every turn takes two checkers off, and more with a double.
    private static float GetTurns(in Checkers side) => Math.Max(side.Pips / 8f, side.Count(~Checkers.Tray) / 2.3f);
}
