using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Edges that melt away where there is more to see.</summary>
public partial class ScrollArea
{
    private bool fades;

    /// <summary>Length over which the content fades out at an end behind which it goes on. 0 cuts it off.</summary>
    public float FadeLength
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
        }
    }

    protected override Caching Caching => Caching.None;

    /// <summary>The content goes into a layer of its own, from which <see cref="DrawOver"/> takes the edges away.</summary>
    protected override void Draw(SKCanvas canvas)
    {
        fades = FadeLength > 0 && MaxOffset > 0;
        if (fades)
            canvas.SaveLayer(new SKRect(0, 0, Width, Height), null);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (!fades)
            return;
        fades = false;
        FadeEdge(canvas, offset, atStart: true);
        FadeEdge(canvas, MaxOffset - offset, atStart: false);
        canvas.Restore();
    }

    private void FadeEdge(SKCanvas canvas, float hidden, bool atStart)
    {
        var span = Math.Min(FadeLength, hidden);
        if (span <= 0)
            return;
        var atOrigin = atStart != (Horizontal && IsMirrored);
        var edge = atOrigin ? 0 : ViewLength;
        var inner = atOrigin ? span : ViewLength - span;
        SKPoint Along(float place) => Horizontal ? new SKPoint(place, 0) : new SKPoint(0, place);
        using var shader = SKShader.CreateLinearGradient(Along(edge), Along(inner), [SKColors.Black, SKColors.Transparent], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstOut };
        var (from, to) = (Math.Min(edge, inner), Math.Max(edge, inner));
        canvas.DrawRect(Horizontal ? new SKRect(from, 0, to, Height) : new SKRect(0, from, Width, to), paint);
    }
}
