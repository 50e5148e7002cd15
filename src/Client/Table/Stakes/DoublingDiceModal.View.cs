using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// It stands in the place of the buttons: nobody can judge an offer without seeing the board, the pips and his purse.
public sealed partial class DoublingDiceModal
{
    private const float ButtonHeight = 56, MainShare = 1.25f;

    private readonly AnswerTime senderTime = new(), receiverTime = new();
    private readonly Button rejectButton = new("REFUSE") { Kind = ButtonKind.Second, Height = ButtonHeight, Grow = 1 };
    private readonly Button acceptButton = new("ACCEPT") { Height = ButtonHeight, Grow = MainShare };
    private Row answers = null!;
    private OfferFrame confirmView = null!, senderView = null!, receiverView = null!;

    protected override bool Darkens => false;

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
        // Whatever lies below can wait.
        Children.Add(new Node { Inset = 0, CatchesPointer = true });
        Children.Add(container = new Node
        {
            Left = 8,
            Right = 8,
            Pivot = new Vector2(.5f, 0),
            Children =
            {
                (confirmView = new OfferFrame("DOUBLE_QUES", "DOUBLE_CONFIRM", new Locale("NEW_STAKE") { Style = Styles.Small }) { Children = { choice } }),
                (senderView = new OfferFrame("DOUBLE_OFFERED", "DOUBLE_WAIT", senderTime)),
                (receiverView = new OfferFrame("DOUBLE_OFFER", "DOUBLE_CHOICE", receiverTime) { Children = { answers } }),
            },
        }.Between((976, .7f), (1130, .84f)));
    }

    private void ShowStake(long amount, int cube)
    {
        foreach (var view in new[] { confirmView, senderView, receiverView })
            view.ShowStake(amount, cube);
    }
}
