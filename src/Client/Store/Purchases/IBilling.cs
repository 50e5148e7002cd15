namespace Ruzizezare.Client.Store;

/// <summary>
/// The shop that takes the money. It answers through the purchase manager, on a later frame: <see cref="PurchaseManager.UpdateProductDetails"/>,
/// <see cref="PurchaseManager.ValidatePurchase"/>, <see cref="PurchaseManager.FinishPurchase"/>.
/// </summary>
public interface IBilling
{
    /// <summary>Asks for the prices of these products, and once more for every purchase that was never finished.</summary>
    void Initialize(IReadOnlyList<string> products);

    void StartPurchase(string product, string paymentID);

    /// <summary>The goods have arrived: the shop may forget the purchase.</summary>
    void FinishPurchase(string product);
}
