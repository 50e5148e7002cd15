/*
 * Runs the lobby on a stage without a window and checks how introductions queue up, end and point
 * at things. OpenLobby signs in a player who has just reached the level of the short game and
 * loads the home scene, which may begin introductions by itself. Tests that ask for their own
 * through the TriggerFTUE event first mark the built-in one as known, or it would stand in front.
 * AssertHandStaysAt then compares the hand with its target after the window has changed.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>What is new in the lobby is introduced there, one thing at a time.</summary>
public sealed class IntroductionTests : IDisposable
{
    /// <summary>
    /// A click here hits no target. The introduction of the game tile outlasts it, while one of
    /// type AdFTUE is ended by it.
    /// </summary>
    private static readonly Vector2 besideEverything = new(320, 500);

    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public void Dispose() => driver.Dispose();

    [Fact]
    public void TheShortGameIsShownOnceToWhoeverReachesItsLevel()
    {
        // Nothing has marked the introduction as known yet, so the lobby begins it by itself.
        OpenLobby();
        Assert.True(FtueHandler.IsTutorialActive);
        // Nothing else answers until he has followed.
        driver.Click(besideEverything);
        driver.Run(1);
        Assert.True(FtueHandler.IsTutorialActive);
        driver.Click(driver.Stage.Root.Find<GameModeTile>()!);
        driver.Run(1);
        Assert.False(FtueHandler.IsTutorialActive);
        // The click that ends the introduction still reaches the tile, which switches the arena to
        // its mode.
        Assert.Equal(ArenaMode.Hyper, driver.Stage.Root.Find<ArenaView>()!.currentMode);

        // The same player loads the scene again; what was stored when he followed keeps it from
        // beginning twice.
        OpenLobby();
        Assert.False(FtueHandler.IsTutorialActive);
    }

    [Fact]
    public void OneWaitsForTheOtherAndATapEndsIt()
    {
        GamePrefs.SetBool(Prefs.HypergammonTutorial, true);
        OpenLobby();
        var settings = driver.Stage.Root.Find<Node>("Settings")!;
        var tile = driver.Stage.Root.Find<GameModeTile>()!;
        List<string> ended = [];
        // Both are asked for at once. The second has to wait in the queue until the first has
        // ended.
        Ask(settings, "first");
        Ask(tile, "second");
        driver.Run(.4);
        // Who taps too early has not seen anything yet.
        driver.Click(besideEverything);
        driver.Run(1);
        Assert.Empty(ended);
        // Taking back one that still waits neither runs its callback nor drops it: it is shown
        // below after the first.
        EventManager.I.TriggerEvent(EventType.UntriggerFTUE, "second");
        Assert.Empty(ended);
        driver.Click(besideEverything);
        driver.Run(2);
        Assert.Equal(["first"], ended);
        Assert.True(FtueHandler.IsTutorialActive);
        driver.Click(besideEverything);
        driver.Run(1);
        Assert.Equal(["first", "second"], ended);
        Assert.True(GamePrefs.GetBool("first"));

        // The callback notes the key when the introduction ends, so the list holds the order of
        // ending and not that of asking.
        void Ask(Node target, string key) => EventManager.I.TriggerEvent(EventType.TriggerFTUE,
            new EventDataFTUE(target, "HYPERGAMMON_FTUE") { prefKey = key, tutorialType = TutorialType.AdFTUE, postCallback = () => ended.Add(key) });
    }

    /// <summary>In a wide window the shelf goes on beside the column.</summary>
    [Fact]
    public void TheHandStaysAtWhatItShowsWhenTheWindowChanges()
    {
        GamePrefs.SetBool(Prefs.HypergammonTutorial, true);
        OpenLobby();
        var today = driver.FindThing("today")!;
        EventManager.I.TriggerEvent(EventType.TriggerFTUE, new EventDataFTUE(today, "HYPERGAMMON_FTUE"));
        driver.Run(2);
        // The side is opened and then closed again, so the thing moves both times.
        foreach (var side in new[] { 640, 0 })
            AssertHandStaysAt(today, height: 1136, side);
    }

    /// <summary>As when gold comes in.</summary>
    [Fact]
    public void TheHandStaysWhereTheStakesAreMadeAnew()
    {
        GamePrefs.SetBool(Prefs.HypergammonTutorial, true);
        OpenLobby();
        var arena = driver.Stage.Root.FindAll<Arena>().First(static arena => arena is { IsActive: true, TakesInput: true });
        EventManager.I.TriggerEvent(EventType.TriggerFTUE, new EventDataFTUE(arena.Cards[0], "FREE_TICKET_INFO"));
        driver.Run(2);
        var place = Hand!.WorldPosition;
        // The same stakes are shown once more. Nothing has changed its place, so the hand has to
        // be at exactly the same point, not just near it.
        arena.Show(arena.Stakes);
        driver.Run(1);
        Assert.Equal(place, Hand!.WorldPosition);
    }

    [Fact]
    public void TheHandStaysAtTheFirstGameWhenTheWindowChanges()
    {
        GamePrefs.SetBool(Prefs.HypergammonTutorial, true);
        OpenLobby();
        ArenaView.ShowFirstGameNudge();
        driver.Run(2);
        var button = driver.Stage.Root.FindAll<Button>().First(static button => button is { IsActive: true, Name: "Start" });
        // The heights differ so that the button moves at both steps, which AssertHandStaysAt
        // demands.
        foreach (var height in new[] { 1422, 1136 })
            AssertHandStaysAt(button, height, side: 0);
        EventManager.I.TriggerEvent(EventType.OpenSocialTab);
        driver.Run(1);
        Assert.Null(Hand);
    }

    /// <summary>The hand taps on the button that begins a game for it.</summary>
    [Fact]
    public void WhoeverReadsWhatAStakeBringsAndFollowsTheHandHasNotStakedIt()
    {
        // With these two known, the introduction that is active below is the one at the stake.
        foreach (var known in new[] { Prefs.HypergammonTutorial, Prefs.TrophyRoadFtueShown })
            GamePrefs.SetBool(known, true);
        OpenLobby(trophies: new() { IsTrophyRoadEnabled = true });
        Assert.True(FtueHandler.IsTutorialActive);
        var card = driver.Stage.Root.FindAll<Arena>().First(static arena => arena is { IsActive: true, TakesInput: true }).Cards[0];
        var starts = 0;
        ((Button)card.StartButton).Clicked += () => starts++;
        // Two quick clicks, and later another one.
        foreach (var (pause, expected) in new[] { (.3, 0), (1, 0), (1, 1) })
        {
            // The first click ends the introduction and starts nothing. The second, .3 seconds
            // later, is still swallowed, so the count stays 0. The third, a second after that,
            // counts 1.
            driver.Click(card.StartButton);
            driver.Run(pause);
            Assert.Equal((false, expected), (FtueHandler.IsTutorialActive, starts));
        }
    }

    /// <summary>
    /// Null when no hand is shown. Two hands at once would throw, so a hand that was left behind
    /// fails the test as well.
    /// </summary>
    private Sprite? Hand => driver.Stage.Root.FindAll<Sprite>().SingleOrDefault(static sprite => sprite is { IsActive: true, PictureName: "shared/hand" });

    private void AssertHandStaysAt(Node target, float height, float side)
    {
        // Taken before the resize, to prove afterwards that the target has moved at all.
        var before = target.WorldPosition;
        driver.Stage.Resize(640, height, 1, side);
        driver.Run(1);
        // Without this a target that stays put would let a hand that never follows pass.
        Assert.True(Vector2.Distance(before, target.WorldPosition) > 30);
        Assert.True(Vector2.Distance(Hand!.WorldPosition, target.WorldPosition) < 100);
    }

    /// <summary>An introduction whose thing is not there would never end, and those behind it never begin.</summary>
    [Fact]
    public void WhatIsSwitchedOffIsNotThereAndLetsTheNextOneBegin()
    {
        // Empty lists take the short game out of the lobby, although its introduction has not been
        // seen.
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = [] });
        ConfigManager.I.UpdateConfig(new VisibilityConfig { FeatureVisibility = [] });
        var hasNextBegun = false;
        // This one comes into the queue behind those of the lobby, and its callback shows that its
        // turn has come.
        driver.Stage.Catalog.LobbyTutorial("next", order: 91, () => hasNextBegun = true);
        OpenLobby(knowsTournaments: false);
        Assert.Null(driver.Stage.Root.Find<GameModeTile>());
        Assert.True(hasNextBegun);
    }

    private void OpenLobby(bool knowsTournaments = true, TrophyData? trophies = null)
    {
        // The lowest experience for the level, so what opens there is new to him.
        var level = ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(ArenaView.HyperUnlockLevel);
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", coins = 5000, xp = (int)level, gameStat = new GameStat { gamesPlayed = 40 }, trophyData = trophies });
        GameManager.I.lastGameConfiguration = new GameConfiguration();
        // He has heard of what the same level opens.
        GamePrefs.SetBool(Prefs.TournamentsUnlocked, knowsTournaments);
        driver.Stage.Scenes.Load("HomeScene");
        // Gives the introductions time to begin before a test looks for them.
        driver.Run(3);
    }
}
