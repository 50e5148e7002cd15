/*
 * Draws a cube with its number on top. The figure's size depends on both the width and the count
 * of digits, so it is worked out again whenever either the value or the size changes.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The doubling cube with what it stands at.</summary>
public class DoublingCube : Node
{
    private readonly Label figure = new() { Inset = 0, Align = Align.Center };

    public DoublingCube() => Children.Add(figure);

    public int Value
    {
        get;
        set
        {
            field = value;
            figure.Text = $"{value}";
            SizeFigure();
        }
    }

    protected override float Bleed => 16;

    protected override Caching Caching => Caching.Picture;

    protected override void Build() => Width = Height = BoardPlan.CubeSize;

    protected override void OnResize() => SizeFigure();

    protected override void Draw(SKCanvas canvas) => FlatCube.Draw(canvas, Width / 2, Height / 2, Width);

    private void SizeFigure()
    {
        // Longer numbers get a smaller share of the width: at a width of 100, 8 is set at 54 and
        // 64 at 46.
        var size = Width * (figure.Text.Length > 1 ? .46f : .54f);
        figure.Style = new TextStyle { Size = size, LineHeight = size * 1.2f, Weight = 800, Color = Palette.Brass100 };
    }
}
