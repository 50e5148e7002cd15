using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The room behind the screens: night-blue, lit by one lamp from above. Made for views 640 wide.</summary>
public sealed record NightRoom(SKColor Ceiling, SKColor Wall, SKColor Floor, float Lamp = .42f) : Surface
{
    /// <summary>Behind lists, forms and dialogs.</summary>
    public static readonly NightRoom Plain = new(0xFF22356B, 0xFF121D40, 0xFF080E22);

    /// <summary>The lobby's own: the mark stands out from the wall.</summary>
    public static readonly NightRoom Lobby = Plain with { Relief = true };

    /// <summary>Brighter, for results.</summary>
    public static readonly NightRoom Festive = new(0xFF2A3F7E, 0xFF141F48, 0xFF080E22, .5f);

    private static readonly SKColor lampLight = 0xFF7F9DF5, reliefLight = 0xFFAFC4FF, corners = 0xFF03050E;
    private static readonly Grain dust = new(.8f, .8f, 2, 2, SKColors.White, .9f, .42f / .9f);

    public bool Relief { get; init; }

    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Box(box, 0, Fill.Down((0, Ceiling), (.45f, Wall), (1, Floor)));
        if (Relief)
            DrawRelief(canvas, box.MidX, Tall.Y(520, .4f, box));
        var lamp = Fill.Radial(.5f, .5f, .5f, (0, lampLight.Faded(Lamp)), (.4f, lampLight.Faded(Lamp * .4f)), (1, lampLight.Faded(0)));
        canvas.Disc(box.MidX, -40, 620, lamp);
        DrawVignette(canvas, box);
        using var grain = dust.PaintTiles(canvas, .06f);
        canvas.DrawRect(box, grain);
    }

    private static void DrawVignette(SKCanvas canvas, SKRect box)
    {
        const float clear = .62f;
        var (y, radius) = (box.Height * .45f, box.Height * .68f);
        using var _ = new SKAutoCanvasRestore(canvas);
        using (var middle = new SKPathBuilder())
        {
            middle.AddCircle(box.MidX, y, radius * clear);
            using var path = middle.Detach();
            canvas.ClipPath(path, SKClipOperation.Difference);
        }
        var shade = Fill.Radial(.5f, .5f, .5f, (0, corners.Faded(0)), (clear, corners.Faded(0)), (1, corners.Faded(.6f)));
        canvas.Box(box, 0, shade.Over(Sketch.Around(box.MidX, y, radius)));
    }

    private static void DrawRelief(SKCanvas canvas, float x, float y)
    {
        using var points = Sketch.Rosette(x, y, 150, 610, 24, .62f);
        canvas.Shape(points, reliefLight, .06f);
        canvas.Ring(x, y, 128, reliefLight, 10, .06f);
    }
}
