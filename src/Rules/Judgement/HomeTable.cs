using System.Numerics;

namespace Ruzizezare.Rules.Judgement;

/// <summary>
/// How many turns a side needs to bear off when all its checkers are home, for each of the 54,264 ways in which they can stand. It is exact,
/// and worked out when it is first asked for, which takes half a second.
/// </summary>
internal sealed class HomeTable
{
    private const int MaxCheckers = 15;
    private const int MaxTurns = 20;   // more are needed less than once in a million times

    private static readonly Lazy<HomeTable> instance = new(static () => new HomeTable());
    private static readonly int[] ways = FindWays();

    private readonly float[] average = new float[Choose(MaxCheckers + Place.HomeEnd, Place.HomeEnd)];
    private readonly float[] idle = new float[Choose(MaxCheckers + Place.HomeEnd, Place.HomeEnd)]; // by position, the chance of a turn that takes none off
    private readonly float[] unfinished; // by position, the chance that it needs more than so many turns

    private HomeTable()
    {
        unfinished = new float[average.Length * MaxTurns];
        var finder = new TurnFinder();
        for (int position = 1; position < average.Length; position++)
            Solve(position, finder);
    }

    public static HomeTable Instance => instance.Value;

    /// <summary>Turns that a side needs on average.</summary>
    public float GetTurns(in Checkers home) => average[GetNumber(in home)];

    /// <summary>The end of a race in which both sides are home.</summary>
    public Outlook Judge(in Board board)
    {
        var own = GetUnfinished(GetNumber(board.Roller));
        var other = GetUnfinished(GetNumber(board.Other));
        float win = 0, before = 1;
        for (int turn = 0; turn < MaxTurns; turn++)
        {
            win += (before - own[turn]) * (turn == 0 ? 1 : other[turn - 1]);
            before = own[turn];
        }
        // Whoever is home takes a checker off in one turn or, rarely, in two.
        float winDouble = (board.Other.Any & Checkers.Tray) != 0 ? 0 : 1 - own[0] + (own[0] - own[1]) * idle[GetNumber(board.Other)];
        float loseDouble = (board.Roller.Any & Checkers.Tray) != 0 ? 0 : (1 - other[0]) * idle[GetNumber(board.Roller)];
        return new Outlook(win, winDouble, 0, loseDouble, 0);
    }

    private void Solve(int position, TurnFinder finder)
    {
        var board = new Board(GetCheckers(position), default);
        var own = GetUnfinished(position);
        for (int die = 1; die <= 6; die++)
            for (int other = 1; other <= die; other++)
            {
                int best = 0;
                float least = float.MaxValue;
                bool isIdle = false;
                foreach (ref readonly var turn in finder.Find(in board, die, other, die == other ? 4 : 2))
                    if (GetNumber(turn.After.Roller) is var next && average[next] < least)
                        (best, least, isIdle) = (next, average[next], (turn.After.Roller.Any & Checkers.Tray) == 0);
                if (best == 0)
                    continue; // done in this turn
                float chance = (die == other ? 1 : 2) / 36f;
                idle[position] += isIdle ? chance : 0;
                own[0] += chance;
                var rest = GetUnfinished(best);
                for (int turn = 1; turn < MaxTurns; turn++)
                    own[turn] += chance * rest[turn - 1];
            }
        average[position] = 1;
        foreach (float chance in own)
            average[position] += chance;
    }

    private Span<float> GetUnfinished(int position) => unfinished.AsSpan(position * MaxTurns, MaxTurns);

    /// <summary>Numbers the positions without a gap, and so that every move leads to a lower number.</summary>
    private static int GetNumber(in Checkers home)
    {
        int number = 0, checkers = 0;
        for (int place = Place.HomeEnd; place > 0; place--)
            number += ways[(Place.HomeEnd - place) * (MaxCheckers + 1) + (checkers += home[place])];
        return number;
    }

    private static Checkers GetCheckers(int number)
    {
        Span<int> onward = stackalloc int[Place.HomeEnd + 2]; // checkers on a place and farther back
        onward.Clear();
        for (int place = 1; place <= Place.HomeEnd; place++)
        {
            var fewer = ways.AsSpan((Place.HomeEnd - place) * (MaxCheckers + 1), MaxCheckers + 1);
            onward[place] = MaxCheckers;
            while (fewer[onward[place]] > number)
                onward[place]--;
            number -= fewer[onward[place]];
        }
        var home = new Checkers();
        for (int place = 1; place <= Place.HomeEnd; place++)
            for (int i = onward[place + 1]; i < onward[place]; i++)
                home = home.Add(1u << place);
        return home;
    }

    /// <summary>By place and by the checkers that stand there or farther back: how many positions have fewer of them there.</summary>
    private static int[] FindWays() =>
    [
        .. from depth in Enumerable.Range(1, Place.HomeEnd)
           from checkers in Enumerable.Range(0, MaxCheckers + 1)
           select Choose(checkers + depth - 1, depth),
    ];

    private static int Choose(int all, int some) =>
        Enumerable.Range(1, some).Aggregate(1, (product, i) => product * (all - some + i) / i);
}
