using Ruzizezare.Client.Core;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Progress;

/// <summary>Through the server that comes with the program, by pointer alone.</summary>
[Collection(RealTime.Name)]
public sealed class DailyLoginTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task TodaysRewardIsTakenOnceAndThePurseIsTheServers()
    {
        await using var server = await GameServer.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
        });
        (long, long) purse = default;
        // A new player is greeted first.
        await Visit(server, static _ => { });
        await Visit(server, driver =>
        {
            var before = UserManager.I.userData!.gold;
            var collect = OpenCalendar(driver);
            Assert.True(collect.Interactable);
            driver.Click(collect);
            driver.Click(collect);
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen(), "The calendar stays.");
            driver.Live(1);
            Assert.True(UserManager.I.userData.gold > before);
            Assert.False(OpenCalendar(driver).Interactable);
            purse = Purse();
        });
        await Visit(server, driver =>
        {
            Assert.Equal(purse, Purse());
            Assert.False(OpenCalendar(driver).Interactable);
        });

        static (long, long) Purse() => (UserManager.I.userData!.gold, UserManager.I.userData.gems);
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
        if (isTaken)
            UserManager.I.userData.Part<DailyLogin>().Take();
        driver.Run(3);
        Assert.Equal(!isTaken, ModalManager.I.IsModalOpenByName(ModalNames.DailyLoginBonusModal));
    }

    private static Button OpenCalendar(StageDriver driver)
    {
        driver.Click(driver.Stage.Root.Find<DailyLoginButton>()!);
        driver.Live(1);
        return driver.Stage.Root.Find<DailyLoginRewardModal>()!.FindAll<Button>().Single(static button => button.Name == "Collect");
    }

    private Task Visit(GameServer server, Action<StageDriver> play) => OnlineStage.StartProgramAsync(server, folder.Path, driver =>
    {
        driver.LiveUntil(() => driver.Stage.Scenes.Active?.Find<DailyLoginButton>() is { IsActive: true }, "There is no lobby.");
        driver.Live(1);
        play(driver);
    });
}
