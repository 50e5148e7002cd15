using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>
/// What stands behind a whole page. The view is a column in the middle of the window; a backdrop runs on to both edges of the window, however
/// wide that is. It is drawn beside the stage's thread.
/// </summary>
public abstract record Backdrop : Surface
{
    public sealed override float Bleed => 0;

    public sealed override void Draw(SKCanvas canvas, SKRect box) => Draw(canvas, box, Catalog.Empty);

    /// <summary>Draws all of it.</summary>
    /// <param name="window">What the window shows. The view's upper left corner lies at (0, 0), its middle in the middle.</param>
    /// <param name="catalog">Where the pictures are that belong to it.</param>
    public abstract void Draw(SKCanvas canvas, SKRect window, Catalog catalog);

    /// <summary>Draws its plain colours, which take no time: they show until the rest is there.</summary>
    public abstract void DrawGround(SKCanvas canvas, SKRect window);

    /// <summary>The backdrop as it is to look on this stage now.</summary>
    protected internal virtual Backdrop On(Stage stage) => this;
}
