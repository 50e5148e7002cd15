using SkiaSharp;

namespace Ruzizezare.Engine;

public sealed partial class Stage
{
    private readonly SKPaint fade = new();
    private readonly List<Node> layers = [];
    private bool layersChanged = true;
    private Node? front;
    private bool frontReached;

    public long DrawnFrames { get; private set; }

    /// <summary>Draws the view with its upper left corner at (0, 0), in pixels, and what the canvas shows beside it.</summary>
    public void Draw(SKCanvas canvas)
    {
        EnsureLayout();
        ChangesAreDrawn();
        DrawnFrames++;
        canvas.Save();
        canvas.Scale(PixelScale);
        PaintLayers(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// What lies behind a node, out of focus and under a colour, as a small picture of the whole window: a blur at full size would take longer
    /// than all the rest of the frame. Null while such a picture is being made.
    /// </summary>
    public SKImage? BlurBehind(Node node, float sigma, SKColor cover)
    {
        const float scale = .5f;
        if (PaintsRoughly)
            return null;
        var size = new SKImageInfo((int)MathF.Ceiling((Size.X + 2 * Side) * scale), (int)MathF.Ceiling(Size.Y * scale), SKImageInfo.PlatformColorType, SKAlphaType.Opaque);
        using var small = SKSurface.Create(size);
        // While a filter lives, Skia keeps what it has drawn with it.
        using var filter = SKImageFilter.CreateBlur(sigma * scale, sigma * scale, SKShaderTileMode.Clamp, null, size.Rect);
        using var blur = new SKPaint { ImageFilter = filter };
        small.Canvas.Clear(SKColors.Black);
        small.Canvas.SaveLayer(blur);
        small.Canvas.Scale(scale);
        small.Canvas.Translate(Side, 0);
        front = node;
        frontReached = false;
        PaintLayers(small.Canvas);
        front = null;
        small.Canvas.Restore();
        small.Canvas.DrawColor(cover, SKBlendMode.SrcOver);
        return small.Snapshot();
    }

    /// <summary>What is painted now will be blurred: no care is needed.</summary>
    internal bool PaintsRoughly => front != null;

    /// <summary>Whether a node is to be painted now: with a front, only what comes before it is.</summary>
    internal bool Paints(Node node) => front == null || !(frontReached |= node == front);

    private void PaintLayers(SKCanvas canvas)
    {
        foreach (var node in Layers())
            if (node == Root)
                Root.Paint(canvas);
            else
                node.PaintAsLayer(canvas);
    }

    /// <summary>The present picture, for galleries and tests.</summary>
    public SKImage Picture()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round((Size.X + 2 * Side) * PixelScale), (int)MathF.Round(Size.Y * PixelScale)));
        surface.Canvas.Translate(MathF.Round(Side * PixelScale), 0);
        Draw(surface.Canvas);
        return surface.Snapshot();
    }

    internal void LayersChanged() => layersChanged = true;

    /// <summary>Nodes with a layer of their own from back to front; the tree itself stands among them as layer 0.</summary>
    internal List<Node> Layers()
    {
        if (!layersChanged)
            return layers;
        layersChanged = false;
        layers.Clear();
        layers.Add(Root);
        layers.AddRange(Root.FindAll<Node>().Where(node => node is { Layer: not null, IsActive: true }));
        var sorted = layers.Order(Comparer<Node>.Create(Node.CompareLayers)).ToArray();
        layers.Clear();
        layers.AddRange(sorted);
        return layers;
    }

    internal SKPaint Fade(float alpha)
    {
        fade.Color = SKColors.Black.WithAlpha((byte)MathF.Round(255 * Math.Clamp(alpha, 0, 1)));
        return fade;
    }
}
