using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>The board in the middle of games. Places are those of the mover: 24 to 1 on the points, 25 on the bar; what is not named is borne off.</summary>
internal sealed class BoardSamples : IContent
{
    private static readonly int[] start = [24, 24, 13, 13, 13, 13, 13, 8, 8, 8, 6, 6, 6, 6, 6];

    /// <summary>By then the dice lie.</summary>
    private const double MoveTime = .8;

    public void AddTo(Catalog catalog)
    {
        catalog.Sample("board/start", () => Board(start, start, [3, 1]));
        catalog.Sample("board/targets", () => Board([24, 24, 13, 13, 13, 8, 8, 6, 6, 6], [7, 20, 20, 18, 18], [5, 3], 24));
        catalog.Sample("board/crowded", () => Board([6, 6, 6, 6, 6, 6, 6, 6, 13, 13, 13, 13, 13, 13, 13], [6, 6, 6, 6, 6, 6, 6, 6, 13, 13, 13, 13, 13, 13], [2, 1]));
        catalog.Sample("board/bar", () => Board([25, 25, 13, 13, 8, 8, 6, 6, 6], [25, 25, 25, 25, 25, 5, 5, 3, 6, 6], [2, 1]));
        catalog.Sample("board/trays", () => Board([6, 5, 4, 3, 3, 2, 1], [1, 2, 3, 4], [6, 5], 6));
        catalog.Sample("board/seat 1", () => Board(start, start, [3, 1], mover: 1));
        catalog.Sample("board/flight", () => Move([24, 24, 13, 8, 8, 6], [15, 20], [3, 5], 13));
        catalog.Sample("board/bearing off", () => Move([3, 5, 5, 6], [1, 1], [3, 5], 3));
    }

    private static GameManager Manager => GameManager.I;

    private static TokenData TokenAt(int place) => Manager.gameData!.GetActivePlayer()!.tokenData.Last(token => token.Place == place);

    private static GameBoard Move(int[] own, int[] opponent, int[] dice, int from)
    {
        var board = Board(own, opponent, dice);
        board.After(MoveTime, () => Manager.gameEngine!.PlayToken(0, TokenAt(from).index, [dice[0]]));
        return board;
    }

    private static GameBoard Board(int[] own, int[] opponent, int[] dice, int selected = 0, int mover = 0)
    {
        var config = new GameConfiguration { gameMode = GameMode.Offline, gameType = GameType.Dudar, roomType = RoomType.Classic, isRemoteGame = mover > 0 };
        var game = new GameData(config);
        for (var seat = 0; seat < 2; seat++)
        {
            var places = seat == mover ? own : opponent;
            var player = new PlayerInfo { index = seat, id = $"{seat}", playerType = seat == mover ? PlayerType.Self : PlayerType.Remote };
            BoardData.PlaceTokens(player,
                [.. places.Select(place => Place.ToPoint(seat, place))],
                [.. Enumerable.Range(0, 15).Select(i => (int)(i >= places.Length ? TokenState.BearingOff : places[i] == Place.Bar ? TokenState.Bar : TokenState.OnBoard))]);
            game.AddPlayer(player);
        }
        game.StartToss(new Toss { dices = mover == 0 ? dice : [dice[1], dice[0]] });

        var board = new GameBoard { playerHandlers = { new PlayerHandler(true), new PlayerHandler(false) } };
        Manager.gameConfiguration = config;
        Manager.gameData = game;
        Manager.gameBoard = board;
        Manager.gameEngine = new RuzizezareEngine(Manager);
        board.Initialize();
        Manager.GameStart(new GameStart { activeIndex = mover, gameState = GameState.Active, dices = dice, turnTime = 40 });
        if (selected > 0)
            board.After(MoveTime, () => board.GetTokenHandler(mover, TokenAt(selected).index)!.SelectToken(showHighlights: true));
        return board;
    }
}
