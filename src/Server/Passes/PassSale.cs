/*
 * Offers and delivers the royal pass of each ammo pass through the store. Sells is asked whether a
 * product can be bought now, and Deliver marks the current round after the sale; Find ties a
 * product to its pass by the store section that lists it.
 */
using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Store;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Passes;

/// <summary>Sells the royal passes, each of which opens the second track of one round.</summary>
internal sealed class PassSale(IEnumerable<AmmoPass> passes, GameTables tables) : ISeller
{
    public bool Sells(string product, long account, Books books) => Find(product) is { } pass && pass.IsForSale(books, account) && !pass.Open(books, account).Round.HasRoyalPass;

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        // False means that the product is not a royal pass.
        if (Find(sale.Product) is not { } pass)
            return false;
        // Change opens the record first, so the receipt names the event of the very round that was
        // marked.
        pass.Change(books, sale.Account, record =>
        {
            record.Round.HasRoyalPass = true;
            pass.TellOfRoyalPass(receipt, pass.Table.GetEventID(record.Round.Number));
        });
        return true;
    }

    private AmmoPass? Find(string product) =>
        passes.FirstOrDefault(pass => tables.GetConfig<StoreConfig>().GetAllPacks().Any(entry => entry.Section == pass.Section && entry.Pack.pkgId == product));
}
