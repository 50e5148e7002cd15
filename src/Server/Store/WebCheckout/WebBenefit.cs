using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Store;

/// <summary>What a pack brings beside its goods if it is paid for on the web.</summary>
internal sealed class WebBenefit(GameTables tables, RewardPayer payer) : IPart
{
    public void Give(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        var pack = tables.GetConfig<StoreConfig>().GetAllPacks().Select(static entry => entry.Pack).FirstOrDefault(pack => pack.pkgId == sale.Product);
        if (pack?.directChannelPurchaseBenefit is not { Count: > 0 } extra)
            return;
        receipt.DirectStorePurchaseBenefitRewards = extra;
        payer.Pay(books, sale.Account, extra);
    }
}
