using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>Gives every page the same width, and so much room at both ends that the first and the last can stand in the middle.</summary>
internal sealed class PageRow : Node
{
    public float PageWidth { get; set => Change(ref field, value); } = float.NaN;
    public float Gap { get; set => Change(ref field, value); }

    public float WidthIn(float area) => float.IsNaN(PageWidth) ? area : PageWidth;

    public IEnumerable<Node> Members()
    {
        foreach (var child in Children)
            if (child.Active)
                yield return child;
    }

    protected override Vector2 MeasureContent(float available)
    {
        var size = Vector2.Zero;
        foreach (var page in Members())
            size = Vector2.Max(size, page.Measure(WidthIn(available)));
        return size;
    }

    protected override void ArrangeChildren()
    {
        var pageWidth = WidthIn(Parent!.Width);
        var x = (Parent.Width - pageWidth) / 2;
        foreach (var page in Members())
        {
            Place(page, IsMirrored ? Width - x - pageWidth : x, 0, pageWidth, Height);
            x += pageWidth + Gap;
        }
    }

    private void Change(ref float field, float value)
    {
        field = value;
        InvalidateLayout();
    }
}
