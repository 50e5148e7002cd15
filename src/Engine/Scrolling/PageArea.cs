using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>Pages side by side, one in the middle at a time. A swipe brings the next one; whatever is let go comes to rest on a page.</summary>
public class PageArea : ScrollArea
{
    private const float SwipeSpeed = 250;

    private readonly PageRow row = new();
    private int page;

    /// <summary>What a smooth wheel has turned of its next notch.</summary>
    private float turned;

    public PageArea()
    {
        Horizontal = true;
        Content = row;
    }

    /// <summary>The pages in their order. Add, remove or hide them at any time.</summary>
    public NodeList Pages => row.Children;

    public int PageCount => row.Members().Count();

    /// <summary>Narrower pages let their neighbours be seen at the edges. Unset, a page is as wide as the area.</summary>
    public float PageWidth { get => row.PageWidth; set => row.PageWidth = value; }
    public float Gap { get => row.Gap; set => row.Gap = value; }

    /// <summary>The page in the middle, or the one it is moving to. Setting it jumps there without a word, as at the start.</summary>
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

    /// <summary>What is in the middle right now: 1.5 lies half way between the second page and the third.</summary>
    public float Position => Offset / Step;

    /// <summary>A page came to rest in the middle: gets its number and that of the page before, which is the same if a swipe was too weak.</summary>
    public event Action<int, int>? PageCentered;

    /// <summary>Glides to a page.</summary>
    public Tween GoTo(int number, float seconds = .35f)
    {
        var before = page;
        page = Math.Clamp(number, 0, Math.Max(0, PageCount - 1));
        return ScrollTo(page * Step, seconds).With(Eases.Out).OnDone(() => PageCentered?.Invoke(page, before));
    }

    protected override Vector2 MeasureContent(float available) => row.Measure(available);

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        if (!IsDragged && !IsGliding)
            ShowPage();
    }

    private protected override float LengthOf(Node scrolled) => Width + Math.Max(0, PageCount - 1) * Step;

    private protected override bool Settles(float letGoSpeed)
    {
        var nearest = (int)MathF.Round(Position);
        if (nearest == page && Math.Abs(letGoSpeed) > SwipeSpeed)
            nearest += Math.Sign(letGoSpeed);
        GoTo(nearest).InRealTime();
        return true;
    }

    /// <summary>One notch, one page.</summary>
    private protected override bool Turn(float notches)
    {
        var way = Math.Sign(notches);
        if (way == 0 || page + way < 0 || page + way >= PageCount)
            return false;
        turned = Math.Sign(turned) == -way ? notches : turned + notches;
        if (Math.Abs(turned) < 1)
            return true;
        turned = 0;
        GoTo(page + way).InRealTime();
        return true;
    }

    /// <summary>From one page to the next.</summary>
    private float Step => Math.Max(1, row.WidthIn(Width) + Gap);

    private void ShowPage()
    {
        // Before the first layout there may be no pages yet.
        if (PageCount > 0)
            page = Math.Clamp(page, 0, PageCount - 1);
        Offset = page * Step;
    }
}
