/*
 * Checks the question that comes up before a game is left: what it says the leaving costs, and how
 * Escape opens it and takes it back. The price is not worked out from the client's data alone: the
 * popup keeps sending PredictWinTypeMessage while it is open and redraws itself on
 * OnReceivePredictWinType. The first test counts those messages and plays the server's part by
 * raising that event itself. The others need no server either and go through ModalManager or a
 * game against the computer.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

public class ExitPopupTests
{
    [Fact]
    public void LeavingShowsWhatTheServerSaysItCosts()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        var asked = 0;
        var game = GameManager.I;
        // Counts only the popup's questions about the price; other messages add 0.
        game.Sending += message => asked += message is PredictWinTypeMessage ? 1 : 0;
        game.gameConfiguration = new GameConfiguration { isRemoteGame = true, roomCost = 500 };
        game.gameData = new GameData(game.gameConfiguration) { betPool = 1000 };
        ModalManager.I.OpenModal(ModalNames.ExitPopup, new CommonModalParams { heading = "QUIT_QUES", message = "LOSE_YOUR_GOLD" });
        driver.Run(1);
        var popup = driver.Stage.Root.Find<ExitPopupModal>()!;
        Assert.True(asked > 0);
        // No answer has come yet, so the popup shows that it is waiting and not a price that might
        // be wrong.
        Assert.True(popup.Find<Spinner>()!.IsActive);

        // The pool of 1000 and the penalty of 500 make the 1500 expected below.
        EventManager.I.TriggerEventNew(EventType.OnReceivePredictWinType, new PredictWinType { winType = WinType.Gammon, penaltyAmount = 500 });
        driver.Frame();
        Assert.False(popup.Find<Spinner>()!.IsActive);
        Assert.Contains(popup.FindAll<Label>(), label => label is { IsActive: true, Text: "1500" or "1,500" });
        Assert.Contains(popup.FindAll<Label>(), label => label is { IsActive: true, Text: "Stake + gammon" });

        // The game goes on meanwhile, and with it the price.
        asked = 0;
        // The counter was set back to 0, so this proves a repeated question and not the first one.
        Assert.True(driver.RunUntil(() => asked > 0, atMost: 3));
        // In a tournament a gammon costs no more than any other defeat.
        EventManager.I.TriggerEventNew(EventType.OnReceivePredictWinType, new PredictWinType { winType = WinType.Gammon });
        driver.Frame();
        Assert.Contains(popup.FindAll<Label>(), label => label is { IsActive: true, Text: "1000" or "1,000" or "1K" });
        Assert.Contains(popup.FindAll<Label>(), label => label is { IsActive: true, Text: "Stake" });

        // A free ticket pays no more than it is good for.
        foreach (var (worth, penalty, shown, parts) in new[] { (1000, 0, 1000, "Free ticket"), (1000, 500, 500, "Free ticket + gammon"), (600, 0, 400, "Free ticket + stake") })
        {
            // The ticket's worth is taken off the pool and the penalty: 1000 + 500 - 1000 leaves
            // 500, and 1000 - 600 leaves 400. If the ticket covers everything, as in the first
            // case, 1000 is shown and not 0.
            EventManager.I.TriggerEventNew(EventType.OnReceivePredictWinType, new PredictWinType { question = "LOSE_YOUR_TICKET", ticketPays = worth, penaltyAmount = penalty, winType = penalty > 0 ? WinType.Gammon : WinType.Normal });
            driver.Frame();
            Assert.Contains(popup.FindAll<Label>(), static label => label is { IsActive: true, Text: "If you leave now, you lose your ticket." });
            Assert.Contains(popup.FindAll<Label>(), label => label.IsActive && label.Text == NumberFormatter.ToSimpleK(shown));
            Assert.Contains(popup.FindAll<Label>(), label => label.IsActive && label.Text == parts);
        }

        // Once the player has left, the server would answer that there is no game.
        asked = 0;
        Assert.True(driver.RunUntil(() => asked > 0, atMost: 3));
        // The popup is closed .9 seconds after a question, so a timer that outlived it would send
        // the next one during the second that follows.
        driver.Run(.9f);
        asked = 0;
        ModalManager.I.CloseModalByName(ModalNames.ExitPopup);
        driver.Run(1);
        Assert.Equal(0, asked);
    }

    /// <summary>Escape has brought the question, too. A click beside it is meant for the board.</summary>
    [Fact]
    public void EscapeTakesTheQuestionBackAndTheGameGoesOn()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        var stays = false;
        ModalManager.I.OpenModal(ModalNames.ExitPopup, new CommonModalParams { heading = "QUIT_QUES", message = "LOSE_YOUR_GOLD", stubborn = true, cancelAction = () => stays = true });
        driver.Run(1);
        // A stubborn popup ignores the click beside it. Escape still closes it and has to run
        // cancelAction, which sets stays.
        driver.Stage.Root.Find<ExitPopupModal>()!.CloseByOverlay();
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.ExitPopup));
        driver.Press(Key.Escape);
        Assert.Equal((false, true), (ModalManager.I.IsModalOpenByName(ModalNames.ExitPopup), stays));
    }

    /// <summary>The game goes on behind it.</summary>
    [Fact]
    public void WhatIsSaidOfTheTurnHidesNothingOfTheQuestion()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        ModalManager.I.OpenModal(ModalNames.ExitPopup, new CommonModalParams { heading = "QUIT_QUES", message = "LOSE_YOUR_GOLD" });
        driver.Run(1);
        ModalManager.I.OpenFloatMessage("NO_VALID_MOVE", isOfTurn: true);
        driver.Run(.5);
        // The order is what counts: the message about the turn comes before the popup among the
        // children, although it was opened later, and so lies beneath it.
        Assert.Equal([typeof(FloatMessageModal), typeof(ExitPopupModal)], ModalManager.I.Children.Select(static modal => modal.GetType()));
    }

    [Fact]
    public void EscapeAsksOnceBeforeTheGameIsLeft()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        // A game against the computer runs without a server and without a stake, so Escape brings
        // the plain CommonModal.
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, againstAI = true, playerNames = ["Ann", "Computer"] });
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        // Nothing is at stake, so the question can be taken back in the same way.
        for (var i = 0; i < 3; i++)
        {
            // Escape opens the question at 0, closes it at 1 and opens it again at 2. The odd
            // number of rounds leaves it open for the click on "NO" below.
            driver.Press(Key.Escape);
            driver.Run(1);
            Assert.Equal(i % 2 == 0, driver.Stage.Root.FindAll<CommonModal>().Any(static modal => modal.IsActive));
        }
        // Exactly one may be active, so repeated presses have not piled up questions.
        var question = Assert.Single(driver.Stage.Root.FindAll<CommonModal>(), modal => modal.IsActive);
        driver.Click(question.FindAll<Button>().Single(button => button is { IsActive: true, Text: "NO" }));
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpen());
        Assert.Equal(GameState.Active, GameManager.I.gameState);
    }
}
