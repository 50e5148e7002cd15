/*
 * Plays the endless sale through to its last tier. The first test runs three sessions over one
 * data folder: one for the greeting, one in which TakeOne takes tier after tier with a random
 * disturbance, and one that must find the purse as the second left it. Sale and Purse read the
 * signed-in user afresh on each call, so they work across sessions. The second test needs no
 * server and checks the counting of EverlastManager against a small configured table.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Store;

public sealed class EndlessSaleTests
{
    /// <summary>With second thoughts, lost lines and closed dialogs in between there is no tier that cannot be taken, and none that comes twice.</summary>
    [Fact]
    public async Task TheWholeStringCanBeTakenWhateverComesBetween()
    {
        using var folder = new DataFolder();
        var settings = new ServerSettings { Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };
        // The fixed seed gives the same row of disturbances on each run, so a failing tier can be
        // reproduced.
        var chance = new Random(2);
        // A new player is greeted first.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        (long, long, int) purse = default;
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            driver.LiveUntil(PurchaseManager.I.IsInitialized);
            // Next(5) gives 0 to 4: 0 disturbs nothing, 1 declines the payment first, 2 closes the
            // dialog, 3 drops the line, 4 leaves no pause before the next tier.
            while (!Sale.IsEverlastSaleComplete())
                TakeOne(driver, chance.Next(5));
            // The purse is read once no purchase is under way. Goods that came later would make
            // the last session's figures differ.
            driver.LiveUntil(static () => !PurchaseManager.I.AnyPurchaseInitiated() && Network.IsConnected);
            purse = Purse;
        });
        await OnlineStage.PlayAsync(folder, settings, _ => Assert.Equal(purse, Purse));
    }

    private static EverlastManager Sale => UserManager.I.userData!.Part<EverlastManager>();

    private static (long, long, int) Purse => (UserManager.I.userData!.gold, UserManager.I.userData.gems, Sale.GetEndlessSaleCurrentProgress());

    private static void TakeOne(StageDriver driver, int trouble)
    {
        var tier = Sale.GetActiveEverLastTierID();
        ModalManager.I.CloseAllModals();
        driver.Live(1);
        ModalManager.I.OpenModal(ModalNames.EverlastSaleModal);
        driver.Live(1);
        var modal = driver.Stage.Root.Find<EndlessSaleModal>()!;
        Assert.Equal(modal.Find<Button>("Free")!.Active, driver.Stage.Catalog.Find<LobbyThing>("endless-sale")!.Waits() > 0);
        // Remembered before the click, because the dialog may show another tier afterwards.
        var isPaid = !modal.Find<Button>("Free")!.Active;
        if (modal.Find<Button>("Free") is { Active: true } free)
            driver.Click(free);
        else
        {
            var price = modal.Find<BuyButton>()!;
            if (trouble == 1)
                driver.Buy(price, agrees: false);
            driver.Buy(price);
        }
        if (trouble == 2)
            ModalManager.I.CloseModal(modal);
        if (trouble == 3)
        {
            Network.Reload();
            driver.Live(1);
            Network.Connect();
        }
        // && binds before ||. After a dropped line it is enough that the line is back and no
        // purchase is open; if the tier has not moved, the caller's loop tries it again.
        driver.LiveUntil(() => Sale.GetActiveEverLastTierID() == tier + 1 || trouble == 3 && Network.IsConnected && !PurchaseManager.I.AnyPurchaseInitiated(), $"Tier {tier} is dead after trouble {trouble}.");
        // The sale celebrates what is taken where it shows. Otherwise a purchase has a receipt, as all others have.
        if (trouble == 2 && isPaid)
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.PurchaseSuccessfulModal), "Nobody tells of what was bought.");
        driver.Live(trouble == 4 ? 0 : 8);
    }

    [Fact]
    public void TheEndlessSaleEndsAfterItsLastTier()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var sale = new UserData().Part<EverlastManager>();
        ConfigManager.I.UpdateConfig(new EverLastSaleConfig { Tiers = [new(), new(), new(), new(), new()] });
        // Five configured tiers count as 6 available at the start, and an active ID of 6 leaves 0.
        Assert.Equal((6, false), (sale.GetAvailableEverLastTierCount(), sale.IsEverlastSaleComplete()));
        sale.SetEverLastSaleData(new() { ActiveTierID = 6, ProgressBarData = new() { TotalProgress = 5 } });
        sale.UpdateProgressBarDataWithDelta(new() { CurrentProgress = 2 });
        Assert.Equal((0, true, 2), (sale.GetAvailableEverLastTierCount(), sale.IsEverlastSaleComplete(), sale.GetEndlessSaleCurrentProgress()));
    }
}
