/*
 * Renders the catalogue's pictures and the icons held in public static fields onto oversized
 * bitmaps and measures where visible pixels land. Fault returns null for a good picture or a
 * message for a bad one. The test gathers these messages by name, so a single failure lists all
 * offenders.
 */
using System.Reflection;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Ui;

public class PictureTests
{
    /// <summary>The engine keeps a picture as an image of its box and bleed: what reaches further is cut off.</summary>
    [Fact]
    public void Every_picture_shows_something_and_stays_within_its_box_and_bleed()
    {
        var pictures = Catalog.From(typeof(Icons).Assembly).All<Picture>().Concat(
            from icon in typeof(Icons).GetFields(BindingFlags.Public | BindingFlags.Static)
            select KeyValuePair.Create(icon.Name, (Picture)icon.GetValue(null)!));

        var wrong = from picture in pictures.AsParallel() let fault = Fault(picture.Value) where fault != null select $"{picture.Key}: {fault}";

        Assert.Empty(wrong);
    }

    private static string? Fault(Picture picture)
    {
        const int margin = 40;
        // Fainter than this, the end of a shadow cannot be seen.
        const int visible = 6;
        using var bitmap = new SKBitmap((int)picture.Width + 2 * margin, (int)picture.Height + 2 * margin);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Translate(margin, margin);
            picture.Draw(canvas);
        }
        // An empty rectangle means that no pixel was found yet. The first one replaces it, since a
        // union with it would pull in the corner at 0, 0.
        var shown = SKRectI.Empty;
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (bitmap.GetPixel(x, y).Alpha > visible)
                    shown = shown.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(shown, SKRectI.Create(x, y, 1, 1));
        if (shown.IsEmpty)
            return "nothing drawn";
        shown.Offset(-margin, -margin);
        // Rounding outwards forgives partly covered edge pixels: a width of 10.5 without bleed
        // leaves room up to 11.
        var room = SKRectI.Ceiling(SKRect.Inflate(SKRect.Create(picture.Width, picture.Height), picture.Bleed, picture.Bleed), outwards: true);
        return room.Contains(shown) ? null : $"{shown} is drawn, {room} is kept";
    }
}
