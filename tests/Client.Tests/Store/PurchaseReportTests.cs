/*
 * Buys a pass or membership from its own dialog and reads in the server's usage events what the
 * client reported. The server runs in the test's process, so the events can be looked at while the
 * client plays. The way leads from the open offer over its price and the shop's question to the
 * report of the completed purchase.
 */
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Store;

public sealed class PurchaseReportTests
{
    /// <summary>A pass or a membership closes its offer as soon as it has come, and is reported all the same.</summary>
    [Theory]
    [InlineData(ModalNames.SeasonPassPurchaseModal)]
    [InlineData(ModalNames.ReroZurerRoyalPassModal)]
    [InlineData(ModalNames.VipSubscriptionPerksModal)]
    public async Task TheServerHearsWhatBecomesOfAnOffer(string offer)
    {
        // Level 1 unlocks all three features, so a new player can be shown their offers.
        await using var server = await World.StartAsync(new ServerSettings
        {
            Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1, [(int)FeatureType.RERO_ZURER] = 1, [(int)FeatureType.VIP] = 1 } }],
        });
        await OnlineStage.PlayAsync(server, null, driver =>
        {
            driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");
            ModalManager.I.OpenModal(offer, new ModalData { ShouldLogServerEvents = true });
            // The button is looked up anew on each try, since it may appear late or not yet take a
            // click.
            driver.LiveUntil(() => driver.Stage.Root.FindAll<BuyButton>().LastOrDefault(static button => button is { Name: "Buy", IsActive: true }) is { } price && driver.TryClick(price), "It cannot be bought.");
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody asks the player.");
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(static button => button.Text == "SHOP_BUY_NOW"));
            // The completed purchase is awaited, as it is reported after the payment. The click
            // came earlier, so its report is simply expected to be there.
            driver.LiveUntil(() => server.UsageEvents.Any(reported => reported.Kingdom == ModalStatEvents.PopUpPurchaseCompleted && reported.Class == offer && reported.Family != ""), "Nobody hears of the purchase.");
            Assert.Contains(server.UsageEvents, reported => reported.Kingdom == ModalStatEvents.PopUpPurchaseClick && reported.Class == offer);
        });
    }
}
