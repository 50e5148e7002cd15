using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Store;

/// <summary>A feature that sells something for real money.</summary>
internal interface ISeller : IPart
{
    /// <summary>Whether the product is this feature's, and the player may buy it now.</summary>
    bool Sells(string product, long account, Books books);

    /// <summary>Whether the buyer still gets what the screen shows, where a product stands for one thing after the other.</summary>
    /// <param name="shown">Null from a client that does not say.</param>
    bool StillMeans(string? shown, long account, Books books) => true;

    /// <summary>
    /// Books what was paid for and says on the receipt what it was. The money is taken by now, so an offer that ended meanwhile is still delivered.
    /// Answers false for a product of another feature.
    /// </summary>
    bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books);
}

/// <param name="OfferID">The offer that the client remembers, or 0.</param>
internal sealed record Sale(long Account, string Product, int OfferID);
