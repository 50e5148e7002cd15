using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A page's own things on the table under the lamp. Below them the table sinks into the dark of the room, where the page goes on.</summary>
/// <param name="Things">Names a picture as wide as the page; empty where the page itself puts something there.</param>
/// <param name="Depth">Where the table has sunk away.</param>
/// <param name="Melts">From which part of the depth on it sinks.</param>
public sealed record LampTable(string Things, float Depth, float Melts = .62f) : Backdrop
{
    /// <summary>So much of a taller window's room lies above the table, and above the page's own parts.</summary>
    public const float Share = .15f;

    /// <summary>The height of the table's far edge.</summary>
    public float Edge { get; init; } = 150;

    private static readonly NightRoom wall = NightRoom.Plain with { Lamp = .5f, Company = Company.None };

    private string Outside { get; init; } = "";

    protected override Backdrop On(Stage stage) => stage.Side > 0 ? this with { Outside = Art.Outside.Place } : this;

    public override void DrawGround(SKCanvas canvas, SKRect window) => wall.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        wall.Draw(canvas, window, catalog);
        if (Outside != "")
            OtherTables.Draw(canvas, window, catalog, $"wide/windows/{Outside}");
        using (canvas.At(0, Tall.Y(0, Share, window)))
        {
            DrawTable(canvas, window);
            catalog.Find<Picture>(Things)?.Draw(canvas);
        }
    }

    private void DrawTable(SKCanvas canvas, SKRect window)
    {
        var view = new SKRect(window.Left, 0, window.Right, Depth);
        canvas.SaveLayer(view, null);
        using (canvas.At(0, Edge))
            RoundTable.Draw(canvas, window.Width / 2 + 20, Depth - Edge + 60);
        using var sinking = Fill.Down((0, SKColors.Black), (Melts, SKColors.Black), (.99f, SKColors.Transparent)).Paint(view);
        sinking.BlendMode = SKBlendMode.DstIn;
        // Beyond the last row of pixels too, of which the layer may hold a part.
        canvas.DrawRect(SKRect.Inflate(view, 4, 4), sinking);
        canvas.Restore();
    }
}
