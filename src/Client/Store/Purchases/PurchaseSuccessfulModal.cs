/*
 * Shows the prizes of a purchase on a tray and, unless they are taken by themselves, waits for the
 * player to take them. Initialize makes a hidden cell for each prize and sends the tray down; once
 * it is down, ShowGoods fills it and lets the cells grow. The buttons, the keys, a dismissal and
 * the timer of an automatic claim then meet in OnOkay, which passes the prizes on and closes the
 * modal. HideDone calls the opener's action last. The flag clicked lets only the first way out
 * count in one showing.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Store;

/// <summary>What was bought comes on the tray. Gold and gems fly from there into the purse when the player takes them.</summary>
public sealed class PurchaseSuccessfulModal : BaseModal
{
    private const float AutoClaimSeconds = 1, GrowSeconds = .25f;

    private static readonly Vector2 cellPicture = new(92, 76);

    private readonly RewardTray tray = new() { Grow = 1 };
    private readonly Locale title = new("ALL_YOURS") { Style = Styles.Display, Align = Align.Center, Shrinks = true, MaxLines = 1 };
    private readonly Row list = new() { Left = 0, Right = 0, Padding = (12, 22), Align = Align.Start, Surface = new PanelSurface() };
    private readonly Button useButton = new() { Name = "Use", Format = ButtonSize.Large, Glows = true };
    private readonly Button okButton = new("TAKE_IT") { Format = ButtonSize.Large };
    private UsableReward? usable;
    private PurchaseSuccessfulModalData bought = new();
    private bool clicked;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        bought = (PurchaseSuccessfulModalData)data!;
        // Initialize may run again on the same modal, and the showing before left this true;
        // OnOkay would then do nothing.
        clicked = false;
        list.Children.Clear();
        tray.Clear();
        foreach (var prize in bought.prizes)
            list.Children.Add(MakeCell(prize));
        okButton.Active = !bought.isAutoClaim;
        // Prizes whose Reward is null or of another type drop out in OfType. An automatic claim
        // looks for nothing to use, so both buttons stay hidden.
        usable = bought.isAutoClaim ? null : RewardLooks.FindUsable(bought.prizes.Select(static prize => prize.Reward).OfType<GameRewardsInfo>());
        useButton.Active = usable != null;
        useButton.Text = usable?.Use.Offer ?? "";
        // Only one button is the main one: this one gives up its rank and its glow as soon as
        // there is something to use.
        okButton.Kind = usable == null ? ButtonKind.Main : ButtonKind.Second;
        okButton.Glows = usable == null;
        tray.ComeDown(ShowGoods);
    }

    public override void HideDone()
    {
        base.HideDone();
        // Hangs on the end of hiding and not on a button, so it also runs after an automatic
        // claim.
        bought.okBtnAction?.Invoke();
    }

    protected override void Build()
    {
        okButton.Clicked += OnOkay;
        useButton.Clicked += OnUse;
        Children.Add(container = new Column
        {
            Inset = 0,
            Gap = 20,
            Padding = (32, 24, 32, 84),
            Justify = Align.Center,
            Align = Align.Stretch,
            Children = { tray, title, list, new Column { Padding = (40, 24, 40, 0), Gap = 16, Align = Align.Stretch, Children = { useButton, okButton } }, new HotKey(Key.Enter, Key.Space) { Buttons = { okButton } } },
        });
        tray.Children.Insert(0, new Sprite("burst/lit") { Size = new Vector2(900), Bottom = -290 });
    }

    protected override bool Dismiss()
    {
        OnOkay();
        return true;
    }

    private void ShowGoods()
    {
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
        tray.Lay(bought.prizes.Select(static prize => prize.Picture(RewardTray.LoneRoom)));
        // MakeCell left the cells at scale zero. Each starts a tenth of a second after the one
        // before: the third waits .2 seconds and is full size at .45.
        foreach (var (i, cell) in list.Children.Index())
            cell.ScaleTo(1, GrowSeconds).With(Eases.OutBack).Delay(.1f * i);
        // The second counts from here, when the tray is down, and not from the opening.
        if (bought.isAutoClaim)
            AfterReal(AutoClaimSeconds, OnOkay);
    }

    private void OnUse()
    {
        // OnOkay sets clicked, so a second press cannot begin the same reward twice.
        if (clicked)
            return;
        usable!.Begin();
        OnOkay();
        ModalManager.I.OpenFloatMessage(usable.Use.Done);
    }

    private void OnOkay()
    {
        // Without this, a key pressed just after the button, or a timer that runs out late, would
        // count the prizes in or send them off a second time.
        if (clicked || !ModalManager.I.IsModalOpen(this))
            return;
        clicked = true;
        if (bought.isAutoClaim)
            CountIn();
        else
            SendOff([.. list.Children.OfType<Cell>()]);
        CloseModal();
    }

    /// <summary>In a game nothing flies.</summary>
    private void CountIn()
    {
        foreach (var prize in bought.prizes)
            UserManager.I.userData?.CountIn(prize.Flight.Type, prize.Flight.Count);
    }

    private static void SendOff(Cell[] cells)
    {
        // Cells whose rewards leave in the same way go into one call with all their pictures. A
        // prize without a reward gets the key null, which GroupBy accepts and the call skips.
        foreach (var kind in cells.GroupBy(static cell => cell.Prize.Reward is { } reward ? RewardLooks.Of(reward).Leave : null))
            kind.Key?.Invoke([.. kind.Select(static cell => cell.Picture)]);
        // Only prizes with a positive count fly. The start of each flight is read from its cell
        // here, before OnOkay closes the modal.
        ModalManager.I.OpenHudAnimModal([.. cells.Where(static cell => cell.Prize.Flight.Count > 0)
            .Select(static cell => new EventDataCurrency { type = cell.Prize.Flight.Type, grant = cell.Prize.Flight.Count, originPos = cell.WorldPosition })]);
    }

    private static Cell MakeCell(Prize prize)
    {
        var picture = prize.Picture(cellPicture);
        // The picture is both a child and a field of the cell, so that SendOff can hand over the
        // very node that is on show.
        var cell = new Cell(prize, picture) { Grow = 1, Gap = 2, Scale = Vector2.Zero, Children = { picture } };
        if (prize.Amount != "")
            cell.Children.Add(new Label { Text = prize.Amount, Style = Styles.Heading with { Color = Palette.Brass300 }, Align = Align.Center, Shrinks = true });
        cell.Children.Add(new Locale(prize.Name) { Style = prize.Amount == "" ? Styles.Label : Styles.Small, Align = Align.Center, Shrinks = true, Balances = true });
        return cell;
    }

    private sealed class Cell(Prize prize, Node picture) : Column
    {
        public readonly Prize Prize = prize;
        public readonly Node Picture = picture;
    }
}
