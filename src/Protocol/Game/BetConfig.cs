using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Game;

/// <summary>The stakes of one kind of game, with their terms.</summary>
public abstract class BetConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("xow")] public List<int>? xpsOnWin; // by WinType
    [JsonPropertyName("xol")] public List<int>? xpsOnLose; // by WinType
    [JsonPropertyName("cul")] public int configUnlockLevel; // the level that opens this kind of game
    [JsonPropertyName("BO")] public List<BetOption>? betOptions; // the first one counts as the lowest stake
    [JsonPropertyName("AIBO")] public BetOption? allInBetOption;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>Experience for a win; a table without an entry for the kind of win gives none.</summary>
    public int GetXpForWin(WinType winType) => xpsOnWin?.ElementAtOrDefault((int)winType) ?? 0;

    public int GetXpForLose(WinType winType) => xpsOnLose?.ElementAtOrDefault((int)winType) ?? 0;

    public virtual List<BetOption> GetBetOptions() => betOptions ?? [];

    public virtual BetOption? GetBetOption(long betAmt) => betOptions?.Find(option => option.betAmount == betAmt);

    public virtual BetOption? GetBetOptionFromBetId(string betID) => betOptions?.Find(option => option.betID == betID);

    public BetOption? GetBetOptionForAllIn() => allInBetOption;
}

[ConfigType(2)]
public class ClassicBetConfig : BetConfig;

[ConfigType(15)]
public class HypergammonConfig : BetConfig;

[ConfigType(16)]
public class PrivateBetConfig : BetConfig;

[ConfigType(56)]
public class OnboardingBetConfig : BetConfig;

[ConfigType(36)]
public class VipClassicBetConfig : BetConfig;

[ConfigType(37)]
public class VipHyperBetConfig : BetConfig;

[ConfigType(46)]
public class PuzzlesBetConfig : BetConfig;

/// <summary>Tournaments have a list of stakes of their own; the inherited one is looked up by bet id alone.</summary>
[ConfigType(9)]
public class TournamentConfig : BetConfig
{
    [JsonPropertyName("TBO")] public List<TournamentOption>? tournBetOptions;
    [JsonPropertyName("tc")] public int tournCapacity;

    public override List<BetOption> GetBetOptions() => [.. tournBetOptions ?? []];

    public override BetOption? GetBetOption(long betAmt) => tournBetOptions?.Find(option => option.betAmount == betAmt);
}
