/*
 * Holds one friend request as plain data; FI is the fbid here and FRI the frame, while in
 * PlayerMiniInfo FI is the frame.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Friends;

/// <summary>A request to become friends.</summary>
public class PendingBuddies
{
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("PU")] public string? profilePicURL;
    [JsonPropertyName("FI")] public string? fbid;
    [JsonPropertyName("FRI")] public string? frameID;
}
