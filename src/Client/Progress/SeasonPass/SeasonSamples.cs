/*
 * Registers the season's screens in the gallery, each on a player built in memory. SignIn replaces
 * UserManager.I.userData, which the samples share, so it runs inside each callback, just before
 * the screen is opened or created and reads it. Registering alone changes no player.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>The season pass in the gallery, at different points of a season.</summary>
internal sealed class SeasonSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Sample("begin", season: 1, tier: 0);
        // Tiers 0 to 16 are claimed and 17 is reached, so one tier is left to take. The samples
        // that leave out taken have claimed nothing, not even tier 0.
        Sample("pass", season: 1, tier: 17, taken: 16);
        Sample("waiting", season: 2, tier: 8);
        Sample("bought", season: 3, tier: 12, taken: 10, isBought: true);
        Sample("end", season: 4, tier: 30, taken: 29, isBought: true);
        // The modal's tier is the one after the reached tier: 17 is reached, so 18 is for sale.
        Sample("unlock", season: 1, tier: 17, taken: 16, modal: ModalNames.SeasonPassTierUnlockModal, data: new ModalData<int>(18));
        Sample("first-offer", season: 1, tier: 6, taken: 5, modal: ModalNames.SeasonPassPurchaseModal);
        Sample("offer", season: 5, tier: 6, taken: 5, modal: ModalNames.SeasonPassPurchaseModal);
        Sample("member", season: 2, tier: 8, taken: 7, modal: ModalNames.SpVipBoostModal);
        catalog.Sample("season/shop", static () =>
        {
            SignIn(2, 8, 7, false);
            return new SeasonPassShopCard { Left = 24, Right = 24, Top = 24, Height = 310 };
        });
        catalog.ModalSample("season/info", static _ =>
        {
            SignIn(1, 3, 2, false);
            SeasonInfoSheet.Open();
        });

        void Sample(string name, int season, int tier, int taken = -1, bool isBought = false, string modal = ModalNames.SeasonPassModal, ModalData? data = null) => catalog.ModalSample($"season/{name}", modals =>
        {
            SignIn(season, tier, taken, isBought);
            modals.OpenModal(modal, data);
        });
    }

    private static void SignIn(int season, int tier, int taken, bool isBought)
    {
        // The number is the last claimed tier, and tier 0 counts: 16 gives 17 claims, 0 to 16, and
        // -1 gives an empty set. Both columns get these claims, even if the pass is not bought.
        var claims = Enumerable.Range(0, taken + 1).ToDictionary(static one => one, static _ => true);
        // The points are taken from the config, 30 past the threshold of the tier, so the samples
        // follow when the thresholds change. That lands inside the tier as long as the next one is
        // more than 30 points away.
        UserManager.I.userData = new UserData(new UserPayload
        {
            gems = 340,
            xp = 100000,
            seasonPassData = new()
            {
                seasonNumber = season,
                HaveLastPaidCarryPoints = season > 1,
                curatedPackID = season > 1 ? "" : SeasonPassManager.Table.CuratedPacks?.FirstOrDefault()?.pkgId,
                seasonPoints = ConfigManager.I.GetConfig<Protocol.Progress.SeasonPassConfig>().GetMinSeasonPointsToReachTier(tier) + 30,
                seasonEndTime = 18 * 24 * 60 * 60,
                bonusPassActive = isBought,
                freePassClaims = claims,
                bonusPassClaims = claims,
                tiersUnlockedFromGems = 4,
            },
        });
        // Must follow the assignment above, since the boost goes into a part of the new user.
        // Without it the members' modal would show +0.
        UserManager.I.userData.Part<VipBoostsManager>().AddOrUpdateBoost(new(VipBoostsManager.SeasonPass, 25, []));
    }
}
