/*
 * Trades gems for a fixed number of rolls, both taken from the pass's table, and answers with what
 * was given and paid.
 */
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Passes;

/// <summary>Sells rolls for gems, so many at a time as the table says.</summary>
internal abstract class PassShop<TAnswer>(AmmoPass pass) : IFeature where TAnswer : IPassPurchase, new()
{
    public void AddTo(MessageHandlers handlers) => handlers.OnClaim(RouterHeader.User, pass.Addresses.Buy, (account, books) =>
        new PassMessage<TAnswer> { PayloadURI = pass.Addresses.Bought, Payload = Sell(books, account) });

    private TAnswer Sell(Books books, long account)
    {
        var (count, price) = ((int)pass.Table.PurchaseCount, pass.Table.PurchaseGems);
        // The order matters: gems are taken only once the pass is known to be for sale. A player
        // with too few gems is refused in the same way.
        if (!pass.IsForSale(books, account) || !books.TryTake(account, gems: price))
            return new() { Error = RequestError.Refused };
        pass.AddRolls(books, account, count);
        return new() { Count = count, GemsDeducted = (int)price };
    }
}
