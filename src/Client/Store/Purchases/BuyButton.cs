using System.Globalization;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>
/// Buys a product for money. It shows the shop's price or, as long as the shop has told none, the table's. While its purchase begins it waits;
/// after two seconds it takes clicks again, whatever became of it.
/// </summary>
public sealed class BuyButton : Button
{
    private const float MostSecondsBusy = 2;

    private TimedCall? release;

    public BuyButton()
    {
        Kind = ButtonKind.Price;
        Clicked += BuyClicked;
    }

    public string packageId { get; private set; } = "";

    public void Initialise(StoreOption? option)
    {
        if (option == null)
            return;
        packageId = option.pkgId ?? "";
        var price = StoreUtils.GetPrice(option);
        if (price != "")
            Text = price;
        Toggle(true);
    }

    public void Toggle(bool enable)
    {
        release?.Cancel();
        Interactable = enable;
        Waits = !enable;
        if (!enable)
            release = After(MostSecondsBusy, () => Toggle(true));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        PurchaseManager.I.PurchaseFailed += OnPurchaseEnded;
        PurchaseManager.I.PurchaseCompleted += OnPurchaseEnded;
        EventManager.I.StartListening(EventType.LocalPriceFetched, ShowPrice);
        ShowPrice(null);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (PurchaseManager.Instance is { } manager)
        {
            manager.PurchaseFailed -= OnPurchaseEnded;
            manager.PurchaseCompleted -= OnPurchaseEnded;
        }
        EventManager.Instance?.StopListening(EventType.LocalPriceFetched, ShowPrice);
    }

    private void BuyClicked()
    {
        if (!Interactable || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        Toggle(false);
        EventManager.I.TriggerEvent(EventType.BuyClicked, packageId.ToLower(CultureInfo.InvariantCulture));
        PurchaseManager.I.BuyProductID(packageId);
    }

    private void ShowPrice(EventData? _)
    {
        if (packageId != "")
            Text = StoreUtils.GetPrice(packageId, Text);
    }

    private void OnPurchaseEnded(string product)
    {
        if (product == packageId)
            Toggle(true);
    }
}

public static class StoreUtils
{
    /// <summary>The shop's price or, as long as the shop has told none, the table's.</summary>
    public static string GetPrice(StoreOption option) =>
        GetPrice(option.pkgId ?? "", option is { cost: { Length: > 0 } cost, currency: { Length: > 0 } currency } ? $"{cost} {currency}" : "");

    /// <summary>The shop's price as the device knows it.</summary>
    public static string GetPrice(string product, string fallback) => GamePrefs.GetString(Prefs.StorePrice + product, fallback);
}
