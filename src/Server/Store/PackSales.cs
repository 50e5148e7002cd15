/*
 * Recognises and delivers the gold, gem and boost packs on the store's shelves. Both public
 * methods use the same lookup, so a product in any other section is neither claimed nor delivered.
 * Gold and gems go straight into the books, while a boost is paid as a reward.
 */
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rewards;

namespace Ruzizezare.Server.Store;

/// <summary>The packs of gold, gems and boost that the store always has.</summary>
internal sealed class PackSales(StoreShelves shelves, RewardPayer payer) : ISeller
{
    public bool Sells(string product, long account, Books books) => Find(product) is not null;

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        if (Find(sale.Product) is not var (section, pack))
            return false;
        switch (section)
        {
            case StoreType.Gold:
                // The assignment inside the call puts one amount in both places, so the receipt
                // cannot differ from what the books were given.
                books.Give(sale.Account, gold: receipt.coins = pack.grant);
                break;
            case StoreType.Gem:
                books.Give(sale.Account, gems: receipt.gems = pack.grant);
                break;
            case StoreType.Boost:
                receipt.xpBoostMinutes = (int)pack.grant;
                payer.Pay(books, sale.Account, [new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = receipt.xpBoostMinutes } }]);
                break;
        }
        return true;
    }

    private (StoreType Section, StoreOption Pack)? Find(string product) => shelves.Find(product, StoreType.Gold, StoreType.Gem, StoreType.Boost);
}
