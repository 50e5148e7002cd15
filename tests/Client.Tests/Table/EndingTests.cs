/*
 * Plays shortened games against the server and checks what the page at the end does to the purse,
 * the rematch, the next game and the adverts. A test runs inside OnlineStage.PlayAsync, starts a
 * game with GameManager.I.Init and mostly gets the page from PlayToTheEnd. Skip then ends the
 * page's motion, so that its buttons can be used, and tests about the motion or the countdown
 * leave it out. Live lets time pass, and LiveUntil waits for a state or fails with the given
 * words. Where it matters what the server itself has kept, a second PlayAsync with the same folder
 * reads the purse again.
 */
using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>What follows the last checker of a game on the server.</summary>
public sealed class EndingTests : IDisposable
{
    /// <summary>
    /// What a game made by Configure costs. The expected changes of the purse are multiples of it,
    /// and 250 keeps the tenths whole.
    /// </summary>
    private const long Stake = 250;
    private static readonly ServerSettings server = new() { Seed = 1, Haste = 10, IsDevelopment = true };

    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>The pot pays 80 % more than the stake, and a gammon one stake more, which the loser pays too.</summary>
    [Theory]
    [InlineData(1, 7, Stake * 8 / 10, "You won!")]
    [InlineData(1, 0, Stake * 18 / 10, "Gammon")]
    [InlineData(0, 1, -2 * Stake, "Lost by a gammon")]
    public async Task ThePurseHoldsWhatTheServerHasPaid(int own, int other, long change, string title)
    {
        // Declared outside the session, because the second session below compares with it.
        long gold = 0;
        await OnlineStage.PlayAsync(folder, server, driver =>
        {
            // Taken before the game starts, and so before the stake leaves the purse; the change
            // is therefore the net one. With a stake of 250 a plain win brings 200, a gammon 450,
            // and a loss by a gammon costs 500.
            gold = UserManager.I.userData!.gold + change;
            GameManager.I.Init(Configure(own, other));
            var end = driver.PlayToTheEnd();
            Assert.Contains(title, end.FindAll<Label>().Select(static label => label.Text));
            // The user's data must be right while the page still moves. What the page shows is
            // checked only after Skip.
            Assert.Equal(gold, UserManager.I.userData.gold);
            driver.Skip();
            Assert.Contains(end.FindAll<Label>(), label => label.IsActive && label.Text == NumberFormatter.ToSimpleK(gold));
            driver.Click(end.Find<Button>("Close")!);
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene");
        });
        // A new session with the same folder gets its purse from the server, so a sum that only
        // the client had worked out would show up here.
        await OnlineStage.PlayAsync(folder, server, _ => Assert.Equal(gold, UserManager.I.userData!.gold));
    }

    /// <summary>
    /// Checks both ways on from the page in one session: the rematch keeps the opponent and costs a
    /// stake, and Next leads through the search to another game.
    /// </summary>
    [Fact]
    public Task TheOpponentPlaysOnceMoreAndThenSomebodyElse() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        // Both are noted before the rematch, which replaces the game data and takes the stake.
        var (opponent, gold) = (OpponentName(), UserManager.I.userData!.gold);
        // The line breaks, and the server tells of the end once more.
        GameManager.I.Reconnect();
        driver.Live(3);
        driver.LiveUntil(() => end.Active, "The end is gone.");
        // A new player would be led on.
        var next = end.Find<Button>("Next")!;
        // The countdown must have outlived the reconnection. Waiting for "(2)" also makes sure
        // that it is running when Rematch is pressed.
        driver.LiveUntil(() => next.Text.EndsWith("(2)", StringComparison.Ordinal), "Nothing counts down.");
        driver.Click(end.Find<Button>("Rematch")!);
        // Asking for a rematch stops the countdown and takes its number off the button. Otherwise
        // the page would go on to somebody else while the opponent is still being asked.
        Assert.Equal("NEXT", next.Text);
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no rematch.");
        Assert.False(end.Active);
        // The purse is exactly one stake lighter, so neither the reconnection nor the repeated end
        // has taken anything more.
        Assert.Equal((opponent, MatchType.Rematch, gold - Stake), (OpponentName(), GameManager.I.gameConfiguration!.matchType, UserManager.I.userData.gold));

