using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>What differs from table to table, and from player to player.</summary>
public sealed class TableLooksTests : AtTheBoard
{
    /// <summary>Whoever is led back to a VIP table, or watches one, may learn only there that it is one. A window that gets another shape keeps it.</summary>
    [Fact]
    public void AVipTableHasAClothOfItsOwnInEveryWindow()
    {
        float[] sides = [0, 310, 690];
        var scene = new GameScene();
        driver.Stage.Scenes.Show(scene, "GameScene");
        driver.Frame();
        var table = scene.Find<GameBoard>()!;
        SampleBoard.Make([13, 8, 6], [24, 24], [5, 3], seat: 0, table);
        var usual = Array.ConvertAll(sides, ClothAt);
        GameManager.I.gameConfiguration!.suiteType = SuiteType.Vip;
        table.Initialize();
        Assert.NotEqual(usual[^1], scene.Surface);
        var vip = Array.ConvertAll(sides, ClothAt);
        Assert.Equal(2 * sides.Length, usual.Concat(vip).Distinct().Count());

        Surface? ClothAt(float side)
        {
            driver.Stage.Resize(640, 1136, 1, side);
            driver.Frame();
            return scene.Surface;
        }
    }

    [Fact]
    public void WhoeverTriesTheNewHighlightReadsTheDiceOfACheckerInLargerFigures()
    {
        var sizes = new List<float>();
        foreach (var isNew in new[] { false, true })
        {
            UserManager.I.userData = new UserData { newTokenHighlight = isNew };
            Open([13, 8, 6], [24, 24], [5, 3]);
            sizes.Add(driver.Stage.Root.FindAll<Label>().Where(static label => label is { IsActive: true, ShownText: "5,3" }).Select(static label => label.Style.Size).Distinct().Single());
            board.Destroy();
        }
        Assert.True(sizes[1] > sizes[0]);
    }
}
