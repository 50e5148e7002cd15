/*
 * Offers the free hammers and answers with their number and the place they fly from. ShowOffer
 * writes the counts and decides between the VIP ribbon and the row that points to the club; it
 * runs on opening and again when the player joins. ClaimFreeAmmo asks the manager, and closing the
 * dialog hands the answer to the one who waits. A refusal closes it with no answer, which the
 * waiting side gets as null.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;

namespace Ruzizezare.Client.Island;

/// <summary>The hammers that all players have free once an event. Members of the VIP club have more, and the others may have a look at it.</summary>
public sealed class ZedarovOdadirFreeAmmoModal : IslandDialog<AmmoClaimAsyncResponse>
{
    private readonly Ui.Components.Ribbon vipBenefitRibbon = new("VIP", RibbonKind.Value);
    private readonly Sprite hammer = new("events/hammer") { Size = new Vector2(250), Top = -168, IgnoreLayout = true };
    private readonly Locale ammoGrant = new() { Style = Styles.Display with { Size = 48, LineHeight = 64 }, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale vipAmmoGrant = new() { Style = Styles.Label, Grow = 1, MaxLines = 2, Shrinks = true };
    private readonly Button take = new("TAKE_IT") { Name = "Take", Format = ButtonSize.Large, Height = 76, Grow = 1, Glows = true };
    private readonly Row nudge;

    /// <summary>
    /// The row and the buttons are added to the container that Build makes, so Build must have run
    /// before this body. They come below what Build put there.
    /// </summary>
    public ZedarovOdadirFreeAmmoModal()
    {
        stubborn = true;
        var look = new Button("SEE_VIP") { Name = "SeeVip", Kind = ButtonKind.Second, Format = ButtonSize.Small };
        look.Clicked += static () => ModalManager.I.OpenVipSubscriptionPerksModal("fi_vip_boost_nudge", ModalLaunchType.UserLaunch);
        nudge = new Row
        {
            Height = 76,
            Gap = 14,
            Padding = (16, 0, 12, 0),
            Surface = new WellSurface(18),
            Children = { new Sprite(Icons.Crown) { Size = new Vector2(32), Tint = Palette.Brass300 }, vipAmmoGrant, look },
        };
        container.Children.Add([nudge, new DialogButtons { Children = { take } }]);
    }

    /// <summary>
    /// The number that members get, or 0 if there is no such boost. At 0 both the ribbon and the
    /// row about the club stay hidden.
    /// </summary>
    private static int ForMembers => UserManager.I.userData!.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.ZedarovOdadir)?.Value ?? 0;

    protected override void Build()
    {
        take.Clicked += ClaimFreeAmmo;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 96, 32, 32),
            Gap = 16,
            Children =
            {
                hammer,
                new Row { Justify = Align.Center, Children = { vipBenefitRibbon } },
                new Locale("HAMMERS_GIFT") { Style = Styles.Title with { Size = 32 }, Align = Align.Center, Balances = true },
                ammoGrant,
                new Locale("YOURS_ONCE") { Style = Styles.Body, Align = Align.Center, Balances = true },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // He has had a look at the club and joined it.
        eventsToListen[EventType.VipSubscriptionComplete] = _ => ShowOffer();
        // He may have taken them on the club's page, and the next ones cost gems.
        eventsToListen[EventType.ZedarovOdadirAmmoGrantResponse] = eventsToListen[EventType.ZedarovOdadirActiveTimerEnd] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // ClaimFreeAmmo leaves the button waiting when it closes the dialog, so each opening has
        // to free it.
        take.Waits = false;
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
        ShowOffer();
    }

    /// <summary>
    /// Needs a running event of the player's own, as Own is taken here without a check. All counts
    /// are read afresh, so joining the club changes the offer on the spot.
    /// </summary>
    private void ShowOffer()
    {
        var isMember = VipManager.I is { IsVipActive: true } && ForMembers > 0;
        ammoGrant.SetLocaleText("HAMMERS_NUM", ("NMBR", ZedarovOdadirManager.Own!.FreeAmmo));
        vipAmmoGrant.SetLocaleText("VIP_PLAYERS_TAKE", ("NMBR", ForMembers));
        vipBenefitRibbon.Active = isMember;
        // The manager decides whether the player may be nudged at all; without a boost to promise,
        // the row would advertise 0 hammers.
        nudge.Active = VipManager.I is { CanNudgeForVipBenefit: true } && ForMembers > 0;
    }

    /// <summary>After a refusal there is nothing to wait for. The hammers stay on offer where they are counted.</summary>
    private void ClaimFreeAmmo()
    {
        // Stays on until the dialog closes, on success as on refusal.
        take.Waits = true;
        ZedarovOdadirManager.ClaimAmmo(this, count =>
        {
            // The answer has to stand before CloseModal, because HideDone passes on what it finds
            // there. The hammer's place is read while the dialog is still up.
            Answer = new(hammer.WorldPosition, count);
            CloseModal();
        }, CloseModal);
    }
}
