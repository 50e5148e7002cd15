using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Store;

/// <summary>The packs of the store as the players of this server see them: all of them are in one cohort.</summary>
internal sealed class StoreShelves(GameTables tables, Experiments experiments) : IPart
{
    private StoreConfig Table => tables.GetConfig<StoreConfig>();

    private int Cohort => experiments.GetCohort(Experiment.Store);

    public IReadOnlyList<StoreOption> GetPacks(StoreType section) => Table.GetStoreOptions(section, Cohort);

    /// <summary>Null for a product that the store's table doesn't have in any of these sections.</summary>
    public (StoreType Section, StoreOption Pack)? Find(string product, params IReadOnlyCollection<StoreType> sections) => Table.GetAllPacks(Cohort)
        .Where(entry => entry.Pack.pkgId == product && (sections.Count == 0 || sections.Contains(entry.Section)))
        .Select(static entry => ((StoreType, StoreOption)?)entry).FirstOrDefault();
}
