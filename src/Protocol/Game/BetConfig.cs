/*
 * Describes the stakes of each kind of game and checks such a table for faults. BetConfig does the
 * lookups and the common checks; subclasses vary them through StakesKey, MayBeFree, GetBetOptions
 * and FindFaults. A check runs from the public FindFaults to the internal one, which reads the
 * stakes through GetBetOptions, so a subclass with its own list is checked by the same rules. The
 * faults are yielded lazily, so nothing is checked until the caller enumerates them.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Modes;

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

    /// <summary>What the list of stakes is called in the file.</summary>
    protected virtual string StakesKey => "BO";

    /// <summary>
    /// Whether a stake of 0 passes the check; the other stakes must still rise.
    /// </summary>
    protected virtual bool MayBeFree => false;

    /// <summary>Experience for a win; a table without an entry for the kind of win gives none.</summary>
    public int GetXpForWin(WinType winType) => xpsOnWin?.ElementAtOrDefault((int)winType) ?? 0;

    public int GetXpForLose(WinType winType) => xpsOnLose?.ElementAtOrDefault((int)winType) ?? 0;

    /// <summary>
    /// Hands out the list itself, so a change by the caller changes the config.
    /// </summary>
    public virtual List<BetOption> GetBetOptions() => betOptions ?? [];

    /// <summary>
    /// Needs the exact amount; null if no stake has it, with no fallback to the nearest.
    /// </summary>
    public virtual BetOption? GetBetOption(long betAmt) => betOptions?.Find(option => option.betAmount == betAmt);

    public virtual BetOption? GetBetOptionFromBetId(string betID) => betOptions?.Find(option => option.betID == betID);

    public BetOption? GetBetOptionForAllIn() => allInBetOption;

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) => FindFaults(MayBeFree);

    internal IEnumerable<TableFault> FindFaults(bool mayBeFree)
    {
        var stakes = GetBetOptions().ConvertAll(static option => option.betAmount);
        if (stakes.Count == 0)
            yield return new(StakesKey, "must have a stake");
        // Each stake is compared only with its neighbour: 100, 500, 300, 400 gives one fault, at
        // index 2, since 400 is more than 300. A forbidden 0 is reported as such and not for its
        // order as well.
        foreach (var (i, stake) in stakes.Index())
            if (stake == 0 && !mayBeFree)
                yield return new($"{StakesKey}[{i}].BA", "must be more than 0");
            else if (i > 0 && stake <= stakes[i - 1])
                yield return new($"{StakesKey}[{i}].BA", "must be more than the stake before it");
        if (allInBetOption is { betAmount: 0 })
            yield return new("AIBO.BA", "must be more than 0");
        var terms = GetBetOptions().Select((stake, i) => (Place: $"{StakesKey}[{i}]", Stake: stake));
        // The all-in option is held to the same terms under its own key. FindMissingTerm names the
        // first gap only, so a stake without ID and TT shows TT once ID is filled in. A free stake
        // needs no WP.
        foreach (var (place, stake) in allInBetOption is { } allIn ? terms.Append(("AIBO", allIn)) : terms)
            if (FindMissingTerm(stake) is { } missing)
                yield return new($"{place}.{missing}", "is missing or 0: a changed stake needs all that the shipped ones say");
    }

    /// <summary>Without these there is no time to play, or the winner gets nothing.</summary>
    private static string? FindMissingTerm(BetOption stake) => stake switch
    {
        { betID: null or "" } => "ID",
        { turnTime: 0 } => "TT",
        TournamentOption { firstPlayerWinnings: 0 } => "FPW",
        { betAmount: > 0, winPercent: 0 } and not TournamentOption => "WP",
        _ => null,
    };
}

[ConfigType(2)]
public class ClassicBetConfig : BetConfig;

[ConfigType(15)]
public class HypergammonConfig : BetConfig;

[ConfigType(16)]
public class PrivateBetConfig : BetConfig
{
    protected override bool MayBeFree => true;

    /// <summary>
    /// Without a free stake this is the only fault reported; the common checks run once there is
    /// one.
    /// </summary>
    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        GetBetOption(0) is null ? [new("BO[0].BA", "must be 0: friends play for nothing")] : base.FindFaults(tables);
}

[ConfigType(56)]
public class OnboardingBetConfig : BetConfig;

[ConfigType(36)]
public class VipClassicBetConfig : VipBetConfig;

[ConfigType(37)]
public class VipHyperBetConfig : VipBetConfig;

public abstract class VipBetConfig : BetConfig
{
    /// <summary>
    /// The common faults come first, and an all-in option that is present adds one more, even if
    /// its terms are complete.
    /// </summary>
    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        [.. base.FindFaults(tables), .. allInBetOption is null ? Enumerable.Empty<TableFault>() : [new("AIBO", "must be left out: at VIP tables nobody goes all in")]];
}

[ConfigType(46)]
public class PuzzlesBetConfig : BetConfig
{
    protected override bool MayBeFree => true;

    /// <summary>
    /// Looks into another table: each bet id that PuzzlesConfig names must exist here, so a change
    /// to either table can cause a fault.
    /// </summary>
    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        [.. base.FindFaults(tables), .. from bet in tables.GetConfig<PuzzlesConfig>().Stakes where GetBetOptionFromBetId(bet) is null select new TableFault("BO", $"must have {bet}, for which a puzzle is played")];
}

/// <summary>Tournaments have a list of stakes of their own; the inherited one is looked up by bet id alone.</summary>
[ConfigType(9)]
public class TournamentConfig : BetConfig
{
    [JsonPropertyName("TBO")] public List<TournamentOption>? tournBetOptions;
    [JsonPropertyName("tc")] public int tournCapacity;

    protected override string StakesKey => "TBO";

    /// <summary>
    /// A List of TournamentOption cannot pass as a List of BetOption, hence the new list on each
    /// call. Adding to it leaves tournBetOptions alone, but the options in it are the same objects.
    /// </summary>
    public override List<BetOption> GetBetOptions() => [.. tournBetOptions ?? []];

    /// <summary>
    /// The inherited version would search betOptions and miss the tournament stakes.
    /// </summary>
    public override BetOption? GetBetOption(long betAmt) => tournBetOptions?.Find(option => option.betAmount == betAmt);
}
