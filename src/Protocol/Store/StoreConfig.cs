using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Store;

/// <summary>All packs that the store can sell, by section and by cohort of players.</summary>
[ConfigType(1)]
public class StoreConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("SS")] public Dictionary<string, List<StoreOption>>? storeSections; // for clients that know no cohorts
    [JsonPropertyName("cohorted_store_sections")] public Dictionary<string, Dictionary<string, List<StoreOption>>?>? cohortedStoreSections;
    [JsonPropertyName("limited_time_offers")] public Dictionary<string, List<StoreOption>>? limitedTimeOffers;
    [JsonPropertyName("vip_low_gold_packs")] public List<StoreOption>? vipLowGoldPacks;
    [JsonPropertyName("extra_pkg_ids_to_fetch")] public List<string>? extraPackIDsToFetch; // products that are sold elsewhere than here

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>Something is for sale in every section, or players meet a button without a price. Members' packs have a table of their own.</summary>
    public override IEnumerable<TableFault> FindDoubts() =>
        from section in Enum.GetValues<StoreType>()
        where section is not (StoreType.None or StoreType.VIP)
        let cohorts = cohortedStoreSections?.GetValueOrDefault(NameOf(section))
        where cohorts is not { Count: > 0 } || cohorts.Values.Any(static packs => packs.Count == 0)
        select new TableFault($"cohorted_store_sections.{NameOf(section)}", "must have packs, as in the shipped table");

    /// <summary>The packs of a section in their order, as this cohort sees them. A cohort without packs of its own sees those of the first one.</summary>
    public IReadOnlyList<StoreOption> GetStoreOptions(StoreType storeType, int cohort) =>
        cohortedStoreSections?.GetValueOrDefault(NameOf(storeType)) is not { Count: > 0 } cohorts ? []
        : cohorts.GetValueOrDefault(cohort.ToString(CultureInfo.InvariantCulture)) ?? cohorts.First().Value;

    /// <summary>Some section has packs for these players alone.</summary>
    public bool HasCohort(int cohort) => cohortedStoreSections?.Values.Any(cohorts => cohorts?.ContainsKey(cohort.ToString(CultureInfo.InvariantCulture)) == true) == true;

    public IReadOnlyList<StoreOption> GetLimitedTimeOffers(StoreType storeType) => limitedTimeOffers?.GetValueOrDefault(NameOf(storeType)) ?? [];

    /// <summary>Every pack of this table with its section, no matter which players see it. Some have more than one.</summary>
    /// <param name="cohort">Its packs are the first of their section: others may get another amount for the same product.</param>
    public IEnumerable<(StoreType Section, StoreOption Pack)> GetAllPacks(int cohort = 0)
    {
        var own = cohort.ToString(CultureInfo.InvariantCulture);
        foreach (var section in Enum.GetValues<StoreType>())
        {
            foreach (var pack in cohortedStoreSections?.GetValueOrDefault(NameOf(section))?.OrderBy(packs => packs.Key != own).SelectMany(static packs => packs.Value) ?? [])
                yield return (section, pack);
            foreach (var pack in GetLimitedTimeOffers(section))
                yield return (section, pack);
        }
        foreach (var pack in vipLowGoldPacks ?? [])
            yield return (StoreType.Gold, pack);
    }

    private static string NameOf(StoreType storeType) => storeType.ToString().ToLowerInvariant();
}
