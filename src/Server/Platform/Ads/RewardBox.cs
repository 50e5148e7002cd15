using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>A box with some drawers, of which each watched advert opens the next. Every day a few can be opened.</summary>
internal sealed class RewardBox(GameTables tables, ServerSettings settings) : IUserRecordPart
{
    private const int MostPerDay = 8;

    private static readonly TimeSpan day = TimeSpan.FromDays(1);

    private Dictionary<int, Dictionary<int, GameReward>> Batches => tables.GetConfig<AdRewardConfig>().rewardBox ?? [];

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var ads = Read(account.Id, books);
        record.newAdFlow = true;
        record.adRewardData = new() { batchIndex = ads.Batch, stageIndex = ads.Stage, rewardBoxAdWatchCount = ads.WatchedToday };
        (record.rewardBoxAdWatchCount, record.rewardBoxAdCountLimit) = (ads.WatchedToday, MostPerDay);
        (record.rewardBoxResetInterval, record.rewardBoxResetTimeLeft) = ((int)day.TotalSeconds, (float)Today.Of(settings.Clock).SecondsLeft);
        record.rewardBoxAdIntervalId = ads.Day;
        // The box is mentioned once a day to players who know the game and have not opened it that day.
        record.adExperimentsConfig = new()
        {
            popupSurfaceIntervalInSeconds = (int)day.TotalSeconds,
            maxPopupCountPerInterval = 1,
            stopPopupSurfaceRBWatchCount = 1,
            enablePopupMinAgeInDays = 1,
            enableAdsMinAgeInDays = tables.GetConfig<SwitchesConfig>().clipsAfterDays,
        };
    }

    public AdRecord Read(long account, Books books)
    {
        var record = books.Read<AdRecord>(account);
        if (Today.Of(settings.Clock).Day is var today && (today > record.Day || today < record.Day && !books.IsClockBehind))
            (record.Day, record.WatchedToday) = (today, 0);
        // The table may have had more batches and stages when the player was here last.
        if (Batches.GetValueOrDefault(record.Batch) is not { } batch)
            (record.Batch, record.Stage) = (1, 0);
        else if (record.Stage >= batch.Count)
            record.Stage = 0;
        return record;
    }

    /// <param name="stage">The drawers that the player knows to be open. Null if that is not so, or if there are no more today.</param>
    public AdRewardAck? Open(AdRecord record, int stage)
    {
        if (stage != record.Stage || record.WatchedToday >= MostPerDay || Batches.GetValueOrDefault(record.Batch) is not { } batch || batch.GetValueOrDefault(stage + 1) is not { } reward)
            return null;
        record.WatchedToday++;
        record.Stage++;
        if (record.Stage >= batch.Count)
            (record.Batch, record.Stage) = (Batches.ContainsKey(record.Batch + 1) ? record.Batch + 1 : 1, 0);
        return new() { adReward = reward, stageIndex = stage + 1, RewardBoxAdWatchCount = record.WatchedToday };
    }
}
