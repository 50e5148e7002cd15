using Ruzizezare.Client.Core;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Friends;

[Collection(RealTime.Name)]
public sealed class CollectionTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task BoughtDiceAndAChosenBoardLieOnTheTableInTheNextGameAndAfterARestart()
    {
        await using var server = await GameServer.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            Haste = 10,
            Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
        });
        // A new player is greeted first.
        await Visit(server, static _ => { });
        await Visit(server, driver =>
        {
            var gems = UserManager.I.userData!.gems;
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.CollectionsPage);
            driver.Live(1);
            Choose(driver, "6");
            Press<DiceCollectionModal>(driver, "40");
            driver.LiveUntil(() => driver.Stage.Root.Find<RewardsClaimModal>()?.FindAll<Button>().Any(static button => button is { Text: "USE_IT", WorldScale.X: > .99f }) == true, "Nothing was bought.");
            Press<RewardsClaimModal>(driver, "USE_IT");
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen(), "The dice are not put to use.");
            Assert.Equal((gems - 40, "6"), (UserManager.I.userData.gems, UserManager.I.userData.GetDiceID()));

            driver.Stage.Root.Find<CollectionsPage>()!.Find<SlidingTabsHandler>()!.OnTabSelection(1);
            driver.Live(.5);
            Choose(driver, "Night");
            Press<BoardCollectionModal>(driver, "USE_BOARD");
            driver.LiveUntil(() => UserManager.I.userData.activeBoardId == "Night", "The board stays where it was.");
        });
        await Visit(server, driver =>
        {
            Assert.Equal(("6", "Night"), (UserManager.I.userData!.GetDiceID(), UserManager.I.userData.activeBoardId));
            driver.Click(driver.Stage.Root.FindAll<ArenaCard>().First().Find<Button>("Start")!);
            driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no game.");
            Assert.Equal("6", GameManager.I.gameData!.GetSelfPlayer()!.diceID);
            var field = driver.Stage.Catalog.Find<Picture>("Sprites/Boards/LocalArenaBoards/Night/board_play_area_new");
            Assert.Contains(driver.Stage.Root.FindAll<Sprite>(), sprite => sprite.Picture == field);
        });
    }

    private static void Choose(StageDriver driver, string id)
    {
        driver.Click(driver.Stage.Root.FindAll<CollectionsItemCard>().Single(card => card.IsActive && card.Name == id));
        driver.Live(1);
    }

    private static void Press<T>(StageDriver driver, string text) where T : BaseModal =>
        driver.Click(driver.Stage.Root.Find<T>()!.FindAll<Button>().Single(button => button.IsActive && button.Text == text));

    private Task Visit(GameServer server, Action<StageDriver> play) => OnlineStage.StartProgramAsync(server, folder.Path, driver =>
    {
        driver.LiveUntil(() => driver.Stage.Scenes.Active?.Find<ArenaCard>() is { IsActive: true }, "There is no lobby.");
        driver.Live(1);
        play(driver);
    });
}
