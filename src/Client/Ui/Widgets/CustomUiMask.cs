using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>A picture that shows only where another one does not: that one is cut out of it.</summary>
public sealed class CustomUiMask : Sprite
{
    private static readonly SKPaint cutting = new() { BlendMode = SKBlendMode.DstOut };

    /// <summary>What is cut out, by its outline.</summary>
    public Picture? Mask
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
        }
    }

    /// <summary>Where it lies in this picture.</summary>
    public SKRect MaskBox
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        var room = new SKRect(-Bleed, -Bleed, Width + Bleed, Height + Bleed);
        canvas.SaveLayer(room, null);
        base.Draw(canvas);
        if (Mask is { } mask)
        {
            canvas.SaveLayer(room, cutting);
            canvas.Translate(MaskBox.Left, MaskBox.Top);
            canvas.Scale(MaskBox.Width / mask.Width, MaskBox.Height / mask.Height);
            canvas.ClipRect(SKRect.Inflate(SKRect.Create(mask.Width, mask.Height), mask.Bleed, mask.Bleed));
            mask.Draw(canvas);
            canvas.Restore();
        }
        canvas.Restore();
    }
}