        driver.PlayToTheEnd();
        driver.Skip();
        var words = end.FindAll<Label>().Select(static label => label.Text).ToList();
        var colon = words.IndexOf(":");
        // The score stands in the labels on both sides of the colon. Two games were played, so the
        // sum is 2 whoever won them: 2 : 0, 1 : 1 or 0 : 2.
        Assert.Equal(2, int.Parse(words[colon - 1], CultureInfo.InvariantCulture) + int.Parse(words[colon + 1], CultureInfo.InvariantCulture));
        driver.Click(end.Find<Button>("Next")!);
        driver.LiveUntil(() => driver.Stage.Root.Find<MatchingScreen>()!.Find<Button>("CancelSearch")!.IsActive);
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no next game.");
    });

    /// <summary>The search has a button in the same place that would end it.</summary>
    [Fact]
    public Task ADoubleClickOnTheNextGameLeadsThere() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        driver.Skip();
        // The place is noted before the first click, since the second has to land on the same spot
        // even though the page may have given way to the search by then.
        var next = StageDriver.MiddleOf(end.Find<Button>("Next")!);
        driver.Click(next);
        driver.Live(.15);
        driver.Click(next);
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no next game.");
    });

    /// <summary>The other has borne off his last checker, and the way to the next game lies where the user would roll.</summary>
    [Fact]
    public Task WhoeverClicksAheadForHisNextRollBeginsNoOtherGame() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        // With these numbers the opponent finishes first, so the page comes up without a last
        // click from the user.
        GameManager.I.Init(Configure(0, 1));
        var end = driver.PlayToTheEnd();
        // There is no Skip, so the clicks fall 0, .35 and .7 seconds after PlayToTheEnd, while the
        // page is still new. If one of them counted, the page would be gone by the end of the 2
        // seconds below.
        for (var clicks = 0; clicks < 3; clicks++)
        {
            driver.Click(end.Find<Button>("Next")!);
            driver.Live(.35);
        }
        driver.Live(2);
        Assert.True(end.Active);
    });

    /// <summary>The number on the button is a new one each second.</summary>
    [Fact]
    public Task WhoeverIsLedOnCanGoAtAnyMoment() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        var next = end.Find<Button>("Next")!;
        var clicks = 0;
        next.Clicked += () => clicks++;
        driver.LiveUntil(() => next.Text.EndsWith("(2)", StringComparison.Ordinal), "Nothing counts down.");
        // The pointer rests on the button while its text changes from "(2)" to "(1)". The click
        // after that must still count, and count once, so the new text may not make the button
        // lose the pointer.
        driver.Stage.Input.PointerMoved(StageDriver.MiddleOf(next));
        driver.LiveUntil(() => next.Text.EndsWith("(1)", StringComparison.Ordinal));
        driver.Click(next);
        Assert.Equal(1, clicks);
    });

    /// <summary>On a slow line the server opens the rematch before it hears that the player has gone home.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task APlayerWhoHasGoneHomePaysForNoRematch(bool breaks)
    {
        long gold = 0;
        await OnlineStage.PlayAsync(folder, server, driver =>
        {
            var route = (WorldRoute)Launch.Current.Route;
            GameManager.I.Init(Configure(1, 1));
            var end = driver.PlayToTheEnd();
            // Noted when the game has been paid out. Any stake kept for the rematch would make the
            // purse at the end smaller than this.
            gold = UserManager.I.userData!.gold;
            driver.Skip();
            // The line is slowed only now, so the game itself runs at full speed. At 2 seconds of
            // delay, the Close after half a second comes before any answer to the rematch.
            route.Slowness = TimeSpan.FromSeconds(2);
            driver.Click(end.Find<Button>("Rematch")!);
            driver.Live(.5);
            driver.Click(end.Find<Button>("Close")!);
            // In the second case the line also breaks while both messages are under way.
            if (breaks)
                route.Cut();
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene");
            // Leaves time for the late messages to arrive and for a rematch opened in between to
            // be settled before the session ends.
            driver.Live(30);
        });
        // The server's own count decides, read in a fresh session.
        await OnlineStage.PlayAsync(folder, server, _ => Assert.Equal(gold, UserManager.I.userData!.gold));
    }

    /// <summary>
    /// The line is cut right after the click, with no time passing in between, so the wish for a
    /// rematch has to last until the client is connected again. The match type shows that it became
    /// a rematch and not just any next game.
    /// </summary>
    [Fact]
    public Task ARematchThatWasAskedForOutlivesTheLine() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        driver.Skip();
        driver.Click(end.Find<Button>("Rematch")!);
        ((WorldRoute)Launch.Current.Route).Cut();
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no rematch.");
        Assert.Equal(MatchType.Rematch, GameManager.I.gameConfiguration!.matchType);
    });

    /// <summary>
    /// Putting the window away ends the wait for the rematch. Next has to work afterwards, or the
    /// player would be stuck on the page.
    /// </summary>
    [Fact]
    public Task WhoeverPutsTheWindowAwayInsteadOfWaitingForARematchCanPlayOn() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        driver.Skip();
        driver.Click(end.Find<Button>("Rematch")!);
        driver.Stage.Pause();
        driver.Stage.Resume(2);
        driver.Live(1);
        driver.Click(end.Find<Button>("Next")!);
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no next game.");
    });

    /// <summary>The advert that the player has asked for takes a moment to come. It would cover the next table while his time runs.</summary>
    [Fact]
    public Task WhoeverGoesOnSeesNoAdvertAnyMore() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        UserManager.I.userData!.isFirstSession = false; // a new player is led on, and offered none
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        driver.Skip();
        driver.Click(end.Find<WatchAdButton>()!);
        // Long enough for the request to be under way, but too short for the advert to appear.
        driver.Live(.2);
        driver.Click(end.Find<Button>("Next")!);
        // The advert is still pending right after Next. A second later it must have been dropped,
        // with the next game on its way.
        Assert.True(AdsManager.I.IsBusy);
        driver.Live(1);
        Assert.False(AdsManager.I.IsBusy);
    });

    /// <summary>The server's clock ends the game while the one on the screen still runs. Every further game would cost the stake, too.</summary>
    [Fact]
    public Task NobodyIsLedOnWhoIsNotThere() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        // With nine and nine the game is long enough for the clock to end it, as the test makes no
        // move.
        GameManager.I.Init(Configure(9, 9));
        var end = driver.Stage.Root.Find<GameEndScreen>();
        // The page may not exist yet, so the condition looks for it on each pass until it is
        // found, and only then asks whether it is active.
        driver.LiveUntil(() => (end ??= driver.Stage.Root.Find<GameEndScreen>()) is { Active: true }, "The game does not end.");
        Assert.Contains(end!.FindAll<Label>(), static label => label.Text.StartsWith("Your time has run out.", StringComparison.Ordinal));
        driver.Skip();
        // Ten seconds are time enough for a countdown to run out, and still the page has to be
        // there.
        driver.Live(10);
        Assert.True(end.Active);
    });

    /// <summary>The next game would cost its stake.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public Task NobodyIsLedOnWhoReadsOrHasPressedSomething(bool presses) => OnlineStage.PlayAsync(folder, server, driver =>
    {
        UserManager.I.userData!.xp = 119; // after the game there is a level to open
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        var next = end.Find<Button>("Next")!;
        // The count is stopped at its last number, so the page would be gone about a second later
        // if the press or the open window did not hold it.
        driver.LiveUntil(() => next.Text.EndsWith("(1)", StringComparison.Ordinal), "Nothing counts down.");
        if (presses)
            driver.Click(end.FindAll<EndAction>().First(static action => action.IsActive));
        else
            ModalManager.I.OpenRulesModal();
        driver.Live(10);
        Assert.True(end.Active);
        ModalManager.I.CloseAllModals();
        // Closing the windows must not let the count go on where it stopped: 1.5 seconds are more
        // than the one that was left.
        driver.Live(1.5);
        Assert.True(end.Active);
    });

    /// <summary>The next game would cost all that he has.</summary>
    [Fact]
    public Task WhoeverHasGoneAllInGoesOnByHand() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        // The stake is the whole purse, so the configuration is changed after Configure and before
        // Init.
        var game = Configure(1, 1);
        (game.isAllInBet, game.roomCost) = (true, UserManager.I.userData!.gold);
        GameManager.I.Init(game);
        var end = driver.PlayToTheEnd();
        driver.Skip();
        // Enter must not start the next game either; only the click on Next further down does.
        driver.Press(Key.Enter);
        driver.Live(10);
        Assert.True(end.Active);
        driver.Click(end.Find<Button>("Next")!);
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no next game.");
    });

    /// <summary>He has lost everything, and buys a fresh start. The next game would cost all of that again.</summary>
    [Fact]
    public Task WhoeverBuysGoldAfterGoingAllInIsAskedBeforeHeStakesItAll() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        var user = UserManager.I.userData!;
        var game = Configure(0, 1);
        (game.isAllInBet, game.roomCost) = (true, user.gold);
        GameManager.I.Init(game);
        var next = driver.PlayToTheEnd().Find<Button>("Next")!;
        driver.Skip();
        driver.Click(next);
        driver.Live(1);
        // With an empty purse Next brings up the offer of an advert. It has to be closed before
        // the shop for gold can be used.
        ModalManager.I.CloseModalByName(ModalNames.RewardedAdModal);
        driver.Buy(driver.Stage.Root.Find<LowGoldModal>()!.Find<BuyButton>()!);
        // The gold must have arrived and every window must be closed, because an open one would
        // take the next click on the page.
        driver.LiveUntil(() => user.gold > 0 && !ModalManager.I.IsModalOpen(), "There is no fresh start.");
        var gold = user.gold;
        // The refusal comes first and must leave the page usable, so that the same click asks
        // again. Only the second answer starts a game.
        foreach (var answer in new[] { "NOPE", "ALL_IN" })
        {
            driver.Live(1);
            driver.Click(next);
            driver.Live(2);
            // While the question is open nothing has been staked: the old game is still over and
            // the purse unchanged.
            Assert.Equal((GameState.Over, gold), (GameManager.I.gameState, user.gold));
            driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(button => button.Text == answer));
        }
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "There is no next game.");
    });

    /// <summary>No other purse comes down over it.</summary>
    [Fact]
    public Task WhatANewLevelBringsFliesIntoThePurseOfThePage() => OnlineStage.PlayAsync(folder, server, driver =>
    {
        var user = UserManager.I.userData!;
        // The server has to know of the 119 points itself, since it pays for the new level.
        // Setting them in the client's data alone would not be enough here.
        PayloadSender.Send(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage
        {
            Payload = new() { gold = -1, gems = -1, level = 1, xp = 119, superBoostTime = -1, userRating = -1, seasonPassTier = -1 },
        });
        driver.LiveUntil(() => user.xp == 119);
        GameManager.I.Init(Configure(1, 1));
        var end = driver.PlayToTheEnd();
        driver.Skip();
        // Noted before the reward is opened, as both the wait for the payment and the counters are
        // compared with it.
        var (gold, gems) = (user.gold, user.gems);
        driver.Click(end.FindAll<EndAction>().First(static action => action.IsActive));
        driver.Live(1);
        driver.Press(Key.Enter);
        driver.LiveUntil(() => user.gold > gold && user.gems > gems, "Nothing is paid.");
        // The user's data has already grown, but the counters must still show the old sums,
        // because the reward is still on its way to them.
        driver.Live(.1);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal));
        // Relies on the order in the page: the first counter is gold, the second gems.
        var shown = end.FindAll<Counter>().Take(2).ToArray();
        Assert.Equal([NumberFormatter.ToSimpleK(gold), NumberFormatter.ToSimpleK(gems)], shown.Select(static counter => counter.Text));
        driver.LiveUntil(() => shown[0].Text == NumberFormatter.ToSimpleK(user.gold) && shown[1].Text == NumberFormatter.ToSimpleK(user.gems), "It does not arrive.");
    });

    /// <summary>
    /// Builds a public classic game on the server for one stake. The two numbers go to Shorten, the
    /// user's first: (1, 7) is a plain win in these tests, (1, 0) a win and (0, 1) a loss by a
    /// gammon.
    /// </summary>
    private static GameConfiguration Configure(int own, int other) => new GameConfiguration
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        roomCost = Stake,
        isRemoteGame = true,
    }.Shorten(own, other);

    /// <summary>
    /// Needs a game whose data is still there, be it running or over.
    /// </summary>
    private static string? OpponentName() => GameManager.I.gameData!.GetOpponentPlayer()!.name;
}
