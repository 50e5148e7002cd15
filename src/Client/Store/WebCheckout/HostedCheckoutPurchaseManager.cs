using System.Web;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>
/// Lets the player pay on a web page. The page sends him back by a link that tells of the payment. If he comes back without one, the server is
/// asked what has become of it; either way the goods come with the server's answer, like those of any purchase.
/// </summary>
public sealed class HostedCheckoutPurchaseManager : Singleton<HostedCheckoutPurchaseManager>
{
    public const string PaymentStrategy = "hosted_checkout";

    private const float TimeoutSeconds = 120, PollingInitiateDelay = 4, AskAgainAfter = 1;

    private readonly HashSet<string> awaited = [];   // payments that the player was sent away for
    private readonly HashSet<string> undelivered = [];   // payments whose goods have not come yet

    public void InitiatePurchaseReq(string product)
    {
        if (DebugSwitches.IsOn(DebugPrefs.CustomPurchase))
            PurchaseManager.Try(new() { packageId = product, PaymentStrategy = PaymentStrategy });
        else
            // A stranger's server opens no page that the player has not asked for, and nothing else than a page.
            new Request<InitiatePurchaseResponse>(UserPayloadURI.InitiatePurchase, new InitiatePurchaseRequestMessage
            {
                Payload = new()
                {
                    ProductID = product,
                    Platform = DeviceManager.Os,
                    PaymentStrategy = PaymentStrategy,
                    Metadata = PurchaseManager.GetShownEvent(product) is { } shown ? new() { [InitiatePurchaseRequest.ShownEvent] = shown } : null,
                },
            })
            {
                IsGood = static answer => answer is { ErrorCode: 0, PaymentID.Length: > 0 } && OwnAddresses.IsPage(answer.PaymentUrl),
                Done = answer => OpenPage(answer.PaymentID!, answer.PaymentUrl!),
                MostSeconds = double.PositiveInfinity,
            }.Send();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Machine.FocusGained += TryStartFallbackPolling;
        Stage.Machine.LinkOpened += OnPaymentRedirectDeepLinkActivated;
        Network.RouterJoinAckHandler += AskForUndelivered;
        UserManager.I.Reloading += undelivered.Clear;
        if (Launch.Current.Link is { } link)
            OnPaymentRedirectDeepLinkActivated(link);
    }

    protected override void OnDestroy()
    {
        Stage.Machine.FocusGained -= TryStartFallbackPolling;
        Stage.Machine.LinkOpened -= OnPaymentRedirectDeepLinkActivated;
        Network.RouterJoinAckHandler -= AskForUndelivered;
        base.OnDestroy();
    }

    private void OpenPage(string payment, string page)
    {
        // The answer may come late, and a page of the web must not cover a table.
        if (!Stage.Root.FindAll<HostedCheckoutBuyBtn>().Any(static button => button.IsActive))
            return;
        awaited.Add(payment);
        undelivered.Add(payment);
        After(TimeoutSeconds, () => StopWaiting(payment), payment);
        DeviceManager.OpenLink(Launch.Current.HearsLinks ? page : page + InitiatePurchaseResponse.WithoutWayBack);
    }

    internal void OnDelivered(CompletePurchaseAck receipt) => undelivered.Remove(receipt.OrderID ?? "");

    private void OnPaymentRedirectDeepLinkActivated(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var address))
            return;
        var facts = HttpUtility.ParseQueryString(address.Query);
        if (facts["payment_id"] is not { Length: > 0 } payment)
            return;
        var isAwaited = StopWaiting(payment);
        // The player may have taken long, or started the game anew. What was paid for is delivered all the same.
        if (!isAwaited)
            WhenConnected(payment, () => AskFor(payment));
        else if (facts["transaction_id"] is { Length: > 0 } transaction)
            WhenConnected(payment, () => PayloadSender.Send(UserPayloadURI.Purchase, new CompletePurchaseMessage
            {
                Payload = new() { PkgID = facts["product_id"], TransactionID = transaction, PaymentID = payment },
            }));
    }

    /// <summary>The player may look into the game before he pays, so each return counts. The link may still be on its way, and gets a head start.</summary>
    private void TryStartFallbackPolling()
    {
        if (undelivered.Count > 0 && !IsCallPlanned(nameof(AskForUndelivered)))
            After(PollingInitiateDelay, AskForUndelivered, nameof(AskForUndelivered));
    }

    private bool StopWaiting(string payment)
    {
        CancelCalls(payment);
        return awaited.Remove(payment);
    }

    private void WhenConnected(string payment, Action send) => Every(AskAgainAfter, () =>
    {
        if (!Network.IsConnected)
            return;
        CancelCalls(payment);
        send();
    }, firstAfter: 0, name: payment, realTime: true);

    /// <summary>The question or its answer may have been lost with the line.</summary>
    private void AskForUndelivered()
    {
        if (UserManager.I.userData == null)
            return;
        foreach (var payment in undelivered)
            AskFor(payment);
    }

    private static void AskFor(string payment) => PayloadSender.Send(UserPayloadURI.GetPurchase, new GetPurchaseMessage { Payload = new() { PaymentID = payment } });
}
