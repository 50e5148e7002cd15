/*
 * Offers one pack with two buttons, one for the native store and one for the web page. Initialize
 * fills the controls that Build arranges, and keeps the product's id. Both buttons get that id and
 * start their purchases themselves; the sheet only listens for PurchaseAck and closes when the id
 * in it is its own.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Store;

/// <summary>One pack and two ways to pay for it.</summary>
/// <param name="extraRewards">What comes on top of it for paying on the web.</param>
public sealed class StoreSelectionSheetData(string product, string price, IReadOnlyList<GameRewardsInfo> rewards, IReadOnlyList<GameRewardsInfo> extraRewards) : ModalData
{
    public readonly string ProductID = product, PriceString = price;
    public readonly IReadOnlyList<GameRewardsInfo> Rewards = rewards, ExtraRewards = extraRewards;
}

/// <summary>Lets the player choose whether he pays here or on a web page. It goes as soon as the server has answered his purchase.</summary>
public sealed class StoreSelectionSheet : SlidingPopup
{
    private static readonly Vector2 extraRoom = new(44, 36);

    private readonly Label priceText = new() { Style = Styles.Title, Align = Align.Center };
    private readonly GoodsPanel rewardItems = new();
    private readonly Row extraRewardItems = new() { Gap = 10, Justify = Align.Center };
    private readonly BuyButton nativeStoreButton = new() { Format = ButtonSize.Large, Kind = ButtonKind.Second, Caption = "HC_BTN_TEXT_0" };
    private readonly HostedCheckoutBuyBtn hostedCheckoutBuyBtn = new();
    private string product = "";

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The data is required: null or another kind of ModalData throws here.
        var pack = (StoreSelectionSheetData)data!;
        product = pack.ProductID;
        // The price is handed over with a dollar sign, so "4.99" goes in as "4.99 $".
        priceText.Text = StoreUtils.GetPrice(product, $"{pack.PriceString} $");
        rewardItems.Show([.. pack.Rewards.Select(static reward => (Prize.Of(reward), false))], "");
        ShowExtra(pack.ExtraRewards);
        nativeStoreButton.Initialise(product, null, null);
        hostedCheckoutBuyBtn.Initialize(product);
    }

    protected override void Build()
    {
        fadeInFadeOut = false;
        // The extras stand directly below the web button and above the native one, so that they
        // read as belonging to the web.
        Children.Add(container = new SheetFrame
        {
            Padding = (40, 44, 40, 32),
            Gap = 18,
            Children = { priceText, rewardItems, hostedCheckoutBuyBtn, extraRewardItems, nativeStoreButton },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.PurchaseAck] = data =>
        {
            data.GetValue(out string answered);
            // An answer about another product leaves the sheet open. Only the id is compared, so
            // the sheet closes whatever the outcome of the purchase was.
            if (answered == product)
                CloseModal();
        };
    }

    private void ShowExtra(IReadOnlyList<GameRewardsInfo> rewards)
    {
        // Without this, a further Initialize would add its ribbon and rewards to those of the pack
        // before.
        extraRewardItems.Children.Clear();
        // With no extras the whole row is hidden, and the ribbon that is added next does not show.
        extraRewardItems.Active = rewards.Count > 0;
        extraRewardItems.Children.Add(new Ui.Components.Ribbon("EXTRA", RibbonKind.Value));
        foreach (var reward in rewards)
            extraRewardItems.Children.Add([RewardLooks.GetPicture(reward, extraRoom), new Label(OfferGoods.GetWord(reward)) { Style = Styles.Label }]);
    }
}
