/*
 * Moves a settable clock under a running server and checks what accounts and periods look like
 * afterwards. The account tests start a server on the clock, let a player enter, change Days and
 * sign in again, because the assertions read the times in the answer to a sign-in. The tests of
 * weeks and days put their questions straight to Almanac.GetPeriod and Today.Of and need no
 * player. xUnit makes a new instance of the class for each test, so no test sees the days that
 * another has set.
 */
using System.Globalization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Vip;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Periods;

/// <summary>Computers whose clocks are wrong for a while, and weeks that pass in a minute.</summary>
public class ClockTests
{
    private const string Pass = "ruz_store_seasonpass_7.99usd";
    private const double Day = 24 * 60 * 60, HalfDay = Day / 2 + 1; // with the second for which clients wait

    private readonly Calendar clock = new();

    [Fact]
    public async Task AClockThatWasAheadLeavesNoHarm()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        await player.SendAsync(new TestPurchaseMessage { PayloadURI = UserPayloadURI.TestPurchase, Payload = new() { packageId = Pass } }, RouterHeader.User);
        await player.ExpectAsync<CompletePurchaseAckMessage>();
        Change(static (seasons, account, books) => seasons.Change(books, account, static pass => pass.Points = 15));

        // On day 400 the season of day 0 is long past, so its pass is inactive and the points are
        // 0. The 15 points and the pass must still be there when the clock goes back.
        clock.Days = 400;
        Assert.Equal((false, 0), await player.SignInAsync() is { seasonPassData: { } then } ? (then.bonusPassActive, then.seasonPoints) : default);
        var members = server.Get<Membership>();
        Change((_, account, books) =>
        {
            // Three games use up the guest's allowance on day 400. They must not count against him
            // on day 1, where the last check wants more than 0.
            for (var i = 0; i < 3; i++)
                members.CountGame(account, books);
            Assert.Equal(0, members.GetGuestData(account, books).GamesAllowed);
        });

        clock.Days = 1;
        var now = await player.SignInAsync();
        Assert.Equal((1, true, 15), (now.seasonPassData!.seasonNumber, now.seasonPassData.bonusPassActive, now.seasonPassData.seasonPoints));
        // An end set on day 400 would be 399 days away from day 1, or about 34 million seconds.
        // The limit of 3600 shows that no such offer is left behind.
        Assert.InRange(now.activeOffers!.Values.Single(), 1, 3600);
        Change((_, account, books) => Assert.NotEqual(0, members.GetGuestData(account, books).GamesAllowed));

