/*
 * Sells bought picks and adds them to the player's PickRecord, where CardPicks uses them up. A
 * pack's place in the store's table decides its kind.
 */
using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Store;

namespace Ruzizezare.Server.Cards;

/// <summary>Sells picks: first in the store's table are those that count ten times, then those that count a hundred times.</summary>
internal sealed class PickSales(StoreShelves shelves) : ISeller
{
    public bool Sells(string product, long account, Books books) => Find(product) is not null;

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        // Index 0 gives tenfold picks, and every later index hundredfold ones. The receipt is
        // filled first, since the change below adds its numbers.
        if (Find(sale.Product) is not var (index, pack))
            return false;
        (receipt.cardBonus, receipt.cardBonus100) = index == 0 ? ((int)pack.grant, 0) : (0, (int)pack.grant);
        books.Change<PickRecord>(sale.Account, picks =>
        {
            picks.Times10 += receipt.cardBonus;
            picks.Times100 += receipt.cardBonus100;
        });
        return true;
    }

    /// <summary>
    /// The cast to a nullable makes an unknown product null; a plain tuple would default to index
    /// 0.
    /// </summary>
    private (int Index, StoreOption Pack)? Find(string product) => shelves.GetPacks(StoreType.Card).Index()
        .Where(entry => entry.Item.pkgId == product).Select(static entry => ((int, StoreOption)?)entry).FirstOrDefault();
}
