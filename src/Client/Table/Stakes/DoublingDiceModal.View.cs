using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

// It stands in the place of the buttons, or where the board is large between its points: no player can judge an offer without seeing the board, the
// pips and his purse.
public sealed partial class DoublingDiceModal
{
    private const float ButtonHeight = 56, MainShare = 1.25f, DeskButtonHeight = 68, DeskWidth = 800, DeskHeight = 208;

    /// <summary>Whatever lies below can wait.</summary>
    private readonly Lid lid = new() { Top = 0, Bottom = 0, CatchesPointer = true };

    private readonly AnswerTime senderTime = new(), receiverTime = new();
    private readonly Button rejectButton = new("REFUSE") { Kind = ButtonKind.Second, Height = ButtonHeight, Grow = 1 };
    private readonly Button acceptButton = new("ACCEPT") { Height = ButtonHeight, Grow = MainShare };
    private Row answers = null!;
    private OfferFrame confirmView = null!, senderView = null!, receiverView = null!;

    protected override bool Darkens => false;

    protected override bool TakesEnter => false;

    /// <summary>The other's offer may come just as the user clicks where his next roll will be.</summary>
    public override double? TimeToNotice => receiverView.Active ? 1 : null;

    protected override void Build()
    {
        rejectButton.Clicked += OnReject;
        acceptButton.Clicked += OnAccept;
        answers = new Row { Gap = 16, Children = { rejectButton, acceptButton } };
        var choice = new Row
        {
            Gap = 16,
            Children =
            {
                new Button("CANCEL", CloseModal) { Kind = ButtonKind.Second, Height = ButtonHeight, Grow = 1 },
                new Button("DOUBLE", OnConfirmDouble) { Height = ButtonHeight, Grow = MainShare },
            },
        };
        // A player who reaches for something else has thought better of his own double. The other's offer wants an answer.
        lid.Clicked = () =>
        {
            if (confirmView.Active)
                CloseModal();
        };
        Children.Add(lid);
        Children.Add(container = new Node
        {
            Children =
            {
                (confirmView = new OfferFrame("DOUBLE_QUES", "DOUBLE_CONFIRM", new Locale("NEW_STAKE") { Style = Styles.Small }) { Children = { choice } }),
                (senderView = new OfferFrame("DOUBLE_OFFERED", "DOUBLE_WAIT", senderTime)),
                (receiverView = new OfferFrame("DOUBLE_OFFER", "DOUBLE_CHOICE", receiverTime) { Children = { answers } }),
            },
        });
        TakePlace();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Stage.Resized += TakePlace;
        TakePlace();
        ShowRest(true);
    }

    protected override void OnDisable()
    {
        Stage.Resized -= TakePlace;
        ShowRest(false);
        base.OnDisable();
    }

    /// <summary>The lid lies over all buttons of the table, and they look like it.</summary>
    private void ShowRest(bool isCovered)
    {
        (Manager.gameBoard as GameBoard)?.actions.Rests = isCovered;
        foreach (var button in Stage.Scenes.Active?.FindAll<IconButton>() ?? [])
            button.Alpha = isCovered ? ActionBar.RestingAlpha : 1;
    }

    private void TakePlace()
    {
        var desk = DeskPlan.Now;
        lid.Left = lid.Right = -Stage.Side;
        if (desk == null)
        {
            (container.Left, container.Right) = (8, 8);
            container.Size = new Vector2(float.NaN);
            container.Pivot = new Vector2(.5f, 0);
            container.Between((976, .7f), (1130, .84f));
        }
        else
        {
            var (middle, width) = (desk.FreeMiddle, Math.Min(DeskWidth, desk.FreeMiddle.Width - 24));
            container.In(SKRect.Create(middle.MidX - width / 2 - Stage.Side, middle.MidY - DeskHeight / 2, width, DeskHeight));
            container.Pivot = new Vector2(.5f);
        }
        foreach (var view in new[] { confirmView, senderView, receiverView })
            view.IsLarge = desk != null;
        foreach (var button in container.FindAll<Button>())
            button.Height = desk == null ? ButtonHeight : DeskButtonHeight;
    }

    private void ShowStake(long amount, int cube)
    {
        foreach (var view in new[] { confirmView, senderView, receiverView })
            view.ShowStake(amount, cube);
    }

    private sealed class Lid : Node, IClickable
    {
        public Action Clicked { get; set; } = static () => { };

        public bool InvitesClick => false;

        public void OnClick(PointerEvent pointer) => Clicked();
    }
}
