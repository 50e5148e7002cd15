using System.Runtime.CompilerServices;

namespace Ruzizezare.Rules.Judgement;

/// <summary>
/// How many turns a side needs to bear off when all its checkers are home, for each of the 54,264 ways in which they can stand. It is exact,
/// and worked out when it is first asked for.
/// </summary>
internal sealed class HomeTable
{
    /// <summary>All the work is done before the runtime would notice that it is worth optimising.</summary>
    private const MethodImplOptions AtOnce = MethodImplOptions.AggressiveOptimization;

    private const int MaxCheckers = 15;
    private const int Dice = 6, DiceOfDouble = 4;
    private const int MaxTurns = 20;   // more are needed less than once in a million times

    private static readonly Lazy<HomeTable> instance = new(static () => new HomeTable());
    private static readonly int[] ways = FindWays();

    private static readonly int positions = Choose(MaxCheckers + Place.HomeEnd, Place.HomeEnd);

    // By position.
    private readonly byte[] checkers = new byte[positions];
    private readonly float[] average = new float[positions]; // turns to the end
    private readonly float[] idle = new float[positions]; // the chance of a turn that takes none off
    private readonly float[] unfinished = new float[positions * MaxTurns]; // the chances to need more than one turn, two, three …

    private HomeTable()
    {
        var ends = new int[positions * Dice * DiceOfDouble];
        for (int position = 1; position < positions; position++)
            Solve(position, ends);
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
        // A player who is home takes a checker off in one turn or, rarely, in two.
        float winDouble = (board.Other.Any & Checkers.Tray) != 0 ? 0 : 1 - own[0] + (own[0] - own[1]) * idle[GetNumber(board.Other)];
        float loseDouble = (board.Roller.Any & Checkers.Tray) != 0 ? 0 : (1 - other[0]) * idle[GetNumber(board.Roller)];
        return new Outlook(win, winDouble, 0, loseDouble, 0);
    }

    /// <param name="ends">Where it is best to end, by position, die, and how many times that die is played.</param>
    [MethodImpl(AtOnce)]
    private void Solve(int position, int[] ends)
    {
        Span<int> onward = stackalloc int[Place.HomeEnd + 2];
        CountOnward(position, onward);
        checkers[position] = (byte)onward[1];
        Span<int> steps = stackalloc int[Dice * Place.HomeEnd]; // what one die leads to
        Span<int> counts = stackalloc int[Dice];
        for (int die = 0; die < Dice; die++)
        {
            counts[die] = FindSteps(position, onward, die + 1, steps[(die * Place.HomeEnd)..]);
            for (int time = 0; time < DiceOfDouble; time++)
                ends[GetEntry(position, die) + time] = FindBest(steps.Slice(die * Place.HomeEnd, counts[die]), ends, die, time);
        }

        for (int die = 0; die < Dice; die++)
        {
            Count(position, ends[GetEntry(position, die) + DiceOfDouble - 1], 1 / 36f);
            for (int other = 0; other < die; other++)
            {
                int one = FindBest(steps.Slice(die * Place.HomeEnd, counts[die]), ends, other, 1);
                int two = FindBest(steps.Slice(other * Place.HomeEnd, counts[other]), ends, die, 1);
                Count(position, average[one] < average[two] ? one : two, 2 / 36f);
            }
        }
        average[position] = 1;
        foreach (float chance in GetUnfinished(position))
            average[position] += chance;
    }

    /// <summary>Adds a roll that ends on another position.</summary>
    [MethodImpl(AtOnce)]
    private void Count(int position, int end, float chance)
    {
        if (end == 0)
            return; // done in this turn
        idle[position] += checkers[end] == checkers[position] ? chance : 0;
        var own = GetUnfinished(position);
        var rest = GetUnfinished(end);
        own[0] += chance;
        for (int turn = 1; turn < MaxTurns; turn++)
            own[turn] += chance * rest[turn - 1];
    }

    /// <summary>The best end after one of the steps and a die that is played so many times more.</summary>
    [MethodImpl(AtOnce)]
    private int FindBest(ReadOnlySpan<int> steps, int[] ends, int die, int times)
    {
        int best = -1;
        foreach (int step in steps)
            if ((times == 0 ? step : ends[GetEntry(step, die) + times - 1]) is var end && (best < 0 || average[end] < average[best]))
                best = end;
        return best;
    }

    [MethodImpl(AtOnce)]
    private static int FindSteps(int position, ReadOnlySpan<int> onward, int die, Span<int> steps)
    {
        int count = 0;
        for (int place = 1; place <= Place.HomeEnd; place++)
        {
            bool isRear = onward[place + 1] == 0;
            if (onward[place] == onward[place + 1] || place < die && !isRear)
                continue;
            int next = position;
            for (int passed = Math.Max(place - die, 0) + 1; passed <= place; passed++)
                next -= GetWays(passed, onward[passed]) - GetWays(passed, onward[passed] - 1);
            steps[count++] = next;
        }
        return count;
    }

    private static int GetEntry(int position, int die) => (position * Dice + die) * DiceOfDouble;

    private Span<float> GetUnfinished(int position) => unfinished.AsSpan(position * MaxTurns, MaxTurns);

    /// <summary>Numbers the positions without a gap, and so that every move leads to a lower number.</summary>
    private static int GetNumber(in Checkers home)
    {
        int number = 0, onward = 0;
        for (int place = Place.HomeEnd; place > 0; place--)
            number += GetWays(place, onward += home[place]);
        return number;
    }

    /// <summary>Finds from the number how many checkers stand on each place and farther back.</summary>
    private static void CountOnward(int number, Span<int> onward)
    {
        onward.Clear();
        for (int place = 1; place <= Place.HomeEnd; place++)
        {
            onward[place] = MaxCheckers;
            while (GetWays(place, onward[place]) > number)
                onward[place]--;
            number -= GetWays(place, onward[place]);
        }
    }

    private static int GetWays(int place, int onward) => ways[(Place.HomeEnd - place) * (MaxCheckers + 1) + onward];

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
