/*
 * Carries one challenge: the room with its mode, type and cost, and the friend who opened it.
 * UserPayload lists such records under "CH", and a ChallengeStatus message later names the
 * challenge by its room id.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Protocol.Friends;

/// <summary>A friend's open challenge to a private game.</summary>
public class ChallengeInfo
{
    [JsonPropertyName("RI")] public string? roomID;
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("PPU")] public string? profilePicURL;
    [JsonPropertyName("AV")] public string? avatarId;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("UI")] public string? userID;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("FB")] public string? fbid;
    /// <summary>
    /// Goes with a ChallengeStatus whose delete is false: the time is over, yet the challenge stays
    /// in the list.
    /// </summary>
    [JsonPropertyName("EX")] public bool expired;
}
