using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>A lesson of contact: the network plays a game against itself, and then sees each board as it should have by what came after it.</summary>
internal sealed class SelfPlay(Network network, Network? race, Board start, DiceCup dice)
{
    /// <summary>How much the later boards count against the next one.</summary>
    private const float Patience = .7f;

    private readonly Judge judge = new(network, race);
    private readonly Teacher teacher = new(network);
    private readonly TurnFinder finder = new();
    private readonly List<(Board Board, Outlook Seen)> game = [];

    public void Play(float rate)
    {
        game.Clear();
        var board = start;
        var roll = dice.Toss();
        game.Add((board, default));
        while (judge.IsContact(in board))
        {
            var best = judge.FindBest(finder.Find(in board, roll));
            board = best.Board;
            game.Add(best);
            roll = dice.Roll();
        }

        var target = game[^1].Seen;
        var inputs = new InputList(stackalloc int[InputList.Capacity], stackalloc float[InputList.Capacity]);
        Span<float> signs = stackalloc float[ContactSigns.Count];
        for (int i = game.Count - 2; i >= 0; i--)
        {
            target = Mix(target, game[i + 1].Seen).Turned();
            inputs.Clear();
            ContactView.AddInputs(game[i].Board, seesShots: true, signs, ref inputs);
            teacher.Teach(in inputs, default, in target, rate);
        }
    }

    private static Outlook Mix(in Outlook later, in Outlook next) => new(
        Mix(later.Win, next.Win), Mix(later.WinDouble, next.WinDouble), Mix(later.WinTriple, next.WinTriple),
        Mix(later.LoseDouble, next.LoseDouble), Mix(later.LoseTriple, next.LoseTriple));

    private static float Mix(float later, float next) => Patience * later + (1 - Patience) * next;
}
