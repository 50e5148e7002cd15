using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>What a node is made of behind its content: a panel, a well, a frame. Equal surfaces of one size share one picture.</summary>
public abstract record Surface
{
    /// <summary>How far shadows and glows reach beyond the box.</summary>
    public abstract float Bleed { get; }

    /// <summary>Fills the window's whole width, also where the window is wider than the view.</summary>
    public virtual bool RunsOn => false;

    /// <summary>Takes longer to draw than a frame may: it is drawn beside the screen, and shows a moment later. It may need nothing of the stage.</summary>
    public virtual bool IsDear => false;

    public abstract void Draw(SKCanvas canvas, SKRect box);
}
