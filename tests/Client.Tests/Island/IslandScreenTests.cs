/*
 * Checks the island event on a stage with the client's full catalog: its chests, bombs, sheets and
 * the state that outlives a closed window or a new sign-in. SignIn puts a user and his event data
 * in place and has to come before a modal is opened. Hear then plays the server by handing
 * messages straight to UserManager, with no line or delay between them. The driver supplies
 * frames, keys and clicks, and the tests read the outcome from the manager and from the tree of
 * the stage.
 */
using Ruzizezare.Client.Island;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using static Ruzizezare.Protocol.Island.ZedarovOdadirChestClaimResponseType;

namespace Ruzizezare.Client.Tests.Island;

public class IslandScreenTests
{
    /// <summary>Nobody waits for it any longer, and the server has booked it. The player sees what was in the chest, and goes on from there.</summary>
    [Theory]
    [InlineData(RewardResponse, 2)]
    [InlineData(TreasureResponse, 3)]
    [InlineData(BombResponse, 2)]
    public void AnAnswerThatComesTooLateIsShown(ZedarovOdadirChestClaimResponseType held, int level)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var island = SignIn(gems: 100);
        ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
        var screen = driver.Stage.Root.Find<ZedarovOdadirUIContext>()!;
        // Until the screen has settled it may still be showing its entry, and the late answer is
        // meant to find it with nothing under way.
        driver.WaitFor(() => screen.Rests, "It never rests.");

