/*
 * Opens the tournament window for a player who has plenty of coins but only the level of the first
 * place, and checks the start buttons of all places.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Modes.Tournaments;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Modes.Tournaments;

public class TournamentScreenTests
{
    [Fact]
    public void APlaceThatOpensLaterSaysSoStartsNothingAndIsNotProposed()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The first place opens at level 5.
        UserManager.I.userData = new UserData(new UserPayload { xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(5), coins = 1_000_000 }) { tournBetLevelLock = true };
        ModalManager.I.OpenModal(ModalNames.TournamentModal);
        driver.Run(1);
        var starts = driver.Stage.Root.Find<TournamentScreen>()!.FindAll<Button>().Where(static button => button.Name == "Start").ToArray();
        // The first button looks normal and the other four look off, though the coins are there:
        // the level decides.
        Assert.Equal([null, true, true, true, true], starts.Select(static start => start.LooksOff));
        // Exactly one button is of the main kind, so no locked place is proposed.
        Assert.Equal("Harbour", Assert.Single(starts, static start => start.Kind == ButtonKind.Main).Parent!.Name);
        driver.Click(starts[1]);
        driver.Run(.2);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
        // The click brought a message and left no game configured.
        Assert.Null(GameManager.I.gameConfiguration);
        Assert.Empty(driver.Problems);
    }
}
