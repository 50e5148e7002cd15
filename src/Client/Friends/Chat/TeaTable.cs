using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Friends;

/// <summary>The far edge of a table where friends have tea, with the harbour behind it or without. It melts into the room on all sides, so that it
/// suits every window.</summary>
internal sealed class TeaTable(float edge, bool atHarbour) : Node
{
    private const float Beyond = 190, Breadth = 1.6f; // what is seen of it to both sides of a narrow window

    private static readonly Fill downwards = Fill.Down((0, SKColors.Black), (.62f, SKColors.Black), (.97f, SKColors.Transparent));
    private static readonly Fill across = Fill.Across((0, SKColors.Transparent), (.18f, SKColors.Black), (.82f, SKColors.Black), (1, SKColors.Transparent));

    protected override Caching Caching => Caching.Picture;

    protected override float Bleed => Beyond;

    protected override void Draw(SKCanvas canvas)
    {
        var box = new SKRect(-Beyond, 0, Width + Beyond, Height);
        canvas.SaveLayer(box, null);
        if (atHarbour)
        {
            Panorama.Draw(canvas, Stage.Catalog, "harbour", Width / 2 + 40, -150, 1.15f);
            canvas.Box(box, 0, Fill.Down((0, Palette.Night950.Faded(.8f)), (.5f, Palette.Night950.Faded(.25f)), (1, Palette.Night950.Faded(.25f))));
        }
        using (canvas.At((Width - 640 * Breadth) / 2, edge, Breadth))
            Stage.Catalog.Find<Picture>("common/table")?.Draw(canvas);
        foreach (var fading in new[] { downwards, across })
        {
            using var fade = fading.Paint(box);
            fade.BlendMode = SKBlendMode.DstIn;
            canvas.DrawRect(SKRect.Inflate(box, 4, 4), fade); // or a line stays at its edge
        }
        canvas.Restore();
    }
}
