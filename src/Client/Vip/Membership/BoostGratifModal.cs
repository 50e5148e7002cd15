/*
 * Shows a present that the server has announced and lets the player take it. Initialize joins the
 * boost from the modal's data with the present of the same id in the catalog, and closes the
 * dialog if either is missing. Own then decides between the share for all and that of members, for
 * the number, the ribbon and the line of text as well as for Claim.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

public sealed class BoostGratifModalData(VipBoost vipBoost) : ModalData
{
    public readonly VipBoost VipBoost = vipBoost;
}

/// <summary>Hands over any of the presents that the server has announced. Players who are no members have less of it, and read what members have.</summary>
public sealed class BoostGratifModal : MembersGiftModal
{
    private readonly Locale vipBenefitInfo = new() { Style = Styles.Label, Align = Align.Center, Balances = true };
    private VipBoost? vipBoost;
    private VipPresent? present;

    protected override string Title => "VIP_YOUR_PRESENTS";

    private static VipBoostsManager Boosts => UserManager.I.userData!.Part<VipBoostsManager>();

    /// <summary>Null for members, and where only they have something.</summary>
    private FreeShare? Own => VipManager.I is { IsVipActive: true } ? null : present?.ForAll;

    protected override void Build()
    {
        base.Build();
        // Goes in before the last child of the container, which exists only after base.Build.
        container.Children.Insert(container.Children.Count - 1, vipBenefitInfo);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.VipDataUpdated] = _ =>
        {
            if (vipBoost != null && !Boosts.IsBoostClaimable(vipBoost.BoostID) && Boosts.ClaimBoost(vipBoost.BoostID, out var _))
                CloseModal();
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        vipBoost = (data as BoostGratifModalData)?.VipBoost;
        present = vipBoost == null ? null : Stage.Catalog.Find<VipPresent>(vipBoost.BoostID);
        // Data of another kind, or an id that the catalog lacks, ends here; what follows needs
        // both.
        if (vipBoost == null || present == null)
        {
            CloseModal();
            return;
        }
        // A boost may carry a value, a list of rewards or both, and the larger number counts:
        // value 0 with three rewards gives 3, value 5 with none gives 5.
        var ofMembers = Math.Max(vipBoost.Value, vipBoost.Rewards.Count);
        thing.PictureName = present.Picture;
        count.Text = string.Create(CultureInfo.InvariantCulture, $"+{Own?.Count() ?? ofMembers}");
        unit.SetLocaleText(present.Unit);
        // Just one of the two is seen. A player who is no member gets the ribbon too when the
        // present has no share for all.
        ribbon.Active = Own == null;
        vipBenefitInfo.Active = Own != null;
        vipBenefitInfo.SetLocaleText("VIP_PLAYERS_TAKE", ("NMBR", ofMembers));
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
    }

    /// <summary>
    /// Own is read anew here, so the membership at the moment of the claim counts, not that at
    /// opening. CloseModal is handed on, and the claim decides when to call it.
    /// </summary>
    protected override void Claim() => (Own?.Claim ?? present!.Claim)(this, CloseModal);
}
