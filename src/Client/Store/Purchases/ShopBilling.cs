using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>Buys at the shop beside the game server, for play money. The player is asked before anything is bought.</summary>
internal sealed class ShopBilling : IBilling
{
    private const int Failed = 1;

    private readonly HashSet<string> asked = [];   // products that a dialog or an answer is still awaited for
    private readonly HashSet<string> unsure = [];   // products that may be paid for: the shop's answer was lost

    /// <summary>
    /// The shop knows a buyer by this: each player on each device, for what somebody has paid for is nothing to the next player who signs in there. It
    /// tells nothing about either, and no other client can guess it.
    /// </summary>
    private static string Buyer => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"buyer {DeviceManager.GetDeviceId()} {UserManager.I.userData?.gameCode}")));

    public async void Initialize(IReadOnlyList<string> products)
    {
        var answer = await Ask<ProductDetailsList>("products", products);
        if (answer == null || PurchaseManager.Instance is not { } manager)
            return;
        manager.UpdateProductDetails(answer);
        foreach (var purchase in answer.Unfinished)
            manager.ValidatePurchase(purchase);
        foreach (var product in unsure.Except(answer.Unfinished.Select(static purchase => purchase.productID)))
            manager.ValidatePurchase(new(product, null, Failed));
        unsure.Clear();
    }

    public async void StartPurchase(string product, string paymentID)
    {
        if (!asked.Add(product))
            return;
        var agreed = await AskPlayer(product);
        var answer = agreed ? await Ask<PostPurchaseResponse>("buy", [product], paymentID) : null;
        asked.Remove(product);
        if (agreed && answer == null)
            unsure.Add(product);
        else
            PurchaseManager.Instance?.ValidatePurchase(answer is { errorCode: 0 } ? answer : new(product, null, Failed));
    }

    public async void FinishPurchase(string product)
    {
        if (await Ask<PostPurchaseResponse>("finish", [product]) != null)
            PurchaseManager.Instance?.FinishPurchase(product);
    }

    private static Task<bool> AskPlayer(string product)
    {
        var answer = new TaskCompletionSource<bool>();
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "SHOP_BUY",
            message = $"{Purchases.GetName(product)}\n{LocaleManager.I.GetLocaleString("SHOP_PLAY_MONEY", ("PRICE", PurchaseManager.I.GetLocalizedPriceString(product)))}".Trim(),
            greenBtnName = "SHOP_BUY_NOW",
            greenBtnAction = _ =>
            {
                answer.SetResult(true);
                ModalManager.I.CloseCommonModal();
            },
            redBtnName = "CANCEL",
            redBtnAction = static _ => ModalManager.I.CloseCommonModal(),
            Over = () => answer.TrySetResult(false),
        });
        return answer.Task;
    }

    /// <summary>
    /// Null if there is no answer, or not for the player who is signed in by then. The shop may have done what it was asked for, so it is asked for its list
    /// soon, which tells what is paid for and not finished.
    /// </summary>
    private static async Task<T?> Ask<T>(string page, IReadOnlyList<string> products, string? paymentID = null) where T : class
    {
        var buyer = Buyer;
        var answer = await Ask<T>(page, new BillingRequest { Buyer = buyer, Products = products, PaymentID = paymentID });
        if (answer != null && buyer == Buyer)
            return answer;
        PurchaseManager.Instance?.AskAgain();
        return null;
    }

    private static async Task<T?> Ask<T>(string page, BillingRequest request) where T : class
    {
        try
        {
            var server = await Launch.Current.Server!;
            var address = new UriBuilder(server) { Scheme = server.Scheme == Uri.UriSchemeWss ? Uri.UriSchemeHttps : Uri.UriSchemeHttp, Path = $"/shop/{page}" }.Uri;
            using var answer = await ServerTrust.Current.Web.PostAsJsonAsync(address, request, BillingRecords.Default.BillingRequest);
            return answer.IsSuccessStatusCode ? (T?)await answer.Content.ReadFromJsonAsync(typeof(T), BillingRecords.Default) : null;
        }
        catch (Exception error)
        {
            Debug.Log($"The shop does not answer: {error.Message}");
            return null;
        }
    }
}
