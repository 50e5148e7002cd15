using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>What is in an offer, as its buyer sees it.</summary>
internal static class OfferGoods
{
    private static BnGnSaleConfig Bundles => ConfigManager.I.GetConfig<BnGnSaleConfig>();

    /// <summary>Each thing, and whether it comes free with the rest.</summary>
    public static IReadOnlyList<(Prize Prize, bool IsFree)> Of(Offer offer) => Bundles.IsBngnProductID(offer.packageId)
        ? [.. Unpack(offer, BnGnSaleConfig.RewardTypes.Paid), .. Unpack(offer, BnGnSaleConfig.RewardTypes.Bonus)]
        : [.. offer.GetContents().Select(reward => (MakePrize(UserManager.I.userData!.Exchange(reward)), false))];

    /// <summary>"200 % more", "50 % off", or nothing.</summary>
    public static string GetPraise(Offer offer) =>
        offer.extra is { Length: > 0 } more ? LocaleManager.I.GetLocaleString("PERCENT_MORE", ("NMBR", LocalFigures.Percent(more)))
        : offer.off is { Length: > 0 } off ? LocaleManager.I.GetLocaleString("PERCENT_OFF", ("NMBR", LocalFigures.Percent(off)))
        : "";

    /// <summary>Dice have names; all else is counted.</summary>
    public static Prize MakePrize(GameRewardsInfo reward) => reward.type == GameRewardType.Dice
        ? Prize.Of(reward) with { Amount = LocaleManager.I.GetLocaleString(ConfigManager.I.GetConfig<DiceConfig>().GetDiceInfo(reward.diceInfo.diceId).name ?? ""), Name = "YOUR_OWN_DICE" }
        : Prize.Of(reward);

    /// <summary>The shortest that tells what it is: how much of it, or its name.</summary>
    public static string GetWord(GameRewardsInfo reward) => GetWord(MakePrize(reward));

    public static string GetWord(Prize prize) => prize.Amount != "" ? prize.Amount : LocaleManager.I.GetLocaleString(prize.Name);

    private static IEnumerable<(Prize, bool)> Unpack(Offer offer, string kind) =>
        Bundles.GetRewardsLists(offer.packageId, kind).SelectMany(static bundle => bundle).Select(reward => (MakePrize(reward), kind == BnGnSaleConfig.RewardTypes.Bonus));
}
