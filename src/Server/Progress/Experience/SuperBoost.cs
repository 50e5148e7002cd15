/*
 * Stores for each account only the moment when its boost ends, and derives the rest from it: the
 * factor for a finished game, the seconds shown at the sign-in and the reminder. Give and OnSignIn
 * move that moment through GivenTime, while a tester's wish overwrites it. A boost that has run
 * out needs no clearing, since GetTimeLeft then gives zero.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Platform;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>The boost that players are given or buy by the minute: while it lasts, games bring five times the experience.</summary>
internal sealed class SuperBoost(ServerSettings settings) : IRewardKind, IXpBoost, ISignInPart, IUserRecordPart, IReminderPart, ITesterPart
{
    private const int Factor = 5;

    private DateTimeOffset Now => settings.Clock.GetUtcNow();

    public GameRewardType Type => GameRewardType.Boost;

    /// <summary>Adds to what is left.</summary>
    public void Give(Books books, long account, GameRewardsInfo reward) => books.Change<SuperBoostRecord>(account, record =>
        GivenTime.Add(TimeSpan.FromMinutes(reward.xpMulInfo.minutes), ref record.End, ref record.Early, Now, books));

    /// <summary>
    /// TryRenew may change both fields by reference; the record is written only when it says that
    /// it did.
    /// </summary>
    public void OnSignIn(long account, UserGet request, Books books)
    {
        var record = books.Read<SuperBoostRecord>(account);
        if (GivenTime.TryRenew(ref record.End, ref record.Early, Now, books))
            books.Write(account, record);
    }

    /// <summary>
    /// 1 means no boost. Experience takes the highest factor of all parts and does not multiply
    /// them, so 5 beside a 2 stays 5.
    /// </summary>
    public float GetFactor(FinishedGame game, Books books) =>
        game.Config.IsXpBoostApplicable() && GetTimeLeft(books, game.Account) > TimeSpan.Zero ? Factor : 1;

    /// <summary>
    /// The factor is told even when no boost runs; the time is what is left in seconds, 1800 for
    /// half an hour, and 0 for none.
    /// </summary>
    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.xpMultiplier = Factor;
        record.xpMulExpireTime = (float)GetTimeLeft(books, account.Id).TotalSeconds;
    }

    /// <summary>
    /// Without a boost this is 0 seconds, which Reminders leaves out.
    /// </summary>
    public (ReminderKind, double) GetReminder(long account, Books books) => (ReminderKind.SuperBoostEnd, GetTimeLeft(books, account).TotalSeconds);

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        // Below 0 nothing else was wished for, and above the other end is more than a clock can hold.
        if (!(wish.superBoostTime >= 0 && wish.superBoostTime < (DateTimeOffset.MaxValue - Now).TotalMinutes))
            return;
        // Replaces what was there, unlike Give: a wish for 10 minutes with 30 left leaves 10.
        // Early falls back to zero with the new record.
        books.Write(account, new SuperBoostRecord { End = Now + TimeSpan.FromMinutes(wish.superBoostTime) });
        news.superBoostTime = wish.superBoostTime;
    }

    private TimeSpan GetTimeLeft(Books books, long account) =>
        books.Read<SuperBoostRecord>(account).End - Now is { Ticks: > 0 } left ? left : TimeSpan.Zero;
}

internal sealed class SuperBoostRecord : IRecord
{
    public static string Key => "super-boost";

    /// <summary>
    /// A fixed moment, not a remainder, so the boost also runs down while nobody plays. One never
    /// set is the earliest date there is and counts as over.
    /// </summary>
    public DateTimeOffset End;
    public TimeSpan Early; // see GivenTime
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SuperBoostRecord))]
internal sealed partial class SuperBoostRecordJson : JsonSerializerContext;
