using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>The sky or the road over the upper part of the page. In a wide window the land goes on to both sides, without a second moon.</summary>
/// <param name="Kind">"planes" or "cars".</param>
internal sealed record RaceScenery(string Kind) : Backdrop
{
    /// <summary>So much of a taller window's room lies above the land.</summary>
    public const float Share = .4f;

    private const float SheetWidth = 640, SheetHeight = 520, Foot = 500, Melts = .9f, SideMelts = .15f, CloudsRise = 60;

    /// <summary>Below it the picture has nothing that there is only once.</summary>
    private const float Land = 206;

    private static readonly SKColor night = 0xFF0A1A44, dusk = 0xFF2B0F3A;

    private static readonly Fill
        overClouds = Fill.Down((0, night), (.3f, 0xFF164C74), (.58f, 0xFF3E93A0), (.76f, 0xFFF5BE8C), (1, 0xFFF08A5E)),
        overRoad = Fill.Down((0, dusk), (.18f, 0xFF8E2F45), (.34f, 0xFFF08A4A), (.44f, 0xFFFFE0A0));

    private static readonly NightRoom room = NightRoom.Plain with { Company = Company.None };

    private bool IsRoad => Kind == "cars";

    public override void DrawGround(SKCanvas canvas, SKRect window)
    {
        room.DrawGround(canvas, window);
        DrawSky(canvas, window);
    }

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        room.Draw(canvas, window, catalog);
        var (down, foot) = (Tall.Y(0, Share, window), Tall.Y(Foot, Share, window));
        var view = window with { Top = 0, Bottom = foot };
        canvas.SaveLayer(view, null);
        canvas.ClipRect(view);
        DrawSky(canvas, window);
        if (catalog.Find<Picture>($"modes/{Kind}/backdrop") is { } picture)
            using (canvas.At(0, down))
                DrawLand(canvas, picture, window.Width > SheetWidth ? (int)Math.Ceiling(window.Width / SheetWidth / 2) : 0);
        using var melting = Fill.Down((0, SKColors.Black), (Melts, SKColors.Black), (1, SKColors.Transparent)).Paint(view);
        melting.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(SKRect.Inflate(view, 1, 1), melting);
        canvas.Restore();
    }

    private void DrawSky(SKCanvas canvas, SKRect window)
    {
        var down = Tall.Y(0, Share, window);
        canvas.Box(window with { Top = 0, Bottom = down + 1 }, 0, IsRoad ? dusk : night);
        canvas.Box(window with { Top = down, Bottom = down + SheetHeight }, 0, IsRoad ? overRoad : overClouds);
    }

    /// <summary>The land goes on to both sides, and clouds come up with it; a road begins at its edge.</summary>
    private void DrawLand(SKCanvas canvas, Picture picture, int sides)
    {
        var land = IsRoad ? Land : Land + CloudsRise;
        if (sides > 0)
        {
            var beside = new SKRect(-sides * SheetWidth, Land, (sides + 1) * SheetWidth, SheetHeight);
            canvas.SaveLayer(beside, null);
            for (var tile = -sides; tile <= sides; tile++)
                DrawTile(canvas, picture, tile);
            if (!IsRoad)
                Melt(canvas, beside with { Bottom = land }, Fill.Down((0, SKColors.Transparent), (1, SKColors.Black)));
            canvas.Restore();
        }
        else
            DrawTile(canvas, picture, 0);
        var sky = new SKRect(0, 0, SheetWidth, land);
        canvas.SaveLayer(sky, null);
        canvas.ClipRect(sky);
        picture.Draw(canvas);
        if (sides > 0)
            Melt(canvas, sky, Fill.Across((0, SKColors.Transparent), (SideMelts, SKColors.Black), (1 - SideMelts, SKColors.Black), (1, SKColors.Transparent)));
        canvas.Restore();
    }

    /// <summary>Every other one is mirrored, so that hills and rails meet.</summary>
    private static void DrawTile(SKCanvas canvas, Picture picture, int tile)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.Translate(tile * SheetWidth, 0);
        if (tile % 2 != 0)
            canvas.Scale(-1, 1, SheetWidth / 2, 0);
        canvas.ClipRect(new SKRect(0, Land, SheetWidth, SheetHeight));
        picture.Draw(canvas);
    }

    private static void Melt(SKCanvas canvas, SKRect part, Fill visible)
    {
        using var melting = visible.Paint(part);
        melting.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(part, melting);
    }
}
