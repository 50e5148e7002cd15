using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>A glyph on a small raised plate. A <see cref="Badge"/> or <see cref="Dot"/> may be its child.</summary>
public class IconButton : Pressable
{
    /// <summary>For something larger that only looks like one.</summary>
    internal static readonly Surface AtRest = new Plate(Pressed: false, Hovered: false, Focused: false);

    private readonly Sprite glyph;
    private readonly Spinner spinner = new() { Size = new Vector2(28), Active = false };

    public IconButton(Picture icon, Action? clicked = null)
    {
        Children.Add(glyph = new Sprite(icon) { Size = new Vector2(28), Tint = Palette.Mist200 });
        Children.Add(spinner);
        Clicked += clicked;
        Refresh();
    }

    public Picture? Icon { set => glyph.Picture = value; }

    /// <summary>A drawn thing in place of the glyph, by its name.</summary>
    public string Thing { set => (glyph.PictureName, glyph.Size, glyph.Tint) = (value, new Vector2(46), SKColors.White); }

    /// <summary>Looks switched off; it still answers, for instance with the reason why.</summary>
    public bool LooksOff
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>What it opens is open.</summary>
    public bool IsLit
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public override object? Meaning => IsLit;

    public override bool Waits
    {
        get;
        set
        {
            field = spinner.Active = value;
            glyph.Active = !value;
        }
    }

    protected override void Build()
    {
        Size = new Vector2(56);
        CatchesPointer = true;
    }

    protected override bool HasOwnRing => true;

    protected override void Refresh()
    {
        Surface = new Plate(IsPressed, IsHovered, IsFocused, IsLit);
        glyph.Shift = new Vector2(0, IsPressed ? -2 : 0);
        glyph.Alpha = LooksOff ? .5f : 1;
    }

    private sealed record Plate(bool Pressed, bool Hovered, bool Focused, bool Lit = false) : Surface
    {
        private const float Radius = 16;

        public override float Bleed => 20;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            if (Focused)
            {
                canvas.Box(SKRect.Inflate(box, 6, 6), Radius + 6, Palette.Brass200);
                canvas.Box(SKRect.Inflate(box, 3, 3), Radius + 3, Palette.Night900);
            }
            canvas.Shadow(box, Radius, Pressed ? 1 : 4, Pressed ? 1.5f : 4, .4f);
            canvas.Box(box, Radius, Lit ? Fill.Down(0xFF3A539E, 0xFF283C78) : Pressed ? Fill.Down(0xFF24365F, 0xFF1A2852) : Hovered ? Fill.Down(0xFF344C88, 0xFF233467) : Fill.Down(0xFF2D4279, 0xFF1D2C5A));
            canvas.Inner(box, Radius, 2, new SKColor(0xFFCDDCFF).Faded(.2f));
            canvas.Edge(box, Radius, Lit ? 2 : 1.5f, Lit ? Palette.Brass300 : Tones.Line.Faded(.14f));
        }
    }
}

/// <summary>Something is new, over the upper end corner of what holds it.</summary>
public sealed class Dot : Node
{
    protected override void Build()
    {
        Size = new Vector2(16);
        Top = -4;
        End = -4;
        IgnoreLayout = true;
    }

    protected override float Bleed => 4;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Disc(8, 8, 10.5f, Tones.BadgeRing);
        canvas.Disc(8, 8, 8, Fill.Down(0xFFFF7C6E, 0xFFC0332F));
    }
}
