using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The other guests at their tables, left and right of the page and out of focus.</summary>
internal static class OtherTables
{
    private const float Blur = 5, Start = 10, Full = 150, Melt = 96;

    /// <summary>Where the page's left edge lies in the pictures.</summary>
    private const float Left = 1120;

    /// <summary>Lays these pictures on each other, each as large as the widest window.</summary>
    public static void Draw(SKCanvas canvas, SKRect window, Catalog catalog, params ReadOnlySpan<string> pictures)
    {
        if (-window.Left <= Start)
            return;
        // What is out of focus needs few pixels.
        var density = Math.Abs(canvas.TotalMatrix.ScaleX) / 2;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(window.Width * density), (int)MathF.Ceiling(window.Height * density)));
        var sheet = surface.Canvas;
        using var blur = SKImageFilter.CreateBlur(Blur * density, Blur * density);
        using var lens = new SKPaint { ImageFilter = blur };
        sheet.SaveLayer(lens);
        sheet.Scale(density);
        sheet.Translate(-window.Left - Left, 0);
        foreach (var name in pictures)
            catalog.Find<Picture>(name)?.Draw(sheet);
        sheet.Restore();
        sheet.Scale(density);
        sheet.Translate(-window.Left, 0);
        using (var beside = Beside(window).Paint(window))
        {
            beside.BlendMode = SKBlendMode.DstIn;
            sheet.DrawRect(window, beside);
        }
        using var view = surface.Snapshot();
        canvas.DrawImage(view, SKRect.Create(window.Left, window.Top, view.Width / density, view.Height / density), new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>No guest sits behind the page. In a window wider than the pictures their ends melt into the room.</summary>
    private static Fill Beside(SKRect window)
    {
        var end = -window.Left > Left ? SKColors.Transparent : SKColors.Black;
        var outer = Math.Min(-window.Left, Left);
        return Fill.Across(
            (At(-outer), end), (At(-outer + Melt), SKColors.Black), (At(-Full), SKColors.Black), (At(-Start), SKColors.Transparent),
            (At(640 + Start), SKColors.Transparent), (At(640 + Full), SKColors.Black), (At(640 + outer - Melt), SKColors.Black), (At(640 + outer), end));

        float At(float x) => Math.Clamp((x - window.Left) / window.Width, 0, 1);
    }
}
