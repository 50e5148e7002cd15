using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Protocol.Coop;

/// <summary>All that a player has and has done in the event for two.</summary>
public class CoOpEventData
{
    [JsonPropertyName("eid")] public string? EventId;
    [JsonPropertyName("ammo")] public int Ammo;
    [JsonPropertyName("au")] public int AmmoUsed;
    [JsonPropertyName("obj")] public Dictionary<string, ObjectiveDetail>? ObjectiveInfo; // by the objective's id
    [JsonPropertyName("irc")] public bool IsRewardClaimed; // the grand rewards, for all objectives together
    [JsonPropertyName("ifc")] public bool IsFreeAmmoClaimed;
    [JsonPropertyName("ceii")] public List<CoOpEventBuddyClientInfo>? CoOpEventInviteeInfo; // whom the player has invited
    [JsonPropertyName("ceiri")] public List<CoOpEventBuddyClientInfo>? CoOpEventInviterInfo; // who has invited the player
    [JsonPropertyName("cefed")] public FeatureEventTimeData? featureEventTimeData;
}

/// <summary>What two players build together.</summary>
public class ObjectiveDetail
{
    [JsonPropertyName("obid")] public string? ObjectiveId;
    [JsonPropertyName("prp")] public int ProgressPoints; // of both
    [JsonPropertyName("lvpr")] public int LastViewedProgressPoints; // from where the screen moves on to the present ones
    [JsonPropertyName("oso")] public int ObjectiveSortOrder; // its place on the page, from 1
    [JsonPropertyName("hp")] public bool HasPoked; // the partner has sent a reminder that the player has not seen
    [JsonPropertyName("rcs")] public List<int>? RewardClaimedStages;
    [JsonPropertyName("cepi")] public PlayerMiniInfo? CoOpEventPlayerInfo; // the partner; without a game code when the account is deleted
    [JsonPropertyName("c")] public Dictionary<string, int>? contribution; // points by game code

    public int GetContributionOfPlayer(string? gameCode) => gameCode is null ? 0 : contribution?.GetValueOrDefault(gameCode) ?? 0;
}

public class CoOpEventBuddyClientInfo
{
    [JsonPropertyName("gc")] public string? GameCode;
}
