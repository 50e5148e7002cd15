namespace Ruzizezare.Rules.Bots;

/// <summary>
/// The board and the dice as a computer player sees them at one moment. It keeps a copy, so the choice may be made on another thread while
/// the game goes on.
/// </summary>
public sealed class BotTurn
{
    private const int EndgamePips = 150;
    private const int MatchesPerMove = 100;

    private readonly Position position;
    private readonly int seat;
    private readonly int[] dice;
    private readonly Move[] moves;

    /// <summary>Looks at the dice that the player still has to play.</summary>
    public BotTurn(GameData game, int seat)
    {
        this.seat = seat;
        position = game.GetPosition();
        dice = [.. game.GetPlayer(seat)?.rolledDices.Order() ?? Enumerable.Empty<int>()];

        var found = new MoveList(stackalloc Move[BotEngine.MaxMoves]);
        for (int place = 1; place < Place.Count; place++)
            if (position[seat, place] > 0)
                position.FindMoves(seat, place, dice, ref found);
        moves = found.Found.ToArray();
        Moves = [.. moves.Select(move => new MoveInfo(
            game.GetStack(seat, move.From)[^1],
            move.From == Place.Bar ? Place.OffBoardPoint : Place.ToPoint(seat, move.From),
            move.GetSteps(dice)))];
    }

    /// <summary>All that the dice allow.</summary>
    public IReadOnlyList<MoveInfo> Moves { get; }

    /// <summary>Near the end of the game a move is worth the time to try it out.</summary>
    public bool IsEndgame => position.PipCount(seat) <= EndgamePips;

    /// <summary>The best move, by rule of thumb first and by trying every move out later; null when no die can be played.</summary>
    public MoveInfo? ChooseMove(Random random) => IsEndgame ? ChooseByPlayOuts(random) : ChooseByScore();

    public MoveInfo? ChooseByScore() =>
        moves.Length == 0 ? null : Moves[new SimBot(BotParameters.Default).ChooseMove(in position, seat, dice, moves)];

    public MoveInfo? ChooseByPlayOuts(Random random)
    {
        if (moves.Length < 2)
            return Moves.FirstOrDefault();
        var games = new BotGameManager(random, MatchesPerMove);
        // Among equals the rear checkers go first: what stays behind costs most.
        return Moves[Enumerable.Range(0, moves.Length).MaxBy(i => (games.Simulate(in position, seat, dice, moves[i]), moves[i].From))];
    }
}

/// <summary>A move that a computer player has chosen.</summary>
public sealed record MoveInfo(int TokenIndex, int StartPointIndex, List<int> Steps);
