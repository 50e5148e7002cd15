using SkiaSharp;

namespace Ruzizezare.Engine;

public sealed partial class Stage
{
    private readonly SKPaint fade = new();
    private readonly List<Node> layers = [];
    private bool layersChanged = true;

    /// <summary>Something looks different from the last frame that was drawn.</summary>
    public bool NeedsDraw { get; private set; } = true;
    public long DrawnFrames { get; private set; }

    /// <summary>Draws the whole view at (0, 0), in pixels.</summary>
    public void Draw(SKCanvas canvas)
    {
        EnsureLayout();
        NeedsDraw = false;
        DrawnFrames++;
        canvas.Save();
        canvas.Scale(PixelScale);
        foreach (var node in Layers())
            if (node == Root)
                Root.Paint(canvas);
            else
                node.PaintAsLayer(canvas);
        canvas.Restore();
    }

    /// <summary>The present picture, for galleries and tests.</summary>
    public SKImage Picture()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(Size.X * PixelScale), (int)MathF.Round(Size.Y * PixelScale)));
        Draw(surface.Canvas);
        return surface.Snapshot();
    }

    internal void ViewChanged() => NeedsDraw = true;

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
        var sorted = layers.OrderBy(node => node.Layer ?? 0).ToArray();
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
