/*
 * Builds the dialog that ReviewRequestModal opens after a request for a rating; its one button
 * closes it, and it keeps no state of its own.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Platform;

/// <summary>A glass of tea for a player who has rated the game.</summary>
public sealed class ThankForRatingModal : BaseModal
{
    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Padding = (32, 104, 32, 32),
        Children =
        {
            new Node
            {
                // Takes no room among the texts. It ends at -96 + 182 = 86, within the top padding
                // of 104, so the title begins below the glass.
                IgnoreLayout = true,
                Top = -96,
                Size = new Vector2(140, 182),
                Children = { new Sprite("vip/tea/4") { Inset = 0 }, new Sprite("vip/tea/steam") { Left = 42, Top = -53, Size = new Vector2(56, 84) } },
            },
            new Locale("RATE_THANKS") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
            new Locale("RATE_THANKS_MSG") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons { Children = { new Button("OKAY", CloseModal) { Name = "Okay", Height = 68, MinWidth = 280 } } },
        },
    });
}
