using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>
/// Takes a purchase from the click to the goods: the server opens a payment, the shop takes the money and gives a token, the server delivers for
/// the token, and only then the shop may forget. Whatever is cut off in between goes on at the next connection.
/// </summary>
public sealed partial class PurchaseManager : Singleton<PurchaseManager>
{
    private const float FirstPause = 3;

    private readonly HashSet<string> underWay = [];   // the player has clicked, and neither goods nor a refusal have come
    private readonly HashSet<string> initiatedPurchases = [];   // the shop has been asked and has not answered yet
    private readonly HashSet<string> deliveredEarly = [];   // before the shop was ready to hear of it
    private readonly Dictionary<string, string> paidTokens = [];   // what the shop gave last for each product
    private Dictionary<string, string> pendingPurchases = [];   // paid and not finished, with the offer that each belonged to
    private float pause = FirstPause;   // before the shop is asked again

    /// <summary>What happens to purchases, by their products.</summary>
    public event Action<string>? PurchaseInitiated, PurchaseFailed, PurchaseCompleted;

    public IBilling Billing { get; set; } = new ShopBilling();

    protected override void OnCreate()
    {
        base.OnCreate();
        Network.RouterJoinAckHandler += AskForUnfinished;
        UserManager.I.Reloading += Reload;
    }

    protected override void OnDestroy()
    {
        Network.RouterJoinAckHandler -= AskForUnfinished;
        base.OnDestroy();
    }

    /// <summary>A player has signed in.</summary>
    public void Initialise()
    {
        pendingPurchases = GamePrefs.GetDictionary(Prefs.PendingPurchasesMap);
        initiatedPurchases.Clear();
        underWay.Clear();
    }

    public void Reload() => ready = false;

    /// <summary>A player who could click again on a silent line would be asked to pay once more for what he has just got.</summary>
    public bool IsUnderWay(string product) => underWay.Contains(product);

    public void BuyProductID(string product)
    {
        if (IsUnderWay(product))
            return;
        PurchaseInitiated?.Invoke(product);
        if (DebugSwitches.IsOn(DebugPrefs.CustomPurchase))
            Try(new() { packageId = product });
        else
        {
            underWay.Add(product);
            new Request<CreatePaymentIDAck>(UserPayloadURI.CreatePaymentID, new CreatePaymentIDMessage { Payload = new() { PkgID = product, Platform = DeviceManager.Os, ShownEventID = GetShownEvent(product) } })
            {
                IsMine = payment => payment.PkgID == product,
                IsRepeated = true,
                MostSeconds = double.PositiveInfinity,
                Failed = () => OnPurchaseFailed(product),
                FailureText = null,
            }.Send();
        }
    }

    /// <summary>Testers pay nothing.</summary>
    internal static void Try(TestPurchase purchase) => new Request<CompletePurchaseAck>(UserPayloadURI.TestPurchase, new TestPurchaseMessage { Payload = purchase })
    {
        AnswerURI = UserPayloadURI.Purchase,
        IsMine = static receipt => receipt.isTestPurchase,
        FailureText = null,
        IsRepeated = true,
    }.Send();

    /// <summary>The server has opened the payment, or refuses to.</summary>
    internal void BuyProduct(CreatePaymentIDAck payment)
    {
        var product = payment.PkgID ?? "";
        // The player may have turned to something else meanwhile, and answer the question by a click that was meant for that.
        if (!Stage.Root.FindAll<BuyButton>().Any(button => button.IsActive && button.packageId == product))
        {
            OnPurchaseFailed(product);
            return;
        }
        if (payment is not { ErrorCode: 0, PaymentID: { Length: > 0 } id } || !productDetailsMap.ContainsKey(product))
        {
            OnPurchaseFailed(product);
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            return;
        }
        initiatedPurchases.Add(product);
        Billing.StartPurchase(product, id);
    }

