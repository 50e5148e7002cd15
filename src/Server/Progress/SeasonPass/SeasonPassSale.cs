/*
 * Offers and delivers the season's paid pass: Sells decides whether a player may buy a product
 * now, and Deliver books the sale on the season record and fills in the receipt.
 */
using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Store;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Progress;

/// <summary>Sells the pass that opens the second track of the season, until shortly before its end.</summary>
internal sealed class SeasonPassSale(GameTables tables, SeasonPass seasons) : ISeller
{
    public bool Sells(string product, long account, Books books) => seasons.Describe(books, account) is { bonusPassActive: false } pass
        && pass.seasonEndTime > seasons.Table.disablePurchaseTime && (IsUsual(product) || product != "" && product == pass.curatedPackID);

    public bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books)
    {
        // Asks less than Sells does: neither the time left nor an earlier purchase matters here.
        // False leaves other products untouched.
        if (!IsPass(sale.Product))
            return false;
        seasons.Change(books, sale.Account, pass =>
        {
            pass.IsBought = true;
            // Whoever had last season's pass starts with extra points: at 120 points and a carry
            // of 50, the pass stands at 170.
            receipt.spBonusPoints = pass.HadLastPass ? seasons.Table.PaidCarryPoints : 0;
            pass.Points += receipt.spBonusPoints;
        });
        receipt.seasonPassNumber = seasons.Describe(books, sale.Account).seasonNumber;
        return true;
    }

    private bool IsPass(string product) => IsUsual(product) || seasons.Table.CuratedPacks?.Exists(pack => pack.pkgId == product) == true;

    private bool IsUsual(string product) => tables.GetConfig<StoreConfig>().GetAllPacks().Any(entry => entry.Section == StoreType.SeasonPass && entry.Pack.pkgId == product);
}
