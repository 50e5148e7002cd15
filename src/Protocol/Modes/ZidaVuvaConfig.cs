using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The city of bots: its arenas, who plays there and for which stakes.</summary>
public class ZidaVuvaConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ARN")] public Dictionary<int, ZidaVuvaArenaConfig>? ArenaConfig; // by arena

    [JsonIgnore] public override int Version => version;

    /// <summary>Null for an arena that there is not.</summary>
    public ZidaVuvaArenaConfig? GetArenaConfig(int arenaID) => ArenaConfig?.GetValueOrDefault(arenaID);

    /// <summary>By his key, such as "AN1_B1". Others see him elsewhere, too.</summary>
    public ZidaVuvaBotConfig? FindBot(string? key) =>
        ArenaConfig?.Values.SelectMany(static arena => arena.Bots?.Values.AsEnumerable() ?? []).FirstOrDefault(bot => bot.Key == key);
}

public class ZidaVuvaArenaConfig
{
    [JsonPropertyName("key")] public string? Key;
    [JsonPropertyName("bots")] public Dictionary<int, ZidaVuvaBotConfig>? Bots; // by id, from 1
    [JsonPropertyName("BC")] public ClassicBetConfig? betConfig; // arena 1: the stakes of the whole city, one for each bot
}

public class ZidaVuvaBotConfig
{
    [JsonPropertyName("key")] public string? Key;
    [JsonPropertyName("name")] public string? Name; // the key of a text
    [JsonPropertyName("aid")] public string? AvatarID;
    [JsonPropertyName("bi")] public int BotIndex; // from 0
    [JsonPropertyName("bl")] public int BotLevel;
}
