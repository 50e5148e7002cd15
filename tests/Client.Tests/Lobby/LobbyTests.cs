/*
 * Drives the client's lobby against a scripted server and checks which stakes, pages and windows a
 * player gets. All tests but the one that brings its own page sign in through Open, which fills
 * the user record, starts the client and waits for the home scene. Small helpers then find a
 * stake's card, press its start button or read the message on show. What a press has led to is
 * read from the managers, from the nodes on the stage or from the messages that reached the
 * server.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>What the lobby offers to whom. The server only listens.</summary>
public sealed class LobbyTests : IDisposable
{
    private readonly ScriptedServer server = new();
    /// <summary>
    /// Empty until Open, or a test in its place, starts the client. Dispose relies on it, so a test
    /// has to do one of the two.
    /// </summary>
    private StageDriver driver = null!;

    public void Dispose()
    {
        // The client goes first, while the server that it talks to still exists.
        driver.Dispose();
        server.Dispose();
    }

    /// <summary>Signs a player of this level in.</summary>
    private void Open(int level = 1, Action<UserPayload>? set = null)
    {
        server.User = new UserPayload { userId = "1", coins = 5000, gems = 50, experimentData = new() { [Experiment.BetLevelLock] = 1 } };
        // Runs after the defaults, so a test overrides just what matters to it, such as 50 coins
        // in place of 5000.
        set?.Invoke(server.User);
        driver = server.StartClient();
        // The level is turned into xp by the client's own LevelConfig, so the client has to be
        // started before this and the loading scene comes after it. An xp that set has written is
        // lost here.
        server.User.xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(level);
        driver.Stage.Scenes.Load("LoadingScene");
        driver.WaitFor(() => driver.Stage.Scenes.ActiveName == "HomeScene");
        driver.Run(1);
    }

    /// <summary>
    /// Several arenas can be in the tree at once, and the one in front is told by its taking input.
    /// Single also fails if two of them did so.
    /// </summary>
    private Arena Arena => driver.Stage.Root.FindAll<Arena>().Single(static arena => arena.TakesInput);

    /// <summary>
    /// Searches all arenas, not just the one in front, and knows a card by a label with the
    /// shortened stake. The first match wins if a stake is there twice.
    /// </summary>
    private ArenaCard Card(long stake) => driver.Stage.Root.FindAll<ArenaCard>().First(card => card.FindAll<Label>().Any(label => label.Text == NumberFormatter.ToSimpleK(stake)));

    /// <summary>
    /// Reads the look of the button and not whether it can be pressed: a locked stake still answers
    /// a click with a message.
    /// </summary>
    private bool IsLocked(long stake) => Card(stake).Find<Button>("Start")!.LooksOff == true;

    private void Start(long stake)
    {
        driver.Click(Card(stake).Find<Button>("Start")!);
        driver.Run(.1);
    }

    private void ShowArenaOf(long stake)
    {
        // The stake travels as text in the event. The time after it lets the arenas slide to their
        // place before a test looks for the one in front.
        EventManager.I.TriggerEvent(EventType.OnShowParticularBet, $"{stake}");
        driver.Run(2);
    }

    /// <summary>
    /// Null while no message is on the screen, which tests use to show that nothing was said.
    /// </summary>
    private string? Notice => driver.Stage.Root.Find<FloatMessageModal>()?.Find<Label>()?.Text;

    [Fact]
    public void ThePrizeOfAllInGrowsWithThePurse()
    {
        Open(level: 30, static user => user.coins = 30_000);
        var card = driver.Stage.Root.FindAll<ArenaCard>().Single(static card => card.FindAll<Label>().Any(static label => label.Text == "All in"));
        var before = Prize();
        // Take sets the purse to this amount and does not add to it; a later test goes from
        // 101,000 back to 99,000 in this way.
        UserManager.I.userData!.Take(new() { gold = 90_000 });
        driver.Run(.1);
        Assert.NotEqual(before, Prize());

        // Joins all texts of the card, so the test need not know which label holds the prize. The
        // card was found once before the change, so the same node has to show the new sum.
        string Prize() => string.Join('|', card.FindAll<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void AStakeOpensWithThePlayersLevel()
    {
        Open(level: 2);
        // Level 2 is enough for 500, yet its card still looks locked here, because its arena has
        // not been shown since the level was reached.
        Assert.Equal((false, true, true), (IsLocked(250), IsLocked(500), IsLocked(1000)));
        ShowArenaOf(500);
        // The one that his level has just reached opens before his eyes; the next one says what it takes.
        Assert.Equal((false, true), (IsLocked(500), IsLocked(1000)));
        Start(1000);
        // The message names the level that 1000 needs, which is 3, and no game may have been
        // prepared by the press.
        Assert.Contains("3", Notice);
        Assert.Null(GameManager.I.gameConfiguration);
        Start(500);
        Assert.Equal((500, RoomType.Classic, true), (GameManager.I.gameConfiguration!.roomCost, GameManager.I.gameConfiguration.roomType, ScreenState.I.IsMatching));
    }

    [Fact]
    public void ALevelReachedOnAnotherPageOpensItsStakesToo()
    {
        Open();
        ShowArenaOf(500);
        Assert.True(IsLocked(500));
        Turn(PageType.FriendsPage);
        // The level changes in the client's data while the home page is out of sight, so the page
        // has to look at it again when it comes back.
        UserManager.I.userData!.xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(2);
        Turn(PageType.HomePage);
        Assert.False(IsLocked(500));

        void Turn(PageType page)
        {
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, page);
            driver.Run(2);
        }
    }

    [Fact]
    public void ATesterSeesAtOnceWhatHisNewLevelOpens()
    {
        Open();
        // Without this check the empty list at the end would also pass if Locks found nothing at
        // all.
        Assert.NotEmpty(Locks());
        UserManager.I.OnMessage(new CustomUpdateMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.CustomDataUpdate,
            Payload = new() { gold = -1, gems = -1, level = 50, xp = 0 },
        });
        driver.Run(1);
        Assert.Empty(Locks());

        // Gathers two kinds of locks: visible things on the shelf that name a level, and visible
        // labels on the game mode tile that hold a digit, since a level is written there as a
        // number.
        string[] Locks() =>
        [
            .. driver.Stage.Root.FindAll<ShelfThing>().Where(static thing => thing is { IsActive: true, OpensAtLevel: not null }).Select(static thing => thing.Title),
            .. driver.Stage.Root.Find<GameModeTile>()!.FindAll<Label>().Where(static label => label.IsActive && label.Text.Any(char.IsDigit)).Select(static label => label.Text),
        ];
    }

    [Fact]
    public void WhoeverHasAnsweredAFriendCanStillPlay()
    {
        Open();
        ToastManager.I.AddNew(new GameToastParams { uniqueId = "a", type = ToastType.BuddyRequest, greenBtnName = "ACCEPT", greenBtnAction = static _ => { } });
        driver.Run(2);
        driver.Click(driver.Stage.Root.Find<GameToast>()!.FindAll<Button>().Last());
        driver.Run(1);
        // The press must reach the card, so the answered toast may not go on catching the pointer.
        Start(100);
        Assert.Equal(100, GameManager.I.gameConfiguration?.roomCost);
    }

    [Fact]
    public void AFreeTicketOpensAGameThatThePurseDoesNot()
    {
        Open(set: static record => (record.coins, record.betTickets) = (50, new() { [250] = new() { classic = 1 } }));
        // 50 coins do not pay for 100, and the ticket is for 250, so the window about too little
        // gold has to come and no game.
        Start(100);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.LowGoldModal));
        Assert.Null(GameManager.I.gameConfiguration);
        // The window has to go first, or it would lie over the card that is pressed next.
        ModalManager.I.CloseModalByName(ModalNames.LowGoldModal);
        driver.Run(1);
        // 250 is five times the purse, so the ticket alone can open this game.
        Start(250);
        Assert.Equal(250, GameManager.I.gameConfiguration!.roomCost);
    }

    [Fact]
    public void NoFreeTicketPaysForGoingAllIn()
    {
        Open(level: 30, static record => (record.coins, record.betTickets) = (50, new() { [1000] = new() { classic = 1 } }));
        ShowArenaOf(100_000);
        var allIn = Arena.FindAll<ArenaCard>().Single(static card => card.FindAll<Label>().Any(static label => label.Text == LocaleManager.I.GetLocaleString("ALL_IN")));
        // A ribbon would promise a free game on the all-in card, though the ticket is for a stake
        // of 1000.
        Assert.DoesNotContain(allIn.FindAll<Client.Ui.Components.Ribbon>(), static ribbon => ribbon.IsActive);
        driver.Click(allIn.Find<Button>("Start")!);
        driver.Run(.1);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.LowGoldModal));
    }

    [Theory]
    [InlineData(0, 5000, "Harbour")]
    [InlineData(1, 5000, "Garden")]
    [InlineData(2, 5000, "Bazaar")]
    [InlineData(1, 50, "Harbour")]
    public void TheFirstArenaSuitsPurseAndLevel(int order, int coins, string arena)
    {
        // Level 20 stays the same in all cases. Order 1 leads to the Garden with 5000 coins, but
        // with 50 coins to the Harbour, so a small purse outweighs the order.
        Open(level: 20, record => (record.increasingBetOrder, record.coins) = (order, coins));
        Assert.Equal(arena, Arena.Name);
    }

    [Fact]
    public void WhoeverBecomesRichFindsTheHighestStakeInsteadOfAllIn()
    {
        Open(level: 30, static record => (record.increasingBetOrder, record.coins) = (1, 99_000));
        // 99,000 do not reach the highest stake of 100,000, so all-in takes the last place in the
        // Palace.
        Assert.Equal(("Palace", true), (Arena.Name, Arena.Stakes[^1].isAllInBet));
        UserManager.I.userData!.Take(new() { gold = 101_000 });
        Assert.Equal(("Palace", 100_000), (Arena.Name, Arena.Stakes[^1].betAmount));
        // Loading the scene again builds the lobby from the start, and this must give the same
        // result as the change in the running one.
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        Assert.Equal(("Palace", 100_000), (Arena.Name, Arena.Stakes[^1].betAmount));
        UserManager.I.userData!.Take(new() { gold = 99_000 });
        Assert.True(Arena.Stakes[^1].isAllInBet);
        // A stake that all-in has replaced still leads to its place.
        ShowArenaOf(100);
        // The step to 100 has led away from the Palace, so being there again proves that 100,000
        // was found, although no card carries it now.
        ShowArenaOf(100_000);
        Assert.Equal("Palace", Arena.Name);
    }

    /// <summary>The stakes say less there, and leave it more room.</summary>
    [Fact]
    public void APlaceIsSeenWholeAsSoonAsTheWindowIsLower()
    {
        Open();
        var picture = Arena.Children[0];
        var height = picture.Height;
        driver.Stage.Resize(640, 1422, 1);
        Assert.True(picture.Height > height);
        // This height has to give exactly what the stage began with, so nothing of the taller
        // layout may remain in the picture.
        driver.Stage.Resize(640, 1136, 1);
        Assert.Equal(height, picture.Height);
    }

    [Fact]
    public void EachKindOfGameHasItsOwnStakes()
    {
        Open(level: 5);
        var tile = driver.Stage.Root.Find<GameModeTile>()!;
        // Both kinds of game have a stake of 100, and it is the second one, 250 or 500, that tells
        // which of them lies open.
        Assert.Equal([100, 250], Arena.Stakes.Select(static stake => stake.betAmount));
        driver.Click(tile);
        driver.Run(1);
        Assert.Equal([100, 500], Arena.Stakes.Select(static stake => stake.betAmount));
        Assert.Contains(Card(100).FindAll<Label>(), static label => label.Text == "×2");
        driver.Click(tile);
        driver.Run(1);
        Assert.Equal([100, 250], Arena.Stakes.Select(static stake => stake.betAmount));
        driver.Click(tile);
        driver.Run(1);
        // 100 exists in both games, so the room type shows whether the start button follows the
        // tile.
        Start(100);
        Assert.Equal(RoomType.Hypergammon, GameManager.I.gameConfiguration!.roomType);
    }

    [Fact]
    public void WhatTheShelfStillSaysDoesNotLieOverTheSearchForAnOpponent()
    {
        Open(level: 8, static record => record.trophyData = new() { IsTrophyRoadEnabled = true, Trophy = 14, MaxTrophyReached = 14 });
        EventManager.I.TriggerEvent(EventType.ShowTrophyProgressInLobby);
        Tip? tip = null;
        // Waits for the full scale, since a tip that is still growing might not yet lie under its
        // own middle. The node is kept, so that the same tip is examined after the press.
        driver.WaitFor(() => (tip = driver.Stage.Root.FindAll<Tip>().FirstOrDefault(static tip => tip is { IsActive: true, Scale.X: 1 })) != null);
        Assert.True(IsOnTop());
        driver.Click(Arena.Find<Button>("Start")!);
        driver.Run(.3);
        Assert.True(ScreenState.I.IsMatching);
        Assert.False(IsOnTop());

        // Asks what the pointer would hit in the middle of the tip. The answer is no when the tip
        // has gone, when something covers it, and when nothing is hit.
        bool IsOnTop() => tip!.IsActive && driver.Stage.Input.NodeAt(StageDriver.MiddleOf(tip))?.IsInside(tip) == true;
    }

    /// <summary>Quests ask for stakes of the classic game, also when the short one lies open.</summary>
    [Theory]
    [InlineData(1000, new long[] { 1000 })]
    [InlineData(2500, new long[] { 2500, 5000 })]
    public void TheWayToAStakeEndsAtOneWhichIsPlayedForIt(long stake, long[] found)
    {
        Open(level: 5);
        driver.Click(driver.Stage.Root.Find<GameModeTile>()!);
        driver.Run(1);
        ShowArenaOf(stake);
        // The list tells the game as well as the place: the event has to leave the short game that
        // the tile has just opened.
        Assert.Equal(found, Arena.Stakes.Select(static there => there.betAmount));
    }

    [Fact]
    public void TheShortGameHasALevelToo()
    {
        Open(level: 4);
        driver.Click(driver.Stage.Root.Find<GameModeTile>()!);
        driver.Run(1);
        // One level is missing, so the tile names level 5 and stays with the classic game, as the
        // start for 250 then shows.
        Assert.Contains("5", Notice);
        Start(250);
        Assert.Equal(RoomType.Classic, GameManager.I.gameConfiguration!.roomType);
    }

    [Fact]
    public void AFeatureBringsItsOwnPageAndEscapeLeadsBack()
    {
        // Open is of no use here, because the page has to be in the catalog before the home scene
        // is built from it.
        driver = server.StartClient();
        const PageType page = (PageType)100;
        driver.Stage.Catalog.LobbyPage(new(page, Icons.Storefront, "Own", static () => new TableItem { Name = "Shelves" }));
        server.User = new UserPayload();
        driver.Stage.Scenes.Load("LoadingScene");
        driver.WaitFor(() => driver.Stage.Scenes.ActiveName == "HomeScene");
        driver.Run(1);

        // An enum value without a name becomes its number as text, so the menu button is looked up
        // as "100".
        driver.Click(driver.Stage.Root.Find<Pressable>(page.ToString())!);
        driver.Run(1);
        Assert.True(driver.Stage.Root.Find<TableItem>("Shelves")!.IsActive);
        // Both have to be false: the page itself is inactive, and the screen state agrees with it.
        Assert.False(driver.Stage.Root.Find<HomePage>()!.Active || ScreenState.I.OnHomePage);
        driver.Press(Key.Escape);
        driver.Run(1);
        Assert.True(driver.Stage.Root.Find<HomePage>()!.Active && ScreenState.I.OnHomePage);
        Assert.False(ModalManager.I.IsModalOpen());
        // At home there is no page to go back to, so the second Escape opens a window, while the
        // first one must not.
        driver.Press(Key.Escape);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
    }

    [Fact]
    public void SettingsStayAndOpeningThemChangesNothing()
    {
        Open();
        // Differs from the default of true, so the toggle below can be off only if the window
        // reads the stored value.
        GamePrefs.SetBool(Prefs.QuickMove, false);
        ModalManager.I.OpenSettingsModal();
        driver.Run(1);
        var settings = driver.Stage.Root.Find<SettingsModal>()!;
        var (sound, quickMove) = (settings.Find<Toggle>(Prefs.Sound)!, settings.Find<Toggle>(Prefs.QuickMove)!);
        // No message may have come: a toggle that is set while the window opens must not act as if
        // the player had pressed it.
        Assert.Equal((true, false, null), (sound.IsOn, quickMove.IsOn, Notice));
        driver.Click(sound);
        driver.Run(.5);
        // The fallback is true, so false can only come from a stored value, and the sound has to
        // obey at once.
        Assert.Equal((false, false), (GamePrefs.GetBool(Prefs.Sound, true), driver.Stage.Sound.Effects.On));
        Assert.Contains(LocaleManager.I.GetLocaleString("OFF"), Notice);
        Assert.False(GamePrefs.GetBool(Prefs.QuickMove, true));
    }

    [Fact]
    public void ACountryIsFoundByWritingAFewOfItsLetters()
    {
        Open(set: static record => record.countryCode = "PT");
        ModalManager.I.OpenModal(ModalNames.SelectCountryModal);
        driver.Run(1);
        driver.Type("cote");
        driver.Run(.2);
        var list = driver.Stage.Root.Find<DynamicScrollView>()!;
        Assert.Single(list.ScrollData);
        // Selects the first word, so that the next letters replace it and do not follow it.
        driver.Press(Key.A, KeyModifiers.Control);
        driver.Type("ger");
        driver.Run(.2);
        // What begins so comes before what only holds it.
        driver.Click(list.activeScrollItems.First());
        // The first entry for "ger" has to be Germany, which begins so, and not a name such as
        // Algeria or Niger that merely holds the letters.
        driver.Click(driver.Stage.Root.Find<ChoiceModal>()!.FindAll<Button>().Single(static button => button.Text == "OKAY"));
        driver.WaitFor(static () => UserManager.I.userData!.countryCode == "DE");
    }

    [Fact]
    public void EachFurtherTapOnFriendsShowsTheNextOfItsListsAndAfterTheLastTheFirst()
    {
        Open();
        List<int> shown = [];
        // Four taps for three lists: the first opens the page at tab 1, the next two go to 2 and
        // 3, and the fourth returns to 1 and not to 0.
        for (var i = 0; i < 4; i++)
        {
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.FriendsPage);
            driver.Run(.5);
            shown.Add(driver.Stage.Root.Find<FriendsPage>()!.Find<SlidingTabsHandler>()!.selectedTabIndex);
        }
        Assert.Equal([1, 2, 3, 1], shown); // without a network its tab is not there
    }

    [Fact]
    public void WhatTheServerKeepsClosedSaysSoAndOpensNothing()
    {
        Open();
        // An empty configuration lists no feature as visible, so the social tab counts as closed.
        ConfigManager.I.UpdateConfig(new VisibilityConfig());
        EventManager.I.TriggerEvent(EventType.OpenSocialTab);
        driver.Run(.5);
        Assert.Equal((PageType.HomePage, "Coming soon"), (driver.Stage.Root.Find<TableManager>()!.activePage, Notice));
    }

    [Fact]
    public void WhereThePlayerGoesIsReported()
    {
        Open();
        List<string> heard = [];
        // Listening begins after the sign-in, so its reports are not in the list.
        UsageReports.Current.Reported += report => heard.Add(report.Name);
        foreach (var page in new[] { PageType.FriendsPage, PageType.StorePage, PageType.HomePage })
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, page);
        EventManager.I.TriggerEvent(EventType.OpenShopType, (int)StoreType.Gem);
        string[] wanted = ["Social_click", "Store_click", "gem_hud_click"];
        // Other reports are dropped, but order and number still count: one that came twice or too
        // late would fail.
        Assert.Equal(wanted, heard.Where(wanted.Contains));
    }

    [Fact]
    public void APlayerTellsWhoHeIs()
    {
        Open(set: static record => (record.name, record.avatarId, record.countryCode) = ("Guest1", "faces/otto", "PT"));
        ModalManager.I.OpenModal(ModalNames.InputModal);
        driver.Run(1);
        // The third name is the one he already has, which is no change to save. The good name
        // comes last, because it has to remain in the field for the Enter below.
        foreach (var (name, isGood) in new[] { ("", false), ("Ann!", false), ("Guest1", false), ("Ann Lee", true) })
        {
            driver.Press(Key.A, KeyModifiers.Control);
            // Typing an empty name replaces nothing, so the field has to be emptied by a key for
            // the first case.
            driver.Press(Key.Backspace);
            driver.Type(name);
            Assert.Equal(isGood, driver.Stage.Root.Find<Button>("Save")!.Interactable);
        }
        driver.Press(Key.Enter);
        driver.Run(1);

        driver.Click(driver.Stage.Root.Find<Headup>()!.Find<Pressable>("Profile")!);
        driver.Run(1);
        driver.Click(driver.Stage.Root.Find<Pressable>("Picture")!);
        driver.Run(1);
        driver.Click(driver.Stage.Root.Find<Pressable>("faces/kofi")!);
        driver.Click(driver.Stage.Root.Find<Button>("Confirm")!);
        // The messages need time to arrive. The picture is sent last, so once it is there the name
        // can be looked up too.
        driver.WaitFor(() => server.Count(UserPayloadURI.AvatarChange) == 1);
        Assert.Equal(("Ann Lee", "faces/kofi"), (server.Find<NameChangeMessage>().Payload!.name, server.Find<AvatarChangeMessage>().Payload!.avatarID));
        driver.WaitFor(() => driver.Stage.Root.Find<Headup>()!.FindAll<Label>().Any(static label => label.Text == "Ann Lee"));
    }
}
