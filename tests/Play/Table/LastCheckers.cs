using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Play.Table;

/// <summary>Games that are nearly over: the opponent's checkers are all far from home.</summary>
internal static class LastCheckers
{
    private const int Count = 15, FarPlace = 12;

    /// <summary>An open game that the player soon wins.</summary>
    /// <param name="places">Of the checkers that are left to the player. The others are borne off already.</param>
    public static GameConfiguration OpenGame(params int[] places) => new GameConfiguration
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        matchType = MatchType.MatchMaking,
        roomCost = 100,
        isRemoteGame = true,
        showMatchingScreen = false,
    }.WithLast(places);

    /// <inheritdoc cref="OpenGame"/>
    public static GameConfiguration WithLast(this GameConfiguration game, params int[] places)
    {
        game.customBoardSetup = true;
        game.initialTokenPoints = new()
        {
            [0] = [.. places.Concat(Enumerable.Repeat(1, Count - places.Length)).Select(static place => Place.ToPoint(0, place))],
            [1] = [.. Enumerable.Repeat(Place.ToPoint(1, FarPlace), Count)],
        };
        game.initialTokenStates = new()
        {
            [0] = [.. Enumerable.Repeat((int)TokenState.OnBoard, places.Length), .. Enumerable.Repeat((int)TokenState.BearingOff, Count - places.Length)],
            [1] = [.. Enumerable.Repeat((int)TokenState.OnBoard, Count)],
        };
        return game;
    }
}
