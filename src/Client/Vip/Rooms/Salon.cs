using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Vip;

/// <summary>The room of the VIP tables: one of them is laid for a game, and waits for its lamp to be lit. It melts into the dark, where the lists stand.</summary>
internal sealed record Salon : Backdrop
{
    public const float Share = .3f; // of what a window is taller, above the table

    private const float SceneFoot = 456, FadesFrom = .83f, TableEdge = 178;

    private static readonly NightRoom room = NightRoom.Plain with { Company = Company.None };

    public override void DrawGround(SKCanvas canvas, SKRect window) => room.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        room.Draw(canvas, window, catalog);
        var down = Tall.Y(0, Share, window);
        var scene = new SKRect(window.Left, 0, window.Right, SceneFoot + down);
        canvas.SaveLayer();
        canvas.Box(scene, 0, new SKColor(0xFF0E1740), .55f);
        using (canvas.At(0, down))
        {
            Paint("vip/lamp/wall", 20, -124);
            using (canvas.At(0, TableEdge))
                RoundTable.Draw(canvas, window.Width / 2 + 20, SceneFoot + 40 - TableEdge);
            Paint("vip/lamp/pool", 20, 150);
            using (canvas.At(112, 262))
                TiltedBoard.Draw(canvas, 416, 56, () => catalog.Find<Picture>("board")?.Draw(canvas));
        }
        using var fade = Fill.Down((0, SKColors.Black), (FadesFrom, SKColors.Black), (1, SKColors.Transparent)).Paint(scene);
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(window, fade);
        canvas.Restore();

        void Paint(string name, float x, float y)
        {
            using (canvas.At(x, y))
                catalog.Find<Picture>(name)?.Draw(canvas);
        }
    }
}
