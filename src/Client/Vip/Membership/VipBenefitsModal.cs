/*
 * Shows a member the time he has left, his presents, the club's store and the way to the tables.
 * Initialize and each VipDataUpdated event lead to ShowMembership, which rebuilds the presents and
 * lets ShowStore place and fill the store by their number. A timer started in OnEnable refreshes
 * only the time, once a second. When the event finds the membership ended, the page closes itself.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Vip;

/// <summary>A member's own page: how long he is one, the presents that wait for him, what only he can buy, and the way to the tables.</summary>
public sealed class VipBenefitsModal : BaseModal
{
    private const double SecondsOfDay = 86400;
    private const int PacksBelowPresents = 3, MostPacks = 6;
    /// <summary>
    /// Tops and heights of the layout. PresentsAt is also the top of the store when there are no
    /// presents, and StoreAt leaves room for as many as FewPresents; each one beyond that pushes
    /// the store down by RowHeight.
    /// </summary>
    private const int PresentsAt = 366, StoreAt = 594, FewPresents = 2, RowHeight = 84;

    private readonly Label timeLeft = new() { Style = Styles.Display with { LineHeight = 80 }, MaxLines = 1, Shrinks = true };
    private readonly Bar timeBar = new() { Tone = BarTone.Violet };
    private readonly Column presents = new() { Gap = 10, Align = Align.Stretch, Left = 24, Right = 24 };
    /// <summary>
    /// Gets its position from ShowStore, not from Build, because that depends on the number of
    /// presents.
    /// </summary>
    private readonly Node store = new() { Left = 24, Right = 24 };

    /// <summary>While the end is in sight, and while the member only tries it.</summary>
    private readonly Button renewButton = new("VIP_RENEW", static () => ModalManager.I.OpenModal(ModalNames.VipSubscriptionPerksModal)) { Name = "Renew", Kind = ButtonKind.Second, Format = ButtonSize.Small };

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Surface = new VelvetHall(400, 152, 170, 300),
            Children =
            {
                new PageHead("YOU_ARE_VIP", CloseModal),
                new Sprite("vip/key") { Size = new Vector2(200, 240), Start = 30, Rotation = -28 }.At(92, .2f),
                new Column { Start = 268, End = 28, Align = Align.Stretch, Children = { timeLeft, new Locale("VIP_TIME_LEFT") { Style = Styles.Body.OnPicture() }, new Node { Height = 14 }, timeBar } }.At(142, .2f),
                presents.At(PresentsAt, .4f),
                store,
                new Button("TO_VIP_TABLES", OnClickCTA) { Name = "ToTables", Format = ButtonSize.Large, Glows = true, Left = 32, Right = 32 }.At(946, .75f),
                new Row
                {
                    Left = 24,
                    Right = 24,
                    Gap = 16,
                    Justify = Align.Center,
                    Children =
                    {
                        new Button("HOW_IT_WORKS", static () => ModalManager.I.OpenModal(ModalNames.VipSubscriptionDetailsModal)) { Name = "HowItWorks", Kind = ButtonKind.Quiet, Format = ButtonSize.Small },
                        renewButton,
                    },
                }.At(1044, .85f),
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // VipManager raises this on news of the membership, and VipBoostsManager when a present is
        // marked as claimed, so a claimed present is taken into account here without reopening the
        // page.
        eventsToListen[EventType.VipDataUpdated] = _ =>
        {
            if (VipManager.I is { IsVipActive: true })
                ShowMembership();
            else
                CloseModal();
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Cancels by name before starting again, so that enabling the page twice does not leave
        // two timers running.
        CancelCalls(nameof(ShowTimeLeft));
        Every(1, ShowTimeLeft, name: nameof(ShowTimeLeft));
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowMembership();
    }

    /// <summary>Where no presents lie the store has more room; where many do, one line leads to it.</summary>
    private void ShowStore(int presents)
    {
        var hasPresents = presents > 0;
        // No presents put the store at 366, one or two at 594, and four at 594 + 2 × 84 = 762.
        store.At(hasPresents ? StoreAt + Math.Max(0, presents - FewPresents) * RowHeight : PresentsAt, hasPresents ? .6f : .4f);
        store.Children.Clear();
        var title = new Row { Padding = (8, 0), Children = { new Locale("VIP_STORE") { Style = Styles.Label, Grow = 1 } } };
        if (hasPresents)
            title.Children.Add(new Button("VIEW_MORE", static () => ModalManager.I.OpenStoreModal(StoreType.VIP, StoreSource.VIP)) { Name = "ViewMore", Kind = ButtonKind.Quiet, Format = ButtonSize.Small });
        var shelf = new Column { Left = 0, Right = 0, Gap = 12, Align = Align.Stretch, Children = { title } };
        // Six packs without presents, three below one or two. From three presents on there is no
        // shelf, only the title with its button.
        if (presents <= FewPresents)
            shelf.Children.Add(new VipStoreSection(hasPresents ? PacksBelowPresents : MostPacks));
        store.Children.Add(shelf);
    }

    private void ShowMembership()
    {
        var vip = VipManager.I!;
        ShowTimeLeft();
        // Renewal needs the club to be open to the player, and either a running trial or less time
        // left than the configured nudge days.
        renewButton.Active = vip.IsOpen && (vip.IsFreeTrialActive || vip.IsEligibleForRenewalSurface);
        presents.Children.Clear();
        var rows = VipPresents.MakeRows(this);
        // Has to come before the return below, because the store must also move up and fill when
        // there are no presents.
        ShowStore(rows.Count);
        if (rows.Count == 0)
            return;
        presents.Children.Add(new Row { Padding = (8, 0), Children = { new Locale("VIP_YOUR_PRESENTS") { Style = Styles.Label } } });
        var list = new ListPanel();
        list.Children.Add(rows);
        presents.Children.Add(list);
    }

    private void ShowTimeLeft()
    {
        // The timer may call this when no player is signed in.
        if (VipManager.I is not { } vip)
            return;
        // Both are in seconds: what is left, which VipManager.Count runs down, and the whole
        // length of the active pack.
        var (left, all) = (vip.VipData.VipExpireTime, vip.GetActiveVipPassPack().Duration.TotalSeconds);
        // One unit is enough, so the next one is rounded.
        var shown = left > SecondsOfDay ? Math.Round(left / SecondsOfDay) * SecondsOfDay : left;
        // With 2.6 days left, shown is 3 whole days; at a day or less the exact seconds are passed
        // on. The cap comes before the cast because a very long membership would not fit an int.
        timeLeft.Text = ClockTime.FormatTime((int)Math.Min(shown, int.MaxValue), 1, shortForm: false).Trim();
        // The time left may exceed the length of the pack: 45 days on a pack of 30 give 45 / 45, a
        // full bar, while 15 days give a half.
        timeBar.Value = (float)(left / Math.Max(left, all));
        // A pack shorter than a day gets no bar.
        timeBar.Active = all >= SecondsOfDay;
    }

    private static void OnClickCTA()
    {
        // Closing comes first, since afterwards it could take the newly opened VipModal with it.
        ModalManager.I.CloseAllModals(excludeStubborn: true);
        ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { showEntryAnimation = true });
    }
}
