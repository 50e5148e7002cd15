using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The room behind the screens: night-blue, lit by one lamp from above. In a wide window others sit at their tables beside the page.</summary>
public sealed record NightRoom(SKColor Ceiling, SKColor Wall, SKColor Floor, float Lamp = .42f) : Backdrop
{
    /// <summary>Behind lists, forms and dialogs.</summary>
    public static readonly NightRoom Plain = new(0xFF22356B, 0xFF121D40, 0xFF080E22);

    /// <summary>The lobby's own: the mark stands out from the wall, and the arenas are all the company.</summary>
    public static readonly NightRoom Lobby = Plain with { Relief = true, Company = Company.None };

    /// <summary>Brighter, for results.</summary>
    public static readonly NightRoom Festive = new(0xFF2A3F7E, 0xFF141F48, 0xFF080E22, .5f);

    private static readonly SKColor lampLight = 0xFF7F9DF5, reliefLight = 0xFFAFC4FF;
    private static readonly Grain dust = new(.8f, .8f, 2, 2, SKColors.White, .9f, .42f / .9f);

    public bool Relief { get; init; }

    public Company Company { get; init; } = Company.Hall;

    /// <summary>What lies outside the hall's windows.</summary>
    private string Outside { get; init; } = "";

    protected override Backdrop On(Stage stage) => Company == Company.Hall && stage.Side > 0 ? this with { Outside = Art.Outside.Place } : this;

    public override void DrawGround(SKCanvas canvas, SKRect window) => canvas.Box(window, 0, Fill.Down((0, Ceiling), (.45f, Wall), (1, Floor)));

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        DrawGround(canvas, window);
        if (Relief)
            DrawRelief(canvas, window.MidX, Tall.Y(520, .4f, window));
        if (Company == Company.Hall)
            OtherTables.Draw(canvas, window, catalog, $"wide/windows/{Outside}", "wide/hall");
        var lamp = Fill.Radial(.5f, .5f, .5f, (0, lampLight.Faded(Lamp)), (.4f, lampLight.Faded(Lamp * .4f)), (1, lampLight.Faded(0)));
        canvas.Disc(window.MidX, -40, 620, lamp);
        RoomEdges.Draw(canvas, window);
        using var grain = dust.PaintTiles(canvas, .06f);
        canvas.DrawRect(window, grain);
    }

    private static void DrawRelief(SKCanvas canvas, float x, float y)
    {
        using var points = Sketch.Rosette(x, y, 150, 610, 24, .62f);
        canvas.Shape(points, reliefLight, .06f);
        canvas.Ring(x, y, 128, reliefLight, 10, .06f);
    }
}

/// <summary>Who else is in a room that is wider than the page.</summary>
public enum Company { None, Hall }
