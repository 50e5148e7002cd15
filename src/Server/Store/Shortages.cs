/*
 * Answers a player who lacks gold with one fitting pack, and names a usual gem pack in the user
 * record. A request picks its list of packs first, then the purse decides which of them is
 * offered.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Store;

/// <summary>Finds the packs for players who cannot pay: for a stake the smallest that is enough or, when none is, the largest.</summary>
internal sealed class Shortages(AccountStore accounts, GameTables tables, StoreShelves shelves) : IFeature, IUserRecordPart
{
    private const int UsualGemPack = 1;

    public void AddTo(MessageHandlers handlers) => handlers.On<LowGoldPack>(RouterHeader.User, UserPayloadURI.GetLowGoldPack, (connection, wish) =>
    {
        // An account that is not found counts as an empty purse.
        var purse = accounts.Change(books => books.Find(connection.Account))?.Gold ?? 0;
        var packs = GetPacks(wish).OrderBy(static pack => pack.grant).ToArray();
        // The sort makes the first match the smallest. With 300 in the purse, 1000 needed and
        // packs of 500, 800 and 2000, the 800 is chosen; if 5000 were needed, the 2000. Only an
        // empty list gives null, and so a refusal.
        var pack = packs.FirstOrDefault(pack => purse + pack.grant >= wish.goldNeeded) ?? packs.LastOrDefault();
        connection.Send(new LowGoldPackMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.GetLowGoldPack,
            Payload = new() { goldNeeded = wish.goldNeeded, packID = pack?.pkgId, error = pack is null ? RequestError.Refused : 0 },
        });
    });

    public void AddTo(UserPayload record, Account account, Books books) =>
        record.defaultGemPackId = shelves.GetPacks(StoreType.Gem).ElementAtOrDefault(UsualGemPack)?.pkgId;

    private IEnumerable<StoreOption> GetPacks(LowGoldPack wish)
    {
        var table = tables.GetConfig<StoreConfig>();
        if (wish.isLimitedTimeOffer)
            return table.GetLimitedTimeOffers(StoreType.Gold);
        // An absent or empty VIP list falls back to the shelves.
        return wish.suiteType == SuiteType.Vip && table.vipLowGoldPacks is { Count: > 0 } packs
            ? packs
            : shelves.GetPacks(StoreType.Gold);
    }
}
