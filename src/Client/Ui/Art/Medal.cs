using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

public enum Ribbon { Garnet, Night, Jade, Violet }

/// <summary>A medal on a crossed ribbon.</summary>
public static class Medal
{
    /// <summary>110 × 140.</summary>
    public static void Draw(SKCanvas canvas, Metal metal, Ribbon ribbon = Ribbon.Garnet)
    {
        DrawRibbon(canvas, ribbon);
        canvas.Disc(55, 97, 37, SKColors.Black, .4f, blur: 4);
        using var edge = Edge();
        canvas.Shape(edge, metal.Rim);
        canvas.Line(edge, metal.Dark, 1, round: false);
        Coin.Draw(canvas, 55, 91.5f, 32, metal);
    }

    private static void DrawRibbon(SKCanvas canvas, Ribbon ribbon)
    {
        var (front, back, stripe) = Tones(ribbon);
        canvas.Shape("M22 4H50L66 62H44Z", back);
        canvas.Shape("M29 4H36L52 62H48Z", stripe, .75f);
        canvas.Shape("M88 4H60L44 62H66Z", front);
        canvas.Shape("M81 4H74L58 62H62Z", stripe);
        canvas.Line("M22 4H50M60 4H88", SKColors.White, 1.5f, .4f, round: false);
    }

    private static SKPath Edge()
    {
        const int corners = 32;
        using var path = new SKPathBuilder();
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            var radius = i % 2 == 1 ? 37 : 40;
            var corner = new SKPoint(55 + radius * cos, 92 + radius * sin);
            if (i == 0)
                path.MoveTo(corner);
            else
                path.LineTo(corner);
        }
        path.Close();
        return path.Detach();
    }

    private static (SKColor Front, SKColor Back, SKColor Stripe) Tones(Ribbon ribbon) => ribbon switch
    {
        Ribbon.Garnet => (0xFFE04A40, 0xFF8E1E1F, 0xFFFFE3A0),
        Ribbon.Night => (0xFF4A66B8, 0xFF1B2B66, 0xFFFFE3A0),
        Ribbon.Jade => (0xFF2DB77F, 0xFF0E5F41, 0xFFFFF4D2),
        Ribbon.Violet => (0xFF9C55EC, 0xFF481B87, 0xFFFFE3A0),
        _ => throw new ArgumentOutOfRangeException(nameof(ribbon)),
    };
}
