/*
 * Checks that PurchaseManager matches a completion by its payment ID and not by the product alone.
 * RecordingShop takes the place of the billing and notes which products are finished.
 */
using Ruzizezare.Client.Store;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Tests.Store;

public sealed class PurchaseTests
{
    private const string Gems = "ruz_store_gems_0.99usd";

    /// <summary>A purchase that the shop forgets too early is paid for and never delivered.</summary>
    [Fact]
    public void WhatWasBoughtOnTheWebDoesNotCloseAnUnfinishedPurchaseOfTheSame()
    {
        using var driver = new StageDriver(Catalog.Empty);
        var shop = new RecordingShop();
        PurchaseManager.I.Billing = shop;
        PurchaseManager.I.UpdateProductDetails(new ProductDetailsList { productDetails = [new(Gems, "0.99", "USD")] });
        // This opens the purchase under the payment ID that the completion must name later.
        PurchaseManager.I.ValidatePurchase(new(Gems, "paid here", 0));
        PurchaseManager.I.CompletePurchase(Gems, "paid on the web");
        // The product is the same but the payment ID is not, so the shop must not be told yet.
        Assert.Empty(shop.Finished);
        PurchaseManager.I.CompletePurchase(Gems, "paid here");
        Assert.Equal([Gems], shop.Finished);
    }

    /// <summary>
    /// Starting does nothing here, so no purchase moves on unless the test calls for it.
    /// </summary>
    private sealed class RecordingShop : IBilling
    {
        public List<string> Finished { get; } = [];

        public void Initialize(IReadOnlyList<string> products)
        {
        }

        public void StartPurchase(string product, string paymentID)
        {
        }

        public void FinishPurchase(string product) => Finished.Add(product);
    }
}
