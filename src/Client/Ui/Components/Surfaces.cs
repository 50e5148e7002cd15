using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Night-blue lacquer: what lists, cards and bars stand on.</summary>
public sealed record PanelSurface(float Radius = 20) : Surface
{
    /// <summary>Chosen: a brass line all round, with a soft glow.</summary>
    public bool Lit { get; init; }

    /// <summary>Picked out of several: a strong brass line.</summary>
    public bool Chosen { get; init; }

    /// <summary>Tints the panel by what it holds.</summary>
    public Rarity Rarity { get; init; }

    /// <inheritdoc cref="Surface.RunsOn"/>
    public bool SpansWindow { get; init; }

    public override float Bleed => 40;

    public override bool RunsOn => SpansWindow;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        var tone = Rarity.Tone();
        if (Lit)
            canvas.Box(box, Radius, Palette.Brass300.Faded(.28f), blur: 13);
        canvas.Shadow(box, Radius, 8, 10, .42f);
        canvas.Box(box, Radius, Fill.Down(tone.Top, tone.Foot));
        canvas.Inner(box, Radius, 2, Tones.TopLight.Faded(.16f));
        canvas.Edge(box, Radius, Chosen ? 3.5f : Lit ? 2 : 1.5f, Chosen || Lit ? Palette.Brass300 : tone.Line);
    }
}

/// <summary>Sunk into its panel: amounts, fields, tracks.</summary>
public sealed record WellSurface(float Radius = 14) : Surface
{
    public override float Bleed => 4;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Box(Relief.Moved(box, 1), Radius, Tones.Line.Faded(.2f));
        canvas.Box(box, Radius, Fill.Down(new SKColor(0xFF080E21), new SKColor(0xFF0F1936)));
        canvas.Inner(box, Radius, 2, SKColors.Black.Faded(.6f), sigma: 2.5f);
    }
}

/// <summary>A panel in a brass frame: dialogs and the one card that counts.</summary>
public sealed record BrassSurface(float Radius = 24) : Surface
{
    private const float Frame = 3;

    public override float Bleed => 70;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius, 14, 18, .6f);
        canvas.Box(box, Radius, Tones.BrassEdge);
        var inner = SKRect.Inflate(box, -Frame, -Frame);
        var radius = Radius - Frame;
        canvas.Box(inner, radius, Fill.Down(Tones.PanelTop, Tones.PanelFoot));
        canvas.Inner(inner, radius, 3, Tones.TopLight.Faded(.12f));
        canvas.Edge(inner, radius, 1.5f, new SKColor(0xFF3A1D08).Faded(.55f));
    }
}

/// <summary>A small dark plate that can lie on any picture.</summary>
public sealed record ChipSurface : Surface
{
    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Box(box, box.Height / 2, Palette.Night950.Faded(.62f));
        canvas.Edge(box, box.Height / 2, 1.5f, Palette.Mist200.Faded(.2f));
    }
}

/// <summary>Slides in from above with a word to the player.</summary>
public sealed record ToastSurface : Surface
{
    private const float Radius = 18;

    public override float Bleed => 50;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius, 10, 13, .6f);
        canvas.Box(box, Radius, Fill.Down(new SKColor(0xFF30457F), new SKColor(0xFF1F2F60)));
        canvas.Inner(box, Radius, 2, Tones.TopLight.Faded(.2f));
        canvas.Edge(box, Radius, 1.5f, Tones.Line.Faded(.24f));
    }
}

/// <summary>An ivory plate for explanations.</summary>
public sealed record TipSurface : Surface
{
    public override float Bleed => 40;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, 14, 8, 10, .5f);
        canvas.Box(box, 14, Fill.Down(Palette.Ivory50, Palette.Ivory200));
    }
}

/// <summary>A coloured band over the upper edge of a card.</summary>
public sealed record RibbonSurface(RibbonKind Kind = RibbonKind.Discount) : Surface
{
    public override float Bleed => 12;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, 8, 3, 3, .45f);
        canvas.Box(box, 8, Kind switch
        {
            RibbonKind.Today => Fill.Down(new SKColor(0xFF1C8159), new SKColor(0xFF126845)),
            RibbonKind.Best => Fill.Down(new SKColor(0xFF8743D6), new SKColor(0xFF5A249F)),
            RibbonKind.Value => Fill.Down(new SKColor(0xFFFFE697), new SKColor(0xFFECA02B)),
            _ => Fill.Down(new SKColor(0xFFD23B34), new SKColor(0xFFA32627)),
        });
        canvas.Inner(box, 8, 1.5f, new SKColor(0xFFFFD7CD).Faded(.5f));
    }
}

public enum RibbonKind { Discount, Today, Best, Value }

/// <summary>A number or a mark that wants to be noticed.</summary>
public sealed record BadgeSurface : Surface
{
    public override float Bleed => 4;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        var radius = box.Height / 2;
        canvas.Box(SKRect.Inflate(box, 2.5f, 2.5f), radius + 2.5f, Tones.BadgeRing);
        canvas.Box(box, radius, Fill.Down(new SKColor(0xFFE2483F), new SKColor(0xFFB92E2B)));
        canvas.Inner(box, radius, 1.5f, SKColors.White.Faded(.4f));
    }
}
