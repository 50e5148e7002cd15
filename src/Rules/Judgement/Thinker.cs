namespace Ruzizezare.Rules.Judgement;

/// <summary>Chooses whole turns. Once it has warmed up it allocates nothing.</summary>
internal sealed class Thinker(Judge judge, Skill skill)
{
    /// <summary>So many turns are looked at again by what the other side can answer, if they are nearly as good as the best.</summary>
    private const int MaxReviewed = 3;
    private const float NearlyAsGood = .08f;

    private readonly TurnFinder finder = new();
    private readonly Replies replies = new(judge);
    private readonly (Turn Turn, float Value)[] best = new (Turn, float)[MaxReviewed];
    private int found;

    /// <summary>How close the second best turn comes to the best, from 0 for a plain choice to 1.</summary>
    public float Doubt { get; private set; }

    /// <param name="count">How many dice are left to play.</param>
    /// <param name="mood">Another one brings other mistakes.</param>
    public Turn Choose(in Board board, int die, int otherDie, int count, ulong mood)
    {
        var turns = finder.Find(in board, die, otherDie, count);
        found = 0;
        Doubt = 0;
        if (turns.Length == 1)
            return turns[0];

        judge.Know(turns[0].After.Turned());
        foreach (ref readonly var turn in turns)
            Enter(in turn, skill.Misjudge(turn.After, mood) - judge.Look(turn.After.Turned()).Points);
        Doubt = Math.Max(0, 1 - (best[0].Value - best[1].Value) / NearlyAsGood);
        if (skill.LooksAhead && judge.IsContact(best[0].Turn.After.Turned()))
            Review();
        return best[0].Turn;
    }

    /// <summary>Keeps the best turns in order.</summary>
    private void Enter(in Turn turn, float value)
    {
        int place = found < MaxReviewed ? found++ : MaxReviewed;
        for (; place > 0 && best[place - 1].Value < value; place--)
            if (place < MaxReviewed)
                best[place] = best[place - 1];
        if (place < MaxReviewed)
            best[place] = (turn, value);
    }

    private void Review()
    {
        float enough = best[0].Value - NearlyAsGood;
        int chosen = 0;
        float most = float.MinValue;
        for (int i = 0; i < found && best[i].Value >= enough; i++)
            if (replies.GetPointsLeft(best[i].Turn.After.Turned()) is var value && value > most)
                (chosen, most) = (i, value);
        best[0] = best[chosen];
    }
}
