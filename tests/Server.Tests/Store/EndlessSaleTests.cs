/*
 * Takes one player through the tiers of the endless sale, where free tiers go through ClaimAsync
 * and paid ones through the shop helpers of Buying. The first test reads the tiers from the
 * server's own table, keeps its own sums of gold, gems and progress, and compares them with what
 * the server says. The second moves the clock between payment and delivery, so that the purchase
 * is completed in a later sale.
 */
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;
using static Ruzizezare.Server.Tests.Buying;

namespace Ruzizezare.Server.Tests.Store;

public class EndlessSaleTests
{
    [Fact]
    public async Task TiersAreTakenInTheirOrderAndPaidOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var table = server.Get<Tables.GameTables>().GetConfig<EverLastSaleConfig>();
        var (gold, gems, progress) = (player.User.coins, player.User.gems, 0);
        foreach (var tier in table.Tiers!)
        {
            List<GameRewardsInfo> rewards;
            if (tier.IsPaid)
            {
                // Claiming a paid tier fails and must leave it active, or the purchase below would
                // find another tier.
                Assert.Equal(1, (await ClaimAsync(player)).Error);
                var receipt = await PurchaseAsync(server, player, tier.PackageId!);
                Assert.Equal((tier.TierID + 1, tier.ammo), (receipt.ActiveEverLastSaleTierID, receipt.EndlessSaleAmmo));
                // Rewards come in two lists, one for the tier and one for the progress bar. Both
                // count, or the final sums would be too small.
                rewards = [.. receipt.EverlastSaleTierRewards!, .. receipt.EverlastSaleProgressBarRewards!];
                progress += receipt.ProgressBarDelta!.CurrentProgress;
                Assert.Equal(1, (await OpenPaymentAsync(player, tier.PackageId!)).ErrorCode);
            }
            else
            {
                var answer = await ClaimAsync(player);
                Assert.Equal((0, tier.TierID + 1), (answer.Error, answer.EverlastSaleData!.ActiveTierID));
                rewards = [.. answer.SuccessfulClaims!, .. answer.ProgressBarRewards!];
                // Here CurrentProgress is a change to be added, while in EverlastSaleData below it
                // is the total reached.
                progress += answer.ProgressBarUpdate!.CurrentProgress;
                Assert.Equal(progress, answer.EverlastSaleData.ProgressBarData!.CurrentProgress);
            }
            Assert.InRange(progress, 0, 11);
            (gold, gems) = (gold + rewards.Sum(static reward => reward.gold), gems + rewards.Sum(static reward => reward.gem));
        }
        // Nothing is left to claim. The active tier then stands one past the last, at Count + 1.
        Assert.Equal(1, (await ClaimAsync(player)).Error);
        var after = await player.SignInAsync();
        Assert.Equal((gold, gems, table.Tiers.Count + 1), (after.coins, after.gems, after.everLastSaleData!.ActiveTierID));
    }

    [Fact]
    public async Task WhatWasPaidForInTheLastSaleStillComesInTheNext()
    {
        var calendar = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = calendar });
        using var player = await Player.EnterAsync(server, "device");
        // Tier 1 is free and has to be taken first, so that tier 2 is the one that can be paid
        // for.
        await ClaimAsync(player);
        var paid = server.Get<Tables.GameTables>().GetConfig<EverLastSaleConfig>().GetTier(2);
        var bought = await BuyAsync(server, player, paid.PackageId!);
        calendar.Hours += 3;
        var receipt = await CompleteAsync(player, bought);
        // The gold of the old tier comes as pending rewards, and the receipt names 0 as the active
        // tier. The new sale still begins at tier 1.
        Assert.Equal((true, 0, paid.Rewards!.Sum(static reward => reward.gold)), (receipt.success, receipt.ActiveEverLastSaleTierID, receipt.EverlastSalePendingRewards!.Sum(static reward => reward.gold)));
        Assert.Equal(1, (await player.SignInAsync()).everLastSaleData!.ActiveTierID);
    }

    private static async Task<EverLastSaleClaimResponse> ClaimAsync(Player player)
    {
        await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.EverLastSaleTierClaim }, RouterHeader.User);
        return (await player.ExpectAsync<EverLastSaleClaimResponseMessage>()).Payload!;
    }
}
