using System.Globalization;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Store;

/// <summary>An evening in the bazaar, with two strings across it that lanterns hang from.</summary>
internal sealed record LanternRoom : Backdrop
{
    /// <summary>Where the strings begin at the column's edge, and how they move down in taller windows.</summary>
    public const float High = 111, Low = 699, HighShare = .2f, LowShare = .6f;

    private const float Span = 660;

    private static readonly NightRoom wall = NightRoom.Plain with { Company = Company.None };
    private static readonly Fill melting = Fill.Down((0, SKColors.Black), (.4f, SKColors.Black), (.96f, 0x00000000));

    public override void DrawGround(SKCanvas canvas, SKRect window) => wall.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        wall.Draw(canvas, window, catalog);
        FarPlace.Draw(canvas, catalog, "bazaar", window with { Top = -20, Bottom = Tall.Y(640, .4f, window) }, scale: 1.9f, sigma: 7, melting);
        canvas.Box(window with { Bottom = Tall.Y(640, .4f, window) }, 0, Fill.Down(Palette.Night950.Faded(.5f), Palette.Night950.Faded(0)));
        DrawString(canvas, window, Tall.Y(High, HighShare, window), 84);
        DrawString(canvas, window, Tall.Y(Low, LowShare, window), 52);
    }

    /// <summary>It hangs from post to post, as far as the window reaches.</summary>
    private static void DrawString(SKCanvas canvas, SKRect window, float y, float sag)
    {
        for (var x = -10 - Span * MathF.Ceiling(Math.Max(0, -window.Left) / Span); x < window.Right; x += Span)
        {
            using var line = Sketch.Path(string.Create(CultureInfo.InvariantCulture, $"M{x} {y}Q{x + Span / 2} {y + sag} {x + Span} {y}"));
            canvas.Line(line, Palette.Night950, 6);
            canvas.Line(line, Palette.Ivory400, 3);
        }
    }
}
