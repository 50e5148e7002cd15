using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>The street that the houses stand in, in two rows under a night sky. It goes on beside the page.</summary>
internal sealed record CityStreet : Backdrop
{
    /// <summary>How much of a taller window's room lies above each row.</summary>
    public const float FirstShare = .4f, SecondShare = .6f;

    private const float Piece = 640, FirstGround = 570, SecondGround = 1058;

    private static readonly NightRoom sky = new(0xFF1E3166, 0xFF14214B, 0xFF0A1126) { Company = Company.None };

    public override void DrawGround(SKCanvas canvas, SKRect window) => sky.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        sky.Draw(canvas, window, catalog);
        var (first, second) = (Tall.Y(0, FirstShare, window), Tall.Y(0, SecondShare, window));
        Repeat(canvas, window, first, catalog.Find<Picture>("modes/houses/skyline"));
        Repeat(canvas, window, first + FirstGround, catalog.Find<Picture>("modes/houses/ledge"));
        Repeat(canvas, window, second + SecondGround, catalog.Find<Picture>("modes/houses/ledge"));
    }

    private static void Repeat(SKCanvas canvas, SKRect window, float y, Picture? picture)
    {
        for (var x = Piece * MathF.Floor(window.Left / Piece); x < window.Right; x += Piece)
            using (canvas.At(x, y))
                picture?.Draw(canvas);
    }
}
