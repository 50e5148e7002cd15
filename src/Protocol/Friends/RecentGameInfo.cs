using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Friends;

/// <summary>A recent opponent.</summary>
public class RecentGameInfo
{
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("PU")] public string? profilePicURL;
    [JsonPropertyName("FI")] public string? fbid;
    [JsonPropertyName("FRI")] public string? frameID;
    [JsonPropertyName("WL")] public long amtWonOrLost; // coins; 0 for a game without a stake
}
