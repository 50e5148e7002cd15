/*
 * Plays the timed sale of collectibles through against a server whose clock is a Calendar that the
 * tests move by hand. Each test enters one player, asks with AskAsync what is on sale, and pays
 * through the helpers of Buying: OpenPaymentAsync only opens a payment, BuyAsync brings a purchase
 * from the shop, and CompleteAsync hands that in for a receipt. Pieces are told apart by
 * CurEventId, which the receipt repeats as CollectiblesInSalesEventId. What is on sale depends on
 * the minutes added so far, so the steps can't change places.
 */
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;
using static Ruzizezare.Server.Tests.Buying;

namespace Ruzizezare.Server.Tests.Store;

public class CollectiblesSaleTests
{
    private const string Product = "ruz_store_collectible_6.99usd";

    [Fact]
    public async Task EachPieceIsAnnouncedThenSoldOnceAndGivesWayToTheNext()
    {
        var calendar = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = calendar });
        using var player = await Player.EnterAsync(server, "device");
        var announced = await AskAsync(player);
        // A negative time has passed already: the piece is being announced, but its sale is still
        // to come, so the payment below is refused with 1.
        Assert.True(announced is { TimeLeftToPreSaleStartInSeconds: < 0, TimeLeftToSaleStartInSeconds: > 0, IsCurPackOwned: false });
        Assert.Equal(1, (await OpenPaymentAsync(player, Product)).ErrorCode);

        calendar.Minutes += 10;
        Assert.True(await AskAsync(player) is { TimeLeftToSaleStartInSeconds: < 0, TimeLeftToSaleEndInSeconds: > 0 } open && open.CurEventId == announced.CurEventId);
        // A computer that has slept since the last sale still shows what was sold then.
        Assert.Equal(1, (await OpenPaymentAsync(player, Product, shown: "an earlier one")).ErrorCode);
        Assert.Equal(0, (await OpenPaymentAsync(player, Product, shown: announced.CurEventId)).ErrorCode);
        var before = player.User;
        // The money arrives when the next piece is on sale already.
        var bought = await BuyAsync(server, player, Product);
        // This makes 40 minutes since the start. The payment was opened at minute 10, and that
        // moment decides which piece is delivered.
        calendar.Minutes += 30;
        var receipt = await CompleteAsync(player, bought);
        Assert.Equal(announced.CurEventId, receipt.CollectiblesInSalesEventId);
        var next = await AskAsync(player);
        Assert.True(next.CurEventId != announced.CurEventId && next is { IsCurPackBought: false, IsCurPackOwned: false });

        var after = await player.SignInAsync();
        // A piece may be a die or a board, so both are counted together. One is added, and coins
        // come with it.
        Assert.True(after.diceData!.Count + after.boards!.Count == before.diceData!.Count + before.boards!.Count + 1 && after.coins > before.coins);
        calendar.Minutes += 30;
        Assert.True(await AskAsync(player) is { IsCurPackBought: true, IsCurPackOwned: true });
        Assert.Equal(1, (await OpenPaymentAsync(player, Product)).ErrorCode);
    }

    /// <summary>One product stands for all pieces. The shop sells it again only when the first one has been delivered.</summary>
    [Fact]
    public async Task EachPaymentBringsThePieceThatItWasOpenedFor()
    {
        var calendar = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = calendar });
        using var player = await Player.EnterAsync(server, "device");
        calendar.Minutes += 10;
        var piece = (await AskAsync(player)).CurEventId;
        await BuyAsync(server, player, Product);
        calendar.Minutes += 30;
        // The inner BuyAsync runs first. At minute 40 it still brings the purchase of minute 10,
        // so the receipt has to name the earlier piece.
        Assert.Equal(piece, (await CompleteAsync(player, await BuyAsync(server, player, Product))).CollectiblesInSalesEventId);

        // A tester pays nothing, and gets what is on sale now.
        await player.SendAsync(new TestPurchaseMessage { PayloadURI = UserPayloadURI.TestPurchase, Payload = new() { packageId = Product } }, RouterHeader.User);
        var tried = (await player.ExpectAsync<CompletePurchaseAckMessage>()).Payload!.CollectiblesInSalesEventId;
        Assert.Equal((await AskAsync(player)).CurEventId, tried);
    }

    private static async Task<CollectiblesInSaleInfo> AskAsync(Player player)
    {
        await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.GetCollectiblesInSaleData }, RouterHeader.User);
        return (await player.ExpectAsync<CollectiblesInSalesDataMessage>()).Payload!;
    }
}