    /// <summary>The shop has taken the money, or not. It says so again until the purchase is finished.</summary>
    public void ValidatePurchase(PostPurchaseResponse outcome)
    {
        var product = outcome.productID;
        if (outcome is not { errorCode: 0, purchaseToken: { } token })
        {
            OnPurchaseFailed(product);
            return;
        }
        initiatedPurchases.Remove(product);
        paidTokens[product] = token;
        var offer = pendingPurchases.GetValueOrDefault(product);
        if (offer == null)
        {
            pendingPurchases[product] = IsOffer(product) ? ActiveOffer : "";
            StorePending();
        }
        PayloadSender.Send(UserPayloadURI.Purchase, new CompletePurchaseMessage
        {
            Payload = new() { PkgID = product, TransactionID = token, PurchasedOfferID = int.TryParse(offer, CultureInfo.InvariantCulture, out var id) ? id : 0 },
        });
    }

    /// <summary>The server has answered for good. The same product may have been paid for on the web, which settles nothing that was paid here.</summary>
    public void CompletePurchase(string product, string token)
    {
        if (pendingPurchases.ContainsKey(product) && paidTokens.GetValueOrDefault(product) != token)
            return;
        if (ready)
            Billing.FinishPurchase(product);
        else
            deliveredEarly.Add(product);
    }

    /// <summary>The shop has closed its books on the purchase.</summary>
    public void FinishPurchase(string product)
    {
        Forget(product);
        PurchaseCompleted?.Invoke(product);
        TellOfOffers();
    }

    public bool IsPackPurchasePending(string product) => pendingPurchases.ContainsKey(product);

    /// <summary>Whether an offer for a limited time is being bought. Then no other takes its place.</summary>
    public bool IsOfferPurchasePending() => initiatedPurchases.Concat(pendingPurchases.Keys).Any(IsOffer);

    public bool AnyPurchaseInitiated() => initiatedPurchases.Count > 0;

    internal static string? GetShownEvent(string product) => UserManager.I.userData?.Part<CollectiblesInSaleManager>().GetShownEvent(product);

    private static string ActiveOffer => UserManager.I.userData?.Part<Offers>().ActiveID.ToString(CultureInfo.InvariantCulture) ?? "";

    private static bool IsOffer(string product) => Product.IsEdlpPackID(product) || Product.IsWelcomePackID(product);

    private void OnPurchaseFailed(string product)
    {
        if (product == "")
            return;
        Forget(product);
        PurchaseFailed?.Invoke(product);
        TellOfOffers();
    }

    /// <summary>The shop may answer when the player has just been signed out, and what still shows then is about to go.</summary>
    private static void TellOfOffers()
    {
        if (UserManager.I.userData != null)
            EventManager.I.TriggerEvent(EventType.OfferUpdated);
    }

    /// <summary>The server has answered for the money.</summary>
    internal void Release(string product) => underWay.Remove(product);

    private void Forget(string product)
    {
        Release(product);
        initiatedPurchases.Remove(product);
        if (pendingPurchases.Remove(product))
            StorePending();
    }

    private void StorePending()
    {
        GamePrefs.SetDictionary(Prefs.PendingPurchasesMap, pendingPurchases);
        GamePrefs.Flush();
    }

    /// <summary>
    /// An answer of the shop was lost. Each time the pause is twice as long, for some servers have no shop. Without a line the shop is asked as soon as there
    /// is one.
    /// </summary>
    internal void AskAgain()
    {
        CancelCalls(nameof(AskAgain));
        After(pause, () =>
        {
            if (Network.IsConnected)
                AskForUnfinished();
        }, nameof(AskAgain));
        pause *= 2;
    }

    /// <summary>
    /// The connection may have been lost between the money and the goods. Only the shop knows for sure: its answer may be lost as well, and a second
    /// question about the same product, declined, lets the client forget that the first was paid.
    /// </summary>
    private void AskForUnfinished()
    {
        if (UserManager.I.userData != null)
            FetchProductDetails();
    }
}
