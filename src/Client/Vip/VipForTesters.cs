/*
 * Adds debug options that open VIP modals directly, and registers the two modals that they need
 * under their class names. The gifts come from the player's own VipBoostsManager, the stakes from
 * the bet config for public classic VIP games.
 */
using System.Globalization;
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

/// <summary>Leads testers to what no player's way leads to.</summary>
internal sealed class VipForTesters : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<VipPassModal>(nameof(VipPassModal));
        catalog.Modal<BoostGratifModal>(nameof(BoostGratifModal));
        foreach (var passType in new[] { VipPassType.PaidPack, VipPassType.PaidRenewal })
            catalog.DebugOption($"VIP pass: {passType}", () => ModalManager.I.OpenModal(nameof(VipPassModal), new VipGratificationModalData(passType)));
        catalog.DebugOption("VIP gifts", OpenGifts);
        catalog.DebugOption("VIP table: lowest stake", static () => ShowStake(static stakes => stakes[0]));
        catalog.DebugOption("VIP table: highest stake", static () => ShowStake(static stakes => stakes[^1]));
    }

    /// <summary>All that the server has announced, one after the other.</summary>
    private static void OpenGifts()
    {
        // Claimed boosts are left out, and the array is fixed before any modal opens, so changes
        // to the boosts do not disturb the loop below.
        var gifts = UserManager.I.userData!.Part<VipBoostsManager>().GetAllActiveBoosts().Where(static boost => !boost.IsClaimed).ToArray();
        if (gifts.Length == 0)
        {
            ModalManager.I.OpenFloatMessage("No gift waits");
            return;
        }
        // They wait until nothing lies over the lobby.
        ModalManager.I.CloseAllModals();
        foreach (var gift in gifts)
            WaitlistManager.I.QueueInLobby(WaitlistType.None, () => ModalManager.I.OpenModal(nameof(BoostGratifModal), new BoostGratifModalData(gift)));
    }

    /// <summary>
    /// The callers take the first and the last entry, so "lowest" and "highest" hold only if the
    /// config lists its stakes in ascending order, and the list must not be empty.
    /// </summary>
    private static void ShowStake(Func<List<BetOption>, BetOption> choose)
    {
        ModalManager.I.OpenModal(ModalNames.VipHostModal);
        var stake = choose(ConfigManager.I.GetBetConfig(GameMode.Public, RoomType.Classic, MatchType.None, SuiteType.Vip).GetBetOptions());
        // Sent after the modal has been opened, so that it can react. The amount travels as text
        // in the invariant culture, the same in every language.
        EventManager.I.TriggerEvent(EventType.VipOnShowParticularBet, stake.betAmount.ToString(CultureInfo.InvariantCulture));
    }
}
