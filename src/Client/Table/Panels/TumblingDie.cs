using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>A thrown die on its way: it falls, bounces twice, turns one and a half times and lies still on its value.</summary>
public sealed class TumblingDie : Node
{
    private const float Edge = BoardPlan.DieSize, Corner = .22f * Edge;

    // What one sees of a die that lies still: the lamp hangs a little above the table's far edge.
    private static readonly Vector3 lamp = Vector3.Normalize(new Vector3(0, -.5f, 1));

    // The six sides of a cube: where each looks, and where its picture's right and lower edges point.
    private static readonly (Vector3 Out, Vector3 Right, Vector3 Down)[] sides =
    [
        (Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY),
        (-Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitY),
        (Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitY),
        (-Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY),
        (Vector3.UnitY, Vector3.UnitX, -Vector3.UnitZ),
        (-Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ),
    ];

    /// <summary>When it comes down on the table, as shares of its way.</summary>
    internal static readonly float[] Touches = [.3f, .68f, .9f];

    private float progress;

    public DieColors Colors { get; set; } = DieColors.Ivory;

    /// <summary>The side that ends up on top.</summary>
    public int Value { get; set; }

    /// <summary>Where it is thrown from, seen from where it will lie.</summary>
    public Vector2 From { get; set; } = new(90, 190);

    /// <summary>Its angle when it lies still.</summary>
    public float RestAngle { get; set; }

    /// <summary>From 0, in the hand, to 1, at rest.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            progress = value;
            InvalidateDrawing();
        }
    }

    protected override Caching Caching => Caching.None;

    /// <summary>On its way it is anywhere between the hand and its place, larger than there and with a shadow below.</summary>
    protected override float Bleed => From.Length() + 2 * Edge;

    protected override void Draw(SKCanvas canvas)
    {
        // It slides out slowly, and as it does not slip, it turns as it travels.
        var way = 1 - MathF.Pow(1 - progress, 1.8f);
        var height = Lift(progress);
        var place = new SKPoint(Width / 2 + From.X * (1 - way), Height / 2 + From.Y * (1 - way));
        var turned = Turned(way);

        DrawShadow(canvas, place, height);
        using var _ = canvas.At(place.X, place.Y - 70 * height, 1 + .35f * height);
        using var outline = Outline(turned);
        using (canvas.At(0, Edge * .085f))
            DrawBody(canvas, outline, Colors.Edge);
        DrawBody(canvas, outline, Colors.Rim);
        for (var i = 0; i < sides.Length; i++)
            DrawSide(canvas, turned, i);
    }

    /// <summary>Above the table, from 1 in the hand: a fall, then two bounces.</summary>
    private static float Lift(float t)
    {
        var (first, second, third) = (Touches[0], Touches[1], Touches[2]);
        if (t < first)
            return 1 - t * t / (first * first);
        if (t < second)
            return .42f * Arc((t - first) / (second - first));
        return t < third ? .12f * Arc((t - second) / (third - second)) : 0;
    }

    private static float Arc(float t) => 4 * t * (1 - t);

    private Matrix4x4 Turned(float way)
    {
        const float turns = 1.5f;
        var across = Vector3.Normalize(new Vector3(-From.Y, From.X, 0));
        // Not quite round the straight axis, or two dice would look like wheels.
        var tilted = Vector3.Normalize(across + new Vector3(0, 0, .35f));
        return Matrix4x4.CreateRotationZ(RestAngle * MathF.PI / 180) * Matrix4x4.CreateFromAxisAngle(tilted, (1 - way) * turns * MathF.Tau);
    }

    private static void DrawShadow(SKCanvas canvas, SKPoint place, float height) => canvas.Box(
        Sketch.Around(place.X, place.Y + Edge * (.14f + .2f * height), Edge / 2 * (1 - .12f * height)), Corner * (1 + height),
        SKColors.Black, .5f - .25f * height, blur: 3.4f + 8 * height);

    private static void DrawBody(SKCanvas canvas, SKPath outline, Fill fill)
    {
        var box = Sketch.Around(0, 0, Edge / 2);
        canvas.Shape(outline, fill.Over(box));
        canvas.Line(outline, fill.Over(box), 2 * Corner);
    }

    /// <summary>The outline of the cube without its rounded rim.</summary>
    private static SKPath Outline(Matrix4x4 turned)
    {
        const float half = Edge / 2 - Corner;
        var corners = new List<Vector2>(8);
        for (var i = 0; i < 8; i++)
        {
            var corner = Vector3.Transform(new Vector3((i & 1) == 0 ? -half : half, (i & 2) == 0 ? -half : half, (i & 4) == 0 ? -half : half), turned);
            corners.Add(new Vector2(corner.X, corner.Y));
        }
        using var path = new SKPathBuilder();
        foreach (var (i, corner) in Hull(corners).Index())
            if (i == 0)
                path.MoveTo(corner.X, corner.Y);
            else
                path.LineTo(corner.X, corner.Y);
        path.Close();
        return path.Detach();
    }

    /// <summary>The points that a band round all of them would touch, in their order.</summary>
    private static List<Vector2> Hull(List<Vector2> points)
    {
        var sorted = points.OrderBy(point => point.X).ThenBy(point => point.Y).ToList();
        var hull = new List<Vector2>();
        foreach (var half in (IEnumerable<Vector2>[])[sorted, sorted.AsEnumerable().Reverse()])
        {
            var start = hull.Count;
            foreach (var point in half)
            {
                while (hull.Count >= start + 2 && Cross(hull[^1] - hull[^2], point - hull[^1]) <= 0)
                    hull.RemoveAt(hull.Count - 1);
                hull.Add(point);
            }
            hull.RemoveAt(hull.Count - 1);
        }
        return hull;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private void DrawSide(SKCanvas canvas, Matrix4x4 turned, int side)
    {
        var look = Vector3.TransformNormal(sides[side].Out, turned);
        if (look.Z <= .02f || side == 1 && Value == 0)
            return;
        var right = Vector3.TransformNormal(sides[side].Right, turned);
        var down = Vector3.TransformNormal(sides[side].Down, turned);
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.Concat(new SKMatrix(right.X, down.X, look.X * Edge / 2, right.Y, down.Y, look.Y * Edge / 2, 0, 0, 1));
        // The rim is round: what turns away from the eye shows less of its flat part.
        var inset = .1f * Edge * (1 - look.Z);
        var face = SKRect.Inflate(SKRect.Create(-.445f * Edge, -.45f * Edge, .89f * Edge, .88f * Edge), -inset, -inset);
        canvas.Box(face, Corner * .95f, Colors.Face);
        var shade = Math.Max(0, lamp.Z - Vector3.Dot(look, lamp)) * .55f;
        canvas.Box(face, Corner * .95f, SKColors.Black, shade);
        foreach (var (column, row) in Pips.On(ValueOf(side)))
            canvas.Disc(column * Edge * .25f, row * Edge * .25f, Edge * .088f, Colors.Pip);
    }

    /// <summary>Opposite sides make seven. A die whose value is not known yet ends blank.</summary>
    private int ValueOf(int side)
    {
        var pair = Math.Min(Value, 7 - Value);
        var across = pair == 1 ? 2 : 1;
        var along = pair == 3 ? 2 : 3;
        return side switch { 0 => Value, 1 => 7 - Value, 2 => across, 3 => 7 - across, 4 => along, _ => 7 - along };
    }
}
