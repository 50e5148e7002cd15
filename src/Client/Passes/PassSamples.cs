/*
 * Registers eight gallery samples for each pass, named after its Thing. A sample first signs in a
 * made-up player at a given tier, because the dialogs read the pass of the current user, and then
 * opens its dialog. SignIn replaces the user as a whole, so samples do not build on each other's
 * player data.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Passes;

/// <summary>Both ammo passes in the gallery.</summary>
internal sealed class PassSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        foreach (var names in PassNames.All)
        {
            Sample("begin", tier: 0, names.Modal);
            // The total is the roll score plus the bonus, 19 + 15 = 34, and 160 + 250 = 410 in the
            // next sample. Both passes take the same record, since Take is given it as
            // IPassRollData.
            Sample("roll", tier: 8, names.Modal, new TumblerDiceRollData { tumblerRolls = [5, 3, 5, 5, 1], rollScore = 19, bonusScore = 15, comboType = DiceRollsCombo.Triple, remainingTumblerDice = 13, totalScore = 34 });
            Sample("climb", tier: 3, names.Modal, new TumblerDiceRollData { tumblerRolls = [4, 2, 4, 4, 2], rollScore = 160, bonusScore = 250, comboType = DiceRollsCombo.FullHouse, remainingTumblerDice = 4, totalScore = 410 });
            Sample("end", tier: 20, names.Modal);
            Sample("grant", tier: 3, names.GrantModal);
            Sample("shop", tier: 3, names.ShopModal);
            Sample("offer", tier: 3, names.OfferModal);
            catalog.ModalSample($"{names.Thing}/info", _ =>
            {
                SignIn(3);
                PassInfoSheet.Open(names);
            });

            void Sample(string name, int tier, string modal, IPassRollData? roll = null) => catalog.ModalSample($"{names.Thing}/{name}", modals =>
            {
                SignIn(tier);
                modals.OpenModal(modal);
                // Comes after the opening, so that the dialog is there when the roll arrives.
                if (roll != null)
                    names.Pass!.Take(roll);
            });
        }
    }

    private static void SignIn(int tier)
    {
        // Claims the free rewards below the reached tier: tier 8 gives 1 to 7, so that of tier 8
        // still waits. Without Math.Max, tier 0 would ask Range for -1 entries, which throws.
        var claims = Enumerable.Range(1, Math.Max(0, tier - 1)).ToDictionary(static one => one, static _ => true);
        var (dice, propellers) = ((IPassConfig)ConfigManager.I.GetConfig<ReroZurerConfig>(), (IPassConfig)ConfigManager.I.GetConfig<VadavariReroConfig>());
        // The eventID goes from 1 to 3 with the tier: 3 / 5 % 3 is 0 and gives 1, 8 gives 2, and
        // 20 gives 4 % 3 + 1 = 2. The points lie a little above the minimum of the tier.
        UserManager.I.userData = new UserData(new UserPayload
        {
            gems = 340,
            xp = 100000,
            experimentData = new() { [Experiment.Vip] = 1 },
            reroZurerData = new() { eventID = 1 + tier / 5 % 3, freePassClaims = claims, tumblerDice = 14, reroZurerPoints = dice.GetMinPointsToReach(tier) + 34, secondsToEventEnd = 225000, isFreeTumblerDiceClaimed = true },
            VadavariReroData = new() { eventID = 1, freePassClaims = claims, propeller = 14, vadavariReroPoints = propellers.GetMinPointsToReach(tier) + 12, secondsToEventEnd = 443000, isFreePropellerClaimed = true },
        });
        // Has to follow the assignment above, as the boosts belong to the new user. The value of
        // 25 is what the grant dialog shows as the members' number.
        foreach (var names in PassNames.All)
            UserManager.I.userData.Part<VipBoostsManager>().AddOrUpdateBoost(new(names.Boost, 25, []));
    }
}
