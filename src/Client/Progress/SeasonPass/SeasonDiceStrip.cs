/*
 * A pressable strip with a picture of the season's dice and a line naming them and their tier.
 * Build lays out the row once, Show fills in picture and text, and Refresh chooses the lighter or
 * darker surface from the pointer's state.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>Tells at which tier the season's dice wait, and leads there.</summary>
internal sealed class SeasonDiceStrip : Pressable
{
    private readonly Sprite dice = new() { Size = new Vector2(72, 56) };
    private readonly Locale text = new() { Style = Styles.Label, Grow = 1, MaxLines = 1, Shrinks = true };

    public void Show(string? diceId, int tier)
    {
        dice.PictureName = Addresses.GetNeutralDiceFaceAddress(diceId);
        // The config's name serves as a locale key and is translated before it goes into the
        // sentence. A missing name becomes an empty key.
        var name = ConfigManager.I.GetConfig<DiceConfig>().GetDiceInfo(diceId).name ?? "";
        text.SetLocaleText("DICE_AT_TIER", ("XYZ", LocaleManager.I.GetLocaleString(name)), ("NMBR", tier));
    }

    protected override void Build()
    {
        CatchesPointer = true;
        Children.Add(new Row { Inset = 0, Gap = 14, Padding = (18, 0), Children = { dice, text, new Sprite(Icons.ChevronDown) { Size = new Vector2(28), Tint = Palette.Ivory100 } } });
        // Sets the first surface, so that the strip has a background before the pointer has
        // touched it.
        Refresh();
    }

    protected override void Refresh() => Surface = new VioletSurface(IsHovered || IsPressed);

    private sealed record VioletSurface(bool IsLit) : Surface
    {
        private const float Radius = 16;

        /// <summary>
        /// Room around the box for the shadow, which reaches beyond it.
        /// </summary>
        public override float Bleed => 24;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // Painted from back to front: the shadow lies under the fill, and the inner line and
            // the edge go on top.
            canvas.Shadow(box, Radius, 5, 6, .4f);
            canvas.Box(box, Radius, IsLit ? Fill.Down(0xFF5A30A8, 0xFF3D2382) : Fill.Down(0xFF4C2894, 0xFF321C6C));
            canvas.Inner(box, Radius, 2, Palette.Violet200.Faded(.2f));
            canvas.Edge(box, Radius, 2, Palette.Violet400);
        }
    }
}
