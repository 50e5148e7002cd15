using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Progress;

/// <summary>What the pass brings over all its tiers, and the package that it is sold in.</summary>
internal static class SeasonPassOffer
{
    /// <summary>Some players are offered another package than the usual one; an unknown one is none.</summary>
    public static StoreOption? GetPack(SeasonPassManager pass)
    {
        var usual = GetUsualPack();
        if (pass.Data is not { curatedPackID: { Length: > 0 } id })
            return usual;
        var curated = SeasonPassManager.Table.CuratedPacks?.Find(pack => pack.pkgId == id);
        if (curated == null)
            Debug.LogError($"Curated pack with ID '{id}' not found. Falling back to actual option.");
        return curated ?? usual;
    }

    /// <summary>A player who is offered another package sees what the usual one costs.</summary>
    public static void Prepare(BuyButton button, SeasonPassManager pass)
    {
        if (GetPack(pass) is { } pack)
            button.Initialise(pack.pkgId, pack.cost, pack.currency, worth: GetUsualPack()?.cost);
    }

    /// <summary>Tells how much less it is.</summary>
    public static void ShowDiscount(Row place, SeasonPassManager pass)
    {
        place.Children.Clear();
        if (pass.IsPurchasable && GetPack(pass) is SeasonPassPack { disount: > 0 and var percent })
            place.Children.Add(new Ui.Components.Ribbon(LocaleManager.I.GetLocaleString("PERCENT_OFF", ("NMBR", LocalFigures.Percent(percent)))));
        place.Active = place.Children.Count > 0;
    }

    private static StoreOption? GetUsualPack() => StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.SeasonPass).FirstOrDefault();

    /// <summary>The season's dice come with its last tiers, and first to the eye.</summary>
    public static GameRewardsInfo[] GetContents(SeasonPassManager pass) =>
        [.. Enumerable.Range(0, SeasonPassManager.Table.GetMaxTier() + 1).Reverse().Select(tier => pass.GetReward(tier, isFree: false)).Where(static reward => !reward.isEmpty)
            .Select(static reward => UserManager.I.userData!.Exchange(reward.ToGameReward()))];
}
