using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>Sends the player to the web page on which he can pay.</summary>
internal sealed class HostedCheckoutBuyBtn : Button
{
    /// <summary>By then the page is open, or there is none. He may want it again.</summary>
    private const float MostSecondsBusy = 2;

    private string productId = "";

    public HostedCheckoutBuyBtn()
    {
        Text = "BUY_ON_WEB";
        Format = ButtonSize.Large;
        Clicked += OnClicked;
    }

    public void Initialize(string product)
    {
        productId = product;
        Toggle(true);
    }

    private void OnClicked()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        Toggle(false);
        After(MostSecondsBusy, () => Toggle(true));
        HostedCheckoutPurchaseManager.I.InitiatePurchaseReq(productId);
    }

    private void Toggle(bool enable) => (Interactable, Waits) = (enable, !enable);
}
