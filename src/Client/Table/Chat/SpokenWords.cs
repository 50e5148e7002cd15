using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Words on an ivory plate beside whoever says them, with a tail towards him.</summary>
internal sealed class SpokenWords : Row
{
    private const float Tail = 12;

    private readonly Label label = new() { Style = Tip.Text with { Size = 19, LineHeight = 23 }, MaxLines = 3, Ellipsis = true };

    public string Text { set => label.Text = value; }

    /// <summary>The speaker is behind the words, not before them.</summary>
    public bool TailAtEnd { get; init; }

    protected override float Bleed => Tail;

    protected override void Build()
    {
        Padding = (18, 4);
        Surface = new TipSurface();
        Children.Add(label);
    }

    // They grow out of the tail.
    protected override void OnResize() => Pivot = new Vector2(IsTailRight ? 1 : 0, .5f);

    private bool IsTailRight => IsMirrored != TailAtEnd;

    protected override void Draw(SKCanvas canvas)
    {
        var (foot, tip) = IsTailRight ? (Width - 1, Width + Tail) : (1f, -Tail);
        using var outline = new SKPathBuilder();
        outline.MoveTo(foot, Height / 2 - Tail);
        outline.LineTo(tip, Height / 2);
        outline.LineTo(foot, Height / 2 + Tail);
        outline.Close();
        using var path = outline.Detach();
        canvas.Shape(path, Palette.Ivory100);
    }
}
