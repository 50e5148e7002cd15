using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store;

/// <summary>A player wants to buy something. The server opens a payment for it.</summary>
public class CreatePaymentID
{
    [JsonPropertyName("PK")] public string? PkgID;
    [JsonPropertyName("PL")] public int Platform;
}

public class CreatePaymentIDMessage : WireMessage<CreatePaymentID>;

public class CreatePaymentIDAck
{
    [JsonPropertyName("PK")] public string? PkgID;
    [JsonPropertyName("PI")] public string? PaymentID;
    [JsonPropertyName("ER")] public int ErrorCode;
}

public class CreatePaymentIDAckMessage : WireMessage<CreatePaymentIDAck>;

/// <summary>The store has taken the money. Whoever shows its token gets the goods, once.</summary>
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
public class CompletePurchaseAck
{
    [JsonPropertyName("CO")] public long coins;
    [JsonPropertyName("CB")] public int cardBonus;
    [JsonPropertyName("CB100")] public int cardBonus100;
    [JsonPropertyName("GM")] public long gems;
    [JsonPropertyName("SU")] public bool success;
    [JsonPropertyName("PK")] public string? pkgId;
    [JsonPropertyName("EC")] public PurchaseError errorCode;
    [JsonPropertyName("EM")] public string? errorMessage; // in place of the words for the code
    [JsonPropertyName("TX")] public string? transactionID;
    [JsonPropertyName("OID")] public string? OrderID;
    [JsonPropertyName("TY")] public long purchaseType;
    [JsonPropertyName("WP")] public int welcomePack; // above 0: an offer for a limited time
    [JsonPropertyName("OFID")] public int offerID;
    [JsonPropertyName("AO")] public Dictionary<int, float>? activeOffers; // that are left, by offer, with their seconds
    [JsonPropertyName("XM")] public int xpBoostMinutes;
    [JsonPropertyName("TP")] public bool isTestPurchase;
    [JsonPropertyName("SP")] public int seasonPassNumber;
    [JsonPropertyName("LGP")] public string? LastGemRelatedPurchasePackID; // always set, also in a refusal
    [JsonPropertyName("RP")] public int royalPassForEventID;
    [JsonPropertyName("TD")] public int tumbleDicePurchased;
    [JsonPropertyName("MPS")] public int vadavariReroForEventID;
    [JsonPropertyName("MPSP")] public int propellerPurchased;
    [JsonPropertyName("EVP")] public int ActiveEverLastSaleTierID;
    [JsonPropertyName("EVPP")] public List<GameRewardsInfo>? EverlastSalePendingRewards; // of a tier that was paid for too late
    [JsonPropertyName("EVTR")] public List<GameRewardsInfo>? EverlastSaleTierRewards;
    [JsonPropertyName("EVPR")] public List<GameRewardsInfo>? EverlastSaleProgressBarRewards;
    [JsonPropertyName("EPBUPD")] public EndlessSaleProgressBarData? ProgressBarDelta;
    [JsonPropertyName("EVA")] public int EndlessSaleAmmo;
    [JsonPropertyName("CISID")] public string? CollectiblesInSalesEventId;
    [JsonPropertyName("VIPD")] public VipData? vipData;
    [JsonPropertyName("CSPD")] public CcSalesPackData? ccSalesPackData;
    [JsonPropertyName("CCSPR")] public List<GameRewardsInfo>? ccSalesPackRewards;
    [JsonPropertyName("DSPBR")] public List<GameRewardsInfo>? DirectStorePurchaseBenefitRewards; // for buying on the web
    [JsonPropertyName("SPBP")] public int spBonusPoints;
    [JsonPropertyName("BNGNR")] public List<GameRewardsInfo>? bngnRewards;
    [JsonPropertyName("DPS")] public string? DefaultPaymentStrategy;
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
