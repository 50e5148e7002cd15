/*
 * Asks the server for the VIP notification counts on being enabled, on VipDataUpdated and again
 * after each configured interval; all three ways lead through RequestNotifCounts, so there is one
 * timer at most.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Vip;

/// <summary>While the lobby shows, it asks now and then at how many VIP tables a host waits whom the player could challenge.</summary>
internal sealed class VipTableCounter : ThingKeeper
{
    private TimedCall? asking;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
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

    private void RequestNotifCounts()
    {
        // The event can come while a timer still runs, and without this each one would start a
        // further chain of requests. If the check below fails, no timer is set, and asking starts
        // again only with the event or the next enabling.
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
