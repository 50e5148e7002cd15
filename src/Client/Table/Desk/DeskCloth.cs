/*
 * Paints what lies under a wide table, while For falls back to a TableCloth when there is no plan.
 * DrawGround lays only walnut and dyed cloth; Draw builds the whole picture from the table
 * upwards. Both take the cloth's edges and the lamp from the DeskPlan, so they agree on where the
 * cloth ends. How much is seen beside the cloth hangs on Side, the free width next to board and
 * column.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The cloth under a board that fills the window, and under the column beside it. It ends in a woven border; beyond that shows the walnut of the
/// table, with a glass of tea for each player where there is room.
/// </summary>
internal sealed record DeskCloth(DeskPlan Desk, bool IsVip) : Backdrop
{
    private const float Reach = 100, Fringe = 18, RoomForTea = 430, TeaSize = 190;

    /// <summary>
    /// Must stay above corners: static fields are set in the order they are written, and corners
    /// reads this one.
    /// </summary>
    private static readonly SKColor shade = 0xFF120602;
    private static readonly Fill walnut = Fill.Down(0xFF492814, 0xFF5C3419, 0xFF3A2010);
    private static readonly Fill lamplight = Fill.Radial(.5f, .5f, .5f, (0, 0x57FFDFA6), (.5f, 0x21FFC877), (1, 0x00FFC877));
    private static readonly Fill corners = Fill.Radial(.5f, .5f, .5f, (0, shade.Faded(0)), (.6f, shade.Faded(0)), (1, shade.Faded(.62f)));
    private static readonly Grain fibres = new(.004f, .09f, 4, 12, 0xFF170803, 2.6f, .4f);

    /// <summary>From the window's edge to the board, or to the column.</summary>
    private float Side => Math.Min(Desk.Board.Left, Desk.Column.Left);

    private SKRect Window => new(0, 0, Desk.Width, Desk.Height);

    /// <summary>
    /// Up to a Side of 100 the cloth fills the window. With a width of 2000 and a Side of 300 it
    /// runs from 200 to 1800.
    /// </summary>
    private SKRect Cloth => new(Math.Max(0, Side - Reach), 0, Math.Min(Desk.Width, Desk.Width - Side + Reach), Desk.Height);

    /// <summary>The lamp hangs over the pot.</summary>
    private SKPoint Light => new(Desk.Column.MidX, 460);

    /// <summary>What lies under the table in the present window.</summary>
    public static Backdrop For(DeskPlan? desk, bool isVip = false) => desk == null ? new TableCloth(isVip) : new DeskCloth(desk, isVip);

    public override void DrawGround(SKCanvas canvas, SKRect window)
    {
        canvas.Box(window, 0, walnut);
        // The plan counts from the window's left edge, so the canvas moves there first; the walnut
        // above is drawn in the canvas's own units.
        using var _ = canvas.At(window.Left, 0);
        TableCloth.Dye(canvas, Cloth, Light, IsVip);
    }

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        using var _ = canvas.At(window.Left, 0);
        var cloth = Cloth;
        var showsTable = cloth.Left > 0;
        if (showsTable)
            DrawTable(canvas, cloth);
        TableCloth.Draw(canvas, cloth, Light, new SKPoint(Desk.Board.MidX, Desk.Height / 2), Desk.BoardScale, IsVip);
        if (showsTable)
            DrawHem(canvas, cloth, catalog);
        // At 430 the cloth starts at 330 and the glass at 48, so it stands clear of the window's
        // edge.
        if (Side >= RoomForTea)
            DrawTea(canvas, cloth, catalog);
        canvas.Box(Window, 0, corners.Over(new SKRect(-.1f * Desk.Width, -.41f * Desk.Height, 1.1f * Desk.Width, 1.31f * Desk.Height)));
    }

    private void DrawTable(SKCanvas canvas, SKRect cloth)
    {
        canvas.Box(Window, 0, walnut);
        using (var grain = fibres.Paint(canvas, Window, .8f))
            canvas.DrawRect(Window, grain);
        canvas.Box(Window, 0, lamplight.Over(Sketch.Around(Desk.Width / 2, 500, Math.Max(1060, .56f * Desk.Width))));
        // Drawn before the cloth, which then hides all but the soft rim. The extra 40 above and
        // below keep the blurred ends out of the window.
        canvas.Box(SKRect.Inflate(cloth, 6, 40), 0, SKColors.Black, .7f, blur: 16);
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

    private static void DrawTea(SKCanvas canvas, SKRect cloth, Catalog catalog)
    {
        if (catalog.Find<Picture>("wide/tea-above") is not { } tea)
            return;
        using var blur = SKImageFilter.CreateBlur(1.2f, 1.2f);
        using var lens = new SKPaint { ImageFilter = blur, Color = SKColors.Black.Faded(.9f) };
        // Blur and fading take effect on both glasses together at Restore, which therefore has to
        // come before lens is disposed.
        canvas.SaveLayer(lens);
        using (canvas.At(cloth.Left - 282, 790, TeaSize / tea.Width))
            tea.Draw(canvas);
        using (canvas.At(cloth.Right + 92 + TeaSize, 120, TeaSize / tea.Width))
        {
            canvas.Scale(-1, 1);
            tea.Draw(canvas);
        }
        canvas.Restore();
    }
}
