/*
 * Gives SKCanvas one-call shapes, lines, ovals, rings and boxes, and builds paths for them. A Fill
 * becomes a paint fitted to the shape's bounds, Stroke turns that into an outline, Soften blurs
 * it, and the canvas draws. Versions that take SVG text parse it through Path and dispose the
 * result, whereas a path passed in stays the caller's. No state is kept here, but what At does to
 * a canvas lasts until its result is disposed.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Short words for what the drawn pictures do again and again. Sizes are design units; blur is given as Skia's sigma.</summary>
public static class Sketch
{
    /// <summary>
    /// Multiplies the alpha that the colour already has: 128 faded by .5 gives 64. The clamp keeps
    /// the product within a byte.
    /// </summary>
    public static SKColor Faded(this SKColor color, float alpha) => color.WithAlpha((byte)MathF.Round(color.Alpha * Math.Clamp(alpha, 0, 1)));

    /// <summary>
    /// Skia answers null for text it can't parse; the exception shows the bad text instead. The
    /// caller must dispose the path.
    /// </summary>
    public static SKPath Path(string svg) =>
        SKPath.ParseSvgPathData(svg) ?? throw new ArgumentException($"This is no path: {svg}", nameof(svg));

    /// <summary>Until the result is disposed, (0, 0) lies at (x, y) and one unit is <paramref name="scale"/> long.</summary>
    public static SKAutoCanvasRestore At(this SKCanvas canvas, float x, float y, float scale = 1)
    {
        var before = new SKAutoCanvasRestore(canvas);
        // Moving comes before scaling, so x and y count in outer units: after At(42, 40, 29) the
        // local point (1, 0) lies at (71, 40).
        canvas.Translate(x, y);
        canvas.Scale(scale);
        return before;
    }

    /// <summary>
    /// A gradient spans the path's own bounds. Blur counts in the canvas's current units, so on a
    /// scaled canvas it must be divided by the scale to keep its size, as SolidDie does.
    /// </summary>
    public static void Shape(this SKCanvas canvas, SKPath path, Fill fill, float alpha = 1, float blur = 0)
    {
        using var paint = fill.Paint(path.TightBounds, alpha);
        Soften(paint, blur);
        canvas.DrawPath(path, paint);
    }

    public static void Shape(this SKCanvas canvas, string svg, Fill fill, float alpha = 1, float blur = 0)
    {
        using var path = Path(svg);
        canvas.Shape(path, fill, alpha, blur);
    }

    /// <summary>
    /// The fill is measured on the bare path, without the stroke's width.
    /// </summary>
    public static void Line(this SKCanvas canvas, SKPath path, Fill fill, float width, float alpha = 1, float blur = 0, bool round = true)
    {
        using var paint = fill.Paint(path.TightBounds, alpha);
        Stroke(paint, width, round);
        Soften(paint, blur);
        canvas.DrawPath(path, paint);
    }

    public static void Line(this SKCanvas canvas, string svg, Fill fill, float width, float alpha = 1, float blur = 0, bool round = true)
    {
        using var path = Path(svg);
        canvas.Line(path, fill, width, alpha, blur, round);
    }

    /// <summary>A straight line.</summary>
    public static void Rule(this SKCanvas canvas, float x0, float y0, float x1, float y1, SKColor color, float width, float alpha = 1, bool round = false)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color.Faded(alpha) };
        Stroke(paint, width, round);
        canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    public static void Disc(this SKCanvas canvas, float x, float y, float radius, Fill fill, float alpha = 1, float blur = 0) =>
        canvas.Oval(x, y, radius, radius, fill, alpha, blur);

    public static void Oval(this SKCanvas canvas, float x, float y, float rx, float ry, Fill fill, float alpha = 1, float blur = 0)
    {
        using var paint = fill.Paint(new SKRect(x - rx, y - ry, x + rx, y + ry), alpha);
        Soften(paint, blur);
        canvas.DrawOval(x, y, rx, ry, paint);
    }

    /// <summary>
    /// The stroke straddles the radius: 50 with a width of 4 covers 48 to 52.
    /// </summary>
    public static void Ring(this SKCanvas canvas, float x, float y, float radius, Fill fill, float width, float alpha = 1, float blur = 0)
    {
        using var paint = fill.Paint(new SKRect(x - radius, y - radius, x + radius, y + radius), alpha);
        Stroke(paint, width, round: false);
        Soften(paint, blur);
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A ring of dashes; the first one starts at the right end.</summary>
    public static void Dashes(this SKCanvas canvas, float x, float y, float radius, Fill fill, float width, float dash, float gap, float alpha = 1)
    {
        using var paint = fill.Paint(new SKRect(x - radius, y - radius, x + radius, y + radius), alpha);
        Stroke(paint, width, round: false);
        // The pattern closes evenly only if dash + gap divides the circumference. At radius 10,
        // about 62.8 round, 4 + 4 fits seven times, and after an eighth dash the last gap is only
        // 2.8.
        using var dashes = SKPathEffect.CreateDash([dash, gap], 0);
        paint.PathEffect = dashes;
        canvas.DrawCircle(x, y, radius, paint);
    }

    public static void Box(this SKCanvas canvas, SKRect box, float corner, Fill fill, float alpha = 1, float blur = 0)
    {
        using var paint = fill.Paint(box, alpha);
        Soften(paint, blur);
        canvas.DrawRoundRect(box, corner, corner, paint);
    }

    public static void Box(this SKCanvas canvas, float x, float y, float width, float height, float corner, Fill fill, float alpha = 1, float blur = 0) =>
        canvas.Box(SKRect.Create(x, y, width, height), corner, fill, alpha, blur);

    public static void Frame(this SKCanvas canvas, SKRect box, float corner, Fill fill, float width, float alpha = 1, float blur = 0)
    {
        using var paint = fill.Paint(box, alpha);
        Stroke(paint, width, round: false);
        Soften(paint, blur);
        canvas.DrawRoundRect(box, corner, corner, paint);
    }

    /// <summary>The mark that ties everything together: <paramref name="points"/> points round a disc, from radius <paramref name="r0"/> to <paramref name="r1"/>.</summary>
    public static SKPath Rosette(float cx, float cy, float r0, float r1, int points = 12, float width = .62f, float turn = 0)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < points; i++)
            AddRosettePoint(path, cx, cy, r0, r1, points, width, turn + i * 2 * MathF.PI / points);
        return path.Detach();
    }

    /// <summary>One point of the rosette, for those whose points differ in colour; number 0 stands upright, the others follow clockwise.</summary>
    public static SKPath RosettePoint(int number, float cx, float cy, float r0, float r1, int points = 12, float width = .62f)
    {
        using var path = new SKPathBuilder();
        AddRosettePoint(path, cx, cy, r0, r1, points, width, number * 2 * MathF.PI / points);
        return path.Detach();
    }

    private static void AddRosettePoint(SKPathBuilder path, float cx, float cy, float r0, float r1, int points, float width, float turn)
    {
        // Angle 0 points right and y grows downwards, so a quarter turn back makes turn 0 stand
        // upright and larger turns go clockwise.
        var a = turn - MathF.PI / 2;
        // Width is the share of its step that a point fills at r0. Twelve points have steps of
        // 30°; .62 makes each 18.6° wide and leaves 11.4° between them. At 1 their feet touch.
        var half = MathF.PI / points * width;
        var middle = (r0 + r1) / 2 * .99f;
        SKPoint At(float radius, float angle) => new(cx + radius * MathF.Cos(angle), cy + radius * MathF.Sin(angle));
        path.MoveTo(At(r0, a - half));
        // The control points lie outside the straight line from foot to tip, so both sides bulge a
        // little.
        path.QuadTo(At(middle, a - half * .62f), At(r1, a));
        path.QuadTo(At(middle, a + half * .62f), At(r0, a + half));
        // Closes the foot with a curve that dips inside r0: for 36 points of width .6 at r0 = 330
        // it reaches in to about 320.
        path.QuadTo(At(r0 * .94f, a), At(r0, a - half));
        path.Close();
    }

    /// <summary>The square round a circle.</summary>
    public static SKRect Around(float x, float y, float radius) => new(x - radius, y - radius, x + radius, y + radius);

    public static SKRect Lowered(this SKRect box, float by) => new(box.Left, box.Top + by, box.Right, box.Bottom + by);

    private static void Stroke(SKPaint paint, float width, bool round)
    {
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        // Skia's defaults remain otherwise: ends cut off flat at the last point, and sharp
        // corners.
        if (!round)
            return;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
    }

    private static void Soften(SKPaint paint, float sigma)
    {
        if (sigma > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);
    }
}
