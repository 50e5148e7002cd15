/*
 * Shows a sale tier that is still closed: a Lantern, a plate with the tier's ammo and a column
 * with contents and price. The constructor lays these out once, and Show fills them from a tier
 * and can be called again for another. Light is not raised here, so the lantern stays dark, and a
 * tap gives only a sound, a message and a shake.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>A tier that comes later: a dark lantern with its contents and its price. A tap on it tells what comes first.</summary>
internal sealed class WaitingTier : Node, IClickable
{
    public const float LanternWidth = 116;

    private readonly Lantern lantern = new(LanternWidth);
    private readonly Label flames = new() { Style = Styles.Small with { Weight = 800, Size = 16, Color = Palette.Brass200 } };
    private readonly Row flamePlate = new() { End = 0, Top = 14, Height = 28, Gap = 3, Padding = (7, 0), Surface = new ChipSurface() };
    private readonly Locale contents = new() { Style = Styles.Small with { Weight = 700, Cut = FontCut.SemiCondensed, Color = Palette.Ivory100 }, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale price = new() { Style = Styles.Small with { Weight = 700, Size = 16 } };

    /// <param name="sag">How far the string hangs down where the lantern does.</param>
    public WaitingTier(float sag)
    {
        Width = LanternWidth;
        Height = 276;
        CatchesPointer = true;
        // Lantern and plate move with the string's sag, while the column below stays at 186. The
        // lantern is 116 × 214 / 160, or about 155 high, so a sag over 31 would bring it into the
        // column.
        lantern.Top = flamePlate.Top = sag;
        flamePlate.Top += 14;
        flamePlate.Children.Add([new Sprite("cards/lantern/flame") { Size = new Vector2(15, 18) }, flames]);
        Children.Add([lantern, flamePlate, new Column
        {
            Left = 0,
            Right = 0,
            Top = 186,
            Gap = 6,
            Align = Align.Stretch,
            Children =
            {
                contents,
                new Row { Height = 32, Gap = 5, Justify = Align.Center, Surface = new ChipSurface(), Children = { new Sprite(Icons.Lock) { Size = new Vector2(17), Tint = Palette.Mist300 }, price } },
            },
        }]);
    }

    /// <summary>Of its lantern, in the world.</summary>
    public Vector2 LanternPosition => lantern.WorldPosition;

    public void Show(EverLastSaleTier tier)
    {
        var rewards = EverlastManager.GetRewards(tier);
        lantern.Fill(rewards);
        // A tier without ammo hides the whole plate, so the 0 written next is not seen.
        flamePlate.Active = tier.ammo > 0;
        flames.Text = $"{tier.ammo}";
        contents.SetLocaleText(string.Join(" + ", rewards.Select(OfferGoods.GetWord)));
        // Only a paid tier asks for a price, and a missing package or cost goes in as empty text.
        price.SetLocaleText(tier.IsPaid ? StoreUtils.GetPrice(tier.PackageId ?? "", StoreUtils.GetTablePrice(tier.Cost ?? "", "USD")) : "FREE");
        price.Color = tier.IsPaid ? Palette.Jade200 : Palette.Mist200;
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        ModalManager.I.OpenFloatMessage("ES_CLM_PRV_OFR_ULK");
        lantern.Shake(new Vector2(8, 0), .4f);
    }
}
