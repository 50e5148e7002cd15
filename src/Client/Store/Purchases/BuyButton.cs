using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>
/// Buys a product for money. It shows the shop's price or, as long as the shop has told none, the table's. While its purchase is under way it waits.
/// </summary>
public sealed class BuyButton : Button
{
    private const float SecondsBusy = 2;

    private TimedCall? release;
    private string? cost, worth;

    public BuyButton()
    {
        Kind = ButtonKind.Price;
        Clicked += BuyClicked;
    }

    public string packageId { get; private set; } = "";

    public override bool CostsMoney => true;

    /// <summary>The key of what stands on it where the price is told beside it.</summary>
    public string? Caption { get; set; }

    public void Initialise(StoreOption? option)
    {
        if (option != null)
            Initialise(option.pkgId, option.cost, option.currency);
    }

    /// <summary>The usage event that a click is reported as.</summary>
    public string? ClickEvent { get; set; }

    /// <param name="worth">What it costs otherwise. It shows beside the price, struck through.</param>
    public void Initialise(string? product, string? cost, string? currency, string? worth = null)
    {
        packageId = product ?? "";
        (this.cost, this.worth) = (cost, worth);
        if (cost is { Length: > 0 } && currency is { Length: > 0 })
            Text = StoreUtils.GetTablePrice(cost, currency);
        ShowPrice(null);
        Toggle(!PurchaseManager.I.IsUnderWay(packageId));
    }

    public void Toggle(bool enable)
    {
        release?.Cancel();
        Interactable = enable;
        Waits = !enable;
        if (!enable)
            release = After(SecondsBusy, () => Toggle(!PurchaseManager.I.IsUnderWay(packageId)));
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
        if (ClickEvent != null)
            FirebaseManager.LogEvent(ClickEvent);
        EventManager.I.TriggerEvent(EventType.BuyClicked, packageId.ToLower(CultureInfo.InvariantCulture));
        PurchaseManager.I.BuyProductID(packageId);
    }

    private void ShowPrice(EventData? _)
    {
        if (Caption != null)
            Text = Caption;
        if (packageId == "" || Caption != null)
            return;
        Text = StoreUtils.GetPrice(packageId, Text);
        Tail = FormerPrice.Of(packageId, cost, worth) is { Length: > 0 } former
            ? new FormerPrice { Text = former, Style = Styles.Button(Kind, Format, off: false) with { Size = 20, LineHeight = 26, Weight = 700 }, Alpha = .75f }
            : null;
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
        GetPrice(option.pkgId ?? "", option is { cost: { Length: > 0 } cost, currency: { Length: > 0 } currency } ? GetTablePrice(cost, currency) : "");

    /// <summary>What the table asks, as the player's language writes it.</summary>
    public static string GetTablePrice(string cost, string currency) =>
        decimal.TryParse(cost, CultureInfo.InvariantCulture, out var amount) && CurrencyHelper.GetCurrencySymbol(currency) is { Length: > 0 } sign
            ? LocalFigures.Price(amount, sign) : $"{cost} {currency}";

    /// <summary>The shop's price as the device knows it.</summary>
    public static string GetPrice(string product, string fallback) => GamePrefs.GetString(Prefs.StorePrice + product, fallback);
}
