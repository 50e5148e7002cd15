using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>The player shows that he is online, or hides it.</summary>
public class StatusSet
{
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("gc")] public string? gameCode;
    [JsonPropertyName("cid")] public string? clubid;
    [JsonPropertyName("sts")] public bool status; // true: hidden
}

public class StatusSetMessage : WireMessage<StatusSet>;

/// <summary>Asks who of the player's friends is online.</summary>
public class StatusGet
{
    [JsonPropertyName("fbt")] public string? fbToken;
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("ill")] public bool isLimitedLogin;
    [JsonPropertyName("gc")] public string? gameCode;
    [JsonPropertyName("cv")] public int clientVersion;
    [JsonPropertyName("gb")] public bool gameBuddy; // there is at least one
    [JsonPropertyName("cid")] public string? clubid;
    [JsonPropertyName("fr")] public string? friends;
}

public class StatusGetMessage : WireMessage<StatusGet>;

/// <summary>Asks about the players with these game codes.</summary>
public class BuddyStatusGetMessage : WireMessage<List<string>>;

/// <summary>Who is online and where: "1:mode:match" by player, "0:0:0" for who is not.</summary>
public class StatusUpdate
{
    [JsonPropertyName("RF")] public bool refresh; // friends who are not listed are offline
    [JsonPropertyName("LS")] public Dictionary<string, string>? list; // by social id
    [JsonPropertyName("GB")] public Dictionary<string, string>? buddiesList; // by game code
    [JsonPropertyName("CAC")] public int clubActiveCount;
}

public class StatusUpdateMessage : WireMessage<StatusUpdate>;
