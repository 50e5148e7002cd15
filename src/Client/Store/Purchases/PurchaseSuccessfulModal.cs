using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>What was bought comes on the tray. Gold and gems fly from there into the purse when the player takes them.</summary>
public sealed class PurchaseSuccessfulModal : BaseModal
{
    private const float AutoClaimSeconds = 1, GrowSeconds = .25f;

    private static readonly Vector2 cellPicture = new(92, 76);

    private readonly RewardTray tray = new() { Grow = 1 };
    private readonly Locale title = new("ALL_YOURS") { Style = Styles.Display, Align = Align.Center, Shrinks = true, MaxLines = 1 };
    private readonly Row list = new() { Left = 0, Right = 0, Padding = (12, 22), Align = Align.Start, Surface = new PanelSurface() };
    private readonly Button okButton = new("TAKE_IT") { Format = ButtonSize.Large, Glows = true };
    private PurchaseSuccessfulModalData bought = new();
    private bool clicked;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        bought = (PurchaseSuccessfulModalData)data!;
        clicked = false;
        list.Children.Clear();
        tray.Clear();
        foreach (var prize in bought.prizes)
            list.Children.Add(MakeCell(prize));
        okButton.Active = !bought.isAutoClaim;
        tray.ComeDown(ShowGoods);
    }

    public override void HideDone()
    {
        base.HideDone();
        bought.okBtnAction?.Invoke();
    }

    protected override void Build()
    {
        okButton.Clicked += OnOkay;
        Children.Add(container = new Column
        {
            Inset = 0,
            Gap = 20,
            Padding = (32, 24, 32, 84),
            Justify = Align.Center,
            Align = Align.Stretch,
            Children = { tray, title, list, new Column { Padding = (40, 24, 40, 0), Align = Align.Stretch, Children = { okButton } }, new HotKey(Key.Enter, Key.Space) { Buttons = { okButton } } },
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
        foreach (var (i, cell) in list.Children.Index())
            cell.ScaleTo(1, GrowSeconds).With(Eases.OutBack).Delay(.1f * i);
        if (bought.isAutoClaim)
            AfterReal(AutoClaimSeconds, OnOkay);
    }

    private void OnOkay()
    {
        if (clicked || !ModalManager.I.IsModalOpen(this))
            return;
        clicked = true;
        var flights = list.Children.OfType<Cell>().Where(static cell => cell.Prize.Flight.Count > 0)
            .Select(static cell => new EventDataCurrency { type = cell.Prize.Flight.Type, grant = cell.Prize.Flight.Count, originPos = cell.WorldPosition }).ToArray();
        CloseModal();
        // In a game there is no purse on the screen to fly to.
        if (!bought.isAutoClaim)
            ModalManager.I.OpenHudAnimModal(flights);
        EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
    }

    private static Cell MakeCell(Prize prize)
    {
        var cell = new Cell(prize) { Grow = 1, Gap = 2, Scale = Vector2.Zero, Children = { prize.Picture(cellPicture) } };
        if (prize.Amount != "")
            cell.Children.Add(new Label { Text = prize.Amount, Style = Styles.Heading with { Color = Palette.Brass300 }, Align = Align.Center, Shrinks = true });
        cell.Children.Add(new Locale(prize.Name) { Style = prize.Amount == "" ? Styles.Label : Styles.Small, Align = Align.Center, Shrinks = true, Balances = true });
        return cell;
    }

    private sealed class Cell(Prize prize) : Column
    {
        public readonly Prize Prize = prize;
    }
}
