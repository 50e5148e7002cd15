/*
 * Checks how invented events and features appear in the lobby: their order, their badges, the
 * carousel, the introduction and the callout. The tests register a lobby thing in the stage's
 * catalog and a feature in FeatureManager, set priorities and unlock levels through ConfigManager,
 * and then run the stage's clock by hand. The helpers at the end do the registering; they hand
 * over functions rather than values, so that a test can let an event begin or end later. The
 * managers are reached through static instances, so the constructor puts a fresh user and unlock
 * levels there before a test begins.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>How the lobby shows events and features, whichever they are.</summary>
public sealed class EventTests : IDisposable
{
    // Features that nobody has: what they bring is all in this file.
    private const FeatureType Kites = (FeatureType)101, Boats = (FeatureType)102, Balloons = (FeatureType)103;
    /// <summary>
    /// A value without a name in its enum prints as its number, which is why the pages below are
    /// called "101", "102" and "103".
    /// </summary>
    private const FeatureEventType KiteDay = (FeatureEventType)101, Regatta = (FeatureEventType)102, BalloonRace = (FeatureEventType)103;

    /// <summary>
    /// The test runner makes a new instance of the class for each test case, so each has a stage of
    /// its own, which Dispose ends.
    /// </summary>
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public EventTests()
    {
        // An empty payload is enough here, for the tests that depend on experience set it
        // themselves.
        UserManager.I.userData = new UserData(new UserPayload());
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)Kites] = 1, [(int)Boats] = 1, [(int)Balloons] = 1 } });
    }

    public void Dispose() => driver.Dispose();

    private static FeatureEventStatusData Event(FeatureEventType type, FeatureEventStatus status) => new(type, 1, new(status));

    [Fact]
    public void TheServerSaysWhichEventComesFirst()
    {
        // The higher number comes first, and the status weighs before the type: ReroZurer has 99
        // but comes last in the tab, because its status has 1 against the 2 of the active ones.
        // Among those, 9 goes before 5. A type without an entry is left out, while -1 in the
        // carousel still counts as an entry and merely comes after 0.
        var table = new PriorityConfig
        {
            eventsTabPriorityData = new()
            {
                eventStatusPriority = new() { [1] = 2, [2] = 1 },
                eventTypePriorityByStatus = new() { [1] = new() { [1] = 5, [2] = 9, [3] = -200 }, [2] = new() { [4] = 99 } },
            },
            eventsCarouselPriority = new() { [1] = 0, [2] = -1 },
            eventsCallOutPriority = new() { [1] = 1, [4] = 2 },
        };
        FeatureEventStatusData[] events =
        [
            Event(FeatureEventType.ReroZurer, FeatureEventStatus.Inactive), Event(FeatureEventType.XpBoost, FeatureEventStatus.Active),
            Event(FeatureEventType.OnARoll, FeatureEventStatus.Active), Event(FeatureEventType.LiveOpsRace, FeatureEventStatus.Active),
            Event(FeatureEventType.Puzzles, FeatureEventStatus.Active),
        ];
        Assert.Equal([FeatureEventType.OnARoll, FeatureEventType.XpBoost, FeatureEventType.ReroZurer], table.GetSortedEventTabTypesByPriority(events));
        Assert.Equal([FeatureEventType.XpBoost, FeatureEventType.OnARoll], table.GetEventCarouselTypesByPriority(events));
        // The callout has an entry for ReroZurer as well, but takes nothing that is inactive.
        Assert.Equal([FeatureEventType.XpBoost], table.GetSortedEventCallOutTypesByPriority(events));
        // Without priorities there is no event at all, rather than a list in some other order.
        Assert.Empty(new PriorityConfig().GetSortedEventTabTypesByPriority(events));
    }

    [Theory]
    [InlineData(0, 0, false, false)]   // nothing waits
    [InlineData(3, 3, true, false)]   // seen, and looked at today
    [InlineData(3, 3, false, true)]
    [InlineData(4, 3, true, true)]   // more than he has seen
    public void ABadgeHopsUntilSomebodyLooks(int count, int seen, bool lookedToday, bool hops)
    {
        var today = ClockTime.LocalNow.Day;
        GamePrefs.SetInt($"{Prefs.LastFeatureNotifCount}{(int)Kites}", seen);
        // What is kept is the day of the month, and it is only compared for being the same. So
        // today + 1 serves as another day, even when that makes 32.
        GamePrefs.SetInt($"{Prefs.LastFeatureInteract}{(int)Kites}", lookedToday ? today : today + 1);
        OpenLobbyWithKites(level: 1, () => count);
        var thing = driver.FindThing("kites")!;
        Assert.Equal(hops, Hops());
        driver.Click(thing);
        Assert.False(Hops());
        // A new count of what waits would set the badge hopping again if the click had not stored
        // both the number and the day.
        EventManager.I.TriggerEvent(EventType.SyncNotifJump);
        Assert.False(Hops());
        Assert.Equal(count, GamePrefs.GetInt($"{Prefs.LastFeatureNotifCount}{(int)Kites}"));

        bool Hops()
        {
            // Watches for up to five seconds, 100 looks .05 apart, and ends at the first shift. A
            // badge counts as quiet only after the whole time, since it may rest between two hops.
            for (var i = 0; i < 100; i++, driver.Run(.05))
                if (thing.Find<Badge>()!.Shift.Y != 0)
                    return true;
            return false;
        }
    }

    /// <summary>In the order that the server wants. What begins while the player looks comes last, and what ends stays until he comes back.</summary>
    [Fact]
    public void EventsThatRunTakeTurns()
    {
        HashSet<FeatureEventType> running = [KiteDay, Regatta];
        (FeatureType, FeatureEventType)[] events =
            [(Kites, KiteDay), (Boats, Regatta), (Balloons, BalloonRace)];
        foreach (var (feature, type) in events)
            AddEvent(feature, type, () => running.Contains(type));
        // Regatta has the higher number of the two that run, so it leads although KiteDay was
        // registered first.
        ConfigManager.I.UpdateConfig(new PriorityConfig { eventsCarouselPriority = new() { [(int)KiteDay] = 1, [(int)Regatta] = 2, [(int)BalloonRace] = 3 } });
        // With the most experience that an int can hold, no level stands in the way of the events.
        UserManager.I.userData!.xp = int.MaxValue;
        var carousel = driver.Add(new EventsCarousel());
        carousel.Initialize();
        var pages = carousel.Find<BaseCarousel>()!;
        Assert.Equal(["102", "101"], Names());
        // A page stands for about five seconds: after 5.5 the second one shows, and after 10.5 the
        // carousel has come round to the first.
        driver.Run(5.5);
        Assert.Equal(1, pages.currentIndex);
        driver.Run(5);
        Assert.Equal(0, pages.currentIndex);

        running.Add(BalloonRace);
        running.Remove(Regatta);
        // News may add a page but neither moves nor removes those that the player is looking at.
        // Initialize builds the pages anew, which brings BalloonRace to the front with its 3 and
        // drops Regatta.
        FeatureManager.I.TellNews();
        Assert.Equal(["102", "101", "103"], Names());
        carousel.Initialize();
        Assert.Equal(["103", "101"], Names());
        Assert.Empty(driver.Problems);

        IEnumerable<string> Names() => carousel.FindAll<EventPage>().Select(static page => $"{page.Event.Type}");
    }

    /// <summary>The last one stays, for the page has no other use for its room. Who clicks on it is told.</summary>
    [Fact]
    public void ASaleThatIsOverLeavesItsPlaceToTheOthers()
    {
        HashSet<FeatureType> sold = [Kites, Boats];
        foreach (var (feature, type) in new[] { (Kites, KiteDay), (Boats, Regatta) })
        {
            // The thing has to be in the catalog before AddEvent is called, which then finds the
            // feature provided for and adds none of its own. IsThere is what tells a sale that is
            // over from an event that has ended.
            driver.Stage.Catalog.LobbyThing($"{type}", new(CabinetRow.Events, (int)type) { Feature = feature, Card = new("Garden"), IsThere = () => sold.Contains(feature) });
            AddEvent(feature, type, () => sold.Contains(feature));
        }
        ConfigManager.I.UpdateConfig(new PriorityConfig { eventsCarouselPriority = new() { [(int)KiteDay] = 1, [(int)Regatta] = 2 } });
        UserManager.I.userData!.xp = int.MaxValue;
        var carousel = driver.Add(new EventsCarousel());
        carousel.Initialize();
        // First Kites is sold out and its page goes. Then Boats is too, but its page is the last
        // and stays, so Regatta is expected both times.
        foreach (var (over, left) in new[] { (Kites, Regatta), (Boats, Regatta) })
        {
            sold.Remove(over);
            FeatureManager.I.TellNews();
            Assert.Equal(left, Assert.Single(carousel.FindAll<EventPage>()).Event.Type);
        }
        // The page that stayed still leads to its event, so opening it must bring the message and
        // not the feature.
        carousel.Find<EventPage>()!.Event.Open();
        driver.Run(.5);
        Assert.Contains(driver.Stage.Root.Find<FloatMessageModal>()!.FindAll<Label>(), static label => label.Text == "This is over.");
    }

    [Fact]
    public void ACardCountsDownToWhatThePlayerIsInTheMiddleOf()
    {
        double raceEnds = 59;
        driver.Stage.Catalog.LobbyThing("kites", new(CabinetRow.Events, 30) { Feature = Kites, Card = new("Garden"), EndsIn = () => raceEnds });
        AddEvent(Kites, KiteDay, static () => true);
        UserManager.I.userData!.xp = int.MaxValue;
        // The thing's own EndsIn goes before the 100 that AddEvent's status gives. Once it is down
        // to 0 there is nothing left to be in the middle of, and the 100 shows again.
        Assert.Equal(59, LobbyEvent.Find(KiteDay)!.TimeLeft);
        raceEnds = 0;
        Assert.Equal(100, LobbyEvent.Find(KiteDay)!.TimeLeft);
    }

    /// <summary>A feature only says which thing it has; lock, level and picture come with its name.</summary>
    [Theory]
    [InlineData(1, null)]
    [InlineData(2, 3)]
    [InlineData(3, 0)]
    public void AThingWearsItsFeaturesPictureAndLock(int level, int? opensAt)
    {
        OpenLobbyWithKites(level, static () => 0, unlockLevel: 3);
        var thing = driver.FindThing("kites");
        // For a feature that opens at level 3, null means that level 1 sees no thing at all, 3
        // that level 2 sees it locked, and 0 that level 3 finds it without a lock.
        Assert.Equal(opensAt, thing == null ? null : thing.Find<ShelfThing>()!.OpensAtLevel ?? 0);
        Assert.True(thing == null || thing.Find<ShelfThing>()!.Picture == "coin");
    }

    [Fact]
    public void AFeatureThatHasJustOpenedIntroducesItselfByItsThing()
    {
        OpenLobbyWithKites(level: 1, static () => 0);
        // The event by itself shows nothing; the introduction waits until the popups are next
        // checked, and is noted as seen when it appears.
        EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)Kites + 1);
        driver.Run(1);
        Assert.False(FtueHandler.IsTutorialActive);
        PopupPriorityManager.I.CheckAllFTUEsAndPopups();
        driver.Run(2);
        Assert.True(FtueHandler.IsTutorialActive && GamePrefs.GetBool("kites-seen"));
        driver.ClickThing("kites");
        driver.Run(1);
        Assert.False(FtueHandler.IsTutorialActive);
        // The click on the thing has ended the introduction, and a second check must not bring it
        // back.
        PopupPriorityManager.I.CheckAllFTUEsAndPopups();
        driver.Run(2);
        Assert.False(FtueHandler.IsTutorialActive);
        Assert.Empty(driver.Problems);
    }

    /// <summary>A stubborn introduction has more to show than the thing itself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverHasOpenedAThingByHimselfNeedsNoIntroduction(bool isStubborn)
    {
        OpenLobbyWithKites(level: 1, static () => 1, isStubborn: isStubborn);
        driver.ClickThing("kites");
        // The thing has been opened before the first check, so an introduction that isn't stubborn
        // has lost its purpose by the time its turn comes.
        PopupPriorityManager.I.CheckAllFTUEsAndPopups();
        driver.Run(2);
        Assert.Equal(isStubborn, FtueHandler.IsTutorialActive);
    }

    [Fact]
    public void AnEventThatHasBegunIsCalledOutOnce()
    {
        ConfigManager.I.UpdateConfig(new PriorityConfig { eventsCallOutPriority = new() { [(int)KiteDay] = 1, [(int)Regatta] = 2 } });
        UserManager.I.userData!.xp = int.MaxValue;
        var runs = false;
        foreach (var (feature, type) in new[] { (Kites, KiteDay), (Boats, Regatta) })
            AddEvent(feature, type, () => runs);
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        // A look while nothing runs must neither call anything out nor use up the one callout of
        // an event that begins later.
        Look();
        Assert.False(IsCalledOut);
        runs = true;
        Look();
        // Both have begun at once, and Regatta goes first with its 2.
        Assert.Equal("102", driver.Stage.Root.Find<EventsCalloutPopup>()!.Find<EventPage>()!.Name);
        driver.Run(4);
        // Nobody has closed the callout, so it must have gone by itself. This look brings back
        // neither Regatta nor KiteDay, which runs as well.
        Look();
        Assert.False(IsCalledOut);
        Assert.Empty(driver.Problems);

        void Look()
        {
            EventManager.I.TriggerEvent(EventType.CheckForEventsCalloutPopup);
            driver.Run(1);
        }
    }

    [Fact]
    public void TheMenuCanBeUsedWhileAnEventIsCalledOut()
    {
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        ModalManager.I.OpenModal(ModalNames.EventsCallOutPopup, new ModalData<FeatureEventType>(KiteDay));
        driver.Run(1);
        var lobby = driver.Stage.Scenes.Active!.Find<TableManager>()!;
        // The click goes to the lobby's own menu underneath the callout. Whichever menus are on
        // the stage must then mark the same page; the marked entry is the one with a surface.
        driver.Click(lobby.Find<BottomMenu>()!.Find<Pressable>(nameof(PageType.CollectionsPage))!);
        // The one before the dark is there a little longer.
        Assert.All(driver.Stage.Root.FindAll<BottomMenu>(), static menu => Assert.Equal(nameof(PageType.CollectionsPage), menu.FindAll<Pressable>().Single(static entry => entry.Surface != null).Name));
        driver.Run(1);
        Assert.Equal((PageType.CollectionsPage, false), (lobby.activePage, IsCalledOut));
    }

    private static bool IsCalledOut => ModalManager.I.IsModalOpenByName(ModalNames.EventsCallOutPopup);

    /// <summary>All that a feature says from its own folder.</summary>
    private void AddEvent(FeatureType feature, FeatureEventType type, Func<bool> runs)
    {
        // The feature may be there with a thing of its own.
        if (!driver.Stage.Catalog.All<LobbyThing>().Any(thing => thing.Value.Feature == feature))
            driver.Stage.Catalog.LobbyThing($"{type}", new(CabinetRow.Events, (int)type) { Feature = feature, Card = new("Garden") });
        // The status is asked for through runs, so a test changes it by changing its own variable
        // and needs no second registration.
        FeatureManager.I.RegisterFeature(new FeatureInfo
        {
            FeatureType = feature,
            EventType = type,
            AssetsRef = new() { TitleLocaleTag = $"{type}", FeatureSprite = "coin" },
            GetFeatureEventStatusCustomProvider = () => runs() ? new(FeatureEventStatus.Active, 100) : new(FeatureEventStatus.Inactive),
        });
    }

    /// <summary>
    /// The thing, the feature, the levels and the experience are all in place before the scene
    /// loads, so the lobby is built from them. Waits is a function and may give another number
    /// later.
    /// </summary>
    private void OpenLobbyWithKites(int level, Func<int> waits, int unlockLevel = 1, bool isStubborn = true)
    {
        driver.Stage.Catalog.LobbyThing("kites", new(CabinetRow.Events, 30)
        {
            Feature = Kites,
            Waits = waits,
            Open = static () => { },
            NeedsServer = false,
            Introduction = new(1, "kites-seen", "GOT_IT", TutorialType.None) { MakesSense = static () => true, IsStubborn = isStubborn },
        });
        FeatureManager.I.RegisterFeature(new FeatureInfo
        {
            FeatureType = Kites,
            AssetsRef = new() { FeatureSprite = "coin" },
        });
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)Kites] = unlockLevel } });
        ConfigManager.I.UpdateConfig(new VisibilityConfig { FeatureVisibility = new() { [(int)Kites] = true } });
        // The least experience of the level puts the player exactly on it, whatever the level
        // table says.
        UserManager.I.userData!.xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(level);
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
    }
}
