/*
 * Holds in one flat record the room a link leads to and the profile of the player who sent it.
 * PlatformRecords registers it bare, without a WireMessage around it, and turns on fields, which
 * System.Text.Json would otherwise skip.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Protocol.Platform;

/// <summary>What a link from one player to another carries.</summary>
public class ShareData
{
    /// <summary>
    /// A number here, while PayloadObject has a text under the same key.
    /// </summary>
    [JsonPropertyName("EX")] public long expiry; // in seconds since 1970
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("RI")] public string? roomId;
    [JsonPropertyName("FBID")] public string? fbid; // of the sender, as the rest
    [JsonPropertyName("AV")] public string? avatarId;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("UI")] public string? userID;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("SID")] public string? senderID;
    [JsonPropertyName("BID")] public int badgeID;
    [JsonPropertyName("TY")] public BranchType type;
    [JsonPropertyName("CLC")] public string? clubCode;
}
