using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>What a game did to the player's rival race.</summary>
public class ZeduRovodiGameEndData
{
    [JsonPropertyName("RSD")] public int RaceScoreDelta;
    [JsonPropertyName("BU")] public Dictionary<int, ZeduRovodiUserInfo>? users; // the rivals after this game
}

/// <summary>A rival in the race.</summary>
public class ZeduRovodiUserInfo
{
    [JsonPropertyName("nm")] public string? name;
    [JsonPropertyName("pp")] public string? profilePic;
    [JsonPropertyName("cc")] public string? countryCode;
    [JsonPropertyName("rsc")] public int RaceScore;
    [JsonPropertyName("aid")] public string? avatarID;

    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        name = name,
        avatarID = avatarID,
        countryCode = countryCode,
        profilePicURL = profilePic,
        frameID = "",
    };
}
