using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.User;
using static Ruzizezare.Client.Platform.LocalNotificationType;

namespace Ruzizezare.Client.Tests.Platform;

/// <summary>What the player is reminded of while the window is away.</summary>
public sealed class NotificationTests : IDisposable
{
    private const int Day = 24 * 60 * 60;

    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public void Dispose() => driver.Dispose();

    private static NotificationManager Manager => NotificationManager.I;

    private static IEnumerable<LocalNotificationType> Kinds => Manager.Queued.Select(static reminder => reminder.Type);

    private void SignIn(Action<UserPayload>? set = null)
    {
        _ = Manager;
        driver.Frame();
        GamePrefs.SetLong(Prefs.FirstOpenTime, ClockTime.LocalNow.AddHours(-1).Ticks);
        var record = new UserPayload { dailyLoginData = new() { loginStreak = 3, days = 3, intervalExpireTime = 3600 } };
        set?.Invoke(record);
        UserManager.I.userData = new UserData(record);
    }

    [Fact]
    public void ThePlayerIsRemindedOfWhatWaitsAndOnlyWhileHeIsAway()
    {
        SignIn();
        driver.Stage.Pause();
        Assert.Equal(DailyLogin, Kinds.First());
        var daily = Manager.Queued.Skip(1).ToArray();
        Assert.Equal([ShowYourSkill, ImproveRank, PlayWithFriends], daily.Select(static reminder => reminder.Type).OrderByDescending(static type => type is ShowYourSkill).ThenBy(static type => type));
        // One a day, at the hour of the first visit.
        Assert.All(daily.Index(), entry => Assert.Equal((1 + entry.Index) * Day - 3600, entry.Item.SecondsFromNow, 60d));
        Assert.All(daily, static reminder => Assert.Equal(3 * Day, reminder.RepeatSpan));
        driver.Stage.Resume(10);
        Assert.Empty(Kinds);

        GamePrefs.SetBool(Prefs.Notification, false);
        driver.Stage.Pause();
        Assert.Empty(Kinds);
    }

    [Fact]
    public void AGameThatRunsComesFirst()
    {
        SignIn();
        driver.Stage.Scenes.Show(new Scene(), "GameScene");
        driver.Add(SampleBoard.Make([6, 5], [1, 2], [6, 5]));
        driver.Stage.Pause();
        Assert.Equal(RejoinChallenge, Kinds.First());
        driver.Stage.Resume(10);
        GameManager.I.gameConfiguration!.isSpectator = true;
        driver.Stage.Pause();
        Assert.DoesNotContain(RejoinChallenge, Kinds);
    }

    /// <summary>Times that are past are left out, and so is what nobody knows.</summary>
    [Fact]
    public void TheServerAnnouncesWhatItWants()
    {
        SignIn(static record => record.notificationData = new() { [(int)ShowYourSkill] = [-5, 600, 1200], [999] = [600] });
        driver.Stage.Pause();
        Assert.Equal([(ShowYourSkill, 0), (ShowYourSkill, 1)], Manager.Queued.Where(static reminder => reminder.SecondsFromNow < 1300).Select(static reminder => (reminder.Type, reminder.Order)));
    }

    [Theory]
    [InlineData(-100, Day, Day - 100)]
    [InlineData(0, Day, Day)]
    [InlineData(-100, 0, null)]
    [InlineData(3e6, 0, null)]
    [InlineData(double.PositiveInfinity, 0, null)]
    public void WhatIsPastComesWithItsNextTurnOrNever(double seconds, int span, int? due)
    {
        Manager.ScheduleNotification(new(ShowYourSkill, seconds, RepeatSpan: span));
        Assert.Equal(due is { } expected ? [expected] : [], Manager.Queued.Select(static reminder => reminder.SecondsFromNow));
    }

    [Fact]
    public void TheDesktopShowsANoticeWhenItIsDue()
    {
        Manager.ScheduleNotification(new(ShowYourSkill, .01));
        Assert.True(SpinWait.SpinUntil(() => !driver.Stage.Machine.Notices.IsEmpty, TimeSpan.FromMinutes(1)));
        Assert.Equal([("The board is set", "Time for a game?")], driver.Stage.Machine.Notices.Select(static notice => (notice.Title, notice.Text)));
    }
}
