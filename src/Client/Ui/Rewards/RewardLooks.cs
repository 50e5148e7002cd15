using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>Where the kinds of rewards register, and what screens ask about a reward.</summary>
public static class RewardLooks
{
    private static readonly RewardLook unknown = new("", static _ => new Sprite("lobby/today"));

    public static void Reward(this Catalog catalog, GameRewardType type, RewardLook kind) => catalog.Add(type.ToString(), kind);

    /// <summary>The ammo of one live event. Its count need not be given.</summary>
    public static void EventAmmo(this Catalog catalog, FeatureType liveEvent, RewardLook kind) => catalog.Add(AmmoOf((int)liveEvent), kind with
    {
        Amount = static reward => $"{reward.eventAmmoInfo?.AmmoCount ?? 0}",
    });

    public static RewardLook Of(GameRewardsInfo reward)
    {
        var name = reward is { type: GameRewardType.EventAmmo, eventAmmoInfo: { } ammo } ? AmmoOf(ammo.EventType) : reward.type.ToString();
        return Stage.Current.Catalog.Find<RewardLook>(name) ?? unknown;
    }

    public static Node GetPicture(GameRewardsInfo reward, Vector2 room)
    {
        var picture = Of(reward).Picture(reward);
        picture.Size = picture is Avatar ? new Vector2(Math.Min(room.X, room.Y)) : room;
        return picture;
    }

    /// <summary>What of it can be worn or laid on the table at once; null if nothing can, or if there would be a choice.</summary>
    public static UsableReward? FindUsable(IEnumerable<GameRewardsInfo> rewards) =>
        rewards.Where(static reward => Of(reward).Use?.IsPossible(reward) == true).Take(2).ToArray() is [var only] ? new(Of(only).Use!, only) : null;

    /// <summary>Empty for what is not counted.</summary>
    public static string GetAmount(GameRewardsInfo reward) => Of(reward).Amount(reward);

    /// <summary>The key of a text.</summary>
    public static string GetName(GameRewardsInfo reward) => Of(reward).NameOf(reward);

    /// <summary>As it is read where there is room for both. The amount is empty if the name tells it or there is none.</summary>
    public static (string Amount, string Name) Describe(GameRewardsInfo reward) =>
        Of(reward).Phrase is { } phrase ? ("", phrase(reward)) : (GetAmount(reward), GetName(reward));

    /// <summary>"12K gold", counted as each language counts.</summary>
    public static string Count(GameCurrencyType type, long count) =>
        LocaleManager.I.GetLocaleString(type != GameCurrencyType.Gem ? "COUNT_OF_GOLD" : count == 1 ? "ONE_GEM" : "COUNT_OF_GEMS", ("NMBR", NumberFormatter.ToSimpleK(count)));

    /// <summary>The way into the purse, for gold and gems. Of anything else nothing flies.</summary>
    public static EventDataCurrency GetFlight(GameRewardsInfo reward, Vector2 origin)
    {
        var (type, count) = Of(reward).Flight(reward);
        return new() { type = type, grant = count, originPos = origin };
    }

    private static string AmmoOf(int liveEvent) => FormattableString.Invariant($"{GameRewardType.EventAmmo}/{liveEvent}");
}
