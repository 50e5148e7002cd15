using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>Counts the days on which players come, and pays what each of them brings, once.</summary>
internal sealed class DailyLogin(AccountStore accounts, GameTables tables, RewardPayer rewards, ServerSettings settings) : IFeature, IUserRecordPart
{
    private const double SecondsToLookAround = 1;
    private const double SecondsToLearn = 600; // whoever has never played is not stopped on his way to the first game

    private DailyLoginRewardConfig Table => tables.GetConfig<DailyLoginRewardConfig>();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.GetDailyLoginData, SendDay);
        handlers.On(RouterHeader.User, UserPayloadURI.ExpireDailyLogin, BeginNextDay);
        handlers.On<ClaimDailyRewardFactor>(RouterHeader.User, UserPayloadURI.ClaimDailyLoginReward, (connection, _) => accounts.Change(books => Pay(connection.Account, factor: 1, books)));
        handlers.On(RouterHeader.User, UserPayloadURI.DailyLoginAdReward, PayForAdvert);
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
                timeLeft = today.timeLeft,
                intervalExpireTime = today.intervalExpireTime,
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
    /// <returns>What the day's own reward was paid with, now or before.</returns>
    private int Pay(long account, int factor, Books books)
    {
        var record = books.Read<DailyLoginRecord>(account);
        if (record.Day == 0 || record.IsPaid)
            return record.Factor;
        (record.IsPaid, record.Factor) = (true, factor);
        books.Write(account, record);
        rewards.Pay(books, account, Table.GetDailyReward(record.Streak - 1, factor).Concat(Table.GetMlsrReward(record.Days)));
        return factor;
    }

    /// <summary>Whoever has watched an advert gets the day's reward several times. If he missed the answer, he may ask again.</summary>
    private void PayForAdvert(Connection connection)
    {
        var factor = Math.Max(1, Table.adRewardMultiplier);
        var isPaid = accounts.Change(books => Pay(connection.Account, factor, books)) == factor;
        connection.Send(RouterHeader.User, UserPayloadURI.DailyLoginAdReward, new DailyLoginAdRewardAckMessage
        {
            Payload = new() { rewardMultiplier = isPaid ? factor : 0, errorCode = isPaid ? 0 : 1 },
        });
    }

    /// <summary>A new day goes on with the calendar; a missed one, or the last, begins it again. A clock that was set back changes nothing.
    /// One that was far ahead brings the next reward tomorrow, not when that day comes.</summary>
    private DailyLoginData Count(Books books, long account)
    {
        var now = settings.Clock.GetLocalNow();
        var today = DateOnly.FromDateTime(now.DateTime).DayNumber;
        var record = books.Read<DailyLoginRecord>(account);
        if (today < record.Day - 1)
        {
            record.Day = today;
            books.Write(account, record);
        }
        if (today > record.Day && Table.DayCount > 0)
        {
            record.Streak = today == record.Day + 1 ? record.Streak % Table.DayCount + 1 : 1;
            record.Day = today;
            record.Days++;
            record.IsPaid = false;
            books.Write(account, record);
        }
        var wait = books.Read<Profile>(account).Games.gamesPlayed > 0 ? SecondsToLookAround : SecondsToLearn;
        return new DailyLoginData
        {
            loginStreak = record.Streak,
            days = record.Days,
            timeLeft = record.IsPaid || record.Day == 0 ? 0 : wait,
            intervalExpireTime = (now.Date.AddDays(1) - now.DateTime).TotalSeconds + 1,
        };
    }
}

internal sealed class DailyLoginRecord : IRecord
{
    public static string Key => "DailyLoginRecord";

    public int Day, Streak, Days;
    public int Factor; // of the last payment
    public bool IsPaid;
}
