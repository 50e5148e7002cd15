using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

internal sealed class BoardSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sample("board/start", () => Board(0, [], [], [3, 1], offer: true));
        catalog.Sample("board/targets", () => Board(0, [24, 24, 13, 13, 13, 8, 8, 6, 6, 6], [5, 10, 20, 20, 18, 18], [5, 3], offer: true, select: 24));
        catalog.Sample("board/crowded", () => Board(0, [6, 6, 6, 6, 6, 6, 6, 6, 13, 13, 13, 13, 13, 13, 13], [19, 19, 19, 19, 19, 19, 19, 19, 12, 12, 12, 12, 12, 12], [2, 1], offer: true));
        catalog.Sample("board/bar", () => Board(0, [25, 25, 13, 13, 8, 8, 6, 6, 6], [0, 0, 0, 0, 0, 20, 20, 22, 19, 19], [2, 1], offer: true));
        catalog.Sample("board/trays", () => Board(0, [6, 5, 4, 3, 3, 2, 1], [24, 23, 22, 21], [6, 5], offer: true, select: 6));
        catalog.Sample("board/seat1", () => Board(1, [], [], [3, 1], offer: true, self: 1));
        catalog.Sample("board/flight", () =>
        {
            var board = new GameBoard();
            var game = new SampleGame(board, 0, [24, 24, 13, 8, 8, 6], [10, 5], [3, 5]);
            board.After(1, () => game.MoveToken(0, 2, [3], game.gameData.GetPlayer(0)!.GetToken(2)!.pointIndex));
            return board;
        });
    }

    private static GameBoard Board(int mover, int[] own, int[] opponent, int[] dice, bool offer = false, int select = 0, int self = 0)
    {
        var board = new GameBoard();
        var game = new SampleGame(board, mover, own, opponent, dice, self);
        if (offer)
            board.After(.1, () =>
            {
                game.Offer();
                if (select > 0)
                    board.currentActivatedTokens!.First(token => game.gameData.GetPlayer(mover)!.GetToken(token.TokenIndex)!.Place == select).SelectToken(true);
            });
        return board;
    }
}
