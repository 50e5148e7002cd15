using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rewards;

namespace Ruzizezare.Server.Store;

/// <summary>What a pack brings beside its goods if it is paid for on the web.</summary>
internal sealed class WebBenefit(StoreShelves shelves, RewardPayer payer) : IPart
{
    public void Give(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        if (shelves.Find(sale.Product)?.Pack.directChannelPurchaseBenefit is not { Count: > 0 } extra)
            return;
        receipt.DirectStorePurchaseBenefitRewards = extra;
        payer.Pay(books, sale.Account, extra);
    }
}
