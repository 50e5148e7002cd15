/*
 * Holds the state of a token race and its other racers. The same record reaches the client in
 * UserPayload, in the ULRD message and inside the reward's answer, so a change here touches all
 * three.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>The token race.</summary>
public class LiveOpsRaceData : WireMessage
{
    [JsonPropertyName("RT")] public LiveOpsRaceType raceType;
    /// <summary>
    /// Time left and not a point in time, so the value is only right for the moment at which it was
    /// filled in.
    /// </summary>
    [JsonPropertyName("RET")] public double raceEndTime; // seconds left
    [JsonPropertyName("RL")] public int raceLevel; // 1 to 4
    [JsonPropertyName("RS")] public int raceScore;
    [JsonPropertyName("IC")] public bool isClaimed; // also when there is nothing to claim
    [JsonPropertyName("ICE")] public bool IsRacePartOfCurrentEvent;
    [JsonPropertyName("LBI")] public List<LiveOpsRaceUserInfo>? raceUsersInfo; // the other racers
    /// <summary>
    /// Starts as an empty object, so it is null only if set so or sent as null; its zero times mean
    /// that no event runs.
    /// </summary>
    [JsonPropertyName("fed")] public FeatureEventTimeData? featureEventTimeData = new();
    [JsonPropertyName("nextUpdateTimer")] public double nextUpdateTimer; // seconds until the client asks again
}

public class LiveOpsRaceUserInfo
{
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("PP")] public string? profilePic;
    [JsonPropertyName("FID")] public string? frameID;
    [JsonPropertyName("CC")] public string? countryCode;
    [JsonPropertyName("RSC")] public int raceScore;
    [JsonPropertyName("AID")] public string? avatarID;
    [JsonPropertyName("isUser")] public bool isUser;

    /// <summary>
    /// Copies the racer into the common player record and keeps his frame, whereas the rival race's
    /// method of this name leaves the frame empty.
    /// </summary>
    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        name = name,
        avatarID = avatarID,
        frameID = frameID,
        countryCode = countryCode,
        profilePicURL = profilePic,
    };
}

/// <summary>The theme of the race.</summary>
public enum LiveOpsRaceType
{
    /// <summary>
    /// RT is 0 when absent, which selects this theme.
    /// </summary>
    AirShow = 0,
    RoadStar = 1,
}
