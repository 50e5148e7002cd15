using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// The night-blue cloth under the board, with the mark woven into it round the board's place. In a wide window it ends in a woven border, and
/// the walnut of the table shows beyond it, with a glass of tea for each player.
/// </summary>
public sealed record TableCloth : Backdrop
{
    /// <summary>How far the cloth reaches beside the page, its fringe, and the room beside it that the tea needs.</summary>
    private const float Reach = 300, Fringe = 18, RoomForTea = 620;

    private static readonly SKColor shade = 0xFF120602;
    private static readonly Fill blue = Fill.Radial(.5f, .5f, .5f, (0, 0xFF2F4C94), (.5f, 0xFF182A5C), (1, 0xFF0C1533));
    private static readonly Fill walnut = Fill.Down(0xFF492814, 0xFF5C3419, 0xFF3A2010);
    private static readonly Fill lamplight = Fill.Radial(.5f, .5f, .5f, (0, 0x57FFDFA6), (.5f, 0x21FFC877), (1, 0x00FFC877));
    private static readonly Fill corners = Fill.Radial(.5f, .5f, .5f, (0, shade.Faded(0)), (.55f, shade.Faded(0)), (.8f, shade.Faded(.3f)), (1, shade.Faded(.5f)));
    private static readonly Grain weave = new(.55f, .75f, 3, 8, 0xFF050A1F, 1.6f, .62f / 1.6f);
    private static readonly Grain fibres = new(.004f, .09f, 4, 12, 0xFF170803, 2.6f, .4f);

    public override void DrawGround(SKCanvas canvas, SKRect window)
    {
        canvas.Box(window, 0, walnut);
        var cloth = ClothIn(window);
        canvas.Box(cloth, 0, blue.Over(Sketch.Around(window.MidX, 500, 760)));
    }

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        var cloth = ClothIn(window);
        var showsTable = cloth.Left > window.Left;
        if (showsTable)
            DrawTable(canvas, window, cloth);
        DrawCloth(canvas, cloth);
        if (!showsTable)
            return;
        DrawHem(canvas, cloth, catalog);
        if (-window.Left >= RoomForTea)
            DrawTea(canvas, catalog);
        RoomEdges.Draw(canvas, window);
        canvas.Box(window, 0, corners.Over(Sketch.Around(window.MidX, window.Height * .45f, 1010)));
    }

    private static SKRect ClothIn(SKRect window) => SKRect.Intersect(window, new SKRect(-Reach, 0, 640 + Reach, window.Bottom));

    private static void DrawTable(SKCanvas canvas, SKRect window, SKRect cloth)
    {
        canvas.Box(window, 0, walnut);
        using (var grain = fibres.Paint(canvas, window, .8f))
            canvas.DrawRect(window, grain);
        canvas.Box(window, 0, lamplight.Over(Sketch.Around(window.MidX, 500, 1060)));
        canvas.Box(SKRect.Inflate(cloth, 6, 40), 0, SKColors.Black, .7f, blur: 16);
    }

    private static void DrawCloth(SKCanvas canvas, SKRect cloth)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(cloth);
        canvas.Box(cloth, 0, blue.Over(Sketch.Around(cloth.MidX, 500, 760)));
        using (var rays = Sketch.Rosette(cloth.MidX, Tall.Y(528, .42f, cloth), 330, 860, 36, .6f))
            canvas.Shape(rays, Palette.Mist200, .05f);
        using var grain = weave.PaintTiles(canvas, .5f);
        canvas.DrawRect(cloth, grain);
    }

    private static void DrawHem(SKCanvas canvas, SKRect cloth, Catalog catalog)
    {
        if (catalog.Find<Picture>("wide/hem") is not { } hem)
            return;
        using (canvas.At(cloth.Left - Fringe, 0))
            hem.Draw(canvas);
        using var _ = canvas.At(cloth.Right + Fringe, 0);
        canvas.Scale(-1, 1);
        hem.Draw(canvas);
    }

    private static void DrawTea(SKCanvas canvas, Catalog catalog)
    {
        const float size = 180;
        if (catalog.Find<Picture>("wide/tea-above") is not { } tea)
            return;
        using var blur = SKImageFilter.CreateBlur(1.2f, 1.2f);
        using var lens = new SKPaint { ImageFilter = blur, Color = SKColors.Black.Faded(.8f) };
        canvas.SaveLayer(lens);
        using (canvas.At(-590, 820, size / tea.Width))
            tea.Draw(canvas);
        using (canvas.At(1050 + size, 120, size / tea.Width))
        {
            canvas.Scale(-1, 1);
            tea.Draw(canvas);
        }
        canvas.Restore();
    }
}
