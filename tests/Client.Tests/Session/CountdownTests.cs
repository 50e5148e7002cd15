/*
 * Checks the times that run down on the client between two messages of the server: season, roll,
 * boost, reward box and quests. The server sends seconds that remain, and the client counts them
 * down in the stage's real time, also across a pause. When one runs out, the client either asks
 * the server for new data, again after each reconnect until an answer comes, or starts the next
 * round itself. Large frames and Resume let days pass within a test.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Session;

public sealed class CountdownTests : IDisposable
{
    /// <summary>
    /// In seconds, like the times the server sends.
    /// </summary>
    private const double Day = 24 * 60 * 60, Week = 7 * Day;

    private readonly ScriptedServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void AWeekRunsDownExactlyAndTheServerIsAskedUntilItAnswers()
    {
        server.User = new UserPayload { seasonPassData = new() { seasonEndTime = Week }, ageInSeconds = 3 };
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        var user = UserManager.I.userData!;
        var pass = user.Part<SeasonPassManager>();
        var start = driver.Stage.RealTime;
        // The end screen of a game runs faster; days do not.
        driver.Stage.TimeScale = 1.25f;
        // An hour's worth of small frames makes only 60 seconds; the next loop adds 23 hours and
        // Resume two days. Together that is 255,660 seconds, the 3 days − 3,600 + 60 expected
        // below. Many small steps and one leap must add up without drift.
        for (var frame = 0; frame < 60 * 60; frame++)
            driver.Frame(1 / 60d);
        for (var frame = 0; frame < 23 * 60 * 60; frame++)
            driver.Frame(1);
        driver.Stage.Pause();
        driver.Stage.Resume(2 * Day);
        driver.Frame(0);
        Assert.Equal(3 * Day - 60 * 60 + 60, driver.Stage.RealTime - start, .01);
        Assert.Equal(Week, pass.Data!.seasonEndTime + driver.Stage.RealTime - start, .05); // it came some frames before
        // Not quite three days have passed, so the condition adds 1 and the age itself has to be
        // 2.
        Assert.Equal(3, user.GetAgeInDays() + (int)(driver.Stage.RealTime - start < 3 * Day ? 1 : 0));

        // The long silence has cost the first line, so a second one has to stand before the season
        // is run out.
        driver.WaitFor(() => Network.IsConnected && server.Connections > 1);
        driver.Stage.Pause();
        driver.Stage.Resume(Week);
        driver.WaitFor(() => server.Count(UserPayloadURI.SeasonPassData) > 0);
        // About four days were left and a week has passed. The time stops at 0 and does not become
        // negative.
        Assert.Equal(0, pass.Data.seasonEndTime);
        driver.Linger();
        server.Send(RouterHeader.User, UserPayloadURI.SeasonPassData, new SeasonPassDataMessage { Payload = new() { seasonEndTime = Week } });
        driver.WaitFor(() => pass.Data.seasonEndTime > 0);
        driver.Linger();
        // A slow machine opens connections of the days before only now, and each of them asks for what is still open.
        var asked = server.Count(UserPayloadURI.SeasonPassData);
        server.Cut();
        // The loss has to be seen first, or the next wait would be content with the old line.
        driver.WaitFor(() => !Network.IsConnected);
        driver.WaitFor(() => Network.IsConnected);
        driver.Linger();
        Assert.Equal(asked, server.Count(UserPayloadURI.SeasonPassData));
    }

    [Fact]
    public void WhatWasAskedIsAskedAgainUntilAnAnswerComes()
    {
        server.User = new UserPayload { onARollData = new() { nextEndTime = 5, winCount = 2 }, xpBoostData = new() { nextEventStartTime = 5 } };
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null && Network.IsConnected);
        server.Cut();
        driver.WaitFor(() => !Network.IsConnected);
        // Both times run out while there is no line. The wins are cleared at once without the
        // server; the two requests go out as soon as a line stands again.
        driver.Frame(5);
        Assert.Equal(0, UserManager.I.userData!.Part<OnARollManager>().Data.winCount);
        driver.WaitFor(() => server.Count(UserPayloadURI.OnARollData) == 1 && server.Count(UserPayloadURI.GetXpBoostData) == 1);
        server.Send(RouterHeader.User, UserPayloadURI.OnARollData, new OnARollDataMessage { Payload = new() { nextStartTime = Day } });
        // The answer has to be taken in before the line is cut, or the roll would be asked for
        // again as well. As it is, only the unanswered boost request is repeated.
        driver.WaitFor(() => UserManager.I.userData.Part<OnARollManager>().Data.nextStartTime > 0);
        server.Cut();
        driver.WaitFor(() => server.Count(UserPayloadURI.GetXpBoostData) == 2);
        driver.Linger();
        Assert.Equal(1, server.Count(UserPayloadURI.OnARollData));
    }

    [Fact]
    public void TimesOfTheDeviceBeginAnewAndQuestsOpenTogether()
    {
        server.User = new UserPayload { rewardBoxResetInterval = 100, rewardBoxResetTimeLeft = 10, adRewardData = new() { rewardBoxAdWatchCount = 4 } };
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        ConfigManager.I.UpdateConfig(new DailyQuestConfig { maxQuests = 3 });
        DailyQuestManager.I.UpdateQuestData([new() { timeToActivate = 10 }, new() { timeToActivate = 10 }, new() { timeToActivate = 90 }]);
        var updates = 0;
        EventManager.I.StartListening(EventType.DailyQuestNotifUpdate, _ => updates++);
        // One frame leaps over the 10 seconds left. The box starts again with the full interval of
        // 100, and the two quests due together cause a single update, while the one with 90 stays
        // locked.
        driver.Frame(11);
        var box = UserManager.I.userData!.Part<AdRewards>().rewardBoxData;
        Assert.Equal((0, 100), (box.adWatchCount, box.resetTimeLeft));
        Assert.Equal([QuestState.Active, QuestState.Active, QuestState.Locked], DailyQuestManager.I.GetQuestData().Select(static quest => quest.questState));
        Assert.Equal(1, updates);
        UserManager.I.Reload();
        // Long enough for the third quest, but after Reload the old quests no longer report
        // anything.
        driver.Frame(100);
        Assert.Equal(1, updates);
    }
}
