using System.Reflection;

namespace Ruzizezare.Rules.Judgement;

/// <summary>Says how a game will end: by the rules when it is over, exactly when both sides are home, and else by what the networks have learned
/// from their own games. It remembers a board, so each player has a judge of its own.</summary>
/// <param name="race">Null when the contact network judges races too, as in the short game.</param>
/// <param name="seesShots">A beginner doesn't think of the rolls that hit.</param>
internal sealed class Judge(Network contact, Network? race, bool seesShots = true)
{
    private const int CheckersOfShortGame = 3;

    private static readonly Lazy<Network> classicContact = new(static () => Load("contact", ContactView.InputCount));
    private static readonly Lazy<Network> classicRace = new(static () => Load("race", RaceInputs.Count));
    private static readonly Lazy<Network> shortGame = new(static () => Load("short", ContactView.InputCount));

    private readonly ContactView view = new(contact, seesShots);

    /// <summary>The judge of the game that the board belongs to.</summary>
    public static Judge For(in Board board, bool seesShots = true) => board.Roller.Count(~0u) == CheckersOfShortGame
        ? new Judge(shortGame.Value, race: null, seesShots)
        : new Judge(classicContact.Value, classicRace.Value, seesShots);

    /// <summary>Whether the board is one of those that the contact network judges.</summary>
    public bool IsContact(in Board board) => !board.AreBothHome && !board.Other.IsDone && (race == null || board.HasContact);

    public Outlook Look(in Board board)
    {
        if (board.Other.IsDone)
            return Outlook.OfLoss(board.Roller);
        if (board.AreBothHome)
            return HomeTable.Instance.Judge(in board);
        if (race == null || board.HasContact)
            return view.Judge(in board);

        var inputs = new InputList(stackalloc int[InputList.Capacity], stackalloc float[InputList.Capacity]);
        var guess = RaceInputs.Add(in board, ref inputs);
        Span<float> units = stackalloc float[race.Stride];
        race.AddInputs(race.GetBias(), in inputs, units);
        return race.GetOutlook(units, in guess);
    }

    /// <summary>Prepares for boards that resemble this one.</summary>
    public void Know(in Board board)
    {
        if (IsContact(in board))
            view.Know(in board);
    }

    /// <summary>The board that leaves the other side least, as that side sees it.</summary>
    public (Board Board, Outlook Seen) FindBest(ReadOnlySpan<Turn> turns)
    {
        Know(turns[0].After.Turned());
        (Board Board, Outlook Seen) best = default;
        float least = float.MaxValue;
        foreach (ref readonly var turn in turns)
        {
            var board = turn.After.Turned();
            var seen = Look(in board);
            if (seen.Points < least)
                (best, least) = ((board, seen), seen.Points);
        }
        return best;
    }

    private static Network Load(string name, int inputs)
    {
        var network = WeightFile.Read(Assembly.GetExecutingAssembly().GetManifestResourceStream(name + ".weights")!);
        return network.Inputs == inputs ? network : throw new InvalidOperationException($"The inputs have changed: the network \"{name}\" has to be trained anew.");
    }
}
