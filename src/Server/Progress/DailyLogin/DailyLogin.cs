using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Progress;

/// <summary>Counts the days on which players come, and pays what each of them brings, once.</summary>
internal sealed class DailyLogin(AccountStore accounts, GameTables tables, Membership members, RewardPayer rewards, Experiments experiments, Almanac almanac, ServerSettings settings) : IFeature, IUserRecordPart
{
    private const double SecondsToLookAround = 1;
    private const double SecondsToLearn = 600; // new players are not stopped on their way to the first game

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.GetDailyLoginData, SendDay);
        handlers.On(RouterHeader.User, UserPayloadURI.ExpireDailyLogin, BeginNextDay);
        handlers.OnPaidChange<ClaimDailyRewardFactor>(RouterHeader.User, UserPayloadURI.ClaimDailyLoginReward, (_, account, books) =>
        {
            var paid = Pay(GetCalendar(account, books), factor: 1, account, books);
            return new() { gold = RewardLists.GetTotalGold(paid), gems = RewardLists.GetTotalGems(paid) };
        });
        handlers.OnClaim<GetAdRewardMessage>(RouterHeader.User, UserPayloadURI.DailyLoginAdReward, (claim, account, books) =>
            new DailyLoginAdRewardAckMessage { Payload = PayForAdvert(claim.Payload?.day ?? 0, account, books) });
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.dailyLoginData = Count(books, account.Id);

    private void SendDay(Connection connection)
    {
        var today = accounts.Change(books => Count(books, connection.Account));
        connection.Send(new GetDailyLoginDataUpdateMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.GetDailyLoginData,
            Payload = new DailyLoginDataUpdate
            {
                loginStreak = today.loginStreak,
                days = today.days,
                day = today.day,
                timeLeft = today.timeLeft,
                intervalExpireTime = today.intervalExpireTime,
                leftDays = today.leftDays,
                newUnlockedAvatars = [],
            },
        });
    }

    /// <summary>Testers need not wait for the morning.</summary>
    private void BeginNextDay(Connection connection)
    {
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        accounts.Change(books => books.Change<DailyLoginRecord>(connection.Account, static record => record.Day--));
        SendDay(connection);
    }

    /// <summary>Pays for the day that the player was told of, even if the next one has just begun. A second claim gets nothing.</summary>
    /// <returns>What was paid; null if nothing was.</returns>
    private List<GameRewardsInfo>? Pay(LoginCalendar calendar, int factor, long account, Books books)
    {
        var record = books.Read<DailyLoginRecord>(account);
        if (record.Day == 0 || record.IsPaid)
            return null;
        record.IsPaid = true;
        books.Write(account, record);
        return rewards.Pay(books, account, [.. calendar.GetDay(calendar.GetPlace(record.Streak), factor), .. calendar.GetGift(record.Days)]);
    }

    /// <summary>A player who has watched an advert gets the day's reward several times.</summary>
    private DailyLoginAdRewardAck PayForAdvert(int day, long account, Books books)
    {
        var calendar = GetCalendar(account, books);
        var factor = Math.Max(1, calendar.AdMultiplier);
        if (day != 0 && day != books.Read<DailyLoginRecord>(account).Day)
            return PayLate(day, calendar, factor, account, books);
        return Pay(calendar, factor, account, books) != null ? new() { rewardMultiplier = factor, isForMember = calendar.IsForMembers } : new() { errorCode = RequestError.Refused };
    }

    /// <summary>The line was away until another day had begun. The gift of the one that is over still waits there.</summary>
    private DailyLoginAdRewardAck PayLate(int day, LoginCalendar calendar, int factor, long account, Books books)
    {
        if (books.TakeUp<DailyLoginRecord>(account, DailyLoginRecord.Key, day) is not { } record)
            return new() { errorCode = RequestError.Refused };
        var wasPaid = record.IsPaid;
        record.IsPaid = true;
        books.LayAside(account, DailyLoginRecord.Key, day, record);
        if (wasPaid)
            return new() { errorCode = RequestError.Refused };
        rewards.Pay(books, account, calendar.GetDay(calendar.GetPlace(record.Streak), factor));
        books.Change<DailyLoginRecord>(account, present => present.Left.Remove(record.Streak));
        return new();
    }

    private LoginCalendar GetCalendar(long account, Books books) => new(tables, members.IsActive(account, books),
        experiments.IsOn(Experiment.GoldScaling) ? tables.Levels.GetLevelForXp(books.Look<Profile>(account).Xp) : 0);

    /// <summary>A new day goes on with the calendar; a missed one, or the last, begins it again.</summary>
    private DailyLoginData Count(Books books, long account)
    {
        var (today, secondsLeft) = almanac.GetToday(account);
        var calendar = GetCalendar(account, books);
        var record = calendar.DayCount == 0 ? books.Read<DailyLoginRecord>(account) : books.Open<DailyLoginRecord>(account, today,
            end: day => day.OwesGift = !day.IsPaid && calendar.GetGift(day.Days).Count > 0);
        var place = calendar.GetPlace(record.Streak);
        var wait = books.Look<Profile>(account).Games.gamesPlayed > 0 ? SecondsToLookAround : SecondsToLearn;
        return new DailyLoginData
        {
            loginStreak = place,
            days = record.Days,
            day = record.Day,
            timeLeft = record.IsPaid || record.Day == 0 ? 0 : wait,
            intervalExpireTime = secondsLeft,
            leftDays = [.. record.Left.Where(day => day > record.Streak - place).Select(calendar.GetPlace)],
        };
    }
}

internal sealed class DailyLoginRecord : IRecord, IRound<DailyLoginRecord>
{
    private const int LongestCalendar = 31;

    public static string Key => "DailyLoginRecord";

    public int Day;
    public int Streak; // days in a row
    public int Days; // of all; it stays at a gift's day until that gift was taken
    public bool IsPaid;
    public bool OwesGift; // the day is over, and its gift was not taken
    public List<int> Left = []; // days of the streak whose reward was never taken

    int IRound<DailyLoginRecord>.Round { get => Day; set => Day = value; }

    /// <summary>A day that comes once more, since the clock was ahead or behind, goes on from the days before it like any other. It counts no less than it did
    /// already.</summary>
    public void Follow(DailyLoginRecord last)
    {
        if (Streak > 0 && last.Day > Day)
        {
            // The gift that was left here may have been taken on a later day.
            if (OwesGift && (last.IsPaid || last.Days > Days))
                (Days, OwesGift) = (Days + 1, false);
            return;
        }
        Days = Math.Max(Days, last.OwesGift ? last.Days : last.Days + 1);
        var streak = last.Day >= Day - 1 ? last.Streak + 1 : 1;
        if (streak < Streak)
            return;
        Streak = streak;
        Left = Streak == 1 ? [] : last.IsPaid ? last.Left : [.. last.Left.TakeLast(LongestCalendar), last.Streak];
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(DailyLoginRecord))]
internal sealed partial class DailyLoginRecordJson : JsonSerializerContext;
