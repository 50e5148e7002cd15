/*
 * A button with a hammer, the number of hammers left and a plus. It keeps no count of its own: the
 * owner sets the number and the plus through two separate calls, and listens for the click. Only
 * the tilt of the hammer is decided here, from the state of the pointer and the focus.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

/// <summary>The hammers that are left. While more can be had, a plus says so.</summary>
public sealed class ZedarovOdadirAmmoUI : Pressable
{
    private readonly Sprite hammer = new("events/hammer") { Size = new Vector2(84) };
    private readonly Label count = new() { Style = Styles.Title with { Size = 38, LineHeight = 44 } };
    private readonly Node plus = new() { Size = new Vector2(42), Surface = new PlusSurface(), Children = { new Sprite(Icons.PlusThick) { Size = new Vector2(26) } } };

    public ZedarovOdadirAmmoUI()
    {
        CatchesPointer = true;
        Surface = new PanelSurface();
        Children.Add(new Row { Inset = 0, Gap = 6, Justify = Align.Center, Children = { hammer, count, plus } });
    }

    /// <summary>Where hammers fly to.</summary>
    public Node Hammer => hammer;

    /// <summary>
    /// A count below zero is shown as 0.
    /// </summary>
    public void SetCount(int ammo) => count.Text = $"{Math.Max(0, ammo)}";

    public void SetPurchaseIndicatorEnabled(bool enabled) => plus.Active = enabled;

    protected override void Refresh() => hammer.Rotation = IsPressed ? -14 : IsHovered || IsFocused ? -7 : 0;

    private sealed record PlusSurface : Surface
    {
        /// <summary>
        /// The shadow lies 2 lower than the disc and is blurred, so it reaches out of the 42 wide
        /// box.
        /// </summary>
        public override float Bleed => 4;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Disc(box.MidX, box.MidY + 2, box.Width / 2, SKColors.Black, .4f, blur: 2);
            canvas.Disc(box.MidX, box.MidY, box.Width / 2, Fill.Down(new SKColor(0xFF23926A), new SKColor(0xFF126845)));
        }
    }
}
