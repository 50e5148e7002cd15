/*
 * Extends the stage driver with the steps of a purchase, from the price to the shop's question and
 * its answer. It returns right after the answer, so callers wait for the goods themselves.
 */
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Tests.Store;

internal static class Shopper
{
    /// <summary>Presses the price and agrees to pay it, or thinks better of it.</summary>
    public static void Buy(this StageDriver driver, BuyButton price, bool agrees = true)
    {
        // A click before the prices have come would be lost.
        driver.LiveUntil(() => price.Interactable && PurchaseManager.I.IsInitialized(), "The price cannot be pressed.");
        driver.Live(1);
        driver.Click(price);
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody asks the player.");
        driver.Live(1);
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(button => button.Text == (agrees ? "SHOP_BUY_NOW" : "CANCEL")));
    }
}
