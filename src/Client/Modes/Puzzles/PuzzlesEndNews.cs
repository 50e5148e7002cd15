/*
 * Turns the end of a puzzle game into one piece of news about its picture, with the pieces won so
 * far, and gives null for other games or without a manager.
 */
using System.Numerics;
using Ruzizezare.Client.Table;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>What the end of a game says of the picture that it was played for.</summary>
internal static class PuzzlesEndNews
{
    private const int OwnGame = 90;

    public static EndNews? Tell(GameOutcome game)
    {
        if (game.Config.puzzlesGameConfig is not { stageID: var stage } || PuzzlesManager.Own is not { } puzzles)
            return null;
        // With 8 of 9 pieces won the gain reads "8/9" and the state is New; at 9 of 9 it is Ready.
        var (won, pieces) = (puzzles.CountWon(stage), PuzzlesManager.Table.GetTileCount(stage));
        return new("puzzles")
        {
            State = won == pieces ? NewsState.Ready : NewsState.New,
            Weight = OwnGame,
            Title = won == pieces ? "PQ_IS_FREE" : "PQ_FREE_IT",
            Gain = $"{won}/{pieces}",
            Have = won,
            Of = pieces,
            Prize = new Sprite(PuzzlesRewardSlider.GetChest(stage)) { Size = new Vector2(44, 38) },
        };
    }
}
