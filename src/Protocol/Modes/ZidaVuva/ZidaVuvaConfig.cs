using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The city of bots: its arenas, who plays there and for which stakes.</summary>
[ConfigType(14)]
public class ZidaVuvaConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ARN")] public Dictionary<int, ZidaVuvaArenaConfig>? ArenaConfig; // by arena

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>Null for an arena that there is not.</summary>
    public ZidaVuvaArenaConfig? GetArenaConfig(int arenaID) => ArenaConfig?.GetValueOrDefault(arenaID);

    /// <summary>By the bot's key, such as "AN1_B1". Players see it elsewhere, too.</summary>
    public ZidaVuvaBotConfig? FindBot(string? key) => Everybody.FirstOrDefault(home => home.Bot.Key == key).Bot;

    /// <summary>Where a bot lives.</summary>
    public ZidaVuvaArenaConfig? FindArena(string? key) => Locate(key) is { } place ? GetArenaConfig(place.ArenaID) : null;

    /// <summary>How a game against a bot names him.</summary>
    public ZidaVuvaGameConfig? Locate(string? key) => Everybody.FirstOrDefault(home => home.Bot.Key == key) is { Bot: { } bot } home
        ? new() { ArenaID = home.Arena, BotID = home.Id, BotKey = key, BotLevel = bot.BotLevel }
        : null;

    /// <summary>The faces that puzzles and other features know by their numbers. Beyond the last one it is the last one.</summary>
    public ZidaVuvaBotConfig? GetFace(int index)
    {
        var faces = Everybody.Where(static home => home.Arena == 1).Select(static home => home.Bot).OrderBy(static bot => bot.BotIndex).ToArray();
        return faces.ElementAtOrDefault(Math.Clamp(index, 0, Math.Max(0, faces.Length - 1)));
    }

    /// <summary>The whole city plays by the first arena's stakes.</summary>
    [JsonIgnore] public BetConfig Stakes => GetArenaConfig(1)?.betConfig ?? new ClassicBetConfig();

    /// <summary>A bot may also play for nothing.</summary>
    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        Stakes.FindFaults(mayBeFree: true).Select(static fault => fault with { Place = $"ARN.1.BC.{fault.Place}" });

    public override IEnumerable<TableFault> FindDoubts() =>
        from home in Everybody
        where string.IsNullOrEmpty(home.Bot.Key)
        select new TableFault($"ARN.{home.Arena}.bots.{home.Id}.key", "is missing, so nobody can play this bot");

    private IEnumerable<(int Arena, int Id, ZidaVuvaBotConfig Bot)> Everybody =>
        from arena in ArenaConfig ?? []
        from bot in arena.Value?.Bots ?? []
        where bot.Value != null
        select (arena.Key, bot.Key, bot.Value);

    /// <summary>Each bot has his own stake, in their order; null if the table ends before him.</summary>
    public BetOption? GetStake(int botID) => Stakes.GetBetOptions().ElementAtOrDefault(botID - 1);
}

public class ZidaVuvaArenaConfig
{
    [JsonPropertyName("key")] public string? Key;
    [JsonPropertyName("bots")] public Dictionary<int, ZidaVuvaBotConfig>? Bots; // by id, from 1
    [JsonPropertyName("BC")] public ClassicBetConfig? betConfig;
}

public class ZidaVuvaBotConfig
{
    [JsonPropertyName("key")] public string? Key;
    [JsonPropertyName("name")] public string? Name; // the key of a text
    [JsonPropertyName("aid")] public string? AvatarID;
    [JsonPropertyName("bi")] public int BotIndex; // from 0
    [JsonPropertyName("bl")] public int BotLevel;

    /// <summary>0 for easy, 1 for medium, 2 for hard.</summary>
    public int GetDifficultyIndex() => Math.Clamp(BotLevel - 3, 0, 2);
}
