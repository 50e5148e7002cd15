/*
 * Drives the daily login reward through a running server with a clock that the tests move by hand.
 * A test signs in to see which day is due, sends a claim, and signs in again to compare the coins,
 * because the claim itself brings no answer that is waited for here. Expected amounts come from a
 * LoginCalendar built on the same settings as the server, so they follow the tables. The order of
 * moving the clock, signing in and claiming is what each test is about.
 */
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Tables;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Progress;

public class DailyLoginTests
{
    /// <summary>
    /// The amounts for a player who is no member and has level 0, as the new players here are.
    /// Another kind of player needs a copy with other values, as in MembersOfTheClubGetMore.
    /// </summary>
    private static readonly LoginCalendar calendar = new(new GameTables(Quick.Settings), IsForMembers: false, Level: 0);

    [Fact]
    public async Task EachDayIsPaidOnceAndAMissedOneBeginsTheCalendarAgain()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        // Days until the visit, the place in the calendar, and whether a chest is due.
        (int Later, int Streak, bool HasGift)[] visits = [(0, 1, false), (1, 2, false), (1, 3, true), (2, 1, false), (1, 2, false), (1, 3, false), (1, 4, true)];
        // The streak and the number of days part ways at the fourth visit: two days have passed
        // since the third, so the streak falls back to 1 while the days go on to 4.
        foreach (var (i, visit) in visits.Index())
        {
            clock.Days += visit.Later;
            var before = await player.SignInAsync();
            var day = before.dailyLoginData!;
            Assert.Equal((visit.Streak, i + 1, true), (day.loginStreak, day.days, day.timeLeft > 0));
            // The calendar's reward goes by the streak, the chest by the days counted. On the
            // seventh visit that is GetDay(4) together with GetGift(7).
            var due = calendar.GetDay(visit.Streak).Concat(calendar.GetGift(day.days)).ToArray();
            Assert.Equal(visit.HasGift, due.Length > 1);
            // The factor of 1000 in the claim must not matter: further down the coins may grow
            // only by what the calendar itself says.
            await ClaimAsync();
            // An impatient finger, and a clock that is set back for another go.
            await ClaimAsync();
            // The clock goes back only after the reward was taken, and forward again before the
            // next visit, so the steps in the list still count from the right date.
            clock.Days--;
            var after = await player.SignInAsync();
            await ClaimAsync();
            clock.Days++;
            // The sign-in that gave these numbers came before the third claim, so they show that
            // the second claim paid nothing; a time left of 0 means that nothing is due.
            Assert.Equal((before.coins + due.Sum(static reward => reward.gold), before.gems + due.Sum(static reward => reward.gem), 0), (after.coins, after.gems, after.dailyLoginData!.timeLeft));
            // This covers the third claim. The tuple is evaluated from left to right, so the
            // sign-in has renewed player.User before its gems are read.
            Assert.Equal((after.coins, after.gems), ((await player.SignInAsync()).coins, player.User.gems));
        }

