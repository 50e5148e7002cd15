/*
 * Turns a store option into a card with title, picture and buy button. The option's place in its
 * row, seq, decides how large the picture is and which ribbon a discount gets. The button is set
 * up with the option before the card takes it as its action.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>A pack of the store with its price, wherever it is sold.</summary>
internal static class PackCard
{
    /// <summary>
    /// From this seq on a discount gets the best ribbon; a pack without a discount gets none,
    /// whatever its seq.
    /// </summary>
    private const int BestFrom = 6;

    public static ItemCard Make(StoreType storeType, StoreOption option, string? clickEvent = null)
    {
        var button = new BuyButton { Format = ButtonSize.Small, ClickEvent = clickEvent };
        button.Initialise(option);
        var card = new ItemCard
        {
            Name = option.pkgId ?? "",
            Size = new Vector2(186, 232),
            Title = storeType == StoreType.Boost
                ? ClockTime.FormatTime((int)option.GetGrantAmount() * ClockTime.ONE_MINUTE, 1, shortForm: false).Trim()
                : NumberFormatter.ToSimpleK(option.GetGrantAmount()),
            Picture = GetPicture(storeType, option.seq),
            Action = button,
        };
        if (option.discount is { Length: > 0 } more)
            card.Ribbon = new Ui.Components.Ribbon($"+{LocalFigures.Percent(more)}", option.seq >= BestFrom ? RibbonKind.Best : RibbonKind.Discount);
        return card;
    }

    /// <summary>
    /// Pictures grow with the rank up to a limit. Gems at rank 1 measure 74 by 64, and at rank 6
    /// the limits cut 124 by 104 down to 116 by 98. Gold at rank 6 would be scaled by 1.12 and
    /// stays at 1.1. The clamps also keep the sprite number within the pictures named here for
    /// ranks outside the range.
    /// </summary>
    private static Node GetPicture(StoreType storeType, int rank) => storeType switch
    {
        StoreType.Gem => new Sprite(rank > 1 ? "gems" : "gem") { Size = new Vector2(Math.Min(64 + 10 * rank, 116), Math.Min(56 + 8 * rank, 98)) },
        StoreType.Boost => new Sprite(FormattableString.Invariant($"progress/lamp/{Math.Clamp(rank, 1, 3)}")) { Size = new Vector2(69, 100) },
        _ => new Sprite($"gold/{Math.Clamp(rank - 1, 0, GoldHeap.Largest)}") { Size = new Vector2(138, 98) * Math.Clamp(.76f + .06f * rank, .8f, 1.1f) },
    };
}
