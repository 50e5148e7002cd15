using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.User;

/// <summary>The levels of a player: how much experience each one takes, its title and what reaching it gives.</summary>
[ConfigType(3)]
public class LevelConfig : Config
{
    /// <summary>Of all levels together. What a player has is counted in whole numbers that end at twice as much.</summary>
    private const int MostExperience = 1_000_000_000;

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("levels")] public List<Level>? levels; // level 1 first

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        GetMaxXpForLevel(Levels.Count) > MostExperience ? [new("levels", $"must not take more than {MostExperience} experience (max) together")] : [];

    /// <summary>The level of an experience total; 0 while the table is empty.</summary>
    public int GetLevelForXp(long xp)
    {
        var end = 0L;
        var passed = 0;
        foreach (var level in Levels)
        {
            end += level.max;
            if (end > xp) break;
            passed++;
        }
        return Math.Min(passed + 1, Levels.Count);
    }

    /// <summary>The experience total at which a level ends. Level 0 stands for the last one.</summary>
    public long GetMaxXpForLevel(int level) => Levels.Take(level > 0 ? level : Levels.Count).Sum(entry => (long)entry.max);

    public long GetMinXpForLevel(int level) => level < 2 ? 0 : GetMaxXpForLevel(level - 1);

    /// <summary>What has been gained since the present level began, and what it takes from there to the next one. In the last level the way ends.</summary>
    /// <param name="goal">A level further away, to which the way leads instead.</param>
    public (long Gained, long Needed) GetProgress(long xp, int goal = 0)
    {
        var level = GetLevelForXp(xp);
        var (from, to) = (GetMinXpForLevel(level), GetMinXpForLevel(Math.Max(goal, level + 1)));
        return (Math.Min(xp, to) - from, to - from);
    }

    /// <summary>The title of a level, as stored or localised.</summary>
    /// <param name="localise">Gives the text of a localisation key. What follows " - " in a title is no part of the
    /// key and stays as it is.</param>
    public string GetSignForLevel(int level, Func<string, string>? localise = null)
    {
        if (Levels.Count == 0) return "";
        var sign = Levels[Math.Clamp(level, 1, Levels.Count) - 1].sign ?? "";
        if (localise is null) return sign;
        var keyLength = sign.IndexOf(" - ", StringComparison.Ordinal);
        return keyLength < 0 ? localise(sign) : localise(sign[..keyLength]) + sign[keyLength..];
    }

    private List<Level> Levels => levels ?? [];
}

public struct Level
{
    [JsonPropertyName("max")] public int max; // the experience to pass through this level
    [JsonPropertyName("sign")] public string? sign;
    [JsonPropertyName("coins")] public long coins;
    [JsonPropertyName("gems")] public long gems;
    [JsonPropertyName("ticket")] public int betTicket;
    [JsonPropertyName("hgticket")] public int hypergammonBetTicket;
}
