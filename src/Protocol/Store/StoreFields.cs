/*
 * Adds the store's members to three records through partial classes, so each record still travels
 * as one JSON object. A new member needs a JSON name that no other part of its class uses, or the
 * serializer refuses the whole type. The order numbers also run through all parts of a class; they
 * decide where a member is written, not how it is read.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Store;

// What the store's offers and sales add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Lobby
{
    public partial class LobbyInfoGet
    {
        [JsonPropertyName("CISI"), JsonPropertyOrder(2)] public CollectiblesInSaleInfo? collectiblesInSaleInfo;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        [JsonPropertyName("SEVA"), JsonPropertyOrder(20)] public int ActiveTierForEverlastSale;
    }

    public partial class UserPayload
    {
        /// <summary>
        /// Written between PLU at 28 and PPU at 39, which stand in the main declaration of the
        /// record.
        /// </summary>
        [JsonPropertyName("TFD"), JsonPropertyOrder(37)] public Dictionary<string, float>? timeFrameData;
        /// <summary>
        /// JSON keys are text, so offer 7 travels under the key "7".
        /// </summary>
        [JsonPropertyName("AO"), JsonPropertyOrder(40)] public Dictionary<int, float>? activeOffers; // by offer, seconds left
        [JsonPropertyName("DOT"), JsonPropertyOrder(41)] public int devOfferTime;
        [JsonPropertyName("LOB"), JsonPropertyOrder(50)] public List<string>? lastOfferBought;
        [JsonPropertyName("IB"), JsonPropertyOrder(52)] public bool isBuyer;
        [JsonPropertyName("LGRP"), JsonPropertyOrder(77)] public string? LastGemRelatedPurchasePkgId;
        [JsonPropertyName("DGPI"), JsonPropertyOrder(78)] public string? defaultGemPackId;
        [JsonPropertyName("EVD"), JsonPropertyOrder(93)] public EverLastSaleData? everLastSaleData;
        [JsonPropertyName("HCPC"), JsonPropertyOrder(107)] public int HostedCheckoutPaymentCohort;
        [JsonPropertyName("DPS"), JsonPropertyOrder(108)] public string? DefaultPaymentStrategy;
        [JsonPropertyName("BNGNCV1"), JsonPropertyOrder(109)] public int BngnCohortV1;
    }
}
