/*
 * Offers the free rolls of an event and takes them at the press of one button. Build lays out the
 * frame, the constructor adds the row about the club and the button, and Initialize fills in the
 * numbers through Show at each opening. Take chooses between the members' request and the common
 * one; success closes the dialog, failure frees the button for another try.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;

namespace Ruzizezare.Client.Passes;

/// <summary>The rolls that all players have free once an event. Members of the VIP club have more, and the others may have a look at it.</summary>
public abstract class PassGrantModal : BaseModal
{
    private readonly Ui.Components.Ribbon ribbon = new("VIP", RibbonKind.Value);
    private readonly Locale count = new() { Style = Styles.Display with { LineHeight = 72 }, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale withVip = new() { Style = Styles.Label, Grow = 1, MaxLines = 2, Shrinks = true };
    /// <summary>
    /// Holds withVip, which a field initialiser could not refer to, so the row is put together in
    /// the constructor.
    /// </summary>
    private readonly Row nudge;
    private readonly Button take = new("TAKE_IT") { Name = "Take", Format = ButtonSize.Large, Height = 76, Grow = 1, Glows = true };

    protected PassGrantModal()
    {
        var look = new Button("SEE_VIP") { Name = "SeeVip", Kind = ButtonKind.Second, Format = ButtonSize.Small };
        look.Clicked += () => ModalManager.I.OpenVipSubscriptionPerksModal($"{Names.Report}_vip_boost_nudge", ModalLaunchType.UserLaunch);
        nudge = new Row
        {
            Height = 76,
            Gap = 14,
            Padding = (16, 0, 12, 0),
            Surface = new WellSurface(18),
            Children = { new Sprite(Icons.Crown) { Size = new Vector2(32), Tint = Palette.Brass300 }, withVip, look },
        };
        // The container is the frame that Build makes, so Build must have run by now. Build itself
        // can't add the nudge, which is set just above; the fields with initialisers are ready
        // even before the base constructor runs.
        container.Children.Add([nudge, new DialogButtons { Children = { take } }, new HotKey(Key.Enter, Key.Space) { Buttons = { take } }]);
    }

    protected abstract PassNames Names { get; }

    private static bool IsMember => VipManager.I is { IsVipActive: true };

    /// <summary>
    /// Zero when the player has no boost under this ID, and then Show hides the nudge.
    /// </summary>
    private int ForMembers => UserManager.I.userData!.Part<VipBoostsManager>().GetBoostByBoostID(Names.Boost)?.Value ?? 0;

    protected override void Build()
    {
        take.Clicked += Take;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 96, 32, 32),
            Closes = CloseModal,
            Children =
            {
                PassThing.Make(Names),
                new Row { Justify = Align.Center, Children = { ribbon } },
                new Locale(Names.GrantTitle) { Style = Styles.Title with { Size = 32 }, Align = Align.Center },
                count,
                new Locale("YOURS_ONCE") { Style = Styles.Body, Align = Align.Center, Balances = true },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // He has had a look at the club and joined it.
        eventsToListen[EventType.VipSubscriptionComplete] = _ => Show(Names.Pass!);
        eventsToListen[Names.Over] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // A successful take closes the dialog without resetting the button, so it would still be
        // waiting at the next opening.
        take.Waits = false;
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
        Show(Names.Pass!);
    }

    private void Show(AmmoPass pass)
    {
        count.SetLocaleText(Names.Count, ("NMBR", pass.FreeRolls));
        withVip.SetLocaleText("VIP_PLAYERS_TAKE", ("NMBR", ForMembers));
        ribbon.Active = IsMember;
        // The pattern also fails while there is no VipManager. Show runs again when a subscription
        // completes, so the ribbon and this row follow the new membership.
        nudge.Active = VipManager.I is { CanNudgeForVipBenefit: true } && ForMembers > 0;
    }

    private void Take()
    {
        take.Waits = true;
        // Membership is read at the click and not at the opening, so a player who joined from this
        // dialog gets the members' rolls.
        if (IsMember)
            Names.Pass!.TakeMembersRolls(this, CloseModal, End);
        else
            Names.Pass!.TakeFreeRolls(this, CloseModal, End);

        void End() => take.Waits = false;
    }
}
