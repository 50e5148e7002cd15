using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Wire;

/// <summary>The first message on a new connection: who is there, as far as the client knows.</summary>
public class RouterJoin
{
    [JsonPropertyName("UI")] public string? userId;
    [JsonPropertyName("DI")] public string? deviceId;
    [JsonPropertyName("os")] public int os; // 1 Android, 2 iPhone, 0 any other
    [JsonPropertyName("cv")] public int clientVersion;
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("gc")] public string? gameCode;
    [JsonPropertyName("nh")] public int? newsHeard; // since the player's record came; null for a client that is about to ask for it
    [JsonPropertyName("ru")] public string? run; // of the program, the same on each connection that it opens until it ends; older clients have none
}

public class RouterJoinMessage : WireMessage<RouterJoin>;