        // No chest was opened beforehand, so the screen has no claim waiting for this. The ChestId
        // must be one that MakeLevel has given to level 2.
        Hear(UserPayloadURI.ClaimZedarovOdadirChest, new ZedarovOdadirChestClaimResponse
        {
            ChestId = "2-back-1",
            ResponseType = held,
            RewardDto = held == RewardResponse ? new() { Rewards = [new() { type = GameRewardType.Gold, gold = 70 }] } : null,
            TreasureDto = held == TreasureResponse ? new() { NextLevel = MakeLevel(3) } : null,
            BombDto = held == BombResponse ? new() { RevivalTimeInSeconds = 10, RevivalCostInGems = 20 } : null,
        });
        if (held == BombResponse)
        {
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.ZedarovOdadirBombHitModal), "The bomb is not decided.");
            // The bomb holds everything up until it is decided. The server's word that the level
            // is revived lets the player keep his place.
            Hear(UserPayloadURI.ReviveZedarovOdadirLevel, new ZedarovOdadirLevelReviveResponse());
        }
        // The condition also acts: each time it is asked, it closes a sheet that stands in the
        // way. It is met by two chests on the new level 3, or by the one left on level 2.
        driver.WaitFor(() =>
        {
            if (ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal))
                driver.Press(Key.Escape); // takes them
            else if (ModalManager.I.IsModalOpenByName(nameof(InfoSheet)))
                driver.Press(Key.Escape);
            return screen.Rests && screen.ChestLayout.Chests.Count() == (level == 3 ? 2 : 1);
        }, "It does not go on.");
        // SignIn grants 4 and the chest has used one, although the client never asked for it to be
        // opened.
        Assert.Equal((3, level), (island.CurrAmmo, island.Data!.CurrLevelData!.LevelNum));
        Assert.Equal(held == RewardResponse ? 70 : 0, RewardLists.GetTotalGold(island.Data.CurrKittyBagData!.StoredRewards));
        Assert.True(screen.ShowsLevel);
    }

    /// <summary>Drawn at (116, 28) of 132.</summary>
    [Theory]
    [InlineData("island/first-bomb")]
    [InlineData("island/bomb")]
    public void BombsBurnAtTheEndOfTheirFuse(string page)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        driver.Add(driver.Stage.Catalog.Find<Sample>(page)!());
        driver.Run(2);
        // The parent holds both pictures, so the spark is measured in the bomb's own frame,
        // wherever the page has put it.
        var bomb = driver.Stage.Root.FindAll<Sprite>().First(static sprite => sprite.PictureName == "events/bomb").Parent!;
        var spark = bomb.FindAll<Sprite>().Single(static sprite => sprite.PictureName == "events/spark");
        // The middle of the spark should lie at about 0.879 of the width and 0.212 from the top.
        // Both are divided by the width, and the tolerance of .01 is about 1.3 of the 132 units.
        Assert.Equal(116f / 132, (spark.Left + spark.Width / 2) / bomb.Width, .01f);
        Assert.Equal(28f / 132, (spark.Top + spark.Height / 2) / bomb.Width, .01f);
    }

    [Fact]
    public void AHostSeesWhatTheIslandHasOffered()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // An unseen intro makes the InfoSheet come up first, which the test expects as the first
        // offer.
        SignIn(gems: 100).LevelIntroSeen = false;
        var offered = new List<(string?, string?)>();
        // Must be attached before the main modal opens, or the first sheet would be missed.
        ServerEventsHelper.I.Sending += message =>
        {
            if (message.Payload is { Kingdom: ModalStatEvents.PopUpLaunch, Genus: "fi_modal" } shown)
                offered.Add((shown.Class, shown.Family));
        };
        ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
        Leave(nameof(InfoSheet));
        var screen = driver.Stage.Root.Find<ZedarovOdadirUIContext>()!;
        driver.WaitFor(() => screen.Rests, "It never rests.");
        _ = screen.OfferHammers();
        Leave(ModalNames.ZedarovOdadirPaidAmmoModal);
        Hear(UserPayloadURI.ClaimZedarovOdadirChest, new ZedarovOdadirChestClaimResponse { ChestId = "2-back-1", ResponseType = TreasureResponse, TreasureDto = new() { NextLevel = MakeLevel(3) } });
        Leave(ModalNames.RewardsClaimModal);
        // The order counts as well. Only the hammers were asked for from the player's side and are
        // a UserLaunch; the other two came up by themselves.
        Assert.Equal([(nameof(InfoSheet), "SystemLaunch"), (ModalNames.ZedarovOdadirPaidAmmoModal, "UserLaunch"), (ModalNames.RewardsClaimModal, "SystemLaunch")], offered);

        void Leave(string modal)
        {
            // The sheet gets a second after it has opened before Escape is pressed, and the next
            // step relies on its being gone.
            driver.WaitFor(() => ModalManager.I.IsModalOpenByName(modal), $"{modal} does not come.");
            driver.Run(1);
            driver.Press(Key.Escape);
        }
    }

    /// <summary>With nothing in his bag he sees what is left to save: his way since the last checkpoint.</summary>
    [Theory]
    [InlineData(2, "1 2 4")]
    [InlineData(5, "4 5 7")]
    [InlineData(8, "7 8 10")]
    [InlineData(10, "7 10")]
    public void ABombShowsWhereThePlayerStandsBetweenTheCheckpoints(int level, string way)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The bomb is put in place directly, with 10 seconds and a price of 20 gems, so no chest
        // has to be opened for it.
        SignIn(gems: 100, level).BombGrantUiInfo = new("2-back-1", 10, 20);
        ModalManager.I.OpenModal(ModalNames.ZedarovOdadirBombHitModal);
        driver.Run(1);
        // The cases put checkpoints at 1, 4, 7 and 10. Level 5 shows the one behind, itself and
        // the one ahead, so 4, 5 and 7; level 10 is a checkpoint itself and leaves only two
        // pointers.
        Assert.Equal(way, string.Join(' ', driver.Stage.Root.FindAll<ZedarovOdadirLevelPointerUI>().Where(static pointer => pointer.IsActive).Select(static pointer => pointer.Value)));
    }

    /// <summary>He lacks the gems, and may take his time to get some. Without a line the bag is not lost before the server has heard of it.</summary>
    [Fact]
    public void TheFuseWaitsWhileHeIsInTheStore()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // With 5 gems against a price of 20, pressing Save has to lead to the store.
        var island = SignIn(gems: 5);
        island.BombGrantUiInfo = new("2-back-1", 10, 20);
        ModalManager.I.OpenModal(ModalNames.ZedarovOdadirBombHitModal);
        driver.Run(2);
        driver.Click(driver.Stage.Root.FindAll<Button>().Single(static button => button is { Name: "Save", IsActive: true }));
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.StoreModal));
        // Twice the length of the fuse. If it burned on behind the store, the time would be up
        // before he is back.
        driver.Run(20);
        ModalManager.I.CloseModalByName(ModalNames.StoreModal);
        driver.Run(3);
        var letGo = driver.Stage.Root.FindAll<Button>().Single(static button => button is { Name: "LetItGo", IsActive: true });
        // The fuse has burned for 2 seconds before the store and 3 after it, 5 of its 10, so
        // nothing has been given up yet.
        Assert.False(letGo.Waits);
        driver.Run(10);
        // After ten more seconds the time is up and the button waits for the server. As no answer
        // comes, the bomb and its modal have to stay.
        Assert.True(letGo.Waits && island.BombGrantUiInfo != null && ModalManager.I.IsModalOpenByName(ModalNames.ZedarovOdadirBombHitModal));
    }

    /// <summary>He has closed the program on it. Back in time, he has his choice again; later he stands on another level, and is told why his bag is empty.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void ABombWaitsForWhoeverComesBackAtOnce(int level, bool waits)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // Set on the first sign-in. The second one below creates new user data, so the bomb must
        // have been kept somewhere that outlasts them.
        SignIn(gems: 100).BombGrantUiInfo = new("2-back-1", 10, 20);
        GamePrefs.SetBool(Prefs.ZedarovOdadirEventInfoPopupSeen + "1", true);
        // The chest of the bomb is 2-back-1. On level 2 it is now among the opened ones and the
        // choice still stands; on level 1 the level has been lost meanwhile.
        var island = SignIn(gems: 100, level, opened: 1);
        Assert.Equal(waits, island.BombGrantUiInfo != null);
        if (!waits)
        {
            // The sheet with the explanation comes up on entry only while the intro counts as
            // unseen, and SignIn has marked it as seen.
            island.LevelIntroSeen = false;
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
            driver.WaitFor(() => driver.Stage.Root.FindAll<Label>().Any(static label => label is { IsActive: true, Text: "A bomb took your bag while you were away." }), "He is not told.");
            return;
        }
        // Once the revival is confirmed the stored bomb has to go too, or the next sign-in would
        // bring it back. The 80 gems are the 100 less the price of 20.
        Hear(UserPayloadURI.ReviveZedarovOdadirLevel, new ZedarovOdadirLevelReviveResponse());
        Assert.Null(SignIn(gems: 80, opened: 1).BombGrantUiInfo);
    }

    /// <summary>Everything closes when he accepts a friend's challenge. Back from the game he has his choice again.</summary>
    [Fact]
    public void ABombWaitsForWhoeverLeavesItForAFriendsGame()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        SignIn(gems: 100, opened: 1).BombGrantUiInfo = new("2-back-1", 10, 20);
        GamePrefs.SetBool(Prefs.ZedarovOdadirEventInfoPopupSeen + "1", true);
        // Two visits, because closing the modals must leave the bomb undecided: the second visit
        // finds it only if the first has not used it up.
        for (var visits = 0; visits < 2; visits++)
        {
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.ZedarovOdadirBombHitModal), "He has no choice any more.");
            ModalManager.I.CloseAllModals();
            driver.Run(1);
        }
    }

    /// <summary>The player has to sign in anew, whatever the island was just about to show.</summary>
    [Fact]
    public void AnEntryThatBreaksOffIsNoFailure()
    {
        // Breaks off after 0 to 29 frames of a tenth of a second, so within the first 2.9 seconds
        // the interruption meets the entry at many different points.
        for (var frames = 0; frames < 30; frames++)
        {
            using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
            SignIn(gems: 100).LevelIntroSeen = false;
            GamePrefs.SetBool(Prefs.ZedarovOdadirEventInfoPopupSeen + "1", true);
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
            for (var frame = 0; frame < frames; frame++)
                driver.Frame(.1);
            UserManager.I.Reload();
            driver.Stage.Scenes.Load(SceneNames.Loading);
            // What was still waiting when the user data went gets two frames to run on, and a
            // failure in it would show in Problems.
            driver.Frame(.1);
            driver.Frame(.1);
            Assert.Empty(driver.Problems);
        }
    }

    /// <summary>It needs no server, and goes on whatever a server tells of the real one.</summary>
    [Fact]
    public void ATesterPlaysAnEventOfHisOwn()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var island = SignIn(gems: 100);
        island.BeginMockEvent();
        // Empty data from the server would wipe out the event if it were taken over. The steps
        // below work only if it is ignored.
        Hear(UserPayloadURI.ZedarovOdadirData, new ZedarovOdadirData());
        ZedarovOdadirManager.ClaimAmmo(driver.Stage.Root, static _ => { }, static () => Assert.Fail("No hammers come."));
        Open("2_1");
        ZedarovOdadirManager.Revive(driver.Stage.Root, static () => { }, static () => Assert.Fail("The bomb goes off."));
        // The first chest has brought the count down to 19. The revival keeps level 2 and the one
        // reward in the bag.
        Assert.Equal((2, 1, 19), (island.Data!.CurrLevelData!.LevelNum, island.Data.CurrKittyBagData!.StoredRewards!.Count, island.CurrAmmo));
        Open("2_2");
        ZedarovOdadirManager.LoseAll(driver.Stage.Root, isTimeUp: true, static () => { }, static () => Assert.Fail("Nothing is lost."));
        // The second chest costs one more, which makes 18. Giving up then empties the bag and
        // sends him back to level 1.
        Assert.Equal((1, 0, 18), (island.Data.CurrLevelData.LevelNum, island.Data.CurrKittyBagData.StoredRewards.Count, island.CurrAmmo));

        void Open(string chest)
        {
            // The claim has to be finished as soon as it returns, which a request to a server
            // could not be.
            Assert.True(ZedarovOdadirManager.ClaimChest(chest, driver.Stage.Root).IsCompletedSuccessfully);
            Assert.Equal(chest, island.BombGrantUiInfo?.ChestId);
        }
    }

    /// <summary>
    /// Signs a user in with new data on the given level, with the first of its chests already
    /// claimed as opened says. Calling it again stands for a restart of the program.
    /// </summary>
    private static ZedarovOdadirManager SignIn(int gems, int level = 2, int opened = 0)
    {
        UserManager.I.userData = new UserData(new UserPayload { gems = gems, xp = 100000 });
        // Read only after the new user data are in place, so that the event data reach the manager
        // the test goes on with.
        var island = ZedarovOdadirManager.Own!;
        Hear(UserPayloadURI.ZedarovOdadirData, new ZedarovOdadirData
        {
            ThemeName = "ZedarovOdadir",
            EventMetaData = new() { EventId = 1, TimeLeftForEventEndInSeconds = 9000, TimeLeftForGracePeriodEndInSeconds = 9900, TimeLeftForNextEventStartInSeconds = 99000 },
            CurrLevelData = MakeLevel(level, opened),
            CurrKittyBagData = new() { StoredRewards = [] },
            CurrAmmo = 4,
            FreeAmmoGranted = true,
            AmmoPurchaseInfo = new() { PurchaseCostInGems = 15, AmmoToGrant = 5 },
            InitialFtueDone = true,
            BombFtueDone = true,
        });
        // Keeps the intro from coming up in tests that do not care for it. Those that do set it
        // back to false afterwards.
        island.LevelIntroSeen = true;
        return island;
    }

    private static void Hear<T>(string uri, T payload) => UserManager.I.OnMessage(new IslandMessage<T> { RouterHeader = Protocol.Wire.RouterHeader.User, PayloadURI = uri, Payload = payload });

    /// <summary>
    /// Chest ids are made of level and slot, so level 2 has 2-back-1 and 2-front-2, and the tests'
    /// messages must use that form. With opened at 1 only the first is claimed.
    /// </summary>
    private static ZedarovOdadirLevelData MakeLevel(int level, int opened = 0) => new()
    {
        LevelNum = level,
        LevelChests = [.. new[] { "back-1", "front-2" }.Select((slot, i) => new ChestData { ChestId = $"{level}-{slot}", UiSlotId = slot, ChestType = "walnut", IsClaimed = i < opened })],
        LevelCompleteRewards = [new() { type = GameRewardType.Gold, gold = 100 }],
    };
}
