/*
 * Pays lists of rewards by handing each one to the IRewardKind registered for its type. Pay tries
 * them one by one, so a failure holds up only that reward, which goes into the OwedRewards record
 * of the account. PayOwed later sends that record through Pay again, and what fails once more is
 * owed once more.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rewards;

/// <summary>Pays any list of rewards. What cannot be given now, or by this server, is owed and given at a later sign-in.</summary>
internal sealed class RewardPayer(IEnumerable<IRewardKind> kinds, ServerSettings settings)
{
    /// <summary>
    /// Two kinds with the same type and event make this throw when the payer is created.
    /// </summary>
    private readonly Dictionary<(GameRewardType, FeatureType Event), IRewardKind> kinds = kinds.ToDictionary(static kind => (kind.Type, kind.Event));

    /// <returns>What the player gets: other things stand in it for those that the player has already. The caller tells the player of them.</returns>
    public List<GameRewardsInfo> Pay(Books books, long account, IEnumerable<GameRewardsInfo> rewards)
    {
        var (given, owed) = (new List<GameRewardsInfo>(), new List<GameRewardsInfo>());
        foreach (var reward in rewards.Where(static reward => reward.type != GameRewardType.None))
            books.Try(() => given.Add(Give(books, account, reward)), error =>
            {
                settings.Log($"A reward is owed: {error}");
                given.Add(reward);
                owed.Add(reward);
            });
        // An owed reward is in the returned list too, so the caller tells the player of it
        // although it comes later.
        if (owed.Count > 0)
            books.Change<OwedRewards>(account, record => record.Rewards.AddRange(owed));
        return given;
    }

    public void PayOwed(Books books, long account)
    {
        if (books.Read<OwedRewards>(account).Rewards is not { Count: > 0 } owed)
            return;
        // Emptied before paying, because Pay adds to this record what fails again; emptied
        // afterwards, it would lose those rewards.
        books.Write(account, new OwedRewards());
        Pay(books, account, owed);
    }

    private GameRewardsInfo Give(Books books, long account, GameRewardsInfo reward)
    {
        // The kind is looked up again after the exchange, since what stands in for the reward may
        // belong to another kind.
        var given = FindKind(reward).Exchange(books, account, reward);
        FindKind(given).Give(books, account, given);
        return given;
    }

    /// <summary>
    /// Only ammo is told apart by its event; other types are looked up with None. The exception for
    /// an unknown kind reaches the error branch in Pay, which makes the reward owed.
    /// </summary>
    private IRewardKind FindKind(GameRewardsInfo reward) =>
        kinds.GetValueOrDefault((reward.type, reward.type == GameRewardType.EventAmmo ? (FeatureType)(reward.eventAmmoInfo?.EventType ?? 0) : FeatureType.None))
            ?? throw new NotSupportedException($"Nobody gives rewards of the kind {reward.type}.");
}

internal sealed class OwedRewards : IRecord
{
    public static string Key => "owed-rewards";

    public List<GameRewardsInfo> Rewards = [];
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(OwedRewards))]
internal sealed partial class OwedRewardsJson : JsonSerializerContext;
