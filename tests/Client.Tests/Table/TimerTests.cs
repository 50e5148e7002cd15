/*
 * Checks the reserve clock by itself, and then the chip that shows the running clock while a page
 * covers the table. The first test counts the calls of TimeUp. The second starts a game against
 * the computer and looks for active chips among the children of ModalManager.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

public class TimerTests
{
    /// <summary>Some stakes have no reserve, and a server may send less or more time than there is.</summary>
    [Theory]
    [InlineData(0, -1, 0)]
    [InlineData(0, 5, 0)]
    [InlineData(60, 90, 1)]
    [InlineData(60, 0, 0)]
    [InlineData(60, 30, .5)]
    public void TheRingShowsTheShareThatIsLeftAndTheEndComesOnce(float total, float left, float share)
    {
        using var driver = new StageDriver(Catalog.From(typeof(PenaltyTimer).Assembly));
        var ended = 0;
        var reserve = driver.Add(new PenaltyTimer { TimeUp = () => ended++ });
        // The share is left over total, held between 0 and 1: 30 of 60 gives .5, 90 of 60 gives 1.
        // A total of 0 gives 0 whatever is left.
        reserve.InitializeTimer(total, warningTime: 15, left, dummy: false);
        Assert.Equal(share, reserve.selfImage.FillAmount);
        reserve.ResumeTimer();
        // 100 seconds outlast every case, so the end must have come by now, also where no time was
        // left at the start.
        driver.Run(100);
        Assert.Equal(1, ended);
        Assert.Equal(0, reserve.selfImage.FillAmount);
        Assert.Equal(0, reserve.stateTime);
    }

    /// <summary>The game goes on behind a page that the player has opened.</summary>
    [Fact]
    public void WhateverHidesTheTableTheRunningClockStaysInSight()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, againstAI = true, playerNames = ["Ann", "Computer"] });
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Active));
        foreach (var name in new[] { ModalNames.SettingsPopup, ModalNames.RulesInfoScreen })
        {
            Assert.Empty(Shown());
            ModalManager.I.OpenModal(name);
            Assert.True(driver.RunUntil(() => Shown().Any()));
            var before = Assert.Single(Shown());
            driver.Run(2);
            // A changed text after two seconds shows that the chip follows a clock that runs and
            // is no still picture.
            Assert.NotEqual(before, Assert.Single(Shown()));
            ModalManager.I.CloseModalByName(name);
            driver.Frame();
        }
        Assert.Empty(Shown());
        ModalManager.I.OpenModal(ModalNames.SettingsPopup);
        Assert.True(driver.RunUntil(() => Shown().Any()));
        // This time the page is not closed first: leaving the game must take the chip away.
        GameManager.I.MoveToLobby();
        Assert.True(driver.RunUntil(() => !Shown().Any(), atMost: 2), "It stays when the player has left.");

        IEnumerable<string> Shown() => ModalManager.I.Children.OfType<Chip>().Where(static chip => chip.IsActive).Select(static chip => chip.Text);
    }
}
