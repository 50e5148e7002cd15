using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <param name="Name">The key of a text.</param>
/// <param name="Page">Shows only while the tab is chosen. A tab may also do without one: two of them make a switch.</param>
/// <param name="IsReady">Off for a page that is still to come: the player is told so.</param>
public sealed record Tab(string Name, Node? Page = null, bool IsReady = true);

/// <summary>A bar of tabs whose light slides to the chosen one. None is chosen at first.</summary>
public class SlidingTabsHandler : Row, IDraggable
{
    private const float SlideSeconds = .3f;

    private static readonly TextStyle tabStyle = Styles.Label with { Size = 19, LineHeight = 24, Color = Palette.Mist300 }, headingStyle = Styles.Heading.OnPicture();

    private readonly Highlight slidingTab = new() { IgnoreLayout = true, Active = false };
    private readonly List<TabHeader> headers = [];

    public IReadOnlyList<Tab> Tabs
    {
        get;
        init
        {
            field = value;
            for (var i = 0; i < value.Count; i++)
            {
                var index = i;
                headers.Add(new TabHeader(value[i].Name, () => OnTabSelection(index)) { Name = value[i].Name });
                Children.Add(headers[i]);
                value[i].Page?.Active = false;
            }
        }
    } = [];

    /// <summary>While it lies open, the pages of two tabs stand side by side in it, and the tabs are their headings.</summary>
    public Book? Book
    {
        get;
        init
        {
            field = value;
            value!.Turned += OnTurn;
        }
    }

    public int selectedTabIndex { get; private set; } = -1;

    /// <summary>Another tab was chosen, by the player or by code.</summary>
    public event Action<int>? TabSelected;

    /// <summary>How many things wait behind a tab.</summary>
    public void SetCount(int index, int count) => headers[index].Count = count;

    /// <summary>Writes something else on a tab, such as how much it holds.</summary>
    public void Rename(int index, string text) => headers[index].Text = text;

    /// <summary>Shows or hides a tab.</summary>
    public void ToggleTab(int index, bool shown)
    {
        headers[index].Active = shown;
        Book?.HasTwo = headers.Count(static header => header.Active) == 2;
    }

    public void OnTabSelection(int index, bool sound = true)
    {
        if (!Tabs[index].IsReady)
        {
            ModalManager.I.OpenFloatMessage("WILL_BE_UPDATED");
            return;
        }
        if (index == selectedTabIndex)
            return;
        if (sound)
            AudioManager.I.PlayClickEffect();
        SlideTo(index);
        ShowPages();
        TabSelected?.Invoke(index);
    }

    /// <summary>Goes on to the next tab that shows, and from the last one to the first.</summary>
    public void SelectNext()
    {
        for (var step = 1; step < headers.Count; step++)
            if ((selectedTabIndex + step) % headers.Count is var next && headers[next].Active)
            {
                OnTabSelection(next, sound: false);
                return;
            }
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
    }

    public void OnDrag(PointerEvent pointer)
    {
    }

    /// <summary>A swipe over the bar takes the light along to the next tab that shows.</summary>
    public void OnEndDrag(PointerEvent pointer)
    {
        var step = Swipe.DirectionOf(pointer) switch { SwipeDirection.SlideRight => 1, SwipeDirection.SlideLeft => -1, _ => 0 };
        if (IsMirrored)
            step = -step;
        for (var next = selectedTabIndex + step; step != 0 && next >= 0 && next < headers.Count; next += step)
            if (headers[next].Active)
            {
                OnTabSelection(next);
                return;
            }
    }

    protected override void Build()
    {
        Height = 60;
        Align = Align.Stretch;
        Children.Add(slidingTab);
        Dress();
    }

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        if (selectedTabIndex < 0)
            return;
        var chosen = headers[selectedTabIndex];
        var place = chosen.LocalPosition - chosen.Size / 2;
        Place(slidingTab, Width / 2 + place.X, Padding.Top, chosen.Width, Height - Padding.Down);
    }

    private bool AreHeadings => Book is { IsOpen: true };

    private void OnTurn()
    {
        Dress();
        for (var i = 0; i < Tabs.Count; i++)
        {
            headers[i].IsHeading = AreHeadings;
            if (Tabs[i].Page is { } page)
                Book!.Place(page, i);
        }
        ShowPages();
    }

    private void Dress()
    {
        Padding = AreHeadings ? (0, 0, 0, 6) : 5;
        Gap = AreHeadings ? 24 : 4;
        Surface = AreHeadings ? null : new WellSurface(18);
        slidingTab.Active = !AreHeadings && selectedTabIndex >= 0;
    }

    private void ShowPages()
    {
        for (var i = 0; i < Tabs.Count; i++)
        {
            headers[i].IsChosen = i == selectedTabIndex;
            Tabs[i].Page?.Active = i == selectedTabIndex || AreHeadings && selectedTabIndex >= 0;
        }
    }

    private void SlideTo(int index)
    {
        var from = slidingTab.WorldPosition;
        var slides = slidingTab.Active && IsActive;
        selectedTabIndex = index;
        slidingTab.Active = !AreHeadings;
        InvalidateLayout();
        Stage.Tweens.KillAll(slidingTab);
        slidingTab.Shift = Vector2.Zero;
        if (!slides)
            return;
        slidingTab.Shift = new Vector2(from.X - slidingTab.WorldPosition.X, 0);
        slidingTab.ShiftTo(Vector2.Zero, SlideSeconds);
    }

    private sealed class TabHeader : Row, IClickable
    {
        private readonly Locale name = new() { MaxLines = 1, Shrinks = true };
        private readonly Badge badge = new() { IgnoreLayout = false };
        private readonly Action choose;

        public TabHeader(string text, Action choose)
        {
            this.choose = choose;
            name.SetLocaleText(text);
            Children.Add(name);
            Children.Add(badge);
            badge.Count = 0;
            Grow = 1;
            Gap = 8;
            IsHeading = false;
        }

        public bool IsHeading
        {
            get;
            set
            {
                field = value;
                name.Style = value ? headingStyle : tabStyle;
                Padding = (value ? 2 : 6, 0);
                Justify = value ? Align.Start : Align.Center;
                Align = value ? Align.End : Align.Center;
                CatchesPointer = !value;
            }
        }

        public string Text { set => name.SetLocaleText(value); }
        public bool IsChosen { set => name.Color = value && !IsHeading ? Palette.Brass100 : null; }
        public int Count { set => badge.Count = value; }

        public void OnClick(PointerEvent pointer) => choose();
    }

    private sealed class Highlight : Node
    {
        protected override Caching Caching => Caching.Picture;
        protected override float Bleed => 12;

        protected override void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, Width, Height);
            canvas.Shadow(box, 14, 3, 3, .5f);
            canvas.Box(box, 14, Fill.Down(0xFF3A539E, 0xFF283C78));
            canvas.Inner(box, 14, 2, new SKColor(0xFFCDDCFF).Faded(.32f));
            using var outline = new SKPathBuilder();
            outline.MoveTo(Width / 2 - 17, Height);
            outline.LineTo(Width / 2, Height - 7);
            outline.LineTo(Width / 2 + 17, Height);
            outline.Close();
            using var point = outline.Detach();
            canvas.Shape(point, Palette.Brass300);
        }
    }
}
