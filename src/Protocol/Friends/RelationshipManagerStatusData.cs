/*
 * Carries whether the popup may be shown and, in RmData, whom it would present. The two are
 * independent values, so CanShowPopup can be true while RmData is null.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Friends;

/// <summary>The offer of a personal contact.</summary>
public class RelationshipManagerStatusData
{
    [JsonPropertyName("CSP")] public bool CanShowPopup;
    [JsonPropertyName("RD")] public RelationshipManagerData? RmData;
}

public class RelationshipManagerData
{
    [JsonPropertyName("ID")] public string? RmId;
    [JsonPropertyName("NM")] public string? RmName;
    [JsonPropertyName("URL")] public string? RmProfileUrl;
    [JsonPropertyName("WN")] public string? WhatsappContact;
}
