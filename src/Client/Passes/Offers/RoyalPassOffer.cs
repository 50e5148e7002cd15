using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Passes;

/// <summary>What the royal pass brings over all its tiers, and the package that it is sold in.</summary>
internal static class RoyalPassOffer
{
    private static readonly Vector2 pictureRoom = new(72, 60);

    public static StoreOption? GetPack(PassNames names) => StoreCatalogue.GetStoreOptionsForUserCohort(names.Section).FirstOrDefault();

    /// <summary>Dice first, then card packs with the number of each kind, then what adds up.</summary>
    public static IEnumerable<Node> GetContents(AmmoPass pass)
    {
        var all = Enumerable.Range(1, pass.Table.GetMaxTier()).SelectMany(tier => pass.GetTier(tier).royalRewards!).Select(UserManager.I.userData!.Exchange).ToArray();
        foreach (var dice in all.Where(static reward => reward.type is GameRewardType.Dice or GameRewardType.Avatar))
            yield return Cell(dice, RewardLooks.GetName(dice));
        foreach (var packs in all.Where(static reward => reward.type == GameRewardType.CardPack).GroupBy(static pack => pack.cardPackInfo.PackType).OrderByDescending(static packs => packs.Key))
            yield return Cell(packs.First(), string.Create(CultureInfo.InvariantCulture, $"×{packs.Count()}"));
        foreach (var sum in RewardLists.GetClubbedRewards([.. all.Where(static reward => reward.type is GameRewardType.Gold or GameRewardType.Gem or GameRewardType.Boost)]))
            yield return Cell(sum, RewardLooks.GetAmount(sum));
    }

    private static Column Cell(GameRewardsInfo reward, string text) => new()
    {
        Grow = 1,
        Gap = 4,
        Children =
        {
            RewardLooks.GetPicture(reward, pictureRoom),
            new Locale(text) { Style = Styles.Label with { Color = Palette.Ivory100 }, Align = Align.Center, MaxLines = 1, Shrinks = true },
        },
    };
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
