/*
 * Decides whether a VIP product is for sale to an account, and delivers it once sold. A product is
 * looked up first among the passes, which grant membership, and then among the store packs, which
 * pay rewards. Deliver does not repeat the checks of Sells; it returns false if it finds nothing
 * to hand over.
 */
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Store;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Vip;

/// <summary>Sells memberships, and to members the packs that other players do not get.</summary>
internal sealed class MembershipSales(GameTables tables, Membership membership, RewardPayer payer) : ISeller
{
    /// <summary>
    /// A pass needs membership to be open to the account; a pack needs an active membership.
    /// </summary>
    public bool Sells(string product, long account, Books books) =>
        FindPass(product) is not null && membership.IsOpen(account, books) || FindPack(product) is not null && membership.IsActive(account, books);

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        if (FindPass(sale.Product) is { } pass)
        {
            membership.Grant(sale.Account, sale.Product, pass, books);
            receipt.vipData = membership.GetData(sale.Account, books);
            return true;
        }
        if (FindPack(sale.Product) is not { Rewards: { } rewards })
            return false;
        var given = payer.Pay(books, sale.Account, rewards);
        // Gold and gems reach the receipt as totals, the other rewards as a list.
        receipt.coins = given.Where(static reward => reward.type == GameRewardType.Gold).Sum(static reward => (long)reward.gold);
        receipt.gems = given.Where(static reward => reward.type == GameRewardType.Gem).Sum(static reward => (long)reward.gem);
        receipt.DirectStorePurchaseBenefitRewards = [.. given.Where(static reward => reward.type is not (GameRewardType.Gold or GameRewardType.Gem))];
        return true;
    }

    /// <summary>
    /// Free passes are left out, so a trial cannot be bought by its product ID.
    /// </summary>
    private VipPassPack? FindPass(string product) => tables.GetConfig<VipConfig>().AllPacks.FirstOrDefault(pack => pack is not VipFreePassPack && pack.pkgId == product);

    private VipStoreSectionPack? FindPack(string product) => tables.GetConfig<VipStoreSectionConfig>().GetPackByID(product);
}
