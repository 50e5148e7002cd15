/*
 * Takes a player through a purchase, partly by messages to the game server and partly by requests
 * to its shop pages. A payment is opened, the shop's "buy" page turns its id into a purchase
 * token, the token is handed in for the receipt, and the "finish" page closes the sale.
 * PurchaseAsync does all of this in order; tests that stop or fail halfway call the steps
 * themselves.
 */
using System.Net.Http.Json;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests;

/// <summary>The steps of a purchase, one by one.</summary>
internal static class Buying
{
    public static async Task<PostPurchaseResponse> BuyAsync(GameServer server, Player player, string product) =>
        await AskShopAsync<PostPurchaseResponse>(server, "buy", "buyer", product, (await OpenPaymentAsync(player, product)).PaymentID);

    /// <summary>
    /// A refusal comes back as an ErrorCode other than 0 and does not throw, so the caller has to
    /// look at it.
    /// </summary>
    public static async Task<CreatePaymentIDAck> OpenPaymentAsync(Player player, string product, string? shown = null)
    {
        await player.SendAsync(new CreatePaymentIDMessage { PayloadURI = UserPayloadURI.CreatePaymentID, Payload = new() { PkgID = product, ShownEventID = shown } }, RouterHeader.User);
        return (await player.ExpectAsync<CreatePaymentIDAckMessage>()).Payload!;
    }

    public static async Task<CompletePurchaseAck> CompleteAsync(Player player, PostPurchaseResponse bought)
    {
        await player.SendAsync(new CompletePurchaseMessage { PayloadURI = UserPayloadURI.Purchase, Payload = new() { PkgID = bought.productID, TransactionID = bought.purchaseToken } }, RouterHeader.User);
        return (await player.ExpectAsync<CompletePurchaseAckMessage>()).Payload!;
    }

    /// <summary>
    /// Keeps the host and port of the server's address and replaces scheme and path, so "buy" asks
    /// for /shop/buy over HTTP. Without a product an empty list is sent.
    /// </summary>
    public static async Task<T> AskShopAsync<T>(GameServer server, string page, string buyer, string? product = null, string? payment = null)
    {
        using var http = new HttpClient(World.Of(server).MakeWeb());
        var address = new UriBuilder(server.Address) { Scheme = Uri.UriSchemeHttp, Path = $"/shop/{page}" }.Uri;
        using var answer = await http.PostAsJsonAsync(address, new BillingRequest { Buyer = buyer, Products = product is null ? [] : [product], PaymentID = payment });
        return (await answer.Content.ReadFromJsonAsync<T>())!;
    }

    /// <summary>All of it, without anything going wrong.</summary>
    public static async Task<CompletePurchaseAck> PurchaseAsync(GameServer server, Player player, string product)
    {
        var receipt = await CompleteAsync(player, await BuyAsync(server, player, product));
        // Comes after the receipt, and names the same buyer as BuyAsync.
        await AskShopAsync<PostPurchaseResponse>(server, "finish", "buyer", product);
        return receipt;
    }
}
