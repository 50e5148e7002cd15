using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rewards;

/// <summary>Pays any list of rewards. What cannot be given now, or by this server, is owed and given at a later sign-in.</summary>
internal sealed class RewardPayer(IEnumerable<IRewardKind> kinds, ServerSettings settings)
{
    private readonly Dictionary<(GameRewardType, FeatureType Event), IRewardKind> kinds = kinds.ToDictionary(static kind => (kind.Type, kind.Event));

    public void Pay(Books books, long account, IEnumerable<GameRewardsInfo> rewards)
    {
        var owed = new List<GameRewardsInfo>();
        foreach (var reward in rewards.Where(static reward => reward.type != GameRewardType.None))
            books.Try(() => Give(books, account, reward), error =>
            {
                settings.Log($"A reward is owed: {error}");
                owed.Add(reward);
            });
        if (owed.Count > 0)
            books.Change<OwedRewards>(account, record => record.Rewards.AddRange(owed));
    }

    public void PayOwed(Books books, long account)
    {
        if (books.Read<OwedRewards>(account).Rewards is not { Count: > 0 } owed)
            return;
        books.Write(account, new OwedRewards());
        Pay(books, account, owed);
    }

    private void Give(Books books, long account, GameRewardsInfo reward)
    {
        if (!kinds.TryGetValue((reward.type, reward.type == GameRewardType.EventAmmo ? (FeatureType)(reward.eventAmmoInfo?.EventType ?? 0) : FeatureType.None), out var kind))
            throw new NotSupportedException($"Nobody gives rewards of the kind {reward.type}.");
        kind.Give(books, account, reward);
    }
}

internal sealed class OwedRewards : IRecord
{
    public static string Key => "owed-rewards";

    public List<GameRewardsInfo> Rewards = [];
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(OwedRewards))]
internal sealed partial class OwedRewardsJson : JsonSerializerContext;
