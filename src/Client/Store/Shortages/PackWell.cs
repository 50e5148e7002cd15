/*
 * Shows a single pack in a well above its buy button. A dialog that has its pack at hand calls
 * Offer directly; one that must ask for it first calls Wait, and Offer once the answer is there.
 * Each call empties the well before it fills it, so either may follow the other.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The one pack that a dialog offers, with the button that buys it. Until it is known the player sees that it is on its way.</summary>
internal sealed class PackWell : Column
{
    private readonly Row well = new() { Height = 104, Gap = 16, Padding = (20, 0), Justify = Align.Center, Surface = new WellSurface(20) };
    private readonly BuyButton buyButton = new() { Kind = ButtonKind.Main, Format = ButtonSize.Large, Glows = true };

    /// <inheritdoc cref="BuyButton.ClickEvent"/>
    public string ClickEvent { init => buyButton.ClickEvent = value; }

    /// <summary>
    /// Nothing here ends the waiting by itself: the caller has to call Offer or close the dialog.
    /// </summary>
    public void Wait()
    {
        well.Children.Clear();
        well.Children.Add(new Spinner());
        buyButton.Interactable = false;
        buyButton.Waits = true;
    }

    /// <param name="praise">A few words on its price.</param>
    public void Offer(StoreType storeType, StoreOption option, string praise = "")
    {
        // Any type but gold is drawn as gems.
        var isGold = storeType == StoreType.Gold;
        well.Children.Clear();
        well.Children.Add(new Sprite(isGold ? "gold/2" : "gems") { Size = new Vector2(114, 81) });
        // Takes the width that is left over, which pushes a ribbon to the far end of the row.
        well.Children.Add(new Column
        {
            Grow = 1,
            Align = Align.Start,
            Children =
            {
                new Label { Text = NumberFormatter.ToSimpleK(option.GetGrantAmount()), Style = Styles.Title with { Size = 32, LineHeight = 38, Color = isGold ? Palette.Brass300 : Palette.Ivory100 } },
                new Locale(isGold ? "REWARD_GOLD" : "REWARD_GEMS") { Style = Styles.Small },
            },
        });
        if (praise != "")
            well.Children.Add(new Ui.Components.Ribbon(praise, RibbonKind.Value));
        // The button gets the same option as the well, so what is shown is what is bought.
        buyButton.Initialise(option);
    }

    protected override void Build()
    {
        Gap = 18;
        Align = Align.Stretch;
        Children.Add([well, buyButton]);
    }
}
