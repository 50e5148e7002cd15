/*
 * Checks which reminders NotificationManager queues when the player leaves, when they are due, and
 * that they are gone once he is back. SignIn puts a player record and a first visit one hour ago
 * in place; a test then leaves by Pause or LeaveAwake(true) and reads Manager.Queued, whose times
 * are seconds from now. Tests of the desktop notices call ScheduleNotification themselves and wait
 * in real time for Machine.Notices. A test with a clock of its own must set it before SignIn,
 * which reckons the first visit from it.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;
using static Ruzizezare.Client.Platform.LocalNotificationType;

namespace Ruzizezare.Client.Tests.Platform;

/// <summary>What the player is reminded of while the window is away.</summary>
public sealed class NotificationTests : IDisposable
{
    private const int Day = 24 * 60 * 60;

    /// <summary>
    /// A common label for the three daily reminders, whose order is random, so that a whole queue
    /// can be compared with a fixed list.
    /// </summary>
    private const LocalNotificationType Other = InActivity;

    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public void Dispose() => driver.Dispose();

    private static NotificationManager Manager => NotificationManager.I;

    private static IEnumerable<LocalNotificationType> Kinds => Manager.Queued.Select(static reminder => reminder.Type);

    private void SignIn(Action<UserPayload>? set = null)
    {
        // Touching the singleton brings the manager into being before the first frame runs and
        // before there is a user.
        _ = Manager;
        driver.Frame();
        GamePrefs.SetLong(Prefs.FirstOpenTime, ClockTime.LocalNow.AddHours(-1).Ticks);
        // The 3600 seconds come back in the tests as the time at which the DailyLogin reminder is
        // due.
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
        // Sorted before the comparison, ShowYourSkill first and the others by enum value, because
        // the queue may hold the three in any order.
        Assert.Equal([ShowYourSkill, ImproveRank, PlayWithFriends], daily.Select(static reminder => reminder.Type).OrderByDescending(static type => type is ShowYourSkill).ThenBy(static type => type));
        // One a day, at the hour of the first visit.
        Assert.All(daily.Index(), entry => Assert.Equal((1 + entry.Index) * Day - 3600, entry.Item.SecondsFromNow, 60d));
        // Three reminders a day apart, each repeated every three days, together make one a day
        // without end.
        Assert.All(daily, static reminder => Assert.Equal(3 * Day, reminder.RepeatSpan));
        driver.Stage.Resume(10);
        Assert.Empty(Kinds);

        GamePrefs.SetBool(Prefs.Notification, false);
        driver.Stage.Pause();
        Assert.Empty(Kinds);
    }

    /// <summary>A window that shows a game is minimised while the game goes on.</summary>
    [Fact]
    public void EveryTimeThePlayerLeavesHeIsRemindedOfWhatWaitsThenAndOfNothingElse()
    {
        // With the clock held at nine the first visit falls at eight, so the daily reminders are
        // exactly 23, 47 and 71 hours away.
        Launch.Current = new Launch { Clock = new NineOClock() };
        // The record also has a season's end in three days and the next start in nine, yet the
        // lists expected below name neither.
        SignIn(static record => record.seasonPassData = new() { seasonNumber = 1, nextSeasonStartTime = 9 * Day, seasonEndTime = 3 * Day });
        driver.Stage.Scenes.Show(new Scene(), "GameScene");
        driver.Add(SampleBoard.Make([6, 5], [1, 2], [6, 5]));
        (LocalNotificationType, double)[] usual = [(DailyLogin, 3600), (Other, 23 * 3600), (Other, Day + 23 * 3600), (Other, 2 * Day + 23 * 3600)];

        driver.Stage.Machine.LeaveAwake(true);
        Assert.Equal([(RejoinChallenge, 20), .. usual], Due());
        driver.Stage.Machine.LeaveAwake(false);
        Assert.Empty(Due());
        // A spectator has no game to return to, so RejoinChallenge drops out and the rest stays as
        // it was.
        GameManager.I.gameConfiguration!.isSpectator = true;
        driver.Stage.Machine.LeaveAwake(true);
        Assert.Equal(usual, Due());
        driver.Stage.Machine.LeaveAwake(false);
        GameManager.I.gameConfiguration!.isSpectator = false;

        // The game ends while he is away, and only then the stage stands still.
        driver.Stage.Machine.LeaveAwake(true);
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        // The queue made on leaving still held RejoinChallenge. Pausing after the change to the
        // home scene must build it anew, not add to it.
        driver.Stage.Pause();
        Assert.Equal(usual, Due());
        driver.Stage.Resume(10);
        Assert.Empty(Due());

        // Which of the three daily ones comes first is left to chance.
        static IEnumerable<(LocalNotificationType, double)> Due() => Manager.Queued.Select(static reminder =>
            (reminder.Type is ShowYourSkill or ImproveRank or PlayWithFriends ? Other : reminder.Type, Math.Round(reminder.SecondsFromNow)));
    }

    [Fact]
    public void EveryKindHasItsWordsAndWhatIsLockedIsNotAnnounced()
    {
        SignIn();
        foreach (var kind in Enum.GetValues<LocalNotificationType>())
        {
            // Old notices are cleared first; otherwise the wait below would end at once on the
            // words of the kind before.
            driver.Stage.Machine.CloseNotices();
            Manager.ScheduleNotification(new(kind, .001));
            Assert.True(SpinWait.SpinUntil(() => !driver.Stage.Machine.Notices.IsEmpty, TimeSpan.FromMinutes(1)), $"{kind} has no words.");
        }
        Assert.False(Manager.CanScheduleNotification(34));
        Assert.False(Manager.CanScheduleNotification((int)LiveOpsRaceMiddle));
    }

    /// <summary>Times that are past are left out, and so is what nobody knows.</summary>
    [Fact]
    public void TheServerAnnouncesWhatItWants()
    {
        // Of the three times -5 is past and drops out, and 999 is no known kind. The remaining two
        // are numbered afresh, so 600 gets order 0 and 1200 order 1; the limit of 1300 keeps the
        // usual reminders out of the comparison.
        SignIn(static record => record.notificationData = new() { [(int)ShowYourSkill] = [-5, 600, 1200], [999] = [600] });
        driver.Stage.Pause();
        Assert.Equal([(ShowYourSkill, 0), (ShowYourSkill, 1)], Manager.Queued.Where(static reminder => reminder.SecondsFromNow < 1300).Select(static reminder => (reminder.Type, reminder.Order)));
    }

    /// <summary>Until then there is nothing left for him in it.</summary>
    [Theory]
    [InlineData(false, new[] { 600d, 9000 })]
    [InlineData(true, new[] { 9000d })]
    public void WhoeverHasWonTheRivalRaceIsCalledToTheNextOneOnly(bool hasWon, double[] due)
    {
        SignIn(static record => (record.xp, record.notificationData) = (1_000_000, new() { [(int)ZeduRovodiAfterStart] = [600, 9000] }));
        // The next race is 5000 seconds away. A winner loses the reminder at 600, which still
        // belongs to the present race, and keeps the one at 9000; whoever has not won keeps both.
        ZeduRovodiManager.Own!.UpdateAndTriggerZeduRovodiData(new() { EventID = "1", IsClaimed = true, IsCompleted = hasWon }, new() { currentEventId = "1", timeLeftToNextEndInSeconds = 5000 });
        driver.Stage.Pause();
        // Rounded to hundreds, since some time passes between signing in and leaving.
        Assert.Equal(due, Manager.Queued.Where(static reminder => reminder.Type == ZeduRovodiAfterStart).Select(static reminder => Math.Round(reminder.SecondsFromNow / 100) * 100));
    }

    /// <summary>
    /// A time of 0 counts as past too. With a span of a day, -100 becomes 86400 - 100 = 86300;
    /// without a span it is dropped. So are 3e6 seconds, nearly 35 days, and infinity, which are
    /// too far off to be queued.
    /// </summary>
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

    /// <summary>
    /// Time stands still here and local time is UTC, so due times come out the same on every
    /// machine and at every hour.
    /// </summary>
    private sealed class NineOClock : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => new(2030, 5, 6, 9, 0, 0, TimeSpan.Zero);
    }
}
