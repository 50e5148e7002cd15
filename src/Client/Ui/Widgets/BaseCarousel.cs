using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>Pages side by side with a dot for each and an arrow to either neighbour. A single page stands alone.</summary>
public class BaseCarousel : Column
{
    private static readonly Vector2 arrowSize = new(48, 80);

    private readonly PageArea scrollSnap = new() { Grow = 1 };
    private readonly Dots dots = new();
    private readonly Arrow prev, next;

    public BaseCarousel()
    {
        prev = new Arrow(Icons.ChevronLeft, () => Turn(-1)) { Size = arrowSize, Start = -8 };
        next = new Arrow(Icons.ChevronRight, () => Turn(1)) { Size = arrowSize, End = -8 };
        Children.Add(scrollSnap);
        Children.Add(dots);
        Children.Add(prev);
        Children.Add(next);
        scrollSnap.PageCentered += OnCentered;
        Refresh();
    }

    /// <summary>The page in the middle. A carousel that is filled anew opens on the same one, if it is still there.</summary>
    public int currentIndex { get; private set; }
    public int PageCount => scrollSnap.PageCount;
    public bool IsDragged => scrollSnap.IsDragged;

    /// <inheritdoc cref="PageArea.PageWidth"/>
    public float PageWidth { init => scrollSnap.PageWidth = value; }
    public float PageGap { init => scrollSnap.Gap = value; }

    /// <inheritdoc cref="PageArea.Position"/>
    public float Position => scrollSnap.Position;

    /// <summary>For pages that fill the carousel: the arrows stand at the dots, and cover nothing.</summary>
    public bool ArrowsAtDots
    {
        init
        {
            prev.Start = next.End = 170;
            prev.Height = next.Height = 44;
            prev.Bottom = next.Bottom = -17;
        }
    }

    /// <summary>Off where something else leads to the neighbours.</summary>
    public bool HasArrows { get; init; } = true;

    /// <summary>The dots lie on the pages, small, so far from the carousel's end and its lower edge.</summary>
    public Vector2 DotsOnPages
    {
        init
        {
            dots.IgnoreLayout = dots.IsSmall = true;
            (dots.End, dots.Bottom) = (value.X, value.Y);
        }
    }

    /// <summary>Another page has come to the middle.</summary>
    public event Action<int>? PageChanged;

    /// <summary>Off for the next turn: right for one that the player did not ask for.</summary>
    public bool playSoundOnSlide { get; set; } = true;

    public void Initialize(IEnumerable<Node> pages)
    {
        scrollSnap.Pages.Clear();
        scrollSnap.Pages.Add(pages);
        if (currentIndex >= PageCount)
            currentIndex = 0;
        scrollSnap.Page = currentIndex;
        Refresh();
    }

    public void GoTo(int page) => scrollSnap.GoTo(page);

    /// <summary>Is there at once, as at the start.</summary>
    public void ShowPage(int page)
    {
        scrollSnap.Page = currentIndex = page;
        Refresh();
    }

    protected override void Build()
    {
        Gap = 16;
        Align = Align.Stretch;
    }

    private void Turn(int step)
    {
        AudioManager.I.PlayClickEffect();
        GoTo(currentIndex + step);
    }

    // A glide may have been cut short by the next one, so what counts is the page that was last at rest.
    private void OnCentered(int now, int before)
    {
        var isNew = now != currentIndex;
        if (isNew && playSoundOnSlide)
            AudioManager.I.PlayEffect(AudioClipNames.swoosh);
        playSoundOnSlide = true;
        currentIndex = now;
        Refresh();
        if (isNew)
            PageChanged?.Invoke(now);
    }

    private void Refresh()
    {
        dots.Active = scrollSnap.TakesDrags = PageCount > 1;
        prev.Active = HasArrows && currentIndex > 0;
        next.Active = HasArrows && currentIndex < PageCount - 1;
        dots.Show(PageCount, currentIndex);
    }

    private sealed class Dots : Node
    {
        /// <summary>More small ones than these are smaller still.</summary>
        private const int ManySmall = 7;

        private int count, current;

        public bool IsSmall { get; set; }

        private (float Side, float Chosen, float Gap) Measures => !IsSmall ? (10, 28, 10) : count > ManySmall ? (6, 14, 4) : (7, 18, 6);

        private float Length => (count - 1) * (Measures.Side + Measures.Gap) + Measures.Chosen;

        public void Show(int pages, int page)
        {
            (count, current) = (pages, page);
            InvalidateLayout();
            InvalidateDrawing();
        }

        protected override Vector2 MeasureContent(float available) => new(IsSmall ? Length : available, Measures.Side);

        protected override void Draw(SKCanvas canvas)
        {
            var (side, chosen, gap) = Measures;
            var x = (Width - Length) / 2;
            for (var i = 0; i < count; i++)
            {
                var isCurrent = i == (IsMirrored ? count - 1 - current : current);
                var width = isCurrent ? chosen : side;
                canvas.Box(SKRect.Create(x, 0, width, side), side / 2, isCurrent ? Palette.Brass300 : Palette.Mist300.Faded(IsSmall ? .5f : .4f));
                x += width + gap;
            }
        }
    }

    private sealed class Arrow(Picture glyph, Action turn) : Node, IClickable
    {
        public void OnClick(PointerEvent pointer) => turn();

        protected override void OnCreate()
        {
            base.OnCreate();
            IgnoreLayout = true;
            CatchesPointer = true;
            Children.Add(new Sprite(glyph) { Width = 40, Height = 40, Tint = Palette.Ivory100 });
        }
    }
}
