/*
 * Checks the offers that run for a limited time, one after another for each player. The tests look
 * up an offer's contents by its id in EdlpConfig and compare them with the receipt and with what
 * the next sign-in shows. TestSaleMessage starts an offer by name, which lets a test change the
 * offer between opening a payment and completing it. The last test needs no server: it builds a
 * small table and checks how offers are derived from it.
 */
using System.Globalization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;
using static Ruzizezare.Server.Tests.Buying;

namespace Ruzizezare.Server.Tests.Store;

public class OfferTests
{
    /// <summary>The whole round: each offer is bought, holds what its table says, and gives way to the next.</summary>
    [Fact]
    public async Task EveryOfferOfTheRoundCanBeBoughtOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var table = server.Get<Tables.GameTables>().GetConfig<EdlpConfig>();
        var seen = new List<string>();
        for (var i = 0; i < 5; i++)
        {
            var before = await player.SignInAsync();
            // The key is the offer's id and the value the seconds it has left. Single fails unless
            // just one offer is running.
            var (id, seconds) = before.activeOffers!.Single();
            var offer = table.GetOfferDetails(id);
            Assert.InRange(seconds, 1, 3600);
            seen.Add(offer.packageId!);
            var receipt = await PurchaseAsync(server, player, offer.packageId!);
            // The receipt gives 0 coins and 0 gems for an offer. What it really brought shows only
            // in bngnRewards and in the difference between the two sign-ins.
            Assert.Equal((true, id, 0L, 0L), (receipt.success, receipt.offerID, receipt.coins, receipt.gems));
            Assert.DoesNotContain(id, receipt.activeOffers!.Keys);
            var after = await player.SignInAsync();
            var bundles = receipt.bngnRewards ?? [];
            Assert.Equal((offer.coins + bundles.Sum(static reward => reward.gold), offer.gems + bundles.Sum(static reward => reward.gem)), (after.coins - before.coins, after.gems - before.gems));
            // An offer without dice passes, as TrueForAll is true for an empty list.
            Assert.True((offer.dice ?? []).TrueForAll(after.diceData!.ContainsKey));
        }
        // The welcome pack does not come again.
        Assert.Equal((4, 5), (seen.Distinct().Count(static product => !Product.IsWelcomePackID(product)), seen.Distinct().Count()));
        Assert.False(Product.IsWelcomePackID(table.GetOfferDetails((await player.SignInAsync()).activeOffers!.Keys.Single()).packageId));
        Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));
    }

    [Fact]
    public async Task ATesterSeesAnyOfferAtOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var tester = await Player.EnterAsync(server, "device");
        foreach (var (name, id) in new[] { ("gems", 10300), ("bundles", 30), ("welcome", 1) })
        {
            await tester.SendAsync(new TestSaleMessage { PayloadURI = UserPayloadURI.TestSale, Payload = new() { saleName = name } }, RouterHeader.User);
            Assert.Equal(id, (await tester.ExpectAsync<EdlpDataMessage>()).Payload!.activeOffers!.Keys.Single());
        }
    }

    /// <summary>The player thinks for long before he agrees to pay, and others run meanwhile. Some of this price hold less.</summary>
    [Fact]
    public async Task WhatIsPaidForIsTheOfferThatThePlayerHasSeen()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var seen = 0;
        // Each round replaces the offer before it, so seen ends as the id of the last combo.
        foreach (var name in new[] { "combo", "gems", "combo" })
            seen = await BeginAsync(name);
        var offer = server.Get<Tables.GameTables>().GetConfig<EdlpConfig>().GetOfferDetails(seen);
        var bought = await BuyAsync(server, player, offer.packageId!);
        // Two other offers start after the payment was opened. The receipt must still name the one
        // that was running then.
        foreach (var name in new[] { "gold", "gems" })
            await BeginAsync(name);
        Assert.Equal(seen, (await CompleteAsync(player, bought)).offerID);

        async Task<int> BeginAsync(string name)
        {
            await player.SendAsync(new TestSaleMessage { PayloadURI = UserPayloadURI.TestSale, Payload = new() { saleName = name } }, RouterHeader.User);
            return (await player.ExpectAsync<EdlpDataMessage>()).Payload!.activeOffers!.Keys.Single();
        }
    }

    [Theory]
    [InlineData("tr-TR"), InlineData("de-DE"), InlineData("en-US")]
    public void DerivedOffersAreTheSameInEveryCulture(string culture)
    {
        // Turkish has its own upper and lower case for i, and German reads the point as a
        // separator of thousands, so that "4.99" would become 499 if it were parsed by the current
        // culture.
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        var table = new EdlpConfig
        {
            baseEdlpOffers = new() { [123] = new() { offerType = "combo", cost = "4.99", coins = 25, gems = 7, packageId = "pack" } },
            edlpParameters = new() { ["combo"] = new() { ["xgold"] = [1, 1.5f], ["xgem"] = [1, 1.25f], ["xvalue"] = [1.25f, 2] } },
        };
        // The last two digits choose the entry in the parameter lists and the rest is the base
        // offer: 12301 is offer 123 with entry 1.
        var (plain, rich) = (table.GetOfferDetails(12300), table.GetOfferDetails(12301));
        // Entry 0 leaves coins and gems as they are. Its value of 1.25 must show as 19%, though 1
        // - 1/1.25 is 0.2, so another way of rounding would fail here.
        Assert.Equal((25L, 7L, "19%"), (plain.coins, plain.gems, plain.off));
        // 25 * 1.5 = 37.5 becomes 38, 7 * 1.25 = 8.75 becomes 9, and a value of 2 makes 4.99 * 2 =
        // 9.98, half of which is saved.
        Assert.Equal((38L, 9L, "50%", "9.98"), (rich.coins, rich.gems, rich.off, rich.actualPrice));
        // An unknown id gives an offer with id 0 and no exception. 12302 asks for a third entry
        // where there are two, and 10000 for a base offer that the table lacks.
        Assert.Equal([0, 0, 0], new[] { 0, 12302, 10000 }.Select(id => table.GetOfferDetails(id).id));
    }
}
