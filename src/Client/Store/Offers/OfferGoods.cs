using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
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
        : [.. offer.GetContents().Select(reward => (Prize.Of(UserManager.I.userData!.Exchange(reward)), false))];

    /// <summary>"200 % more", "50 % off", or nothing.</summary>
    public static string GetPraise(Offer offer) =>
        offer.extra is { Length: > 0 } more ? LocaleManager.I.GetLocaleString("PERCENT_MORE", ("NMBR", LocalFigures.Percent(more)))
        : offer.off is { Length: > 0 } off ? LocaleManager.I.GetLocaleString("PERCENT_OFF", ("NMBR", LocalFigures.Percent(off)))
        : "";

    /// <summary>The shortest that tells what it is: how much of it, or its name.</summary>
    public static string GetWord(GameRewardsInfo reward) =>
        RewardLooks.GetAmount(reward) is { Length: > 0 } amount ? amount : LocaleManager.I.GetLocaleString(RewardLooks.GetName(reward));

    private static IEnumerable<(Prize, bool)> Unpack(Offer offer, string kind) =>
        Bundles.GetRewardsLists(offer.packageId, kind).SelectMany(static bundle => bundle).Select(reward => (Prize.Of(UserManager.I.userData!.Exchange(reward)), kind == BnGnSaleConfig.RewardTypes.Bonus));
}
