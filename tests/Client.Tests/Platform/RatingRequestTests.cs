/*
 * Follows the request to rate the game, from the rules on when it appears to the thanks and the
 * report that the server gets. The first test works offline and swaps the user record to try one
 * condition after another. The second uses a scripted server, because it checks what is sent. Both
 * must set the game's address in AppConfig first and press the buttons through Answer; the time of
 * the last request lives in GamePrefs, where a test can move it back.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Platform;

public sealed class RatingRequestTests
{
    private const string GamePage = "https://store.example/game";

    [Fact]
    public void WhoeverWinsIsAskedInTheLobbyOnceAWeekUntilHeHasDeclinedThreeTimes()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // Just enough to be asked: the record tried further down differs by a streak of 2 instead
        // of 3 and is refused.
        var winner = new UserPayload { gameStat = new() { gamesPlayed = 20, winStreak = 3 } };
        UserManager.I.userData = new UserData(winner);
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        Assert.False(IsAsked(winner)); // there is nowhere to rate it
        ConfigManager.I.GetConfig<AppConfig>().addresses!.game = GamePage;
        Assert.False(IsAsked(new() { gameStat = new() { gamesPlayed = 20, winStreak = 2 } }));
        Assert.False(IsAsked(new() { gameStat = winner.gameStat, IaaData = new() { IsIAAUser = true } }));
        for (var declined = 1; declined <= 3; declined++)
        {
            Assert.True(IsAsked(winner));
            // Closing the request with Escape has to count as declining, just as the button does.
            if (declined == 2)
                driver.Press(Key.Escape);
            else
                Answer(driver, "NotNow");
            Assert.False(AppReviewManager.CanRequestIAR());
            // 604,800 seconds are seven days. Moving the last request back by that much ends the
            // wait, so after the third round it is the number of refusals alone that still forbids
            // asking.
            GamePrefs.SetLong(Prefs.LastReviewPopupTime, ClockTime.UnixTimeNow - 604_800);
        }
        Assert.False(AppReviewManager.CanRequestIAR());

        bool IsAsked(UserPayload record)
        {
            UserManager.I.userData = new UserData(record);
            // The check queues the request, but an introduction may stand before it. It is
            // declared over and the stage runs on, so that the request has its chance before the
            // answer is read.
            PopupPriorityManager.I.CheckAllFTUEsAndPopups();
            driver.Run(1);
            FtueHandler.TutorialIsOver();
            driver.Run(1);
            return ModalManager.I.IsModalOpenByName(ModalNames.AppReviewModal);
        }
    }

    [Fact]
    public void WhoeverRatesIsThankedAndCountedOnceWhetherHeLeavesTheGameForItOrNot()
    {
        using var server = new ScriptedServer { User = new UserPayload() };
        using var driver = server.StartClient();
        driver.WaitFor(static () => UserManager.I.userData != null);
        ConfigManager.I.GetConfig<AppConfig>().addresses!.game = GamePage;

        ModalManager.I.OpenRatingReqModal();
        Answer(driver, "Rate");
        // Leaving and coming back is what a visit to the store's page looks like to the client.
        driver.Stage.Pause();
        driver.Stage.Resume(secondsAway: 1);
        ExpectThanks((1, 1));
        Assert.Equal(GamePage, driver.Stage.Machine.LastPage?.AbsoluteUri);
        Assert.False(AppReviewManager.CanRequestIAR());

        // This store throws, so the player does not get away from the game. He is thanked all the
        // same, and the first number of the report is 0 instead of 1.
        AppReviewManager.I.appReview = new BrokenStore();
        ModalManager.I.OpenRatingReqModal();
        Answer(driver, "Rate");
        ExpectThanks((0, 1));
        // One report for each of the two ratings, and no more.
        Assert.Equal(2, server.Count(UserPayloadURI.ReviewStatData));

        void ExpectThanks((int, int) report)
        {
            driver.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.ThanksForRatingModal));
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.AppReviewModal));
            // The report arrives in its own time, so the wait repeats until the values fit. Count
            // is asked first, as there may be no message to find yet.
            driver.WaitFor(() => server.Count(UserPayloadURI.ReviewStatData) > 0 && server.Find<ReviewStatDataMessage>().Payload is { } sent && (sent.classValue, sent.phylumValue) == report);
            // Left open, this window would satisfy the wait for the next thanks at once.
            ModalManager.I.CloseModalByName(ModalNames.ThanksForRatingModal);
        }
    }

    private static void Answer(StageDriver driver, string button)
    {
        // The window needs time to open; before that Find gives null. Buttons are told apart by
        // name, not by the text on them.
        driver.Run(1);
        driver.Click(driver.Stage.Root.Find<ReviewRequestModal>()!.FindAll<Button>().Single(other => other.Name == button));
    }

    private sealed class BrokenStore : IAppReview
    {
        public void InitiateInAppReview() => throw new InvalidOperationException("The store is closed.");
    }
}
