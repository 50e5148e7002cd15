using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The bot of the city that a game is played against.</summary>
public class ZidaVuvaGameConfig
{
    [JsonPropertyName("ai")] public int ArenaID;
    [JsonPropertyName("bi")] public int BotID; // from 1, within the arena
    [JsonPropertyName("bk")] public string? BotKey;
    [JsonPropertyName("bl")] public int BotLevel;
}
