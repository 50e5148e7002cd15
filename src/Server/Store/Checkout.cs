using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Store;

/// <summary>Opens payments, and delivers what was paid for: once, however often the buyer asks and whatever is cut off in between.</summary>
internal sealed class Checkout(AccountStore accounts, Shop shop, IEnumerable<ISeller> sellers, WebBenefit webBenefit, ServerSettings settings) : IFeature, IUserRecordPart
{
    private const int MostOpenPayments = 50;

    /// <summary>Play money is endless, and everybody would wait while the purchases of somebody who buys without end are read. The shop forgets the older ones, too, so
    /// nothing is delivered for them again.</summary>
    private const int MostKnown = 50;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<CreatePaymentID>(RouterHeader.User, UserPayloadURI.CreatePaymentID, OpenPayment);
        handlers.On<CompletePurchase>(RouterHeader.User, UserPayloadURI.Purchase, Complete);
        if (settings.IsDevelopment)
            handlers.OnClaim<TestPurchase>(RouterHeader.User, UserPayloadURI.TestPurchase, Try);
    }

    /// <summary>From here on the client's copy of the player holds all that was delivered, so no receipt needs to be repeated.</summary>
    public void AddTo(UserPayload record, Account account, Books books) => books.Change<PurchaseRecord>(account.Id, purchases =>
    {
        purchases.LastReceipts.Clear();
        (record.isBuyer, record.LastGemRelatedPurchasePkgId) = (purchases.Delivered.Count > 0, purchases.LastGemPack);
    });

    /// <summary>Null for what the player cannot buy now.</summary>
    /// <param name="shown">What the product stands for on the player's screen, which may have slept. Null from a client that does not say.</param>
    public string? Open(long account, string product, string? shown, bool isOnWeb = false) => accounts.Change(books =>
    {
        if (sellers.FirstOrDefault(seller => seller.Sells(product, account, books)) is not { } seller)
            return null;
        var meaning = seller.FindMeaning(account, books);
        if (shown is not null && meaning is not null && shown != meaning)
            return null;
        var purchases = books.Read<PurchaseRecord>(account);
        if (purchases.Payments.Count >= MostOpenPayments)
        {
            // What is paid for still waits for its goods.
            if (purchases.Payments.Find(payment => shop.FindToken(payment.ID) is null) is not { } unpaid)
                return null;
            shop.Forget(unpaid.ID);
            purchases.Payments.Remove(unpaid);
        }
        var id = books.Secrets.GetHexString(24, lowercase: true);
        shop.Expect(id, product);
        purchases.Payments.Add(new Payment { ID = id, Product = product, Meaning = meaning, IsOnWeb = isOnWeb });
        books.Write(account, purchases);
        return id;
    });

    private void OpenPayment(Connection connection, CreatePaymentID wish, WireMessage question)
    {
        var product = wish.PkgID ?? "";
        string? payment = null;
        try
        {
            payment = Open(connection.Account, product, wish.ShownEventID);
        }
        finally
        {
            // The price takes no click until there is an answer.
            connection.Send(new CreatePaymentIDAckMessage
            {
                RouterHeader = RouterHeader.User,
                PayloadURI = UserPayloadURI.CreatePaymentID,
                Sequence = question.Sequence,
                Payload = new() { PkgID = product, PaymentID = payment, ErrorCode = payment is null ? RequestError.Refused : 0 },
            });
        }
    }

    public void Complete(Connection connection, CompletePurchase purchase) => connection.Send(accounts.Change(books =>
    {
        var receipt = MakeMessage(Complete(connection.Account, purchase, books));
        // If the line breaks now, the next one has to begin with this: whatever tells of the whole album there holds the cards already.
        return books.HasChanged ? News.Keep([receipt], connection, books)[0] : receipt;
    }));

    /// <summary>
    /// Delivers what was paid for by a player who has heard no more of it: the page on the web was still open when he left the game, or he was signed
    /// out before his client could ask for the goods, and the shop on his device has told somebody else.
    /// </summary>
    public IEnumerable<WireMessage> DeliverLate(long account, Books books)
    {
        foreach (var payment in books.Read<PurchaseRecord>(account).Payments)
            if (shop.FindToken(payment.ID) is { } token
                && Complete(account, new CompletePurchase { PkgID = payment.Product, TransactionID = token, PaymentID = payment.ID }, books) is { success: true } receipt)
                yield return MakeMessage(receipt);
    }

    private CompletePurchaseAck Complete(long account, CompletePurchase purchase, Books books)
    {
        var purchases = books.Read<PurchaseRecord>(account);
        var token = purchase.TransactionID ?? "";
        if (purchases.Delivered.Contains(token))
            return purchases.LastReceipts.GetValueOrDefault(token) ?? Refuse(purchase, purchases, PurchaseError.Known);
        if (shop.Find(token) is not { } paid || purchases.Payments.Find(payment => payment.ID == paid.PaymentID && payment.Product == paid.Product) is not { } payment)
            return Refuse(purchase, purchases, PurchaseError.Refused);
        return Deliver(new Sale(account, paid.Product, payment.Meaning), token, isTest: false, books, payment)
            ?? Refuse(purchase, purchases, PurchaseError.Pending);
    }

    private CompletePurchaseAckMessage Try(TestPurchase wish, long account, Books books)
    {
        var token = "test " + settings.Secrets.GetHexString(8, lowercase: true);
        return MakeMessage(Deliver(new Sale(account, wish.packageId ?? ""), token, isTest: true, books)
            ?? Refuse(new CompletePurchase { PkgID = wish.packageId, TransactionID = token }, books.Read<PurchaseRecord>(account), PurchaseError.Refused));
    }

    /// <summary>Null if no feature could deliver. Then nothing is booked, and the shop will report the purchase again.</summary>
    private CompletePurchaseAck? Deliver(Sale sale, string token, bool isTest, Books books, Payment? payment = null)
    {
        var receipt = new CompletePurchaseAck { success = true, pkgId = sale.Product, transactionID = token, OrderID = payment?.ID, isTestPurchase = isTest };
        var isDelivered = false;
        foreach (var seller in sellers)
            if (!isDelivered)
                books.Try(() => isDelivered = seller.Deliver(sale, receipt, books), error => settings.Log($"A purchase waits for delivery: {error}"));
        if (!isDelivered)
            return null;
        if (payment is { IsOnWeb: true })
            webBenefit.Give(sale, receipt, books);
        books.Change<PurchaseRecord>(sale.Account, purchases =>
        {
            if (Product.IsGemPackOption(sale.Product) || Product.IsEdlpPackID(sale.Product) || Product.IsWelcomePackID(sale.Product))
                purchases.LastGemPack = sale.Product;
            receipt.LastGemRelatedPurchasePackID = purchases.LastGemPack;
            purchases.Delivered.Add(token);
            purchases.Payments.RemoveAll(open => open.ID == payment?.ID);
            purchases.LastReceipts[token] = receipt;
            while (purchases.Delivered is { Count: > MostKnown } and [var oldest, ..])
            {
                shop.ForgetPurchase(oldest);
                purchases.LastReceipts.Remove(oldest);
                purchases.Delivered.RemoveAt(0);
            }
        });
        return receipt;
    }

    private static CompletePurchaseAck Refuse(CompletePurchase purchase, PurchaseRecord purchases, PurchaseError reason) => new()
    {
        pkgId = purchase.PkgID,
        transactionID = purchase.TransactionID,
        errorCode = reason,
        LastGemRelatedPurchasePackID = purchases.LastGemPack,
    };

    private static CompletePurchaseAckMessage MakeMessage(CompletePurchaseAck receipt) => new() { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.Purchase, Payload = receipt };
}

internal sealed class PurchaseRecord : IRecord
{
    public static string Key => "purchases";

    public List<Payment> Payments = [];   // opened, and nothing was delivered for them yet
    public List<string> Delivered = [];   // by the shop's token, the last ones
    public Dictionary<string, CompletePurchaseAck> LastReceipts = [];   // since the player's record was sent last
    public string LastGemPack = "";
}

internal sealed class Payment
{
    public string ID = "", Product = "";
    public string? Meaning; // see Sale
    public bool IsOnWeb;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PurchaseRecord))]
internal sealed partial class PurchaseRecordJson : JsonSerializerContext;
