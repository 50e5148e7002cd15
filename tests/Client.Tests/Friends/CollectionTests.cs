/*
 * Follows dice and boards from the collection to the table, and checks what cards show for things
 * owned, offered, half collected or unknown. The first test runs the whole program against a
 * server through Visit, once per start of the client, with Choose and Press doing the clicking.
 * The others need no server: they create a StageDriver, set the config or the user's record, and
 * only then open the page or modal, which reads them.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Friends;

public sealed class CollectionTests : IDisposable
{
    /// <summary>
    /// Holds the client's data and, under "server", the server's. Both outlive a single visit,
    /// which is what makes a restart within a test possible.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task BoughtDiceAndAChosenBoardLieOnTheTableInTheNextGameAndAfterARestart()
    {
        // The test moves this clock on by 29 * 4 = 116 days between the first two visits, so the
        // server sees the season as over without any waiting.
        var clock = new Later();
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            Clock = clock,
            Haste = 10,
            Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
        });
        // A new player is greeted first.
        await Visit(server, static _ => { });
        // The dice of a season are sold when it is over.
        clock.Days = 29 * 4;
        await Visit(server, driver =>
        {
            // What was left in the last one comes first.
            driver.LiveUntil(() => driver.Stage.Root.Find<RewardsClaimModal>()?.FindAll<Button>().Any(static button => button is { Text: "CLAIM", WorldScale.X: > .99f }) == true, "Nothing is left.");
            // The wait above also asks for a scale close to 1, because a modal that is still
            // growing would not yet have its button in its final place.
            Press<RewardsClaimModal>(driver, "CLAIM");
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen(), "It does not go.");
            // Read after the claim, as a reward may change the balance; from here on only the
            // price of the dice should be missing.
            var gems = UserManager.I.userData!.gems;
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.CollectionsPage);
            driver.Live(1);
            var dice = driver.Stage.Root.Find<CollectionsPage>()!.Find<DynamicScrollView>()!;
            // The list is scrolled to its end so that the card chosen next is within reach of a
            // click.
            dice.Offset = dice.MaxOffset;
            driver.Live(.2);
            Choose(driver, "6");
            // The button to buy carries the price as its text, and the same 40 is taken off the
            // gems below.
            Press<DiceCollectionModal>(driver, "40");
            driver.LiveUntil(() => driver.Stage.Root.Find<RewardsClaimModal>()?.FindAll<Button>().Any(static button => button is { Text: "USE_DICE", WorldScale.X: > .99f }) == true, "Nothing was bought.");
            Press<RewardsClaimModal>(driver, "USE_DICE");
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen(), "The dice are not put to use.");
            Assert.Equal((gems - 40, "6"), (UserManager.I.userData.gems, UserManager.I.userData.GetDiceID()));

            driver.Stage.Root.Find<CollectionsPage>()!.Find<SlidingTabsHandler>()!.OnTabSelection(1);
            driver.Live(.5);
            Choose(driver, "Night");
            Press<BoardCollectionModal>(driver, "USE_BOARD");
            driver.LiveUntil(() => UserManager.I.userData.activeBoardId == "Night", "The board stays where it was.");
        });
        // A further start of the program with the same folder and server. The record is checked
        // before the game begins, so a failure tells whether the choice was lost on saving or on
        // its way to the table.
        await Visit(server, driver =>
        {
            Assert.Equal(("6", "Night"), (UserManager.I.userData!.GetDiceID(), UserManager.I.userData.activeBoardId));
            driver.Click(driver.Stage.Root.FindAll<ArenaCard>().First().Find<Button>("Start")!);
            driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no game.");
            Assert.Equal("6", GameManager.I.gameData!.GetSelfPlayer()!.diceID);
            // The picture of the chosen board is looked up by its path and compared with the
            // sprites on the stage, which shows what is really drawn and not only what the record
            // says.
            var field = driver.Stage.Catalog.Find<Picture>("Sprites/Boards/LocalArenaBoards/Night/board_play_area_new");
            Assert.Contains(driver.Stage.Root.FindAll<Sprite>(), sprite => sprite.Picture == field);

            // The other one has brought no board, so the arena's can be had, too.
            driver.Live(1);
            driver.Click(driver.Stage.Root.FindAll<IconButton>().Single(static button => button is { Name: "Boards", IsActive: true }));
            driver.Live(.5);
            // Single holds two claims at once: there is just one other board to choose, and the
            // present one is marked as chosen.
            driver.Click(driver.Stage.Root.Find<BoardChoiceModal>()!.FindAll<ItemCard>().Single(static card => !card.Chosen));
            driver.LiveUntil(() => driver.Stage.Root.FindAll<Sprite>().All(sprite => sprite.Picture != field), "The board stays.");
            // The report names Night, the board that was left, and is waited for because it
            // reaches the server some time after the change on the stage.
            driver.LiveUntil(() => server.UsageEvents.Any(static reported => reported is { Kingdom: "board_switch", Family: "Night" }), "The server hears nothing of it.");
        });
    }

    /// <summary>A host may take a board out of his tables that players use, or that is still to be won.</summary>
    [Theory]
    [InlineData("collection/boards")]
    [InlineData("collectibles/board")]
    public void ABoardThatNoTableKnowsLooksLikeThePlainOne(string page)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // With no boards in the table, even "Gone" from the offer below has no entry to be found
        // by.
        ConfigManager.I.UpdateConfig(new BoardSkinConfig { Boards = [] });
        driver.Stage.Catalog.CollectionOffer("test", new("IN_SEASON_PASS") { Boards = static () => ["Gone"] });
        driver.Add(Hall.Hang(driver.Stage.Catalog.Find<Sample>(page)!));
        driver.Run(1);
        // The picture itself is of no interest. Drawing it brings out errors that only appear
        // while painting, and those end up in Problems.
        driver.Picture().Dispose();
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void OnlyWhatIsConfirmedIsShownToOthersAndThereAreThreePlaces()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var whole = DiceData.ReturnCompleteDiceValue();
        UserManager.I.userData = new UserData(new UserPayload
        {
            diceData = new() { ["1"] = whole, ["2"] = whole, ["3"] = whole, ["4"] = whole, ["6"] = DiceData.AddFace(0, 1, 1) },
            showcaseDice = ["2", "6", ""],   // one of them he no longer has
        });
        ModalManager.I.OpenModal(ModalNames.DiceShowcaseModal);
        driver.Run(1);
        var modal = driver.Stage.Root.Find<DiceShowcaseModal>()!;
        // Of the saved "2", "6" and empty place only "2" is left: the dice "6" have a single face
        // and are not complete.
        Assert.Equal(["2"], Chosen());
        // "3" and "1" fill the two free places. "4" finds none, stays unchosen and brings up the
        // floating message.
        foreach (var id in new[] { "3", "1", "4" })
            driver.Click(modal.FindAll<CollectionsItemCard>().Single(card => card.IsActive && card.Name == id));
        Assert.Equal(["1", "2", "3"], Chosen().Order());
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
        Assert.True(modal.Find<Button>("Confirm")!.Interactable);
        // Confirm can be pressed but has not been, so the record still holds the old choice,
        // including the entries that the modal did not show.
        Assert.Equal(["2", "6", ""], UserManager.I.userData.GetShowcaseDice());

        IEnumerable<string?> Chosen() => modal.FindAll<CollectionsItemCard>().Where(static card => card is { IsActive: true, Chosen: true }).Select(static card => card.Name);
    }

    [Fact]
    public void AFeaturesOfferShowsTheWayToItsDiceAndAFailingOneHidesNoOther()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        var opened = 0;
        // Offers are registered before the stage is built from the catalog. The broken one comes
        // first, so an exception that got through would also keep "road" from being asked.
        catalog.CollectionOffer("broken", new("BROKEN") { Dice = static () => throw new InvalidOperationException("broken") });
        catalog.CollectionOffer("road", new("FROM_THE_ROAD") { Dice = static () => ["4"], Open = () => opened++ });
        using var driver = new StageDriver(catalog);
        UserManager.I.userData = new UserData(new UserPayload { seasonPassData = new() { seasonNumber = 3, seasonEndTime = 1000 } });
        var page = driver.Add(new CollectionsPage());
        page.Initialize();
        driver.Run(.5);
        var cards = page.FindAll<CollectionsItemCard>().Where(static card => card.IsActive).ToDictionary(static card => card.Name!);
        // A season's own dice are not for sale before it is over.
        Assert.Equal(("FROM_THE_ROAD", true, false), (cards["4"].Note, cards["4"].Locked, cards["1"].Locked));

        driver.Click(cards["4"]);
        page.Active = false;
        driver.Run(1);
        driver.Click(driver.Stage.Root.Find<DiceCollectionModal>()!.FindAll<Button>().Single(static button => button.IsActive && button.Text == "GET_IT"));
        // The way out of the modal calls the offer's Open exactly once and closes the modal.
        Assert.Equal((1, false), (opened, ModalManager.I.IsModalOpenByName(ModalNames.DiceCollectionModal)));
    }

    /// <summary>
    /// Only an animation known by name moves the dice. Without one, or with an unknown name, they
    /// lie still and nothing fails.
    /// </summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData("sparks", true)]
    [InlineData("something else", false)]
    public void DiceMoveInTheCollectionIfTheirTableSaysHow(string? animation, bool moves)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        ConfigManager.I.UpdateConfig(new DiceConfig { specials = new() { ["18"] = new() { id = "18", name = "Opal", DisplayAnimAsset = animation } } });
        UserManager.I.userData = new UserData(new UserPayload { diceID = "18" });
        driver.Add(new CollectionsPage()).Initialize();
        driver.Run(4); // there is a pause between
        using var before = driver.Picture();
        driver.Run(.2);
        using var after = driver.Picture();
        // Two pictures .2 apart are compared pixel by pixel. Anything else that moved on the page
        // would make the two rows that expect stillness fail.
        Assert.Equal(moves, !before.PeekPixels().GetPixelSpan().SequenceEqual(after.PeekPixels().GetPixelSpan()));
    }

    [Fact]
    public void DiceThatCanBeWonOrAreHalfCollectedShowWithTheWayToThem()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The record arrives as a message, the way the server sends it, and not by setting
        // userData as in the tests above.
        UserManager.I.OnMessage(new UserPayloadMessage
        {
            PayloadURI = UserPayloadURI.UserGet,
            Payload = new()
            {
                xp = 5000,
                experimentData = new() { [Experiment.Invitometer] = 1 },
                trophyData = new() { IsTrophyRoadEnabled = true },
                diceData = new() { ["3"] = DiceData.AddFace(0, 1, 1) },   // of a pack that is over
            },
        });
        var notes = Read();
        // "5" and "7" can be won and name the way to them. "3" is shown because one face is owned,
        // but with an empty note, as no offer leads to it.
        Assert.Equal(("Tea with friends", "Trophy road", ""), (notes["5"], notes["7"], notes["3"]));
        // A host may keep the dice for friends a surprise.
        ConfigManager.I.UpdateConfig(new VisibilityConfig());
        // An empty visibility config takes the place of the earlier one, and the card for "5"
        // disappears from a newly made page.
        Assert.DoesNotContain("5", Read().Keys);

        // Builds a new page on each call, so it shows the config in force at that moment. Only
        // cards within that page are read, and two active cards of the same name would make
        // ToDictionary throw.
        Dictionary<string, string> Read()
        {
            var page = driver.Add(new CollectionsPage());
            page.Initialize();
            driver.Run(.5);
            return page.FindAll<CollectionsItemCard>().Where(static card => card.IsActive).ToDictionary(static card => card.Name!, static card => card.Note);
        }
    }

    /// <summary>
    /// Clicks the one active card with this name and gives its modal time to open, so that Press
    /// can follow at once.
    /// </summary>
    private static void Choose(StageDriver driver, string id)
    {
        driver.Click(driver.Stage.Root.FindAll<CollectionsItemCard>().Single(card => card.IsActive && card.Name == id));
        driver.Live(1);
    }

    /// <summary>
    /// The type says which modal is meant, so a button with the same text elsewhere on the stage is
    /// not taken by mistake. The modal must already be open.
    /// </summary>
    private static void Press<T>(StageDriver driver, string text) where T : BaseModal =>
        driver.Click(driver.Stage.Root.Find<T>()!.FindAll<Button>().Single(button => button.IsActive && button.Text == text));

    /// <summary>
    /// Starts the program on the shared folder and hands over only when an arena card is active in
    /// the lobby. The extra second lets whatever the lobby opens by itself come up before play
    /// begins.
    /// </summary>
    private Task Visit(GameServer server, Action<StageDriver> play) => OnlineStage.StartProgramAsync(server, folder.Path, driver =>
    {
        driver.LiveUntil(() => driver.Stage.Scenes.Active?.Find<ArenaCard>() is { IsActive: true }, "There is no lobby.");
        driver.Live(1);
        play(driver);
    });
}
