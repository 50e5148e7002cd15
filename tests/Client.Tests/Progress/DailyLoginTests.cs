/*
 * Covers the daily login reward, from the calendar that opens by itself to the purse the server
 * keeps. Two tests play against a real server in a temporary folder: each Visit starts the program
 * anew on the same folder, so the next one shows what the server has stored. The others need only
 * a StageDriver and a made-up user record. OpenCalendar leads to the day's box from whatever state
 * the lobby is in, and is also used to see whether the box looks taken.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Progress;

/// <summary>Through the server that comes with the program, by pointer alone.</summary>
public sealed class DailyLoginTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>Three days in a row. The third brings a gift as well.</summary>
    [Fact]
    public async Task EachDaysRewardIsTakenOnceAndThePurseIsTheServers()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            IsDevelopment = true,
            Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
        });
        (long Gold, long Gems) purse = default;
        // A new player is greeted first.
        await Visit(server, static _ => { });
        await Visit(server, driver =>
        {
            for (var day = 1; day <= 3; day++)
            {
                var before = Purse();
                driver.Click(OpenCalendar(driver));
                driver.LiveUntil(() => driver.Stage.Root.Find<DailyCollectModal>() is { IsActive: true }, "The box stays shut.");
                driver.Live(1);
                var collect = driver.Stage.Root.Find<DailyCollectModal>()!.Find<Button>("Collect")!;
                driver.Click(collect);
                // The second click comes before any answer. Were the reward taken twice, the purse
                // would differ from the server's in the last visit.
                driver.Click(collect);
                driver.LiveUntil(() => !ModalManager.I.IsModalOpen(), "The calendar stays.");
                purse = Purse();
                // The sum must grow every day, but gold and gems together only on the third, when
                // the gift comes on top.
                Assert.Equal((true, day == 3), (purse.Gold + purse.Gems > before.Item1 + before.Item2, purse.Gold > before.Item1 && purse.Gems > before.Item2));
                Assert.True(OpenCalendar(driver).LooksOff);
                ModalManager.I.CloseTopModal();
                driver.Live(1);
                if (day == 3)
                    continue;
                // Moves the server on to the next day without waiting for it. The loop may go on
                // only when the client has heard of it and the reward waits again.
                PayloadSender.Send(UserPayloadURI.ExpireDailyLogin);
                driver.LiveUntil(() => UserManager.I.userData!.Part<DailyLogin>().Waits, "The next day does not come.");
            }
            // The program must not close with requests still on their way, or the last visit would
            // compare against an unfinished purse.
            driver.LiveUntil(Answers.AwaitAll());
        });
        await Visit(server, driver =>
        {
            // A new start has nothing but the server's figures, so equality proves that what the
            // client added by itself was right.
            Assert.Equal(purse, Purse());
            Assert.True(OpenCalendar(driver).LooksOff);
        });

        static (long, long) Purse() => (UserManager.I.userData!.gold, UserManager.I.userData.gems);
    }

    /// <summary>He has watched the advert, and the answer is on its way when he opens the box once more and takes what is in it.</summary>
    [Fact]
    public async Task WhatAnAdvertHasMultipliedIsNotTakenSingly()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            IsDevelopment = true,
            Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
        });
        await Visit(server, static _ => { });
        long gold = 0;
        await Visit(server, driver =>
        {
            gold = UserManager.I.userData!.gold;
            driver.Click(OpenCalendar(driver));
            driver.LiveUntil(() => driver.Stage.Root.Find<DailyCollectModal>() is { IsActive: true }, "The box stays shut.");
            driver.Live(1);
            // Sent while the box is open and directly before the click on Collect, so that both
            // claims meet.
            AdRequests.ClaimDailyBonus(UserManager.I.userData.Part<DailyLogin>().Data.day);
            driver.Click(driver.Stage.Root.Find<DailyCollectModal>()!.Find<Button>("Collect")!);
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen(), "The box stays open.");
            driver.LiveUntil(Answers.AwaitAll());
            // The day is worth 250 and the advert doubles it: exactly 500 more, neither 250 for
            // the single reward nor 750 for both. The sum is kept in gold for the visit that
            // follows.
            Assert.Equal(gold += 2 * 250, UserManager.I.userData.gold);
        });
        await Visit(server, _ => Assert.Equal(gold, UserManager.I.userData!.gold));
    }

    /// <summary>It comes up by itself, but not for a player who was quicker.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCalendarShowsItselfWhileSomethingWaits(bool isTaken)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { dailyLoginData = new() { loginStreak = 1, days = 1, timeLeft = 1 } });
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1.2);
        // Taken after the lobby has loaded but before the calendar has opened, so whether
        // something waits has to be asked again at the moment of showing.
        if (isTaken)
            UserManager.I.userData.Part<DailyLogin>().Take();
        driver.Run(3);
        Assert.Equal(!isTaken, ModalManager.I.IsModalOpenByName(ModalNames.DailyLoginBonusModal));
    }

    [Fact]
    public void APictureIsCelebratedOnlyOnce()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        ConfigManager.I.UpdateConfig(new DailyLoginRewardConfig { dailyLoginRewards = new() { ["days"] = [new() { avatarId = "faces/otto" }] } });
        UserManager.I.userData = new UserData(new UserPayload { dailyLoginData = new() { loginStreak = 1, days = 1 } });
        var login = UserManager.I.userData.Part<DailyLogin>();
        // Both calls run from left to right on the same record: the first finds the new picture,
        // the second already knows it.
        Assert.Equal((1, 0), (login.Take().NewPictures.Count, login.Take().NewPictures.Count));
    }

    [Fact]
    public void NothingIsOfferedBeforeTheDaysReward()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        var wasWelcomed = false;
        List<bool> offers = [];
        // Registered before the driver takes the catalog over. When the offer's turn comes, it
        // notes whether the calendar had been seen by then.
        catalog.LobbyCheck("an offer", order: 1, () => WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () => offers.Add(wasWelcomed)));
        using var driver = new StageDriver(catalog);
        UserManager.I.userData = new UserData(new UserPayload { dailyLoginData = new() { loginStreak = 1, days = 1, timeLeft = 1 } });
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(.1);
        PopupPriorityManager.I.CheckAllFtuesAndPopupsOnHomeSceneLoad();
        driver.Run(3);
        // Still false if the calendar did not open. An offer that came too early would have put
        // false into the list; the one true means that it came once, after the calendar was
        // closed.
        wasWelcomed = ModalManager.I.IsModalOpenByName(ModalNames.DailyLoginBonusModal);
        ModalManager.I.CloseAllModals();
        driver.Run(3);
        Assert.Equal([true], offers);
    }

    private static Button OpenCalendar(StageDriver driver)
    {
        // It may have come up by itself, and an introduction may take a click for itself.
        for (var i = 0; i < 5 && !ModalManager.I.IsModalOpenByName(ModalNames.DailyLoginBonusModal); i++)
        {
            driver.ClickThing("today");
            driver.Live(1);
        }
        return driver.Stage.Root.Find<DailyLoginRewardModal>()!.Find<Button>("Open")!;
    }

    /// <summary>
    /// Waits until the lobby can be clicked before play begins. The shared folder path makes each
    /// visit the return of the same player.
    /// </summary>
    private Task Visit(GameServer server, Action<StageDriver> play) => OnlineStage.StartProgramAsync(server, folder.Path, driver =>
    {
        driver.LiveUntil(() => driver.FindThing("today") != null, "There is no lobby.");
        driver.Live(1);
        play(driver);
    });
}
