using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>The night sky over the hills, above a room that it melts into. A wide window sees more of it to both sides.</summary>
internal sealed record StarSky : Backdrop
{
    private const float SkyWidth = 640, SkyHeight = 480, MeltsFrom = .6f;
    private const float Overlap = 1.003f; // or a line stays between the pieces

    private static readonly NightRoom room = NightRoom.Plain with { Company = Company.None };

    public override void DrawGround(SKCanvas canvas, SKRect window) => room.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        room.Draw(canvas, window, catalog);
        var sky = new SKRect(window.Left, 0, window.Right, SkyHeight);
        canvas.SaveLayer(sky, null);
        // Every other piece is mirrored, so that the hills go on.
        for (var piece = (int)MathF.Floor(window.Left / SkyWidth); piece * SkyWidth < window.Right; piece++)
        {
            canvas.Save();
            canvas.Translate((piece + .5f) * SkyWidth, 0);
            canvas.Scale(piece % 2 == 0 ? Overlap : -Overlap, 1);
            canvas.Translate(-SkyWidth / 2, 0);
            catalog.Find<Picture>("modes/stars/sky")?.Draw(canvas);
            canvas.Restore();
        }
        using var melting = Fill.Down((0, SKColors.Black), (MeltsFrom, SKColors.Black), (1, SKColors.Transparent)).Paint(sky);
        melting.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(sky, melting);
        canvas.Restore();
    }
}
