using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The packs of the store as this player sees them. What is not found is an empty pack, without a name and without a price.</summary>
public static class StoreCatalogue
{
    private static StoreConfig Table => ConfigManager.I.GetConfig<StoreConfig>();

    public static IReadOnlyList<StoreOption> GetStoreOptionsForUserCohort(StoreType storeType) => Table.GetStoreOptions(storeType, UserManager.I.userData?.storeCohort ?? 0);

    public static StoreOption GetStoreOptionFromPkgId(StoreType storeType, string product) => Find(GetStoreOptionsForUserCohort(storeType), product);

    public static StoreOption GetLimitedTimeOfferForPkgId(StoreType storeType, string product) => Find(Table.GetLimitedTimeOffers(storeType), product);

    public static StoreOption GetVipLowGoldPackForPkgId(string product) => Find(Table.vipLowGoldPacks, product);

    /// <summary>The smallest pack that holds at least so much.</summary>
    public static StoreOption GetClosestGreaterPackByGrant(StoreType storeType, long value) =>
        GetStoreOptionsForUserCohort(storeType).Where(pack => pack.grant >= value).MinBy(static pack => pack.grant) ?? new();

    /// <summary>The cheapest pack that costs at least so much; if all cost less, the dearest.</summary>
    public static StoreOption GetClosestGreaterOrMaxPackByPrice(StoreType storeType, double price) =>
        GetStoreOptionsForUserCohort(storeType).Where(pack => pack.Price >= price).MinBy(static pack => pack.Price) ?? GetMaxCostStoreOption(storeType);

    public static StoreOption GetMaxCostStoreOption(StoreType storeType) =>
        GetStoreOptionsForUserCohort(storeType).Where(static pack => pack.Price != null).MaxBy(static pack => pack.Price) ?? new();

    private static StoreOption Find(IEnumerable<StoreOption>? packs, string product) => packs?.FirstOrDefault(pack => pack.pkgId == product) ?? new();
}
