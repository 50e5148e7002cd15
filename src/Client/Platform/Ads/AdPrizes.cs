/*
 * Turns a reward of gold or gems into a picture name and a counted amount; anything else, or a
 * count of zero, gives null.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Platform;

/// <summary>What adverts pay, as it is shown.</summary>
internal static class AdPrizes
{
    private const int HeapsOfGold = 3;

    public static AdPrize? Of(GameReward? reward) => reward is not { currencyCount: > 0, currencyType: GameCurrencyType.Gold or GameCurrencyType.Gem } ? null
        : new(GetPicture(reward), RewardLooks.Count(reward.currencyType, reward.currencyCount));

    /// <summary>
    /// Gold orders are clamped to the three heaps: 7 gives "gold/2", -1 gives "gold/0".
    /// </summary>
    public static string GetPicture(GameReward reward) =>
        reward.currencyType == GameCurrencyType.Gem ? "gem" : FormattableString.Invariant($"gold/{Math.Clamp(reward.order, 0, HeapsOfGold - 1)}");
}
