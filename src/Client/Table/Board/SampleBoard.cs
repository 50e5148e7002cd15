using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>Boards in the middle of a game, to look at and to try things on.</summary>
public static class SampleBoard
{
    /// <summary>Both sides list the places of their checkers as their owners count them: 24 to 1 on the points, 25 on the bar. Checkers that
    /// are not named are borne off. The first side is to move, sits near and has rolled these dice.</summary>
    /// <param name="board">The board of a whole table; without one the board stands alone.</param>
    public static GameBoard Make(int[] own, int[] opponent, int[] dice, int seat = 0, GameBoard? board = null)
    {
        // Only servers give the user the second seat.
        var config = new GameConfiguration { gameMode = GameMode.Offline, gameType = GameType.Dudar, roomType = RoomType.Classic, isRemoteGame = seat > 0 };
        var game = new GameData(config);
        for (var i = 0; i < 2; i++)
            game.AddPlayer(Player(i, i == seat ? own : opponent, i == seat ? PlayerType.Self : PlayerType.Remote));
        // The dice of the toss are the first roll.
        game.StartToss(new Toss { dices = seat == 0 ? dice : [dice[1], dice[0]] });

        board ??= MakeBoard();
        var manager = GameManager.I;
        manager.gameConfiguration = config;
        manager.gameData = game;
        manager.gameBoard = board;
        board.Initialize();
        manager.GameStart(new GameStart { activeIndex = seat, gameState = GameState.Active, dices = dice, turnTime = 40 });
        return board;
    }

    private static GameBoard MakeBoard()
    {
        var board = new GameBoard { playerHandlers = { new PlayerHandler(true), new PlayerHandler(false) } };
        foreach (var player in board.playerHandlers)
            player.Board = board;
        return board;
    }

    private static PlayerInfo Player(int seat, int[] places, PlayerType type)
    {
        var player = new PlayerInfo { index = seat, id = $"{seat}", name = $"Player {seat}", playerType = type, coins = 1000 };
        BoardData.PlaceTokens(player,
            [.. places.Select(place => Place.ToPoint(seat, place))],
            [.. Enumerable.Range(0, BoardPlan.CheckersOfASide).Select(i => (int)StateOf(i < places.Length ? places[i] : Place.Tray))]);
        return player;
    }

    private static TokenState StateOf(int place) => place switch
    {
        Place.Tray => TokenState.BearingOff,
        Place.Bar => TokenState.Bar,
        _ => TokenState.OnBoard,
    };
}
