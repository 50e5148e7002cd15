/*
 * Checks which board picture a table shows for a given own board, opponent's board, mode, stake
 * and suite. A sample board is made first, then the opponent's skin and the game's configuration
 * are overwritten, and LoadBoardAssets has to be called after that to choose by the new values.
 * The choice is read back by looking for the expected picture among the board's sprites.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Table;

public sealed class CurrentBoardTests
{
    /// <summary>
    /// In a staked public game the own board wins, then the opponent's, then Rookie, which also
    /// stands in for an unknown name. Without a stake a public game shows Rookie even if the own
    /// board is Jade, whereas a private one shows Jade.
    /// </summary>
    [Theory]
    [InlineData("Jade", "Ivory", GameMode.Public, 100, SuiteType.Regular, "Jade")]
    [InlineData("", "Ivory", GameMode.Public, 100, SuiteType.Regular, "Ivory")]
    [InlineData("", "", GameMode.Public, 100, SuiteType.Regular, "Rookie")]
    [InlineData("", "no such board", GameMode.Public, 100, SuiteType.Regular, "Rookie")]
    [InlineData("Jade", "", GameMode.Private, 0, SuiteType.Regular, "Jade")]
    [InlineData("Jade", "", GameMode.Public, 0, SuiteType.Regular, "Rookie")]
    [InlineData("Jade", "Ivory", GameMode.Public, 100, SuiteType.Vip, "Violet")]
    [InlineData("Jade", "Ivory", GameMode.Puzzles, 0, SuiteType.Regular, "Garnet")]
    [InlineData("Jade", "Ivory", GameMode.Offline, 0, SuiteType.Regular, "Rookie")]
    public void ThePlayersBoardGoesBeforeThatOfTheOpponentAndOfTheArena(string own, string opponents, GameMode mode, long stake, SuiteType suite, string expected)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { activeBoardId = own });
        var board = driver.Add(SampleBoard.Make([6], [6], [3, 1], seat: 1));
        GameManager.I.gameData!.GetOpponentPlayer()!.customBoardSkinID = opponents;
        var config = GameManager.I.gameConfiguration!;
        (config.gameMode, config.roomCost, config.suiteType, config.isRemoteGame) = (mode, stake, suite, mode != GameMode.Offline);
        board.LoadBoardAssets();
        var field = driver.Stage.Catalog.Find<Picture>($"Sprites/Boards/LocalArenaBoards/{expected}/board_play_area_new");
        Assert.Contains(board.FindAll<Sprite>(), sprite => sprite.Picture == field);
    }
}
