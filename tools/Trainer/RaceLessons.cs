using Ruzizezare.Rules;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Lessons of races: the value of each board is the mean over all rolls after it.</summary>
internal sealed class RaceLessons(Network network, DiceCup dice)
{
    private const int Checkers = 15;

    private readonly Judge judge = new(network, network);
    private readonly Teacher teacher = new(network);
    private readonly TurnFinder finder = new();
    private Board board;

    public void Study(float rate)
    {
        while (board.AreBothHome)
            board = DrawBoard();

        var inputs = new InputList(stackalloc int[InputList.Capacity], stackalloc float[InputList.Capacity]);
        var guess = RaceInputs.Add(in board, ref inputs);
        teacher.Teach(in inputs, in guess, Average(), rate);
        board = judge.FindBest(finder.Find(in board, dice.Roll())).Board;
    }

    private Outlook Average()
    {
        float win = 0, winDouble = 0, winTriple = 0, loseDouble = 0, loseTriple = 0;
        for (int die = 1; die <= 6; die++)
            for (int other = 1; other <= die; other++)
            {
                float chance = (die == other ? 1 : 2) / 36f;
                var seen = judge.FindBest(finder.Find(in board, (die, other))).Seen.Turned();
                win += chance * seen.Win;
                winDouble += chance * seen.WinDouble;
                winTriple += chance * seen.WinTriple;
                loseDouble += chance * seen.LoseDouble;
                loseTriple += chance * seen.LoseTriple;
            }
        return new Outlook(win, winDouble, winTriple, loseDouble, loseTriple);
    }

    /// <summary>The sides have passed each other anywhere on the board.</summary>
    private Board DrawBoard()
    {
        int border = 1 + dice.Next(Place.Points);
        return new Board(DrawSide(border), DrawSide(Place.Bar - border));
    }

    /// <summary>Some are all home and have begun to bear off, others have few or many checkers on the way.</summary>
    private Checkers DrawSide(int rear)
    {
        bool isHome = dice.Next(3) == 0;
        int off = isHome ? dice.Next(Checkers) : 0;
        float onTheWay = isHome ? 0 : dice.NextSingle();
        var side = new Checkers();
        for (int i = 0; i < Checkers; i++)
            side = side.Add(1u << (i < off ? Place.Tray : 1 + dice.Next(dice.NextSingle() < onTheWay ? rear : Math.Min(rear, Place.HomeEnd))));
        return side;
    }
}
