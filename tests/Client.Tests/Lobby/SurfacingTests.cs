/*
 * Registers checks, halts, tutorials, introductions and dialogs in the stage's Catalog and watches
 * which of them come up in the lobby, in what order and how often. A test registers its features,
 * sets the server's limits through ConfigManager where dialogs are concerned, and lets a round
 * run, through Arrive or by calling CheckAllFTUEsAndPopups itself. The callbacks write their names
 * into asked or shown, which are compared at the end. What waits to open lies in WaitlistManager,
 * which Queue fills.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>What comes up in the lobby by itself, whichever features there are.</summary>
public sealed class SurfacingTests : IDisposable
{
    /// <summary>
    /// Initialised before the constructor's body runs, so the stage is there when a player is put
    /// into UserManager. xUnit makes a new instance for each test, so both lists start empty.
    /// </summary>
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));
    private readonly List<string> asked = [], shown = [];

    public SurfacingTests() => UserManager.I.userData = new UserData(new UserPayload());

    public void Dispose() => driver.Dispose();

    private Catalog Catalog => driver.Stage.Catalog;

    private static void Queue(Action open, WaitlistType type = WaitlistType.AutoPopup, Priority priority = Priority.NORMAL) =>
        WaitlistManager.I.QueueInLobby(type, open, priority);

    /// <summary>
    /// One visit to the lobby. The event starts the round of checks, and the run after it lets what
    /// was queued open. PopupPriorityManager.I has to be read before, so that the manager exists
    /// and hears the event.
    /// </summary>
    private void Arrive()
    {
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        EventManager.I.TriggerEvent(EventType.OnLobbyInfoGet);
        driver.Run(1);
    }

    [Fact]
    public void FeaturesAreAskedInOrderAndOneThatFailsStopsNobody()
    {
        Catalog.LobbyCheck("last", 200, () => asked.Add("last"));
        Catalog.LobbyCheck("first", 10, () => asked.Add("first"));
        Catalog.LobbyCheck("broken", 20, static () => throw new InvalidOperationException("The feature is broken."));
        // The tutorials come after the check of order 20 and before the one of 200. "none" returns
        // false and passes the turn on, "one" returns true and ends it, so "two" isn't asked.
        foreach (var (name, order, begins) in new[] { ("none", 1, false), ("one", 2, true), ("two", 3, true) })
            Catalog.LobbyTutorial(name, order, () =>
            {
                asked.Add(name);
                return begins;
            });
        _ = PopupPriorityManager.I;
        Arrive();
        Assert.Equal(["first", "none", "one", "last"], asked);
        Assert.Contains("The feature is broken.", Assert.Single(driver.Problems).ToString());
    }

    [Fact]
    public void NothingSurfacesAfterWhatHoldsItBack()
    {
        var plays = true;
        Catalog.LobbyCheck("before", 10, () => asked.Add("before"));
        // The halt is asked anew in each round: while plays is true, the check of order 30 behind
        // it gets no turn. The list isn't emptied in between, hence "before" twice in the second
        // comparison.
        Catalog.LobbyHalt("result", 20, () => plays);
        Catalog.LobbyCheck("after", 30, () => asked.Add("after"));
        PopupPriorityManager.I.CheckAllFTUEsAndPopups();
        Assert.Equal(["before"], asked);
        plays = false;
        PopupPriorityManager.I.CheckAllFTUEsAndPopups();
        Assert.Equal(["before", "before", "after"], asked);
    }

    [Fact]
    public void OneIntroductionOrOfferComesAndTheRestAfterTheNextGames()
    {
        foreach (var (name, order) in new[] { ("one", 1), ("two", 2), ("three", 3), ("four", 4) })
            Catalog.LobbyCheck(name, order, () =>
            {
                if (!shown.Contains(name))
                    Queue(() => shown.Add(name));
            }, needsRoom: true);
        Catalog.LobbyDialog("offer", static () => true, () => shown.Add("offer"));
        ConfigManager.I.UpdateConfig(new DialogPriorityConfig { PriorityBase = new() { ["offer"] = 1 }, SurfaceLimits = new() { ["offer"] = 1 }, MaxRun = 5, MaxSurfaces = 5 });
        _ = PopupPriorityManager.I;
        Arrive();
        Assert.Equal(["one"], shown);
        // Who only gave up a search is left in peace.
        Arrive();
        Assert.Single(shown);
        // The client's own features have something to introduce, too.
        for (var game = 0; game < 10; game++)
        {
            UserManager.I.userData!.gameStat.gamesPlayed++;
            Arrive();
        }
        Assert.Equal(["one", "two", "three", "four", "offer"], shown);
    }

    /// <summary>What was queued before the game would come on top of what comes after it.</summary>
    [Fact]
    public void NothingSurfacesBeforeItIsClearWhetherAGameWaits()
    {
        GamePrefs.SetString(Prefs.RoomId, "room");
        Catalog.LobbyCheck("check", 10, () => asked.Add("check"));
        _ = PopupPriorityManager.I;
        Arrive();
        Assert.Empty(asked);
        driver.Run(10);
        Assert.Equal(["check"], asked);
    }

    [Fact]
    public void AnEventOpensByItselfOnceForAsLongAsItRuns()
    {
        Catalog.LobbyIntroduction("kite race", 1, static () => true, static () => 3600, () => shown.Add("kites"));
        _ = PopupPriorityManager.I;
        // The condition holds at each visit and a new game lies before each, so it is the memory
        // of the first opening that keeps the other two quiet.
        for (var game = 0; game < 3; game++)
        {
            UserManager.I.userData!.gameStat.gamesPlayed++;
            Arrive();
        }
        Assert.Single(shown);
    }

    [Fact]
    public void ANewRoundForgetsWhatTheLastOneQueuedAndNoMoreThanFiveWait()
    {
        Catalog.LobbyCheck("offers", 10, () =>
        {
            for (var i = 0; i < 7; i++)
                Queue(() => shown.Add("offer"));
        });
        Catalog.LobbyCheck("modest", 20, () => asked.Add("modest"), needsRoom: true);
        // Two rounds call Queue 14 times. The second drops what the first had queued, and of its
        // own seven five are kept, which leaves no room for "modest". The reward, queued later
        // with a higher priority, opens ahead of them and isn't counted among the five.
        PopupPriorityManager.I.CheckAllFTUEsAndPopups();
        PopupPriorityManager.I.CheckAllFTUEsAndPopups();
        Queue(() => shown.Add("reward"), WaitlistType.None, Priority.HIGH);
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(2);
        Assert.Empty(asked);
        Assert.Equal(["reward", "offer", "offer", "offer", "offer", "offer"], shown);
    }

    [Fact]
    public void TheServerSaysWhichOffersComeUpAndHowOften()
    {
        foreach (var name in new[] { "Unlisted", "Cheap", "Dear", "Senseless" })
            Catalog.LobbyDialog(name, () => name != "Senseless", () => shown.Add(name));
        // Dear has a higher base than Cheap and comes first; its limit of 1 then makes way for
        // Cheap. Senseless has the highest, but its condition is false, and Unlisted has none. Two
        // of the three visits bring something, as many as MaxSurfaces allows.
        ConfigManager.I.UpdateConfig(new DialogPriorityConfig
        {
            PriorityBase = new() { ["Cheap"] = 1, ["Dear"] = 2, ["Senseless"] = 3 },
            SurfaceLimits = new() { ["Dear"] = 1 },
            MaxRun = 1,
            MaxSurfaces = 2,
        });
        _ = PopupPriorityManager.I;
        for (var visit = 0; visit < 3; visit++)
        {
            UserManager.I.userData!.gameStat.gamesPlayed++;
            Arrive();
        }
        Assert.Equal(["Dear", "Cheap"], shown);
    }

    /// <summary>A hand points at the first game until he plays. What he has won need not wait for that, and nobody sells him anything meanwhile.</summary>
    [Fact]
    public void ANewcomerIsShownHisLevelAndNoOffer()
    {
        Catalog.LobbyDialog("offer", static () => true, () => shown.Add("offer"));
        ConfigManager.I.UpdateConfig(new DialogPriorityConfig { PriorityBase = new() { ["offer"] = 1 }, MaxRun = 1, MaxSurfaces = 1 });
        _ = PopupPriorityManager.I;
        Queue(static () => ModalManager.I.OpenCommonModal(new() { heading = "YES" }), WaitlistType.Levelup, Priority.HIGH);
        Arrive();
        // The level-up opens first, and the hand waits while its modal is open: the setting is
        // still false here and turns true after the closing.
        Assert.Equal((true, false), (ModalManager.I.IsModalOpen(), GamePrefs.GetBool(Prefs.PostOnboardingFtueShown)));
        ModalManager.I.CloseCommonModal();
        driver.Run(2);
        Assert.True(GamePrefs.GetBool(Prefs.PostOnboardingFtueShown));
        Queue(() => shown.Add("reward"), WaitlistType.Reward);
        driver.Run(1);
        Assert.Equal(["reward"], shown);
    }

    [Fact]
    public void TheNextNewcomerOnThisDeviceIsLedToHisGameToo()
    {
        Catalog.LobbyDialog("offer", static () => true, () => shown.Add("offer"));
        ConfigManager.I.UpdateConfig(new DialogPriorityConfig { PriorityBase = new() { ["offer"] = 1 }, MaxRun = 1, MaxSurfaces = 1 });
        _ = PopupPriorityManager.I;
        // The setting must turn true for the second newcomer as well, so nothing in the running
        // client may remember the first one once settings, memory and player are replaced.
        for (var newcomer = 0; newcomer < 2; newcomer++)
        {
            Arrive();
            Assert.True(GamePrefs.GetBool(Prefs.PostOnboardingFtueShown));
            GamePrefs.DeleteAll();
            UserManager.I.Reload();
            UserManager.I.userData = new UserData(new UserPayload());
        }
        Assert.Empty(shown);
    }

    [Theory]
    [InlineData(ModalNames.LowGemSaleModal)]
    [InlineData(ModalNames.LowGemSlidingPopup)]
    public void PacksOfGemsComeUpIfTheServerSaysSo(string name)
    {
        ConfigManager.I.UpdateConfig(new DialogPriorityConfig { PriorityBase = new() { [name] = 1 }, MaxRun = 1, MaxSurfaces = 1 });
        // Marks the onboarding as done. Without it the player from the constructor is a newcomer,
        // and newcomers are shown no offers.
        GamePrefs.SetBool(Prefs.PostOnboardingFtueShown, true);
        _ = PopupPriorityManager.I;
        Arrive();
        Assert.True(ModalManager.I.IsModalOpenByName(name));
    }

    /// <summary>He pays with his time, and is neither taught nor sold what he pays for otherwise.</summary>
    [Theory]
    [InlineData(false, new[] { "check", "calm check", "introduction", "offer", "gift" })]
    [InlineData(true, new[] { "check", "basics", "gift" })]
    public void WhoLivesByAdvertsIsLeftAlone(bool livesByAdverts, string[] expected)
    {
        UserManager.I.userData = new UserData(new UserPayload { IaaData = new() { IsIAAUser = livesByAdverts } });
        // Without reachesAll a check also reaches the player who lives by adverts, while a
        // tutorial or a dialog doesn't. For him "introduction" is skipped and "basics" gets the
        // turn; for the other player "introduction" begins, and "basics" isn't asked.
        Catalog.LobbyCheck("check", 10, () => asked.Add("check"));
        Catalog.LobbyCheck("calm check", 11, () => asked.Add("calm check"), reachesAll: false);
        Catalog.LobbyTutorial("introduction", 1, () => Ask("introduction"));
        Catalog.LobbyTutorial("basics", 2, () => Ask("basics"), reachesAll: true);
        Catalog.LobbyDialog("offer", static () => true, () => asked.Add("offer"));
        Catalog.LobbyDialog("gift", static () => true, () => asked.Add("gift"), reachesAll: true);
        ConfigManager.I.UpdateConfig(new DialogPriorityConfig { PriorityBase = new() { ["offer"] = 2, ["gift"] = 1 }, MaxRun = 5, MaxSurfaces = 5 });
        _ = PopupPriorityManager.I;
        Arrive();
        Assert.Equal(expected, asked);

        bool Ask(string name)
        {
            asked.Add(name);
            return true;
        }
    }
}
