using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Store;

/// <summary>A feature that sells something for real money.</summary>
internal interface ISeller : IPart
{
    /// <summary>Whether the product is this feature's, and the player may buy it now.</summary>
    bool Sells(string product, long account, Books books);

    /// <summary>What the product stands for now, if it stands for one thing after the other.</summary>
    string? FindMeaning(long account, Books books) => null;

    /// <summary>
    /// Books what was paid for and says on the receipt what it was. The money is taken by now, so an offer that ended meanwhile is still delivered.
    /// Answers false for a product of another feature.
    /// </summary>
    bool Deliver(Sale sale, CompletePurchaseAck receipt, Books books);
}

/// <param name="Meaning">What the product stood for when the payment was opened.</param>
internal sealed record Sale(long Account, string Product, string? Meaning = null);
