namespace Ruzizezare.Rules.Bots;

/// <summary>Tries moves out: it lets two simulated players finish the game with random dice, again and again. Every move meets the same
/// dice, so that luck does not decide between two of them.</summary>
internal sealed class BotGameManager(Random random, int matches)
{
    /// <summary>Two players who wait on the bar before closed points would pass for ever. Such a game counts for neither.</summary>
    private const int MaxTurns = 500;

    private readonly int[] seeds = [.. Enumerable.Range(0, matches).Select(_ => random.Next())];
    private readonly SimBot bot = new(BotParameters.Default);

    /// <summary>How many more games the mover wins than loses after a move. A double loss counts twice and a triple one three times, so that even
    /// in a lost game one move is better than another.</summary>
    public int Simulate(in Position start, int seat, ReadOnlySpan<int> dice, Move firstMove)
    {
        int balance = 0;
        foreach (int seed in seeds)
        {
            var position = start;
            int winner = Play(ref position, seat, dice, firstMove, new Random(seed));
            balance += winner < 0 ? 0 : winner == seat ? 1 : -position.GetCostOfLoss(seat);
        }
        return balance;
    }

    private int Play(ref Position position, int seat, ReadOnlySpan<int> roll, Move firstMove, Random random)
    {
        Span<int> cup = stackalloc int[4];
        roll.CopyTo(cup);
        var dice = cup[..roll.Length];
        Move? next = firstMove;
        for (int turn = 0; turn < MaxTurns; turn++)
        {
            while (next is { } move)
            {
                position.Move(seat, move.From, move.To);
                if (position.Rear(seat) == Place.Tray)
                    return seat;
                dice = Spend(dice, move);
                next = bot.ChooseMove(in position, seat, dice);
            }
            seat = 1 - seat;
            dice = Roll(cup, random);
            next = bot.ChooseMove(in position, seat, dice);
        }
        return -1;
    }

    private static Span<int> Roll(Span<int> cup, Random random)
    {
        int first = random.RollDie(), second = random.RollDie();
        if (first == second)
            cup.Fill(first);
        else
            (cup[0], cup[1]) = (Math.Min(first, second), Math.Max(first, second));
        return cup[..(first == second ? 4 : 2)];
    }

    private static Span<int> Spend(Span<int> dice, Move move)
    {
        int left = 0;
        for (int i = 0; i < dice.Length; i++)
            if ((move.Dice >> i & 1) == 0)
                dice[left++] = dice[i];
        return dice[..left];
    }
}
