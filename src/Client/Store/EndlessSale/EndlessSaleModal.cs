/*
 * Runs the sale's modal: it draws the state from EverlastManager, takes free tiers and celebrates
 * what was taken. TakeFree sends the claim, and the answer comes back as an event that leads to
 * Celebrate. A purchase raises the same event. Celebrate lets the rewards fly, then the flames,
 * and at last LightNext shows the following tier.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The endless sale: the tier whose turn it is, and the next ones behind it.</summary>
public sealed partial class EndlessSaleModal : BaseModal
{
    private static EverlastManager Sale => UserManager.I.userData!.Part<EverlastManager>();

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowSale();
        AudioManager.I.PlayEffect(AudioClipNames.endlessEntry);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // After a lost connection the player's record tells what was taken meanwhile.
        eventsToListen[EventType.OnEverlastSaleRefresh] = eventsToListen[EventType.UserGet] = _ => ShowSale();
        eventsToListen[EventType.OnEverlastSaleTierClaimAck] = data =>
        {
            data.GetValue(out TakenTier taken);
            Celebrate(taken);
        };
    }

    private static EverLastSaleConfig Table => ConfigManager.I.GetConfig<EverLastSaleConfig>();

    private void ShowSale()
    {
        title.SetLocaleText(Table.EventData.EventThemeTitle ?? "");
        var left = Sale.TiersLeft;
        Show(left);
        timer.StartTimer(Sale.Data.SecondsToEndEvent);
        // Follows the package of the active tier, so this has to be repeated whenever another tier
        // gets its turn.
        purchases.Follow(ModalData, left.FirstOrDefault().PackageId);
    }

    private void TakeFree()
    {
        // The button can be tapped again before the answer is there. A second claim is held back
        // here, as it might take the next tier.
        if (Sale.IsClaiming || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        freeBtn.Waits = patience.Active = true;
        Sale.Claim();
    }

    /// <summary>Gold and gems fly into the purse, the rest gets the screen for a moment; then the next lantern is lit.</summary>
    private void Celebrate(TakenTier taken)
    {
        AudioManager.I.PlayEffect(AudioClipNames.endlessCardDisappear);
        freeBtn.Active = buyBtn.Active = patience.Active = false;
        // A grant of 0 marks a reward that has no flight. The position does not matter for this
        // question, hence the default.
        ShowAlone(taken.Rewards.Where(static reward => RewardLooks.GetFlight(reward, default).grant == 0));
        ShowAlone(taken.BarRewards);
        // MoveOn also runs when the flight fails, or the sale would stay without a button.
        ModalManager.I.OpenHudAnimModal([.. taken.Rewards.Select(reward => RewardLooks.GetFlight(reward, lantern.WorldPosition))], MoveOn, failureCallback: MoveOn);

        void MoveOn()
        {
            // The modal may have been closed during the flight. The rewards are booked by then, so
            // nothing is lost by stopping.
            if (!ModalManager.I.IsModalOpen(this))
                return;
            if (taken.Ammo > 0)
                progressBar.Add(taken.Ammo, lantern.WorldPosition, Sale.GetEndlessSaleCurrentProgress(), LightNext);
            else
                LightNext();
        }
    }

    private static void ShowAlone(IEnumerable<GameRewardsInfo> rewards)
    {
        // An empty list adds nothing to the waitlist, so no empty rewards modal comes up.
        if (rewards.ToArray() is { Length: > 0 } shown)
            WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, () => ModalManager.I.OpenRewardsClaimModal(new(shown)))
            {
                requirement = new() { sceneName = SceneNames.Home, checkModalNames = [ModalNames.RewardsClaimModal] },
            });
    }
}
