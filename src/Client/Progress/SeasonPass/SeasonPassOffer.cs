using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Progress;

/// <summary>What the pass brings over all its tiers, and the package that it is sold in.</summary>
internal static class SeasonPassOffer
{
    private static readonly Vector2 pictureRoom = new(76, 60);

    /// <summary>Some players are offered another package than the usual one; an unknown one is none.</summary>
    public static StoreOption? GetPack(SeasonPass pass)
    {
        var usual = GetUsualPack();
        if (pass.Data is not { curatedPackID: { Length: > 0 } id })
            return usual;
        var curated = SeasonPass.Table.CuratedPacks?.Find(pack => pack.pkgId == id);
        if (curated == null)
            Debug.LogError($"Curated pack with ID '{id}' not found. Falling back to actual option.");
        return curated ?? usual;
    }

    /// <summary>A player who is offered another package sees what the usual one costs.</summary>
    public static void Prepare(BuyButton button, SeasonPass pass)
    {
        if (GetPack(pass) is { } pack)
            button.Initialise(pack.pkgId, pack.cost, pack.currency, worth: GetUsualPack()?.cost);
    }

    /// <summary>Tells how much less it is.</summary>
    public static void ShowDiscount(Row place, SeasonPass pass)
    {
        place.Children.Clear();
        if (pass.IsPurchasable && GetPack(pass) is SeasonPassPack { disount: > 0 and var percent })
            place.Children.Add(new Ui.Components.Ribbon(LocaleManager.I.GetLocaleString("PERCENT_OFF", ("NMBR", LocalFigures.Percent(percent)))));
        place.Active = place.Children.Count > 0;
    }

    private static StoreOption? GetUsualPack() => StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.SeasonPass).FirstOrDefault();

    /// <summary>The season's dice and picture, then what adds up.</summary>
    public static IEnumerable<Node> GetContents(SeasonPass pass)
    {
        var table = SeasonPass.Table;
        var all = Enumerable.Range(0, table.GetMaxTier() + 1).Select(tier => pass.GetReward(tier, isFree: false)).Where(static reward => !reward.isEmpty)
            .Select(static reward => UserManager.I.userData!.Exchange(reward.ToGameReward())).ToArray();
        foreach (var one in all.Where(static reward => reward.type is GameRewardType.Dice or GameRewardType.Avatar).Reverse())
            yield return Cell(one);
        foreach (var sum in RewardLists.GetClubbedRewards([.. all.Where(static reward => reward.type is GameRewardType.Gold or GameRewardType.Gem or GameRewardType.Boost)]))
            yield return Cell(sum);
    }

    private static Column Cell(GameRewardsInfo reward)
    {
        var amount = RewardLooks.GetAmount(reward);
        return new()
        {
            Grow = 1,
            Gap = 4,
            Children =
            {
                RewardLooks.GetPicture(reward, pictureRoom),
                new Locale(amount == "" ? RewardLooks.GetName(reward) : amount) { Style = Styles.Label with { Color = Palette.Ivory100 }, Align = Align.Center, MaxLines = 1, Shrinks = true },
            },
        };
    }
}
