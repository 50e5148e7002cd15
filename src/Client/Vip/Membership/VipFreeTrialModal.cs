/*
 * Completes the membership page with a button that claims the free trial. Initialize writes the
 * price line and frees the button; a click blocks it and sends the claim. Success closes the page
 * and failure frees the button for another try. The membership itself is entered by
 * VipManager.HandleVipFreeTrialClaim, which also queues the welcome.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>Lets a player try the membership, once and for nothing.</summary>
public sealed class VipFreeTrialModal : MembershipPage
{
    private readonly Button startFreeTrialButton = new("VIP_P2_50") { Name = "StartTrial", Format = ButtonSize.Large, Glows = true, Left = 0, Right = 0 };

    /// <summary>
    /// Zero where there is no manager or no free pack.
    /// </summary>
    protected override int OfferedFriends => VipManager.I?.GetFreeVipPassPack()?.friendsLimit ?? 0;

    protected override void Build()
    {
        base.Build();
        buttonPlace.Children.Add(startFreeTrialButton);
        startFreeTrialButton.Clicked += OnClickFreeTrial;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // A successful claim closes the page with the button still waiting, so it is freed at each
        // opening.
        Wait(false);
        var vip = VipManager.I!;
        var days = vip.GetFreeVipPassPack()?.GetVipAccessInDays() ?? 0;
        var free = LocaleManager.I.GetLocaleString("7DAYS_VIP_FREE_TRIAL", ("7", days));
        // The price that follows the trial is added only where a paid pack is on offer.
        priceInfoText.Text = vip.GetPaidVipPassPack() is { } pack ? $"{free} · {VipPrices.Describe("THEN_9_FOR_A_MONTH", pack)}" : free;
    }

    private void OnClickFreeTrial()
    {
        Wait(true);
        new Request<VipFreeTrialClaimAck>(UserPayloadURI.VipFreeTrialClaim, new VipFreeTrialClaimMessage { Payload = new() { PackID = VipManager.I?.GetFreeVipPassPack()?.FreePackID } })
        {
            IsGood = static ack => ack.Error == 0,
            Done = _ => CloseModal(),
            Failed = () => Wait(false),
            IsRepeated = true,
        }.Send(this);
    }

    private void Wait(bool waits) => (startFreeTrialButton.Waits, startFreeTrialButton.Interactable) = (waits, !waits);
}
