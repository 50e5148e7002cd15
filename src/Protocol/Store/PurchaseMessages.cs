using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store;

/// <summary>A player wants to buy something. The server opens a payment for it.</summary>
public class CreatePaymentID
{
    [JsonPropertyName("PK")] public string? PkgID;
    [JsonPropertyName("PL")] public int Platform;
    [JsonPropertyName("CISID")] public string? ShownEventID; // for a product that stands for one thing after the other: what the buyer sees
}

public class CreatePaymentIDMessage : WireMessage<CreatePaymentID>;

public class CreatePaymentIDAck
{
    [JsonPropertyName("PK")] public string? PkgID;
    [JsonPropertyName("PI")] public string? PaymentID;
    [JsonPropertyName("ER")] public int ErrorCode;
}

public class CreatePaymentIDAckMessage : WireMessage<CreatePaymentIDAck>;

/// <summary>The store has taken the money. The client that shows its token gets the goods, once.</summary>
public class CompletePurchase
{
    [JsonPropertyName("PK")] public string? PkgID;
    [JsonPropertyName("TX")] public string? TransactionID; // the store's token
    [JsonPropertyName("TK")] public string? GoogleToken;
    [JsonPropertyName("RC")] public string? Receipt;
    [JsonPropertyName("POD")] public int PurchasedOfferID; // 0 if the buyer does not know it any more
    [JsonPropertyName("OID")] public string? OrderID;
    [JsonPropertyName("PID")] public string? PaymentID; // of a payment on the web
}

public class CompletePurchaseMessage : WireMessage<CompletePurchase>;

/// <summary>Testers buy without money.</summary>
public class TestPurchase
{
    [JsonPropertyName("PID")] public string? packageId;
    [JsonPropertyName("PST")] public string? PaymentStrategy;
}

public class TestPurchaseMessage : WireMessage<TestPurchase>;

/// <summary>What a purchase has brought. Each feature that sells has members of its own, and one purchase sets those of one feature only.</summary>
public partial class CompletePurchaseAck
{
    [JsonPropertyName("CO"), JsonPropertyOrder(0)] public long coins;
    [JsonPropertyName("GM"), JsonPropertyOrder(3)] public long gems;
    [JsonPropertyName("SU"), JsonPropertyOrder(4)] public bool success;
    [JsonPropertyName("PK"), JsonPropertyOrder(5)] public string? pkgId;
    [JsonPropertyName("EC"), JsonPropertyOrder(6)] public PurchaseError errorCode;
    [JsonPropertyName("EM"), JsonPropertyOrder(7)] public string? errorMessage; // in place of the words for the code
    [JsonPropertyName("TX"), JsonPropertyOrder(8)] public string? transactionID;
    [JsonPropertyName("OID"), JsonPropertyOrder(9)] public string? OrderID;
    [JsonPropertyName("TY"), JsonPropertyOrder(10)] public long purchaseType;
    [JsonPropertyName("WP"), JsonPropertyOrder(11)] public int welcomePack; // above 0: an offer for a limited time
    [JsonPropertyName("OFID"), JsonPropertyOrder(12)] public int offerID;
    [JsonPropertyName("AO"), JsonPropertyOrder(13)] public Dictionary<int, float>? activeOffers; // that are left, by offer, with their seconds
    [JsonPropertyName("TP"), JsonPropertyOrder(15)] public bool isTestPurchase;
    [JsonPropertyName("LGP"), JsonPropertyOrder(17)] public string? LastGemRelatedPurchasePackID; // always set, also in a refusal
    [JsonPropertyName("EVP"), JsonPropertyOrder(22)] public int ActiveEverLastSaleTierID;
    [JsonPropertyName("EVPP"), JsonPropertyOrder(23)] public List<GameRewardsInfo>? EverlastSalePendingRewards; // of a tier that was paid for too late
    [JsonPropertyName("EVTR"), JsonPropertyOrder(24)] public List<GameRewardsInfo>? EverlastSaleTierRewards;
    [JsonPropertyName("EVPR"), JsonPropertyOrder(25)] public List<GameRewardsInfo>? EverlastSaleProgressBarRewards;
    [JsonPropertyName("EPBUPD"), JsonPropertyOrder(26)] public EndlessSaleProgressBarData? ProgressBarDelta;
    [JsonPropertyName("EVA"), JsonPropertyOrder(27)] public int EndlessSaleAmmo;
    [JsonPropertyName("CISID"), JsonPropertyOrder(28)] public string? CollectiblesInSalesEventId;
    [JsonPropertyName("DSPBR"), JsonPropertyOrder(32)] public List<GameRewardsInfo>? DirectStorePurchaseBenefitRewards; // on top: for buying on the web, or what a members' pack has beside gold and gems
    [JsonPropertyName("BNGNR"), JsonPropertyOrder(34)] public List<GameRewardsInfo>? bngnRewards;
    [JsonPropertyName("DPS"), JsonPropertyOrder(35)] public string? DefaultPaymentStrategy;
}

public class CompletePurchaseAckMessage : WireMessage<CompletePurchaseAck>;

/// <summary>Why the server grants nothing.</summary>
public enum PurchaseError
{
    None = 0,
    Refused = 1,
    Known = 2, // the goods were delivered before: nothing to tell the player
    Pending = 8, // the money is still on its way
}
