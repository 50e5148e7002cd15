/*
 * Lays out the full-screen sale popup and switches it between its looks. Build puts the close
 * button, timer, title, bell, board and purchase area into one container and adds the watch that
 * closes the popup after a purchase. Show then fills these same nodes from the current event, and
 * may run again whenever the sale changes. HidePurchase and ShowPurchase frame the dice's
 * entrance: the first takes the offer away, the second fades it back in.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

// The piece stands on a table in the observatory: dice under a glass bell, a board laid open.
public sealed partial class CollectiblesInSalePopup
{
    private const float ShowSeconds = .35f;

    private readonly Locale title = new() { Style = Styles.Display with { Size = 56, LineHeight = 66 }, Align = Align.Center, MaxLines = 1, Shrinks = true, Left = 24, Right = 24 };
    private readonly TimeChip timer = new();
    private readonly DiceBell bell = new() { Scale = new Vector2(2.1f) };
    private readonly TiltedBoard board = new() { Size = new Vector2(340, 360) };
    private readonly IconButton replayButton;
    private readonly Node purchase = new() { Left = 0, Right = 0, Top = 0, Bottom = 0 };
    private readonly GoodsPanel goods = new() { Left = 32, Right = 32 };
    private readonly BuyButton buyButton = new() { Kind = ButtonKind.Main, Format = ButtonSize.Large, LetterSize = 32, Glows = true, Left = 72, Right = 72 };
    private readonly Button gotItButton = new("GOT_IT") { Name = "GotIt", Format = ButtonSize.Large, Left = 72, Right = 72 };
    private PurchaseWatch purchases = null!;

    public CollectiblesInSalePopup()
    {
        // Made here and not beside its field, because a field initialiser cannot refer to the
        // instance method OnReplayClick.
        replayButton = new IconButton(Icons.Refresh, OnReplayClick) { Name = "Replay", End = 32 };
        container.Children.Add(replayButton.At(590, .5f));
    }

    protected override bool Darkens => false;

    protected override void Build()
    {
        isFullScreenModal = true;
        bell.Clicked += OnPremiumDiceClick;
        gotItButton.Clicked += CloseModal;
        // Both buttons take the same place at 922, so just one may be active; Show sees to that.
        purchase.Children.Add([goods.At(680, .6f), buyButton.At(922, .75f), gotItButton.At(922, .75f)]);
        Children.Add(container = new Node
        {
            Inset = 0,
            Children =
            {
                new Row { Left = 24, Right = 24, Top = 20, Height = 64, Justify = Align.SpaceBetween, Children = { new IconButton(Icons.Close, CloseModal) { Name = "Close" }, timer } },
                title.At(100, .2f),
                board.At(262, .4f),
                bell.At(330, .4f),
                purchase,
            },
        });
        Children.Add(purchases = new PurchaseWatch { Bought = CloseModal });
    }

    /// <summary>
    /// Any reward that is not dice goes the way of the board, with an empty id if it has no board
    /// info. A dice event with an entrance shows buy and replay while the sale is open, but only
    /// the got-it button before it.
    /// </summary>
    private void Show(CollectiblesInSaleEventConfig sold, bool isOpen)
    {
        title.SetLocaleText(Sale.Name);
        timer.StartTimer(Sale.TimeLeft, isOpen ? "ENDS_IN" : "STARTS_IN");
        bell.Active = sold.PrimaryReward.type == GameRewardType.Dice;
        board.Active = !bell.Active;
        // A board needs more room to lie than a bell to stand.
        Surface = bell.Active ? new OfferRoom("observatory") : new OfferRoom("observatory", Edge: 240);
        if (bell.Active)
            bell.Dice = sold.PrimaryReward.diceInfo.diceId;
        else
            board.Picture = new BoardCollectible(sold.PrimaryReward.boardSkinInfo?.boardSkinId ?? "", null).Picture;
        goods.Show([.. (sold.SecondaryRewards ?? []).Select(static reward => (Prize.Of(reward), false))], praiseText: "");
        (buyButton.Active, gotItButton.Active, replayButton.Active) = (isOpen, !isOpen, isOpen && sold.HasIntroAnimation && bell.Active);
        buyButton.Initialise(StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.CollectiblesSale).FirstOrDefault());
    }

    private void HidePurchase()
    {
        // A fade left over from ShowPurchase would go on raising the alpha after it is set to 0.
        // The replay button lies outside the purchase node, so its input is shut off separately.
        Stage.Tweens.KillAll(purchase);
        (purchase.Alpha, purchase.TakesInput, replayButton.TakesInput) = (0, false, false);
    }

    private void ShowPurchase()
    {
        // Input is back at once, while the fade still runs for .35 seconds.
        purchase.TakesInput = replayButton.TakesInput = true;
        purchase.FadeTo(1, ShowSeconds);
    }
}
