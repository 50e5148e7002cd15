using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

/// <summary>Where the checkers stand at the start of a game when no server says so.</summary>
public static class BoardData
{
    // By seat: points and how many checkers they hold, in the order of the checkers' numbers.
    private static readonly (int Point, int Count)[][] classic =
        [[(18, 5), (16, 3), (11, 5), (0, 2)], [(5, 5), (7, 3), (12, 5), (23, 2)]];

    private static readonly (int Point, int Count)[][] hypergammon = [[(0, 1), (1, 1), (2, 1)], [(23, 1), (22, 1), (21, 1)]];

    private static readonly (int Point, int Count)[][] ftueMiddleGame =
    [
        [(4, 2), (11, 3), (14, 3), (17, 2), (18, 3), (19, 2)],
        [(1, 1), (3, 1), (5, 4), (7, 3), (12, 3), (16, 1), (22, 1), (23, 1)],
    ];

    private static readonly (int Point, int Count)[][] ftueRace = [[(23, 1), (21, 1)], [(0, 1), (2, 1), (5, 3)]];

    /// <summary>How far a player's checkers have to go at the start.</summary>
    public static int CountPips(RoomType roomType) =>
        (roomType == RoomType.Hypergammon ? hypergammon : classic)[1].Sum(static stack => (stack.Point + 1) * stack.Count);

    /// <summary>Puts a player's checkers on their start points.</summary>
    public static void PlaceTokens(PlayerInfo player, RoomType roomType) =>
        PlaceTokens(player, roomType == RoomType.Hypergammon ? hypergammon : classic, GameConfiguration.GetTokenCount(roomType));

    /// <summary>Puts a player's checkers where the scripted tutorial has them in its phase 1 to 3. Those that the board lacks are borne
    /// off.</summary>
    public static void PlaceTokensByFtuePhase(PlayerInfo player, int phase) =>
        PlaceTokens(player, phase switch { 1 => classic, 2 => ftueMiddleGame, _ => ftueRace }, GameConfiguration.GetTokenCount(RoomType.Classic));

    /// <summary>Puts a player's checkers on these places, one for each, see <see cref="Place"/>.</summary>
    public static void PlaceTokens(PlayerInfo player, int[] places) => PlaceTokens(player,
        [.. places.Select(place => Place.ToPoint(player.index, place))],
        [.. places.Select(static place => (int)(place == Place.Tray ? TokenState.BearingOff : place == Place.Bar ? TokenState.Bar : TokenState.OnBoard))]);

    /// <summary>Puts a player's checkers where a test set-up has them, which gives each checker a point and a state.</summary>
    public static void PlaceTokens(PlayerInfo player, IReadOnlyList<int> points, IReadOnlyList<int> states)
    {
        TokenInfo[] tokens = [.. states.Select((state, id) => state is (int)TokenState.Bar or (int)TokenState.BearingOff
            ? new TokenInfo { id = id, position = Place.OffBoardPoint, state = (TokenState)state }
            : new TokenInfo { id = id, position = points[id] })];
        player.tokens = tokens;
        player.initialBarTokensOrder = [.. tokens.Where(token => token.state == TokenState.Bar).Select(token => token.id)];
        player.initialBearingTokensOrder = [.. tokens.Where(token => token.state == TokenState.BearingOff).Select(token => token.id)];
        player.initialPointTokensOrder = tokens.Where(token => token.state == TokenState.OnBoard)
            .GroupBy(token => token.position, token => token.id)
            .ToDictionary(stack => stack.Key, stack => stack.ToList());
    }

    private static void PlaceTokens(PlayerInfo player, (int Point, int Count)[][] board, int tokenCount)
    {
        int[] points = [.. board[player.index % 2].SelectMany(stack => Enumerable.Repeat(stack.Point, stack.Count))];
        PlaceTokens(player, points, [.. Enumerable.Range(0, tokenCount).Select(id => (int)(id < points.Length ? TokenState.OnBoard : TokenState.BearingOff))]);
    }
}
