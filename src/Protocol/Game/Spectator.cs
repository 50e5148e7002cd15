using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>A player who watches a game.</summary>
public class Spectator
{
    [JsonPropertyName("UI")] public string? userId;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("NM")] public string? playerName;
    [JsonPropertyName("AV")] public string? avatarID;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("PPU")] public string? profilePicURL;
}

/// <summary>A player began to watch.</summary>
public class SpectatorAdd : Spectator;

public class SpectatorAddMessage : WireMessage<SpectatorAdd>;

/// <summary>A player stopped watching.</summary>
public class SpectatorRemove : Spectator;

public class SpectatorRemoveMessage : WireMessage<SpectatorRemove>;
