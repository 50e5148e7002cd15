using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Store;

/// <summary>Sends a player who would rather pay on the web to the shop's page, and delivers when the player comes back, with or without a word from
/// there.</summary>
internal sealed class WebCheckout(Checkout checkout, Shop shop) : IFeature, IAfterSignIn
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<InitiatePurchaseRequest>(RouterHeader.User, UserPayloadURI.InitiatePurchase, Begin);
        handlers.On<GetPurchase>(RouterHeader.User, UserPayloadURI.GetPurchase, DeliverIfPaid);
    }

    /// <summary>A player may close the game while the page is open, and pay all the same.</summary>
    public IEnumerable<WireMessage> GetNews(long account, Books books) => checkout.DeliverLate(account, books);

    private void Begin(Connection connection, InitiatePurchaseRequest wish)
    {
        var product = wish.ProductID ?? "";
        var payment = checkout.Open(connection.Account, product, wish.Metadata?.GetValueOrDefault(InitiatePurchaseRequest.ShownEvent), isOnWeb: true);
        connection.Send(new InitiatePurchaseResponseMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.InitiatePurchase,
            Payload = new()
            {
                ProductID = product,
                PaymentID = payment,
                PaymentStrategy = wish.PaymentStrategy,
                PaymentUrl = payment is null ? null : connection.WebAddress + PayPage.GetAddress(payment, product),
                ErrorCode = payment is null ? RequestError.Refused : 0,
            },
        });
    }

    /// <summary>Says nothing as long as nothing is paid: the player may still be about to.</summary>
    private void DeliverIfPaid(Connection connection, GetPurchase question)
    {
        if (question.PaymentID is { Length: > 0 } payment && shop.FindToken(payment) is { } token)
            checkout.Complete(connection, new CompletePurchase { PkgID = shop.Find(token)?.Product, TransactionID = token, PaymentID = payment });
    }
}
