/*
 * Shows a sheet that explains a feature through a picture, a title, numbered steps and an optional
 * strip. Build lays out the fixed frame once, and Initialize fills its empty holders from the
 * InfoSheetData and sizes the sheet by the number of steps and the height of the window. Each
 * holder is cleared before it is filled, so the same sheet can be opened again with other data.
 * When hiding is done, the data's Closed callback runs.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>Explains a feature in a few steps. Every "i" opens it, with what the feature puts in.</summary>
public sealed class InfoSheet : SlidingPopup
{
    private const float PlainHeight = 1136, Rise = 90, HeadHeight = 92;

    /// <summary>
    /// Stands outside the layout, 90 above the sheet's edge, so 110 of its 200 reach down into the
    /// sheet. The head, 112 or 116 high, keeps that space free above the title.
    /// </summary>
    private readonly Node thing = new() { Left = 0, Right = 0, Top = -Rise, Height = 200, IgnoreLayout = true };
    private readonly Locale title = new() { Style = Styles.Title, MaxLines = 1, Shrinks = true };
    private readonly Column steps = new() { Align = Align.Stretch, Padding = (8, 0, 0, 0) };
    private readonly Node strip = new() { Name = "Strip" };
    private Node head = null!;

    protected override void Build()
    {
        (showEase, hideEase) = (Eases.OutExpo, Eases.InExpo);
        fadeInFadeOut = false;
        Children.Add(container = new SheetFrame
        {
            HasBrassEdge = true,
            Padding = (32, 0, 32, 32),
            Gap = 0,
            Children =
            {
                (head = new Node()),
                new Column { Height = HeadHeight, Justify = Align.Start, Children = { new Locale("HOW_IT_WORKS") { Style = Styles.Small }, title } },
                steps,
                new Node { Grow = 1 },
                strip,
                new Node { Grow = 1 },
                new Row { Padding = (40, 0), Children = { new Button("GOT_IT", CloseModal) { Name = "GotIt", Format = ButtonSize.Large, Grow = 1 } } },
                thing,
                new IconButton(Icons.Close, CloseModal) { Name = "Close", Top = 16, End = 20, IgnoreLayout = true },
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var info = (InfoSheetData)data!;
        var isLong = info.steps.Count > 3;
        head.Height = isLong ? 112 : 116;
        // In a tall window the sheet leaves more of the page free, and grows too.
        var spare = Math.Max(0, Stage.Size.Y - PlainHeight);
        // With three steps and a window 1336 high, spare is 200: the gap becomes 24 + 16 = 40 and
        // the sheet 956 + 120 = 1076 high. At 1136 or less spare is 0, which leaves 24 and 956.
        steps.Gap = (isLong ? 32 : 24) + .08f * spare;
        container.Height = PlainHeight - (isLong ? 200 : 180) + .6f * spare;
        title.SetLocaleText(info.title);
        thing.Children.Clear();
        thing.Children.Add(info.thing);
        strip.Children.Clear();
        // Without a strip the holder is switched off, as it would otherwise stay active with
        // nothing in it.
        strip.Active = info.Strip != null;
        if (info.Strip is { } extra)
            strip.Children.Add(extra);
        steps.Children.Clear();
        // Clearing the steps removes the rod as well, so each opening adds a new one, ahead of the
        // rows.
        steps.Children.Add(new Thread());
        foreach (var (index, step) in info.steps.Index())
            steps.Children.Add(StepRow(index + 1, step));
    }

    public override void HideDone()
    {
        // The base finishes hiding first, so the callback runs after that and may be absent.
        base.HideDone();
        ((InfoSheetData)ModalData!).Closed?.Invoke();
    }

    private static Row StepRow(int number, InfoStep step) => new()
    {
        Gap = 24,
        MinHeight = 116,
        Children =
        {
            new Node { Size = new Vector2(176, 116), Children = { step.Picture, new Counter(number) } },
            new Column
            {
                Grow = 1,
                Gap = 4,
                Align = Align.Start,
                Children =
                {
                    new Locale(step.Title) { Style = Styles.Heading with { Size = 24, LineHeight = 30 }, MaxLines = 2 },
                    new Locale(step.Text) { Style = Styles.Body with { Size = 18, LineHeight = 24 }, Balances = true },
                },
            },
        },
    };

    /// <summary>The step's number, on an ivory checker.</summary>
    private sealed class Counter : Node
    {
        public Counter(int number)
        {
            Size = new Vector2(38);
            // Moves the checker 12 out over the top starting corner of the picture.
            Start = Top = -12;
            Children.Add(new Label($"{number}") { Style = new TextStyle { Size = 20, LineHeight = 24, Weight = 800, Color = new SKColor(0xFF3A1D08) } });
        }

        /// <summary>
        /// The drawing goes beyond the node's 38: the shadow's edge lies at 19 + 5 + 21 = 45, which
        /// is 7 too far, and its blur of 4 needs room on top of that.
        /// </summary>
        protected override float Bleed => 12;

        protected override void Draw(SKCanvas canvas)
        {
            var middle = Width / 2;
            canvas.Disc(middle, middle + 5, middle + 2, Palette.Shadow, .5f, blur: 4);
            // Painted from the largest disc to the smallest, with radii of 23.5, 22 and 19, so
            // that each leaves a ring of the one before it visible.
            canvas.Disc(middle, middle, middle + 4.5f, new SKColor(0xFF3A1D08));
            canvas.Disc(middle, middle, middle + 3, new SKColor(0xFFA98A58));
            canvas.Disc(middle, middle, middle, Fill.Down(new SKColor(0xFFFFFDF6), new SKColor(0xFFE6D2AA)));
        }
    }

    /// <summary>A brass rod on which the pictures hang.</summary>
    private sealed class Thread : Node
    {
        private static readonly Fill brass = Fill.Across((0, Palette.Brass600), (.45f, Palette.Brass200), (1, Palette.Brass600));

        protected override void Build()
        {
            IgnoreLayout = true;
            // Half of a picture's 176 less half the rod's own 6 is 85. The 8 repeats the column's
            // padding, which does not reach a node outside the layout.
            Start = 85 + 8;
            Width = 6;
            Top = Bottom = 20;
        }

        protected override void Draw(SKCanvas canvas) => canvas.Box(new SKRect(0, 0, Width, Height), 0, brass);
    }
}
