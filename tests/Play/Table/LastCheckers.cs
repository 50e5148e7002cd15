using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Play.Table;

/// <summary>Games that are nearly over: the opponent's checkers are all far from home.</summary>
internal static class LastCheckers
{
    private const int Count = 15, FarPlace = 12;

    /// <summary>An open game that the player soon wins.</summary>
    /// <param name="places">Of the checkers that are left to the player. The others are borne off already.</param>
    public static GameConfiguration OpenGame(params int[] places) => MakeGame().WithLast(places);

    /// <summary>An open game that the opponent wins in his first turn.</summary>
    public static GameConfiguration LostGame() => MakeGame().WithLast(winner: 1, [1]);

    /// <inheritdoc cref="OpenGame"/>
    public static GameConfiguration WithLast(this GameConfiguration game, params int[] places) => game.WithLast(winner: 0, places);

    private static GameConfiguration WithLast(this GameConfiguration game, int winner, int[] places)
    {
        var loser = 1 - winner;
        game.customBoardSetup = true;
        game.initialTokenPoints = new()
        {
            [winner] = [.. places.Concat(Enumerable.Repeat(1, Count - places.Length)).Select(place => Place.ToPoint(winner, place))],
            [loser] = [.. Enumerable.Repeat(Place.ToPoint(loser, FarPlace), Count)],
        };
        game.initialTokenStates = new()
        {
            [winner] = [.. Enumerable.Repeat((int)TokenState.OnBoard, places.Length), .. Enumerable.Repeat((int)TokenState.BearingOff, Count - places.Length)],
            [loser] = [.. Enumerable.Repeat((int)TokenState.OnBoard, Count)],
        };
        return game;
    }

    private static GameConfiguration MakeGame() => new()
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        matchType = MatchType.MatchMaking,
        roomCost = 100,
        isRemoteGame = true,
        showMatchingScreen = false,
    };
}
