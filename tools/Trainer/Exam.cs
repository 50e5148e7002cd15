/*
 * Prints how well the judge's chances hold and how quickly bots decide. Run first lets one judge
 * play both sides in two room types and sets the chances it saw beside the games won. Then it
 * prints the result of a CubeMatch and times two bot levels, each on a single thread. The dice
 * come from fixed seeds and repeat from run to run, while the times depend on the machine.
 */
using System.Diagnostics;
using System.Globalization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Whether the chances that the players see come true, and what a decision costs.</summary>
internal static class Exam
{
    private const int Classes = 10;

    public static void Run(int games)
    {
        foreach (var roomType in (RoomType[])[RoomType.Classic, RoomType.Hypergammon])
            CompareChances(Starts.Get(roomType), games);
        Console.WriteLine($"The cube by all that counts, against doubling at 70 % and taking at 25 %: {CubeMatch.Play(Starts.Get(RoomType.Classic), games)}");
        foreach (var level in (BotLevel[])[BotLevel.Expert, BotLevel.Master])
            TimeDecisions(level, Starts.Get(RoomType.Classic));
    }

    /// <summary>Each turn of each game counts in the class of the chance that the roller saw.</summary>
    private static void CompareChances(Board start, int games)
    {
        var judge = Judge.For(in start);
        var finder = new TurnFinder();
        var dice = new DiceCup(1);
        var classes = new (int Turns, double Seen, int Won)[Classes];
        var game = new List<float>();
        for (int i = 0; i < games; i++)
        {
            game.Clear();
            var board = start;
            // FindBest hands back the board as the next player sees it, so Other is the side that
            // has just moved, and the game ends once that side is done.
            for (var roll = dice.Toss(); !board.Other.IsDone; roll = dice.Roll())
            {
                game.Add(judge.Look(in board).Win);
                board = judge.FindBest(finder.Find(in board, roll)).Board;
            }
            // Who won is known only now, so the chances wait in the list until the game is over.
            for (int turn = 0; turn < game.Count; turn++)
            {
                // A chance of 0.73 falls in class 7. A chance of exactly 1 would give 10, one past
                // the end, and is put in class 9.
                ref var entry = ref classes[Math.Min((int)(game[turn] * Classes), Classes - 1)];
                // The last turn belongs to the winner, and turns alternate. In a game of 5 turns,
                // turns 4, 2 and 0 leave odd remainders and count as won, turns 3 and 1 as lost.
                entry = (entry.Turns + 1, entry.Seen + game[turn], entry.Won + (game.Count - turn) % 2);
            }
        }
        Console.WriteLine("seen and come true: " + string.Join(", ", classes.Select(entry =>
            string.Create(CultureInfo.InvariantCulture, $"{100 * entry.Seen / entry.Turns:0.0} {100d * entry.Won / entry.Turns:0.0}"))));
    }

    private static void TimeDecisions(BotLevel level, Board start)
    {
        const int Decisions = 20_000;
        var thinker = new Thinker(Judge.For(in start), level.GetSkill());
        var dice = new DiceCup(2);
        var times = new double[Decisions];
        var board = start;
        long allocated = 0;
        // The 5,000 rounds below zero warm up the code. Their times all go to slot 0, which round
        // 0 overwrites, and their allocations come before the first reading.
        for (int i = -Decisions / 4; i < Decisions; i++)
        {
            if (i == 0)
                allocated = GC.GetAllocatedBytesForCurrentThread();
            var roll = dice.Roll();
            long begin = Stopwatch.GetTimestamp();
            board = thinker.Choose(in board, roll.Die, roll.Other, roll.Die == roll.Other ? 4 : 2, mood: 0).After.Turned();
            times[Math.Max(i, 0)] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            // A finished game starts over, so that there is always a decision to time.
            board = board.Other.IsDone ? start : board;
        }
        // Read before sorting and printing, whose own allocations would otherwise be counted.
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(times);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"A decision of the {level}: {times.Average():0.000} ms, 99 of 100 under {times[Decisions * 99 / 100]:0.000} ms, {allocated} bytes allocated in {Decisions}"));
    }
}
