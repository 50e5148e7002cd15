using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Passes;

/// <summary>What the royal pass brings over all its tiers, and the package that it is sold in.</summary>
internal static class RoyalPassOffer
{
    public static StoreOption? GetPack(PassNames names) => StoreCatalogue.GetStoreOptionsForUserCohort(names.Section).FirstOrDefault();

    public static GameRewardsInfo[] GetContents(AmmoPass pass) =>
        [.. Enumerable.Range(1, pass.Table.GetMaxTier()).SelectMany(tier => pass.GetTier(tier).royalRewards!).Select(UserManager.I.userData!.Exchange)];
}

/// <summary>The royal pass among the offers of the store.</summary>
internal sealed class RoyalPassShopCard(PassNames names) : PassShopCard(
    new Sprite($"lobby/{names.Thing}") { Size = new Vector2(170) },
    new Locale(names.Title) { Style = Styles.Label }, new Locale("ROYAL_PASS") { Style = Styles.Title }, new Locale("SP_OFFER") { Style = Styles.Body }, MakeBuyButton(names))
{
    private static BuyButton MakeBuyButton(PassNames names)
    {
        var button = new BuyButton { Name = "BuyPass" };
        button.Initialise(RoyalPassOffer.GetPack(names));
        return button;
    }
}
