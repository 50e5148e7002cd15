/*
 * Registers named board positions in the catalog, each as a function that makes its board only
 * when called. Every one goes through Board, which sets up the position and can later select a
 * checker; Move and Cube build on it and queue their changes with After, so the board is returned
 * before they happen. Those delayed steps reach the game through the shared GameManager.I.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>The board at the moments that are hard to get right.</summary>
internal sealed class BoardSamples : IContent
{
    private static readonly int[] start = [24, 24, 13, 13, 13, 13, 13, 8, 8, 8, 6, 6, 6, 6, 6];

    /// <summary>By then the dice lie.</summary>
    private const double MoveTime = 1.1;

    public void AddTo(Catalog catalog)
    {
        catalog.Sample("board/start", () => Board(start, start, [3, 1]));
        catalog.Sample("board/targets", () => Board([24, 24, 13, 13, 13, 8, 8, 6, 6, 6], [6, 12, 12, 20, 20, 18, 18], [5, 3], 24));
        catalog.Sample("board/marked", static () =>
        {
            // Goes in before the board is made, so that the flag is there for whatever reads it
            // during setup.
            UserManager.I.userData = new UserData { newTokenHighlight = true };
            return Board([24, 24, 13, 13, 13, 8, 8, 6, 6, 6], [6, 12, 12, 20, 20, 18, 18], [5, 3]);
        });
        catalog.Sample("board/crowded", () => Board([6, 6, 6, 6, 6, 6, 6, 6, 13, 13, 13, 13, 13, 13, 13], [6, 6, 6, 6, 6, 6, 6, 6, 13, 13, 13, 13, 13, 13], [2, 1]));
        catalog.Sample("board/bar", () => Board([25, 25, 13, 13, 8, 8, 6, 6, 6], [25, 25, 25, 25, 5, 5, 3, 6, 6], [2, 1]));
        catalog.Sample("board/trays", () => Board([6, 5, 4, 3, 3, 2, 1], [1, 2, 3, 4], [6, 5], 6));
        catalog.Sample("board/seat 1", () => Board(start, start, [3, 1], seat: 1));
        catalog.Sample("board/cube", Cube);
        catalog.Sample("board/moved", () => Move(start, start, [3, 1], 24, 24));
        catalog.Sample("board/onto a full stack", () => Move([8, 7, 6, 6, 6, 6, 6], [1, 1], [2, 1], 8, 7));
        catalog.Sample("board/flight", () => Move([24, 24, 13, 8, 8, 6], [15, 20], [3, 5], 13));
        catalog.Sample("board/bearing off", () => Move([3, 5, 5, 6], [1, 1], [3, 5], 3));
    }

    private static GameManager Manager => GameManager.I;

    /// <summary>
    /// Of several checkers on one place it takes the last in tokenData, and it throws when none is
    /// there.
    /// </summary>
    private static TokenData TokenAt(int place) => Manager.gameData!.GetActivePlayer()!.tokenData.Last(token => token.Place == place);

    private static GameBoard Cube()
    {
        var board = Board([6, 5, 4, 3, 3, 2], [1, 2, 3, 4], [6, 5], seat: 1);
        Manager.gameConfiguration!.roomCost = GameStakes.GetLowestBet();
        // UpdateDoublingDice shows the cube only while nobody holds it and the configuration
        // allows another double.
        board.After(MoveTime, () =>
        {
            Manager.gameData!.GetActivePlayer()!.playerState = PlayerState.DiceRoll;
            board.UpdateDoublingDice(hide: false);
        });
        return board;
    }

    private static GameBoard Move(int[] own, int[] opponent, int[] dice, params int[] from)
    {
        var board = Board(own, opponent, dice);
        for (var i = 0; i < from.Length; i++)
        {
            var (place, die) = (from[i], dice[i]);
            // TokenAt runs when the move is due, not when it is queued: with 24, 24 and dice 3, 1,
            // the moves start at 1.1 and 2.1, and the second looks for a checker still on 24.
            board.After(MoveTime + i, () => Manager.gameEngine!.PlayToken(0, TokenAt(place).index, [die]));
        }
        return board;
    }

    private static GameBoard Board(int[] own, int[] opponent, int[] dice, int selected = 0, int seat = 0)
    {
        var board = SampleBoard.Make(own, opponent, dice, seat);
        // Zero selects nothing. TokenAt searches the active player's checkers, so seat has to be
        // that player's index.
        if (selected > 0)
            board.After(MoveTime, () => board.GetTokenHandler(seat, TokenAt(selected).index)!.SelectToken(showHighlights: true));
        return board;
    }
}
