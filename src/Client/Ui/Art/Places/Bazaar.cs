using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Places;

/// <summary>A covered market: arch behind arch, lanterns, and a lit street at the end.</summary>
public static class Bazaar
{
    private const uint Street = 0xFFB5472A, Shade = 0xFF3A0F1E;

    /// <summary>400 × 340.</summary>
    public static void Draw(SKCanvas canvas)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(Scenery.Sheet);
        var light = Fill.Radial(.5f, .5f, .5f, (0, 0xFFFFE2A0), (.22f, 0xFFFFB655), (.55f, 0xFFC24E2A), (1, 0xFF4A1426));
        canvas.Box(Scenery.Sheet, 0, light.Over(SKRect.Create(-40, -44, 480, 480)));
        DrawStreet(canvas);
        DrawVault(canvas, 184, 206, 250, 0xFFA13B29);
        DrawVault(canvas, 248, 262, 262, 0xFF74242A);
        DrawFloor(canvas);
        DrawStall(canvas, 0, 1);
        DrawStall(canvas, 400, -1);
        DrawVault(canvas, 352, 344, 346, 0xFF2E0C1C);
        DrawLantern(canvas, 66, 78, 17, 0xFFFFB347);
        DrawLantern(canvas, 128, 44, 12, 0xFFFFB347);
        DrawLantern(canvas, 200, 66, 15, 0xFFFFC766);
        DrawLantern(canvas, 272, 44, 12, 0xFFFFB347);
        DrawLantern(canvas, 334, 78, 17, 0xFFFFB347);
    }

    private static void DrawStreet(SKCanvas canvas)
    {
        canvas.Dome(200, 190, 60, 50, Street);
        canvas.Box(172, 188, 56, 60, 0, Street);
        canvas.Door(200, 246, 22, 40, 0xFFFFE9B0);
        foreach (var x in (ReadOnlySpan<int>)[146, 254])
        {
            canvas.Box(x - 6, 168, 12, 80, 0, Street);
            canvas.Dome(x, 169, 16, 18, Street);
        }
    }

    /// <summary>A wall with an arch cut out of it.</summary>
    private static void DrawVault(SKCanvas canvas, float width, float height, float foot, SKColor color)
    {
        using var opening = Scenery.Arch(200, foot, width, height);
        opening.FillType = SKPathFillType.InverseWinding;
        canvas.Shape(opening, color);
    }

    private static void DrawFloor(SKCanvas canvas)
    {
        canvas.Shape("M76 262L-5 345H405L324 262Z", Fill.Down((0, 0xFFF2A24E), (.4f, 0xFF9A3A2A), (1, Shade)));
        using var seams = new SKPathBuilder();
        for (var i = -5; i <= 5; i++)
        {
            seams.MoveTo(200 + i * 22, 262);
            seams.LineTo(200 + i * 62, 345);
        }
        using var path = seams.Detach();
        canvas.Line(path, Shade, 1, .4f, round: false);
        canvas.Line("M-5 270H405M-5 282H405M-5 300H405M-5 324H405", Shade, 1, .35f, round: false);
    }

    /// <summary>A stall at the wall, drawn for the left one; <paramref name="side"/> -1 mirrors it.</summary>
    private static void DrawStall(SKCanvas canvas, float x, int side)
    {
        using var _ = canvas.At(x, 0);
        canvas.Scale(side, 1);
        canvas.Box(0, 212, 96, 50, 0, 0xFF4A1622);
        for (var i = 0; i < 6; i++)
        {
            using var stripe = canvas.At(i * 16, 190);
            canvas.Shape("M0 0H16V22Q8 32 0 22Z", i % 2 == 1 ? 0xFFF6E3C2 : 0xFFC83E35);
        }
        ReadOnlySpan<uint> fruit = [0xFFF0A03C, 0xFFD9483A, 0xFF7BBF63, 0xFFF5C95A];
        for (var i = 0; i < 8; i++)
        {
            var y = 254 - i % 2 * 6;
            canvas.Disc(8 + i * 11, y, 7.5f, fruit[i % 4]);
            canvas.Disc(8 + i * 11 - 2 * side, y - 3, 2, SKColors.White, .35f);
        }
        canvas.Box(-2, 256, 100, 22, 0, 0xFF5E2B1B);
        canvas.Line("M0 257.5H98", 0xFFE9A877, 1.5f, .6f, round: false);
    }

    private static void DrawLantern(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        using (canvas.At(x, 0))
            canvas.Box(-.65f, 0, 1.3f, y - size * .7f, 0, 0xFF1A0712);
        canvas.Glow(x, y, size * 3.4f, color, .7f);
        using var _ = canvas.At(x, y, size);
        canvas.Shape("M-.3 -.68H.3L.58 -.2C.66 .3 .3 .7 0 .86C-.3 .7 -.66 .3 -.58 -.2Z",
            Fill.Radial(.5f, .5f, .5f, (0, 0xFFFFF8D8), (.5f, 0xFFFFD166), (1, 0xFFE8672A)));
        canvas.Line("M0 -.68V.86M-.3 -.68C-.3 0 -.2 .5 0 .86M.3 -.68C.3 0 .2 .5 0 .86", 0xFF7A2A12, 1.2f / size, .55f, round: false);
        canvas.Shape("M-.34 -.82H.34V-.66H-.34ZM-.58 -.24H.58V-.14H-.58Z", 0xFF5A2410);
        canvas.Line("M0 .86V1.26", 0xFFFFCB63, 1.6f / size, round: false);
    }
}
