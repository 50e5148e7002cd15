/*
 * Shows an amount beside a picture and, only while someone listens to Clicked, a plus at the end.
 * The event has its own accessors, so that each subscription or removal runs Refresh, which
 * switches the plus and the catching of the pointer together and makes room for the text. Clicks
 * are answered by the counter itself; the plus is only drawn.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>How much of something the player has: its picture leans out of a well, and a plus leads to more of it.</summary>
public class Counter : Node, IClickable
{
    private const float PictureSide = 52, Overhang = 10;
    private readonly Label amount = new() { Style = new TextStyle { Size = 21, LineHeight = 28, Weight = 800, Cut = FontCut.SemiCondensed, Color = Palette.Ivory100 }, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Plus plus = new() { End = 7, Active = false };

    /// <param name="picture">The picture's name in the catalog: "coin", "gem".</param>
    public Counter(string picture)
    {
        Children.Add(new Sprite(picture) { Start = -Overhang, Width = PictureSide, Height = PictureSide });
        Children.Add(amount);
        Children.Add(plus);
        // Nobody can have subscribed yet, so this starts the counter without its plus.
        Refresh();
    }

    public string Text { get => amount.Text; set => amount.Text = value; }

    /// <summary>The player asks for more.</summary>
    public event Action? Clicked
    {
        add
        {
            clicked += value;
            Refresh();
        }
        remove
        {
            clicked -= value;
            Refresh();
        }
    }

    private Action? clicked;

    public void OnClick(PointerEvent pointer) => clicked?.Invoke();

    protected override void Build()
    {
        Height = 48;
        MinWidth = 120;
        Surface = new WellSurface(24);
        // The picture starts 10 outside and is 52 wide, so it ends at 42; the text begins 2 after
        // it, at 44.
        amount.Start = PictureSide - Overhang + 2;
    }

    private void Refresh()
    {
        CatchesPointer = plus.Active = clicked != null;
        // The plus takes 7 and 32 from the end, 39 in all, and 3 more keep the text off it.
        amount.End = plus.Active ? 42 : 14;
    }

    private sealed class Plus : Node
    {
        protected override void Build()
        {
            Width = Height = 32;
            Children.Add(new Sprite(Icons.PlusThick) { Width = 20, Height = 20 });
        }

        protected override Caching Caching => Caching.Picture;
        protected override float Bleed => 8;

        protected override void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, Width, Height);
            canvas.Box(Relief.Moved(box, 2), 16, Palette.Shadow.Faded(.5f), blur: 2);
            canvas.Box(box, 16, Fill.Down(new SKColor(0xFF1C8159), new SKColor(0xFF126845)));
            canvas.Inner(box, 16, 1.5f, new SKColor(0xFFBEFFE0).Faded(.6f));
        }
    }
}