        Task ClaimAsync() => player.SendAsync(
            new ClaimDailyLoginRewardMessage { PayloadURI = UserPayloadURI.ClaimDailyLoginReward, Payload = new() { rewardFactor = 1000 } }, RouterHeader.User);
    }

    /// <summary>Midnight passes while the player looks at yesterday's reward: he gets that one, and the new day's as well.</summary>
    [Fact]
    public async Task ADayThatEndsMeanwhileIsNotLost()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var claim = new ClaimDailyLoginRewardMessage { PayloadURI = UserPayloadURI.ClaimDailyLoginReward, Payload = new() { rewardFactor = 1 } };
        var before = player.User.coins;
        // No sign-in follows the change of date, so the first claim is still for the day that the
        // player was shown on entering.
        clock.Days++;
        await player.SendAsync(claim, RouterHeader.User);
        await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.GetDailyLoginData }, RouterHeader.User);
        var news = (await player.ExpectAsync<GetDailyLoginDataUpdateMessage>()).Payload!;
        // The first claim has not used up the second day: its reward is still open, and the streak
        // has gone on to 2.
        Assert.Equal((2, true), (news.loginStreak, news.timeLeft > 0));
        await player.SendAsync(claim, RouterHeader.User);
        Assert.Equal(before + calendar.GetDay(1)[0].gold + calendar.GetDay(2)[0].gold, (await player.SignInAsync()).coins);
    }

    [Fact]
    public async Task ARewardThatWasLeftCountsAsLeftUntilTheCalendarBeginsAgain()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var left = new List<string>();
        // Nine results are expected for DayCount + 2 rounds, so the calendar has seven days; the
        // eighth round is the first day of the next one, where the list is empty again.
        for (var day = 1; day <= calendar.DayCount + 2; day++, clock.Days++)
        {
            // The list is read before the day's claim, so a day that is skipped shows up only in
            // the next round: day 2 in the third entry, day 4 in the fifth.
            left.Add(string.Join(' ', (await player.SignInAsync()).dailyLoginData!.leftDays!));
            if (day is not (2 or 4))
                await player.SendAsync(new ClaimDailyLoginRewardMessage { PayloadURI = UserPayloadURI.ClaimDailyLoginReward, Payload = new() { rewardFactor = 1 } }, RouterHeader.User);
        }
        Assert.Equal(["", "", "2", "2", "2 4", "2 4", "2 4", "", ""], left);
    }

    /// <summary>On the third day it is not opened, and a clock that is set back does not bring it twice.</summary>
    [Fact]
    public async Task AGiftWaitsUntilItIsTakenAndComesOnce()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        // The date, the days that count for gifts, and whether the player takes what is there.
        (int Day, int Counted, bool Takes)[] visits = [(0, 1, true), (1, 2, false), (2, 3, false), (3, 3, true), (2, 4, true), (4, 5, true)];
        // The count stays at 3 on dates 2 and 3 because the gift was not taken, although the
        // untaken reward of date 1 did not hold it up. Once it is taken the count is 4, even with
        // the clock back at date 2.
        foreach (var visit in visits)
        {
            clock.Days = visit.Day;
            var before = await player.SignInAsync();
            // The date is the same on both sides and tests nothing; it tells which visit failed.
            Assert.Equal((visit.Day, visit.Counted), (visit.Day, before.dailyLoginData!.days));
            if (!visit.Takes)
                continue;
            await player.SendAsync(new ClaimDailyLoginRewardMessage { PayloadURI = UserPayloadURI.ClaimDailyLoginReward, Payload = new() { rewardFactor = 1 } }, RouterHeader.User);
            var due = calendar.GetDay(before.dailyLoginData.loginStreak).Concat(calendar.GetGift(visit.Counted)).Sum(static reward => reward.gold);
            Assert.Equal(before.coins + due, (await player.SignInAsync()).coins);
        }
    }

    /// <summary>One start with a clock that is years ahead must not end the rewards until then.</summary>
    [Fact]
    public async Task AClockThatWasWrongCostsOneDay()
    {
        var clock = new Calendar { Days = 3650 };
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        await player.SendAsync(new ClaimDailyLoginRewardMessage { PayloadURI = UserPayloadURI.ClaimDailyLoginReward, Payload = new() { rewardFactor = 1 } }, RouterHeader.User);
        clock.Days = 0;
        // Back at the real date nothing is due, although that date was never paid. This is the one
        // day that the mistake costs.
        Assert.Equal(0, (await player.SignInAsync()).dailyLoginData!.timeLeft);
        clock.Days = 1;
        // The streak goes on to 2: the jump back over ten years does not count as a missed day.
        Assert.True((await player.SignInAsync()).dailyLoginData is { timeLeft: > 0, loginStreak: 2 });
    }

    /// <summary>The calendar is chosen when the player takes his reward: somebody who has just become a member gets a member's.</summary>
    [Fact]
    public async Task MembersOfTheClubGetMore()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var before = player.User.coins;
        // The player is already signed in and has been shown the usual reward; only the claim
        // comes after this change.
        server.Accounts.Change(static books => Quick.MakeMember("device", books));
        await player.SendAsync(new ClaimDailyLoginRewardMessage { PayloadURI = UserPayloadURI.ClaimDailyLoginReward, Payload = new() { rewardFactor = 1 } }, RouterHeader.User);
        var paid = (await player.SignInAsync()).coins - before;
        // The second value guards the test itself: if both calendars paid the same on day 1, the
        // first comparison would prove nothing.
        Assert.Equal(((calendar with { IsForMembers = true }).GetDay(1)[0].gold, true), (paid, paid > calendar.GetDay(1)[0].gold));
    }
}
