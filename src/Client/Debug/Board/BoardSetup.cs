using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Debugging;

/// <summary>A position to begin a test with.</summary>
/// <param name="pointerTokenCounts">By point: the checkers of player 0, or with a minus those of player 1.</param>
internal sealed record BoardSetup(int[] pointerTokenCounts, int barTokenCounts0, int barTokenCounts1, int bearOffTokenCounts0, int bearOffTokenCounts1)
{
    private const int Points = 24;

    /// <summary>The opening; two checkers each before the last step; all in the home of the other; races that one side has nearly won.</summary>
    private static readonly BoardSetup[] classicBoardSetups =
    [
        Make([(0, 2), (5, -5), (7, -3), (11, 5), (12, -5), (16, 3), (18, 5), (23, -2)]),
        Make([(5, -2), (18, 2)], 13, 13),
        Make([(5, -15), (18, 15)]),
        Make([(5, -2), (18, 2), (19, -13)], 13),
        Make([(0, -2), (4, 13), (18, 2)], 0, 13),
        Make([(0, 2), (5, -5), (7, -3), (11, 5), (12, -5), (16, 3), (18, 5), (23, -2)]),
    ];

    private static readonly BoardSetup[] hyperBoardSetups =
    [
        Make([(0, 1), (1, 1), (2, 1), (21, -1), (22, -1), (23, -1)]),
        Make([(3, -1), (4, -1), (5, -1), (18, 1), (19, 1), (20, 1)]),
        Make([(5, -1), (18, 2), (19, -2)], 1),
    ];

    public static IReadOnlyList<BoardSetup> For(RoomType roomType) => roomType == RoomType.Hypergammon ? hyperBoardSetups : classicBoardSetups;

    private static BoardSetup Make((int Point, int Count)[] stacks, int borneOff0 = 0, int borneOff1 = 0)
    {
        var counts = new int[Points];
        foreach (var (point, count) in stacks)
            counts[point] = count;
        return new(counts, 0, 0, borneOff0, borneOff1);
    }
}
