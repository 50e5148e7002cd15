using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>Pages side by side, one in view at a time. A swipe brings the next one; whatever is let go comes to rest on a page.</summary>
public class PageArea : ScrollArea
{
    private const float SwipeSpeed = 250;

    private readonly PageRow row = new();
    private int page;

    public PageArea()
    {
        Horizontal = true;
        Content = row;
    }

    /// <summary>The pages in their order. Add, remove or hide them at any time.</summary>
    public NodeList Pages => row.Children;

    public int PageCount => row.Members().Count();

    /// <summary>The page in view, or the one it is moving to. Setting it jumps there without a word, as at the start.</summary>
    public int Page
    {
        get => page;
        set
        {
            Stop();
            page = value;
            ShowPage();
        }
    }

    /// <summary>A page came to rest in the middle: gets its number and that of the page before, which is the same if a swipe was too weak.</summary>
    public event Action<int, int>? PageCentered;

    /// <summary>Glides to a page.</summary>
    public Tween GoTo(int number, float seconds = .35f)
    {
        var before = page;
        page = Math.Clamp(number, 0, Math.Max(0, PageCount - 1));
        return ScrollTo(page * Width, seconds).With(Eases.Out).OnDone(() => PageCentered?.Invoke(page, before));
    }

    protected override Vector2 MeasureContent(float available) => row.Measure(available);

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        if (!IsDragged && !IsGliding)
            ShowPage();
    }

    private protected override float LengthOf(Node scrolled) => PageCount * Width;

    private protected override bool Settles(float letGoSpeed)
    {
        var nearest = (int)MathF.Round(Offset / Math.Max(1, Width));
        if (nearest == page && Math.Abs(letGoSpeed) > SwipeSpeed)
            nearest += Math.Sign(letGoSpeed);
        GoTo(nearest).InRealTime();
        return true;
    }

    private void ShowPage()
    {
        // Before the first layout there may be no pages yet.
        if (PageCount > 0)
            page = Math.Clamp(page, 0, PageCount - 1);
        Offset = page * Width;
    }

    /// <summary>Gives every page the size of the area.</summary>
    private sealed class PageRow : Node
    {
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
                size = Vector2.Max(size, page.Measure(available));
            return size;
        }

        protected override void ArrangeChildren()
        {
            var x = 0f;
            var pageWidth = Width / Math.Max(1, Members().Count());
            foreach (var page in Members())
            {
                Place(page, IsMirrored ? Width - x - pageWidth : x, 0, pageWidth, Height);
                x += pageWidth;
            }
        }
    }
}
