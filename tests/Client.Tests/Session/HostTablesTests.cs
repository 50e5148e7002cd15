/*
 * Changes single values in copies of the shipped tables and checks that the client shows, charges
 * and pays by them. The first test signs in three times on one folder: to get past the greeting,
 * to play and buy, and to compare the purse with what the server has booked. The second keeps one
 * client running while the server ends and begins again with another stake. Change writes the
 * tables and has to run before the server start that is meant to read them.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Store;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Session;

/// <summary>Whoever runs a server has a stake, a price, a prize and a level of his own. Players see them, and the books go by them.</summary>
public sealed class HostTablesTests : IDisposable
{
    /// <summary>
    /// Holds the server's data and the client's, so the same player returns at each sign-in within
    /// a test.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task PlayersSeeAndPayWhatTheHostsTablesSay()
    {
        Change("classic_bet_config.json", "\"BA\": 100,", "\"BA\": 90,");
        // The id changes together with the price, and the button is looked up by the new id below.
        // The grant of 81 instead of 80 shows whose table was booked.
        Change("store_config.json", "\"0.99\", \"seq\": 1, \"id\": \"ruz_store_gems_0.99usd\", \"grant\": 80", "\"1.49\", \"seq\": 1, \"id\": \"ruz_store_gems_1.49usd\", \"grant\": 81");
        Change("daily_login_reward_config.json", "{ \"gold\": 250 }", "{ \"gold\": 999 }");
        // With 3 instead of 120 the one game played below is enough to reach level 2.
        Change("level_config.json", "\"max\": 120,", "\"max\": 3,");
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            IsDevelopment = true,
            Haste = 10,
            Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
        });
        (long Gold, long Gems) purse = default;
        await OnlineStage.PlayAsync(server, folder.Path, static _ => { }); // a new player is greeted first
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            // The stake is taken to be the arena card's first label made of digits alone.
            Assert.Equal((1, "90"), (UserManager.I.GetCurrentLevel(), driver.Stage.Root.Find<ArenaCard>()!.FindAll<Label>().First(static label => label.Text.All(char.IsAsciiDigit)).Text));

            // The expected balance, kept apart from the player's own and raised by hand as rewards
            // come in.
            var gold = UserManager.I.userData!.gold;
            driver.ClickThing("today");
            driver.LiveUntil(() => driver.Stage.Root.Find<DailyLoginRewardModal>() is { IsActive: true });
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<DailyLoginRewardModal>()!.Find<Button>("Open")!);
            driver.LiveUntil(() => driver.Stage.Root.Find<DailyCollectModal>() is { IsActive: true });
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<DailyCollectModal>()!.Find<Button>("Collect")!);
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen());
            // The sum is raised inside the assertion on purpose: from here on gold includes the
            // reward, and the check after the game measures from it.
            Assert.Equal(gold += 999, UserManager.I.userData.gold);

            var gems = UserManager.I.userData.gems;
            EventManager.I.TriggerEvent(EventType.OpenShopType, (int)StoreType.Gem);
            // The price button is looked for after the purchases are ready, since its text comes
            // from the store.
            driver.LiveUntil(PurchaseManager.I.IsInitialized);
            driver.Live(1);
            var price = driver.Stage.Root.FindAll<BuyButton>().Single(static button => button.packageId == "ruz_store_gems_1.49usd");
            Assert.Equal("$1.49", price.Text);
            driver.Buy(price);
            // The gems come some time after the click, so the test waits for them. The shipped 80
            // would never satisfy it.
            driver.LiveUntil(() => UserManager.I.userData.gems == gems + 81);
            ModalManager.I.CloseAllModals();

            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 90, isRemoteGame = true }.Shorten(1, 7));
            driver.PlayToTheEnd();
            Assert.Equal(2, UserManager.I.GetCurrentLevel());
            // The outcome is open, so the test checks a property of the stake instead. A loss of
            // 90 leaves -90 % 9 = 0, while a loss of the shipped 100 would leave -1.
            Assert.Equal(0, (UserManager.I.userData.gold - gold) % 9);
            // Noted while this client still runs; the next sign-in starts from what the server
            // holds.
            purse = Purse();
        });
        // The books say the same, and have paid the new level.
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            if (ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal))
                driver.Press(Key.Enter);
            // The level gained in the game adds 400 gold and 2 gems to the purse noted before. The
            // wait allows for their coming after the sign-in.
            driver.LiveUntil(() => Purse() == (purse.Gold + 400, purse.Gems + 2));
        });

        static (long, long) Purse() => (UserManager.I.userData!.gold, UserManager.I.userData.gems);
    }

    /// <summary>Otherwise he would be offered stakes that there are no more.</summary>
    [Fact]
    public async Task WhoeverIsInTheLobbyWhenTheServerBeginsWithOtherTablesSeesThemAtOnce()
    {
        // The same settings serve both starts, so the changed table is the one difference between
        // them.
        var settings = new ServerSettings { DataFolder = folder.File("server"), Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };
        // The world can end its server and start it again on the same data. No using disposes it,
        // hence the EndAsync at the end.
        var world = World.Of(await World.StartAsync(settings));
        await OnlineStage.PlayAsync(world.Server, folder.Path, static _ => { }); // a new player is greeted first
        await OnlineStage.StartProgramAsync(world.Server, folder.Path, driver =>
        {
            AwaitStake("100");
            Change("classic_bet_config.json", "\"BA\": 100,", "\"BA\": 90,");
            // The callback is synchronous, so it blocks until the server has ended and begun
            // again. The table is already changed by then, and the client takes no step in
            // between.
            world.EndAsync().GetAwaiter().GetResult();
            world.RestartAsync(settings).GetAwaiter().GetResult();
            // Nothing here reconnects or reloads the client; it has to find the server and the new
            // stake by itself.
            AwaitStake("90");

            // Looks again at each pass and first presses Escape on an open modal or a running
            // tutorial. A lobby without an arena card yet counts as not there, not as an error.
            void AwaitStake(string stake) => driver.LiveUntil(() =>
            {
                if (ModalManager.I.IsModalOpen() || ScreenState.I.RunningTutorial != null)
                    driver.Press(Key.Escape);
                return driver.Stage.Root.Find<ArenaCard>()?.FindAll<Label>().Any(label => label.Text == stake) == true;
            }, $"The lobby offers no game for {stake}.");
        });
        await world.EndAsync();
    }

    /// <summary>
    /// Copies a shipped table with one piece of text replaced wherever it occurs. It starts from
    /// the shipped text, so a second call for the same table would drop the first change.
    /// </summary>
    private void Change(string table, string shipped, string own)
    {
        var text = File.ReadAllText(Path.Combine(ShippedTables.Folder, table));
        // Replace does nothing when the text is not found. This makes a changed shipped table fail
        // here and not in some later assertion.
        Assert.Contains(shipped, text);
        Directory.CreateDirectory(folder.File("server/tables"));
        File.WriteAllText(folder.File($"server/tables/{table}"), text.Replace(shipped, own, StringComparison.Ordinal));
    }
}