        void Change(Action<SeasonPass, long, Books> change) =>
            server.Accounts.Change(books => change(server.Get<SeasonPass>(), books.FindByDevice("device")!.Id, books));
    }

    /// <summary>The battery was flat, and the computer believed itself in another year.</summary>
    [Fact]
    public async Task WhatWasBoughtWhileTheClockWasBehindIsNotOverWhenItIsRight()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        // What is granted on day -400 for 30 days and 60 minutes would be long over on day 60,
        // which is 460 days later.
        clock.Days = -400;
        await player.SignInAsync();
        server.Accounts.Change(books =>
        {
            var account = books.FindByDevice("device")!.Id;
            server.Get<Membership>().Grant(account, "ruz_vip_pass_9.99usd", new() { pkgId = "ruz_vip_pass_9.99usd", vipAccessDuration = "30d" }, books);
            server.Get<SuperBoost>().Give(books, account, new() { xpMulInfo = new() { minutes = 60 } });
        });
        // Each pair is a day and the days of VIP left on it. Day 60 still shows all 30 days and
        // the full 3600 seconds of boost; one day later 29 days are left and the hour is used up.
        // The order matters, since day 61 continues from the sign-in on day 60.
        foreach (var (day, left) in new[] { (-400, 30), (60, 30), (61, 29) })
        {
            clock.Days = day;
            var user = await player.SignInAsync();
            Assert.Equal((left * Day, left == 30 ? 3600 : 0), (user.vipData!.VipExpireTime, user.xpMulExpireTime));
        }
    }

    /// <summary>Whoever came when the clock was ahead is new today, and his seasons go on from here.</summary>
    [Fact]
    public async Task AnAccountFromTheFutureGrowsOlder()
    {
        // Set before the player enters, so that the account is created on day 400.
        clock.Days = 400;
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        clock.Days = 0;
        var now = await player.SignInAsync();
        // Plain subtraction would make the account -400 days old.
        Assert.Equal(0, now.ageInSeconds);
        Assert.InRange(now.seasonPassData!.seasonEndTime, 27 * Day, 29 * Day);
        clock.Days = 30;
        // The age is exactly 30 * 86,400 = 2,592,000 seconds, so it counts from the sign-in on day
        // 0. The first season had at most 29 days to go, so the second is running.
        Assert.Equal((30 * (int)Day, 2), await player.SignInAsync() is var then ? (then.ageInSeconds, then.seasonPassData!.seasonNumber) : default);
    }

    [Fact]
    public async Task AWeekCanPassInAMinute()
    {
        await using var usual = await World.StartAsync(Quick.Settings with { Clock = clock });
        // A week has 7 * 24 * 60 = 10,080 minutes, so at this speed it lasts one minute. Both
        // servers share the clock, and only the speed tells them apart.
        await using var fast = await World.StartAsync(Quick.Settings with { Clock = clock, PeriodSpeed = 7 * 24 * 60 });
        var cycle = new Cycle(Runs: TimeSpan.FromDays(6), Rests: TimeSpan.FromDays(1));
        var (week, minute) = (GetPeriod(usual), GetPeriod(fast));
        // It is a Sunday.
        Assert.Equal((false, true), (week.IsLive, minute.IsLive));
        // Six days run and the seventh rests, so on the rest day the next run is at most a day
        // away.
        Assert.InRange(week.SecondsToNext, 1, Day);
        Assert.InRange(minute.SecondsLeft, 1, 60);
        clock.Minutes++;
        Assert.Equal((week.Number, minute.Number + 1), (GetPeriod(usual).Number, GetPeriod(fast).Number));
        // Monday begins the next run. Until then the rest day kept the number of the week before
        // it.
        clock.Days++;
        Assert.Equal((week.Number + 1, true), GetPeriod(usual) is var next ? (next.Number, next.IsLive) : default);

        Period GetPeriod(GameServer server) => server.Get<Almanac>().GetPeriod(cycle);
    }

    /// <summary>Each client asks for news when its countdown is over, and nobody could play while a full house is answered at once.</summary>
    [Fact]
    public async Task TheWeekEndsForOnePlayerAfterTheOther()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        var players = new List<Player>();
        var ends = await CountDownAsync(2);
        Assert.Equal([HalfDay, HalfDay], ends);
        // The first two stay and 98 join them. Now all the countdowns must differ, and the longest
        // may exceed half a day by 20 seconds at most.
        ends = await CountDownAsync(100);
        Assert.Equal(100, ends.Distinct().Count());
        Assert.InRange(ends.Max(), HalfDay, HalfDay + 20);
        players.ForEach(static player => player.Dispose());

        // For each of so many players.
        async Task<double[]> CountDownAsync(int there)
        {
            while (players.Count < there)
                players.Add(await Player.EnterAsync(server, $"device {players.Count}"));
            var ends = new List<double>();
            foreach (var player in players)
            {
                // Those who were there before sign in again too, because their countdowns change
                // with the number of players.
                var user = await player.SignInAsync();
                ends.Add(user.dailyLoginData!.intervalExpireTime);
                // The cast rounds as the message does: near 43,201 neighbouring floats are 1/256
                // apart, so the double itself could differ.
                Assert.Equal((float)ends[^1], user.leaderboardTimeLeft);
            }
            return [.. ends];
        }
    }

    /// <summary>Where summer time begins in March and ends in October, two days are not as long as the others.</summary>
    [Theory]
    [InlineData("2026-03-28T23:00:00Z", 23)]
    [InlineData("2026-06-30T22:00:00Z", 24)]
    [InlineData("2026-10-24T22:00:00Z", 25)]
    public void TheNextDayBeginsAtMidnight(string dayBegins, int hours)
    {
        // Each start is midnight in the zone below: 23:00 UTC is 0:00 in winter at +1, and 22:00
        // UTC is 0:00 in summer at +2.
        var here = new ClockWithSummerTime { Now = DateTimeOffset.Parse(dayBegins, CultureInfo.InvariantCulture) };
        var today = Today.Of(here);
        here.Now += TimeSpan.FromHours(hours) - TimeSpan.FromSeconds(1);
        // One second before midnight the day is still the same, and the count is that second plus
        // the one for which clients wait.
        Assert.Equal(today with { SecondsLeft = 2 }, Today.Of(here));
        here.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(today.Day + 1, Today.Of(here).Day);
    }

    private sealed class ClockWithSummerTime : TimeProvider
    {
        public DateTimeOffset Now;

        public override DateTimeOffset GetUtcNow() => Now;

        /// <summary>
        /// A zone of its own keeps the test independent of the computer's settings. On 29 March
        /// 2:00 becomes 3:00, and on 25 October 3:00 becomes 2:00, which gives the days of 23 and
        /// 25 hours.
        /// </summary>
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(1), "here", "winter", "summer",
        [
            TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
                TimeZoneInfo.TransitionTime.CreateFixedDateRule(new DateTime(1, 1, 1, 2, 0, 0), 3, 29),
                TimeZoneInfo.TransitionTime.CreateFixedDateRule(new DateTime(1, 1, 1, 3, 0, 0), 10, 25)),
        ]);
    }
}
