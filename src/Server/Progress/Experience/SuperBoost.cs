using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Platform;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>The boost that players are given or buy by the minute: while it lasts, games bring five times the experience.</summary>
internal sealed class SuperBoost(ServerSettings settings) : IRewardKind, IXpBoost, IUserRecordPart, IReminderPart, ITesterPart
{
    private const int Factor = 5;

    public GameRewardType Type => GameRewardType.Boost;

    /// <summary>Adds to what is left.</summary>
    public void Give(Books books, long account, GameRewardsInfo reward) =>
        SetTimeLeft(books, account, GetTimeLeft(books, account) + TimeSpan.FromMinutes(reward.xpMulInfo.minutes));

    public float GetFactor(FinishedGame game, Books books) =>
        game.Config.IsXpBoostApplicable() && GetTimeLeft(books, game.Account) > TimeSpan.Zero ? Factor : 1;

    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.xpMultiplier = Factor;
        record.xpMulExpireTime = (float)GetTimeLeft(books, account.Id).TotalSeconds;
    }

    public (ReminderKind, double) GetReminder(long account, Books books) => (ReminderKind.SuperBoostEnd, GetTimeLeft(books, account).TotalSeconds);

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.superBoostTime < 0)
            return;
        SetTimeLeft(books, account, TimeSpan.FromMinutes(wish.superBoostTime));
        news.superBoostTime = wish.superBoostTime;
    }

    private TimeSpan GetTimeLeft(Books books, long account) =>
        books.Read<SuperBoostRecord>(account).End - settings.Clock.GetUtcNow() is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    private void SetTimeLeft(Books books, long account, TimeSpan left) =>
        books.Write(account, new SuperBoostRecord { End = settings.Clock.GetUtcNow() + left });
}

internal sealed class SuperBoostRecord : IRecord
{
    public static string Key => "super-boost";

    public DateTimeOffset End;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SuperBoostRecord))]
internal sealed partial class SuperBoostRecordJson : JsonSerializerContext;
