/*
 * Opens the VIP page from the lobby and keeps a count on the button by asking the server again and
 * again. RequestNotifCounts sends a request and schedules the next; the count is shown when
 * VipNotifUpdate brings it. Enabling the button or a change of the VIP data asks at once, and
 * disabling it ends the chain.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Vip;

/// <summary>Leads to the VIP tables, and says at how many somebody waits whom the player could challenge.</summary>
public sealed class VipButton : BaseFeatureButton
{
    private const float NoticeSeconds = 1.5f;

    private TimedCall? asking;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.TriggerVipButtonFTUE] = ShowFTUE;
        eventsToListen[EventType.VipNotifUpdate] = data =>
        {
            data.GetValue(out int count);
            UpdateNotifCounts(count);
        };
        eventsToListen[EventType.VipDataUpdated] = _ => RequestNotifCounts();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        RequestNotifCounts();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        asking?.Cancel();
    }

    /// <summary>The club may be closed to this player altogether.</summary>
    public override void Initialize(FeatureType feature)
    {
        base.Initialize(feature);
        // The and-assignment can only hide the button: if the base has already made it inactive,
        // it stays so.
        Active &= VipManager.I is { IsVipEnabled: true };
    }

    public override void OnFeatureButtonClick()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        // A locked feature is answered with a short notice, and neither the page nor the base's
        // click handling is reached.
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.VIP))
        {
            AudioManager.I.PlayClickEffect();
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(FeatureType.VIP), NoticeSeconds);
            return;
        }
        ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { showEntryAnimation = true });
        base.OnFeatureButtonClick();
    }

    private void RequestNotifCounts()
    {
        // Cancelling first keeps one chain alive, however many events ask. The return below
        // schedules nothing, so a closed or locked club is asked about again only after the next
        // enabling or VipDataUpdated.
        asking?.Cancel();
        if (VipManager.I is not { IsVipEnabled: true } vip || !FeatureManager.I.IsFeatureUnlocked(FeatureType.VIP))
            return;
        PayloadSender.Send(VipPayloadURI.VipNotifRequest, new VipNotifRequestMessage
        {
            Payload = new() { userGold = UserManager.I.userData!.gold, isVip = vip.IsVipActive },
        }, RouterHeader.VipGame);
        asking = After(ConfigManager.I.GetConfig<VipConfig>().GetNotifRefreshIntervalInSeconds(), RequestNotifCounts);
    }
}
