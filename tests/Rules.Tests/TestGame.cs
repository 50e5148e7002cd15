using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules.Tests;

/// <summary>Games set up from places as the mover counts them: 1 to 24 are the points, 25 is the bar.</summary>
internal static class TestGame
{
    public const int Bar = Place.Bar;

    public static GameData Start(RoomType roomType = RoomType.Classic, bool isRemoteGame = false)
    {
        var game = new GameData(new GameConfiguration { roomType = roomType, isRemoteGame = isRemoteGame, gameMode = GameMode.Public });
        for (int seat = 0; seat < 2; seat++)
        {
            var player = new PlayerInfo { index = seat, id = $"player {seat}", coins = 1000 };
            BoardData.PlaceTokens(player, roomType);
            game.AddPlayer(player);
        }
        game.InitPointsData();
        return game;
    }

    /// <summary>Both sides by the mover's places; checkers that are not named are borne off.</summary>
    public static GameData SetUp(int mover, int[] own, int[] opponent, int[] dice, RoomType roomType = RoomType.Classic)
    {
        var game = Start(roomType);
        Put(game, mover, own);
        Put(game, 1 - mover, [.. opponent.Select(Place.ForOpponent)]);
        game.InitPointsData();
        game.activeIndex = mover;
        game.GetPlayer(mover)!.rolledDices.AddRange(dice);
        return game;
    }

    private static void Put(GameData game, int seat, int[] places)
    {
        int count = game.gameConfig.GetTokenCount();
        var info = game.GetPlayer(seat)!.GetPlayerInfo();
        BoardData.PlaceTokens(info,
            [.. places.Select(place => Place.ToPoint(seat, place))],
            [.. Enumerable.Range(0, count).Select(i => (int)(i >= places.Length ? TokenState.BearingOff : places[i] == Bar ? TokenState.Bar : TokenState.OnBoard))]);
        game.AddPlayer(info);
    }

    /// <summary>Every single move and every combined one that a player is offered, as "from-to (dice)" in the mover's places.</summary>
    public static string[] Offers(GameData game, int mover)
    {
        var player = game.GetPlayer(mover)!;
        return
        [
            .. from tokenIndex in game.GetActiveTokensWithSteps(player.rolledDices, mover).Keys
               let token = player.tokenData[tokenIndex]
               from target in game.GetValidTargetPointIndices(mover, token, player.rolledDices)
               let to = target.Key < 0 ? "off" : $"{Place.OfPoint(mover, target.Key)}"
               select $"{token.Place}-{to} ({string.Join(' ', target.Value)})",
        ];
    }

    /// <summary>All that a move changes, dice in any order.</summary>
    public static string Describe(GameData game) => string.Join('\n', game.GetPlayers().Select(player =>
        string.Join(' ', player.tokenData.Select(token => $"{token.pointIndex}/{(int)token.state}"))
        + $"; bar {string.Join(' ', game.GetBarData(player.index))}; off {string.Join(' ', game.GetBearingOffData(player.index))}"
        + $"; points {string.Join(' ', game.GetPointsData(player.index).Select(stack => $"{stack.Key}: {string.Join(' ', stack.Value)}"))}"
        + $"; dice {string.Join(' ', player.rolledDices.Order())}; {player.goalCount} {player.killCount} {player.playerState}"))
        + $"\n{game.previousMovesData.Count} moves";
}
