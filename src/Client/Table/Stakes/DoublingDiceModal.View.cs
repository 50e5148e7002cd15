using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

// It stands where the user's panel and buttons are: nobody can judge an offer without seeing the board.
public sealed partial class DoublingDiceModal
{
    private const float ButtonHeight = 64, MainShare = 1.25f;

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
            Left = 16,
            Right = 16,
            Pivot = new Vector2(.5f, 0),
            Children =
            {
                (confirmView = new OfferFrame("DOUBLE_QUES", "DOUBLE_CONFIRM") { Children = { choice } }),
                (senderView = new OfferFrame("DOUBLE_OFFERED", "DOUBLE_WAIT") { Children = { senderTime } }),
                (receiverView = new OfferFrame("DOUBLE_OFFER", "DOUBLE_CHOICE") { Children = { receiverTime, answers } }),
            },
        }.Between((876, .58f), (1120, .74f)));
    }

    private void ShowStake(long amount, int cube)
    {
        foreach (var view in new[] { confirmView, senderView, receiverView })
            view.ShowStake(amount, cube);
    }
}
