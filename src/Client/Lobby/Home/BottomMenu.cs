/*
 * Builds the bar of page buttons at the foot of the lobby. Show makes one Entry for each page and
 * must come before Choose, which can only mark entries that exist. A click on an entry does not
 * mark it: it triggers an event with the page's type, and the mark moves when Choose is called.
 * Each entry's icon carries a Waiting, which keeps the page's count up to date.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>The lobby's pages at the foot of the screen. A lobby of one page has no menu.</summary>
public sealed class BottomMenu : Row
{
    /// <summary>
    /// From the start of the row to its end. A type missing here gets index -1 and would come
    /// before all the others.
    /// </summary>
    private static readonly PageType[] order = [PageType.StorePage, PageType.FriendsPage, PageType.HomePage, PageType.CollectionsPage, PageType.EventsPage];

    private readonly Dictionary<PageType, Entry> entries = [];

    /// <summary>
    /// Adds to the children without clearing them, so it is meant to be called once, with a
    /// different type for each page.
    /// </summary>
    public void Show(IEnumerable<LobbyPage> pages)
    {
        foreach (var page in pages.OrderBy(static page => Array.IndexOf(order, page.Type)))
            Children.Add(entries[page.Type] = new Entry(page));
        Active = entries.Count > 1;
    }

    /// <summary>
    /// A type that has no entry leaves all of them unmarked.
    /// </summary>
    public void Choose(PageType type)
    {
        foreach (var (page, entry) in entries)
            entry.IsChosen = page == type;
    }

    protected override void Build()
    {
        Left = Right = Bottom = 0;
        Height = 112;
        Align = Align.Stretch;
        Surface = new MenuSurface();
        CatchesPointer = true;
    }

    private sealed class Waiting(LobbyPage page) : NotifCountHandler
    {
        protected override void RegisterEventsToListen()
        {
            base.RegisterEventsToListen();
            foreach (var change in page.Changes)
                eventsToListen[change] = _ => Initialize(page.Count());
        }

        /// <summary>
        /// Counts at once, so that the number does not have to wait for the first of the page's
        /// changes.
        /// </summary>
        protected override void OnEnable()
        {
            base.OnEnable();
            Initialize(page.Count());
        }
    }

    private sealed class Entry : Pressable
    {
        /// <summary>
        /// The scale is 42 / 36, about 1.17, so a chosen icon grows from 36 to 42.
        /// </summary>
        private const float IconSize = 36, ChosenScale = 42 / IconSize, ScalingTime = .1f;

        private readonly Sprite icon;
        private readonly Locale title;

        public Entry(LobbyPage page)
        {
            Name = page.Type.ToString();
            Grow = 1;
            CatchesPointer = true;
            // IsOpen is asked only here, while the entry is built, to choose between the page's
            // icon and the lock.
            Children.Add(icon = new Sprite(page.IsOpen() ? page.Icon : Icons.Lock) { Size = new Vector2(IconSize), Top = 20, Tint = Palette.Mist300 });
            Children.Add(title = new Locale(page.Title) { Style = Styles.Small with { Weight = 700 }, Top = 66, Left = 4, Right = 4, Align = Align.Center, Shrinks = true });
            icon.Children.Add(new Waiting(page));
            Clicked += () => EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, page.Type);
        }

        public bool IsChosen
        {
            set
            {
                Surface = value ? new ChosenSurface() : null;
                icon.Tint = value ? Palette.Brass300 : Palette.Mist300;
                title.Color = value ? Palette.Ivory100 : null;
                icon.ScaleTo(value ? ChosenScale : 1, ScalingTime).With(Eases.OutBack);
            }
        }

        /// <summary>
        /// Empty so that the look comes from IsChosen alone and the inherited Refresh does not run.
        /// </summary>
        protected override void Refresh()
        {
        }
    }

    private sealed record MenuSurface : Surface
    {
        private static readonly SKColor corner = 0xFF03050E;

        public override float Bleed => 24;

        public override bool RunsOn => true;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Box(Relief.Moved(box, -6), 0, Palette.Shadow.Faded(.5f), blur: 8);
            canvas.Box(box, 0, Fill.Down(0xFF1D2C5A, 0xFF0E1733));
            // On a bar wider than the view the ends are darkened. At a width of 1000 the shade
            // fades out by 340 and begins again at 660.
            if (box.Width > ViewFit.Width)
                canvas.Box(box, 0, Fill.Across((0, corner.Faded(.62f)), (.34f, corner.Faded(0)), (.66f, corner.Faded(0)), (1, corner.Faded(.62f))));
            canvas.Box(box with { Bottom = box.Top + 3 }, 0, Palette.Brass400);
        }
    }

    /// <summary>A brass point hangs from the line, and light falls from it.</summary>
    private sealed record ChosenSurface : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The glow is centred 3 below the top edge, so without the clip its upper part would
            // spill out of the box, where Bleed allows nothing.
            canvas.Save();
            canvas.ClipRect(box);
            canvas.Oval(box.MidX, box.Top + 3, box.Width / 2, 70, Fill.Radial(.5f, .5f, .5f, (0, Palette.Brass300.Faded(.34f)), (1, Palette.Brass300.Faded(0))));
            canvas.Restore();
            using var outline = new SKPathBuilder();
            // Starts at 2, inside the menu's line of 3, so that no gap shows between the line and
            // the point.
            outline.MoveTo(box.MidX - 17, box.Top + 2);
            outline.LineTo(box.MidX, box.Top + 11);
            outline.LineTo(box.MidX + 17, box.Top + 2);
            outline.Close();
            using var point = outline.Detach();
            canvas.Shape(point, Palette.Brass300);
        }
    }
}
