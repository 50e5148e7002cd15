/*
 * Plays the card album, its packs, wild cards and sales through the client's own pages. Most tests
 * run a session with OnlineStage.PlayAsync on a data folder and server settings: they open a page
 * through ModalManager, let time pass with Live or LiveUntil, click what stands on the stage, and
 * read the result from the pages or from Cards. The two that use a StageDriver alone show a
 * gallery sample instead. Where an album or a sale has to end, the test moves a Later clock and
 * shortens the client's countdown.
 */
using System.Globalization;
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Store;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Cards;

public sealed class CardAlbumTests : IDisposable
{
    /// <summary>
    /// Shared by the tests. Those that need a clock, a seed or haste take a copy by "with", so that
    /// nothing of it reaches the others.
    /// </summary>
    private static readonly ServerSettings settings = new()
    {
        IsDevelopment = true,
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.CARD_COLLECTION] = 1 } }],
    };

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test finds the data of another.
    /// Two sessions within one test do share it.
    /// </summary>
    private readonly DataFolder folder = new();

    /// <summary>
    /// Looked up anew on each use, so it follows the user data that is current at that moment. The
    /// "!" checks nothing at run time: a player must be signed in.
    /// </summary>
    private static CardCollectionManager Cards => UserManager.I.userData!.Part<CardCollectionManager>();

    public void Dispose() => folder.Dispose();

    /// <summary>From the second album on a player has the board and the dice of the first. The pages promise the gems that he gets for them.</summary>
    [Fact]
    public Task NothingIsPromisedTwice() => OnlineStage.PlayAsync(folder, settings, driver =>
    {
        var (table, user) = (CardCollectionManager.Table, UserManager.I.userData!);
        // Single also guards the table: the test throws unless exactly one set has dice as its
        // first reward. That set's key opens its page further down.
        var (set, dice) = table.collectionSets!.Select(static set => (set.Key, set.Value.reward![0])).Single(static set => set.Item2.type == GameRewardType.Dice);
        ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
        driver.LiveUntil(static () => Cards.IsAlbumHere, "The album doesn't come.");
        // From here on the player owns what the pages are about to promise. They are closed and
        // opened again, so that they are read with these things in his possession.
        user.AddGameRewardsInfo([dice, .. table.albumRewards!]);
        ModalManager.I.CloseAllModals();
        driver.Live(1);
        // The album page must add the gems for the thing he already has to those among its
        // rewards: with 100 and 500 it would have to show "600". The set's page shows the 100
        // alone. A text must match as a whole.
        Assert.Contains(Write(WonTwice.Gems + RewardLists.GetTotalGems(table.albumRewards)), Open(ModalNames.CardCollectionAlbumModal, data: null));
        Assert.Contains(Write(WonTwice.Gems), Open(ModalNames.CardCollectionSetPopup, new ModalData<int>(set)));

        // The texts are a lazy query, which Assert.Contains runs through at once. Kept until after
        // the next call, it would read the stage as it is then.
        IEnumerable<string?> Open(string page, ModalData? data)
        {
            ModalManager.I.OpenModal(page, data);
            driver.Live(1);
            return driver.Stage.Root.FindAll<Locale>().Select(static text => text.Text);
        }

        static string Write(long gems) => gems.ToString(CultureInfo.InvariantCulture);
    });

    /// <summary>One pack that completes all sets and the album. Whichever way the player leaves each celebration, the next one comes, and he ends where he began.</summary>
    [Fact]
    public Task EveryCompletedSetIsCelebratedOnce() => OnlineStage.PlayAsync(folder, settings, driver =>
    {
        // Without this flag the album opens the sale by itself, and that page would lie over the
        // buttons that the test clicks.
        GamePrefs.SetBool(Prefs.CcSalesFtueShown, true);
        for (var set = 1; set <= AlbumLimits.CardsInSet; set++)
            Tester.Change(new() { ccSetToUnlock = set });
        // The changes reach the client only as time passes, so the test waits until the player
        // owns as many cards as the table has before it opens the album.
        driver.LiveUntil(static () => Cards.Album.GetOwnedCards().Count() == CardCollectionManager.Table.Cards.Count(), "The cards don't come.");
        ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
        driver.Live(1);
        // Taken before the pack is opened. One is used up and one is won on the way, so the same
        // number must stand there at the end.
        var packs = Cards.Album.GetTotalUnopenedPacksCount();
        driver.Click(driver.Stage.Root.Find<Button>("Open packs")!);
        driver.Live(1);
        driver.Click(driver.Stage.Root.Find<PackModal>()!.Find<Node>("Pack 1")!);
        driver.LiveUntil(() => GoOn(driver) is not null, "The cards don't show.");
        driver.Click(GoOn(driver)!);

        // "seen" collects the name of each celebration, and "ways" counts them to alternate
        // between the two ways out.
        var (seen, ways) = (new List<string>(), 0);
        // The condition does the work, too: on each pass it deals with one open page at most, then
        // tells whether the last has been left. Time goes on between the passes, which lets the
        // next page come.
        driver.LiveUntil(() =>
        {
            if (ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionSetCompleteModal) || ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionAlbumCompleteModal))
            {
                // The pages for a set and for the album are found by the same type, and only their
                // names differ. More than one may hang on the stage, so the open one is picked.
                var modal = driver.Stage.Root.FindAll<CardCollectionSetCompleteModal>().First(static one => one.IsActive && ModalManager.I.IsModalOpen(one));
                seen.Add(modal.Name!);
                driver.Live(1);
                // The first celebration is left by Escape, the second by its button, the third by
                // Escape again, and so on.
                if (ways++ % 2 == 0)
                    driver.Press(Key.Escape);
                else
                    driver.Click(modal.Find<Button>("Go on")!);
            }
            else if (ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal))
                driver.Press(Key.Escape);
            // One celebration for each set unlocked above and one for the album. A page of rewards
            // may still follow the last of them, so that has to be gone as well.
            return seen.Count == AlbumLimits.CardsInSet + 1 && !ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal);
        }, "The celebrations stop.");
        driver.Live(1);
        // With the total fixed by the wait above, a single page for the album leaves all the
        // others to the sets.
        Assert.Equal(1, seen.Count(static name => name == ModalNames.CardCollectionAlbumCompleteModal));
        // One of the sets has brought a pack.
        Assert.Equal(packs, Cards.Album.GetTotalUnopenedPacksCount());
        // TryClick tells whether the click has reached the pack. It is tried on each pass, and the
        // first that lands ends the wait, so the pack is not clicked again.
        driver.LiveUntil(() =>
        {
            if (ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal))
                driver.Press(Key.Escape); // the last one comes after the album's own page
            return driver.TryClick(driver.Stage.Root.Find<PackModal>()!.Find<Node>("Pack 2")!);
        }, "The second pack cannot be reached.");
        driver.LiveUntil(() => GoOn(driver) is not null, "No second pack can be opened.");
    });

    /// <summary>The player goes on to the next set while the card that has completed this one still shines.</summary>
    [Fact]
    public Task ASetThatAWildCardCompletesIsAlsoCelebratedOverTheNextOne() => OnlineStage.PlayAsync(folder, settings, driver =>
    {
        GamePrefs.SetBool(Prefs.CcSalesFtueShown, true);
        Tester.Change(new() { ccSetToUnlock = 1, ccWildCardsCount = 2 });
        // The wild cards must have arrived before the page opens, and the count of 2 is what the
        // next wait measures against.
        driver.LiveUntil(static () => Cards.Album.WildCards == 2, "No wild cards come.");
        ModalManager.I.OpenModal(ModalNames.CardCollectionSetPopup, new ModalData<int>(2));
        driver.Live(2);
        var page = driver.Stage.Root.Find<CardCollectionSetPopup>()!;
        driver.Click(page.Find<Button>("Use wild card")!);
        // The count falls from 2 to 1 when the wild card has been spent. Only then has the set
        // been completed.
        driver.LiveUntil(static () => Cards.Album.WildCards == 1, "The card is not unlocked.");
        // Short on purpose: with a longer wait the shine could be over before the player turns to
        // the next set, and the test would no longer meet its case.
        driver.Live(.3);
        driver.Click(page.Find<IconButton>("Next set")!);
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionSetCompleteModal), "Nobody celebrates.");
        // The light must not stay behind on the set that the page shows now. Sprites are not
        // filtered by IsActive here, so a hidden one with this picture would fail as well.
        Assert.DoesNotContain(page.FindAll<Sprite>(), static sprite => sprite.PictureName == "cards/light-new");
    });

    /// <summary>The pack lies on a card at the game's end, opens over that page and leads back to it.</summary>
    [Fact]
    public Task AWonPackIsOpenedAtTheGamesEnd() => OnlineStage.PlayAsync(folder, settings with { Seed = 1, Haste = 10 }, driver =>
    {
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 250, isRemoteGame = true }.Shorten(1, 7));
        var end = driver.PlayToTheEnd();
        driver.Skip();
        // The test depends on a game that ends with a pack: if no active action offers to open
        // one, or two do, Single throws. Keep that in mind when changing the seed or the length of
        // the game.
        var open = end.FindAll<EndAction>().Single(static action => action.Text == "OPEN_IT" && action.IsActive);
        var packs = Cards.Album.GetTotalUnopenedPacksCount();
        driver.Click(open);
        driver.Live(1);
        driver.Click(driver.Stage.Root.Find<PackModal>()!.Find<Node>("Pack 1")!);
        driver.LiveUntil(() => GoOn(driver) is not null, "The cards don't show.");
        Assert.Equal(packs - 1, Cards.Album.GetTotalUnopenedPacksCount());
        // It takes two steps back, with a second between them, until PackModal is closed. Then the
        // page of the game's end must be active again, not merely still there.
        driver.Press(Key.Escape);
        driver.Live(1);
        driver.Press(Key.Escape);
        driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(nameof(PackModal)), "The packs can't be left.");
        Assert.True(end.IsActive);
    });

    /// <summary>At a game's end his packs may open before anybody has asked for the album, which knows of his stars.</summary>
    [Fact]
    public async Task ThePacksShowTheStarsThatThePlayerHas()
    {
        // Lives outside both sessions, because it carries the number from the first to the second.
        // They share the folder, so the second finds the same player again.
        var stars = 0;
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            for (var set = 1; set < AlbumLimits.Sets; set++)
                Tester.Change(new() { ccSetToUnlock = set, ccPacksToAdd = 5 });
            driver.LiveUntil(static () => Cards.Album.GetTotalUnopenedPacksCount() > 5, "The packs don't come.");
            // How many packs it takes is left open: one after another is opened until there are
            // stars. If the packs ran out first, First would throw.
            while (Cards.Album.Stars == 0)
            {
                // The type is chosen anew each time, because opening changes the counts. The
                // second that follows gives the answer time to arrive before Stars is read again.
                CardRequests.OpenPack(Cards.Album.unopenedPacksCounts!.First(static type => type.Value > 0).Key, ModalManager.I, static () => { });
                driver.Live(1);
            }
            stars = Cards.Album.Stars;
        });
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            // PackModal is opened directly and not by way of the album page, so the album has to
            // come without that page's help.
            ModalManager.I.OpenModal(nameof(PackModal));
            driver.LiveUntil(static () => Cards.IsAlbumHere, "The album doesn't come.");
            driver.Live(1);
            // With 3 stars and 50 needed for a wild card, one label would have to read "3/50".
            Assert.Contains($"{stars}/{CardCollectionManager.Table.starsRequiredForWildCard}", driver.Stage.Root.Find<PackModal>()!.FindAll<Label>().Select(static label => label.ShownText));
        });
    }

    /// <summary>Packs wait there on most evenings, so they don't tell whether the album is new to him.</summary>
    [Fact]
    public Task WhoeverHasLookedIntoTheAlbumIsNotToldThatItHasBegun() => OnlineStage.PlayAsync(folder, settings, static driver =>
    {
        WaitlistManager.I.Resume();
        ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
        driver.LiveUntil(static () => Cards.IsAlbumHere, "There is no album.");
        driver.Live(1);
        ModalManager.I.CloseAllModals();
        // TheNextAlbumFollows sets this flag as well, and there the same Check does open the
        // popup. What keeps it away here is the look into the album before.
        GamePrefs.SetBool(Prefs.CCLobbyFtueShown, true);
        AlbumNews.Check();
        // One cannot wait for something not to happen, so the popup gets three seconds in which it
        // could still come.
        driver.Live(3);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionNewAlbumPopup));
    });

    /// <summary>Its end finds the player in the album. He is told, and sees the next one once.</summary>
    [Fact]
    public Task TheNextAlbumFollows()
    {
        // The server's time. It is made outside the session because the settings need it, and the
        // test moves it later through Days.
        var clock = new Later();
        return OnlineStage.PlayAsync(folder, settings with { Clock = clock }, driver =>
        {
            foreach (var key in new[] { Prefs.CcSalesFtueShown, Prefs.CCLobbyFtueShown })
                GamePrefs.SetBool(key, true);
            WaitlistManager.I.Resume();
            AlbumNews.Check();
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionNewAlbumPopup), "Nobody tells of the first album.");
            ModalManager.I.CloseAllModals();
            driver.Live(1);
            ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
            driver.LiveUntil(static () => Cards.IsAlbumHere, "There is no album.");
            // Kept for the comparison after the change. The second element comes from a method
            // call, which gives a tuple no name, hence Item2 below.
            var first = (CardCollectionManager.Table.name, Cards.Album.GetTotalUnopenedPacksCount());
            // The clock goes first: when the client's countdown runs out a tenth of a second
            // later, the server must already be in the time of the next album.
            clock.Days = 30;
            Cards.Album.featureEventTimeData!.timeLeftToNextEndInSeconds = .1;
            driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionAlbumModal), "The old album stays.");
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionNewAlbumPopup), "Nobody tells of the new album.");
            // The count goes on from the old one: with 3 packs left unopened, there must be 5 now.
            Assert.Equal(("2", first.Item2 + 2), (Cards.EventId, Cards.Album.GetTotalUnopenedPacksCount()));
            Assert.NotEqual(first.name, CardCollectionManager.Table.name);
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<CardCollectionNewAlbumPopup>()!.Find<Button>("View")!);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionAlbumModal), "The new album does not open.");
            ModalManager.I.CloseModalByName(ModalNames.CardCollectionAlbumModal);
            // The same question again after the player has looked into the new album. This time it
            // must bring no popup.
            AlbumNews.Check();
            driver.Live(1);
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CardCollectionNewAlbumPopup));
        });
    }

    /// <summary>The end finds him with a pack in his hands. He sees its cards out, and goes on with the packs of the next album.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public Task APackThatIsOpenAtTheEndIsSeenOut(double secondsAfterTap)
    {
        var clock = new Later();
        return OnlineStage.PlayAsync(folder, settings with { Clock = clock }, driver =>
        {
            GamePrefs.SetBool(Prefs.CcSalesFtueShown, true);
            ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
            driver.LiveUntil(static () => Cards.IsAlbumHere, "There is no album.");
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<Button>("Open packs")!);
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<PackModal>()!.Find<Node>("Pack 2")!);
            // With 0 the album ends right after the tap, before any time has passed for the pack.
            // With 5 the pack has had five seconds by then.
            driver.Live(secondsAfterTap);
            clock.Days = 30;
            Cards.Album.featureEventTimeData!.timeLeftToNextEndInSeconds = .1;
            driver.LiveUntil(static () => Cards is { EventId: "2", IsAlbumHere: true }, "There is no second album.");
            // The second album is here already, yet the cards of the tapped pack must still be
            // shown and must still lead on to the packs.
            driver.LiveUntil(() => GoOn(driver) is not null, "The cards don't show.");
            driver.Click(GoOn(driver)!);
            driver.Live(2);
            driver.Click(driver.Stage.Root.Find<PackModal>()!.Find<Node>("Pack 1")!);
            driver.LiveUntil(() => GoOn(driver) is not null, "No pack of the second album can be opened.");
        });
    }

    /// <summary>The player waits for the next sale with his album open. The third bundle is the larger one.</summary>
    [Fact]
    public void APackOnSalePromisesFiveStarsOnlyWhileSuchACardIsMissing()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        using var driver = new StageDriver(catalog);
        // No server takes part: the gallery's sample brings the sale, and time passes by Run.
        driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(catalog.Find<Sample>("cards/sale")!) } }, "sale");
        Assert.Equal("1 with 5 stars", Read());
        // ToArray settles which cards are meant before the first is added, so the loop does not
        // read the album's data while it changes.
        foreach (var ace in CardCollectionManager.Table.Cards.Where(static card => CardCollectionManager.Table.GetGrade(card) == AlbumLimits.Ace).ToArray())
            Cards.Album.AddCard(ace);
        ModalManager.I.CloseAllModals();
        driver.Run(1);
        ModalManager.I.OpenModal(ModalNames.CcSalesModal);
        Assert.Equal("1 new card", Read());

        // Exactly one active label may begin with "1 ", or Single throws. The space keeps out
        // numbers such as "12 cards".
        string Read()
        {
            driver.Run(1);
            return driver.Stage.Root.Find<CcSalesPackModal>()!.FindAll<Label>().Single(static label => label.IsActive && label.Text.StartsWith("1 ", StringComparison.Ordinal)).Text;
        }
    }

    /// <summary>
    /// The test clears the flag once and never sets it. The second opening brings no sale only
    /// because the first has recorded that it was shown. A click on "Sale" then opens it without
    /// the hand.
    /// </summary>
    [Fact]
    public void TheFirstSaleThatTheAlbumOpensByItselfShowsWhatToPressAndTheNextOnesComeWhenAskedFor()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        using var driver = new StageDriver(catalog);
        driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(catalog.Find<Sample>("cards/on-sale")!) } }, "album");
        driver.Run(1);
        GamePrefs.SetBool(Prefs.CcSalesFtueShown, false);
        OpenAlbumAnew();
        Assert.True(HasHand());
        OpenAlbumAnew();
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CcSalesModal));
        driver.Click(driver.Stage.Root.Find<CardCollectionAlbumModal>()!.Find<Pressable>("Sale")!);
        driver.Run(2);
        Assert.False(HasHand());

        // The pages are closed first and get a second to go, so that each call counts as a new
        // opening of the album.
        void OpenAlbumAnew()
        {
            ModalManager.I.CloseAllModals();
            driver.Run(1);
            ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
            driver.Run(2);
        }

        bool HasHand() => driver.Stage.Root.Find<CcSalesPackModal>()!.FindAll<Sprite>().Any(static sprite => sprite is { PictureName: "shared/hand", IsActive: true });
    }

    /// <summary>
    /// Three sales follow each other, and each must be over after a single purchase. What counts as
    /// won is the difference in unopened packs around it.
    /// </summary>
    [Fact]
    public Task EachSaleSellsItsPacksOnce()
    {
        var clock = new Later();
        return OnlineStage.PlayAsync(folder, settings with { Clock = clock }, driver =>
        {
            GamePrefs.SetBool(Prefs.CcSalesFtueShown, true);
            ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
            driver.LiveUntil(static () => Cards.IsAlbumHere, "There is no album.");
            var won = new List<int>();
            for (var sale = 0; sale < 3; sale++)
            {
                driver.LiveUntil(static () => Cards.Sale != null, "There is no sale.");
                // Must be read before the purchase and after the sale has come, so that the
                // difference holds this sale's packs alone.
                var packs = Cards.Album.GetTotalUnopenedPacksCount();
                driver.Live(1);
                driver.Click(driver.Stage.Root.Find<CardCollectionAlbumModal>()!.Find<Pressable>("Sale")!);
                driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CcSalesModal), "The sale does not open.");
                driver.Buy(driver.Stage.Root.Find<CcSalesPackModal>()!.Find<BuyButton>()!);
                driver.LiveUntil(static () => Cards.Sale == null && !ModalManager.I.IsModalOpenByName(ModalNames.CcSalesModal), "The sale goes on.");
                driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.PurchaseSuccessfulModal), "Nobody tells of what was bought.");
                driver.Live(2);
                driver.Press(Key.Escape);
                // The page of the purchase has to be gone before the next round, which clicks on
                // the album beneath it.
                driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.PurchaseSuccessfulModal), "The purchase has no end.");
                won.Add(Cards.Album.GetTotalUnopenedPacksCount() - packs);
                // The sales take place on days 0, 3 and 6. As with the album's end, the server's
                // clock moves before the client's countdown is cut short.
                clock.Days += 3;
                Cards.Album.ccSalesPackData!.SaleStartsIn = .1;
            }
            // Gains of 4, 4 and 6 would pass; 4, 4 and 4 would not. On failure the message lists
            // the three numbers.
            Assert.True(won[0] > 0 && won[0] == won[1] && won[2] > won[1], string.Join(' ', won));
        });
    }

    /// <summary>
    /// Null while there is no PackModal or its button is hidden, so the tests use it both to wait
    /// for the cards and to click. Buttons of the same name on the celebration pages are not
    /// searched.
    /// </summary>
    private static Node? GoOn(StageDriver driver) => driver.Stage.Root.Find<PackModal>()?.FindAll<Node>().FirstOrDefault(static node => node is { Name: "Go on", IsActive: true });
}
