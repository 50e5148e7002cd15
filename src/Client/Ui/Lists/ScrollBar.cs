/*
 * Draws a thumb from the area's offset and turns presses and drags back into an offset. Both
 * directions measure with Thumb and Way, so they must change together. The bar stores no position;
 * the area's Changed event makes it redraw.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>Shows how long a list is and where its view stands, and takes the hand there. It stands beside its list, as high as that.</summary>
public sealed class ScrollBar : Node, IDraggable, IPressable
{
    private const float Thickness = 8, ShortestThumb = 48;

    private readonly ScrollArea area;

    public ScrollBar(ScrollArea area)
    {
        this.area = area;
        Width = 24;
        End = Top = Bottom = 0;
        CatchesPointer = true;
        area.Changed += InvalidateDrawing;
    }

    protected override Caching Caching => Caching.None;

    protected override void Draw(SKCanvas canvas)
    {
        // Also keeps the division by MaxOffset below from meeting zero.
        if (area.MaxOffset <= 0)
            return;
        var x = (Width - Thickness) / 2;
        canvas.Box(SKRect.Create(x, 0, Thickness, Height), Thickness / 2, Palette.Night950.Faded(.5f));
        canvas.Box(SKRect.Create(x, Math.Clamp(area.Offset / area.MaxOffset, 0, 1) * Way, Thickness, Thumb), Thickness / 2, Palette.Mist300.Faded(.7f));
    }

    public void OnPress(PointerEvent pointer) => Follow(pointer);

    public void OnRelease(PointerEvent pointer)
    {
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnEndDrag(PointerEvent pointer)
    {
    }

    private float Thumb => Math.Max(ShortestThumb, Height * area.Height / (area.Height + area.MaxOffset));

    /// <summary>
    /// At least 1, because Follow divides by it and the thumb can fill the bar.
    /// </summary>
    private float Way => Math.Max(1, Height - Thumb);

    private void Follow(PointerEvent pointer)
    {
        area.Stop();
        // Centres the thumb on the pointer: with Height 400, thumb 100 and MaxOffset 1200, a press
        // at 200 gives 150 / 300, so offset 600.
        area.Offset = Math.Clamp((FromStage(pointer.Place).Y - Thumb / 2) / Way, 0, 1) * area.MaxOffset;
    }
}
