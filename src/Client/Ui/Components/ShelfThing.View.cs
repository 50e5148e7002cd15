/*
 * Builds and lays out what one place on the shelf shows. Title, level, gain and time share one
 * strip on the board, and ShowCaption, called by their setters, activates one of them. Write then
 * runs SetLetters, MakeRoom and PlaceWords in that order over the whole shelf: room depends on the
 * length of the neighbours' words in their final size, and PlaceWords needs the room that MakeRoom
 * stored. A resize only calls Arrange, which scales picture and glow and leaves the words alone.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

public partial class ShelfThing
{
    private const float PictureHeight = 76, MostScale = 1.04f, SecondsUntilTip = .4f, TipRoom = 320, LastHour = 3600;
    private const int OverAll = 60;

    /// <summary>The place among the children for what lies on the glow.</summary>
    protected const int OnTheGlow = 2;

    private static readonly SKColor shade = new(0xFFB3B3B3), lockedWords = new(0xFFDCC69C);

    private static readonly TextStyle words = new()
    {
        Size = 16,
        LineHeight = 26,
        Weight = 700,
        Cut = FontCut.SemiCondensed,
        Color = Palette.Brass100,
        HardShadow = new(new SKColor(0xFF140802).Faded(.9f), 1),
    };

    private readonly Node glow = new() { Surface = new Glow(), Active = false };
    private readonly Node thing = new() { Left = 0, Right = 0, Top = 0, Height = PictureHeight };
    private readonly Sprite picture = new();
    private readonly Sprite padlock = new(Icons.Lock) { Size = new Vector2(20), Top = 6, End = 8, Tint = Palette.Mist200, Active = false };
    private readonly NotifCountHandler badge = new() { Top = 3, End = 11 };
    private readonly Locale title = Caption(new Locale()), level = Caption(new Locale());
    private readonly Label gain = Caption(new Label());
    private readonly CountDownTimer time = Caption(new TimeLeftWords()), timeBelow = Caption(new TimeLeftWords());
    /// <summary>
    /// Null until ShowCaption has run once; both lengths below are measured on it.
    /// </summary>
    private Label caption = null!;
    /// <summary>
    /// Stored by MakeRoom, read by ShownLength and PlaceWords.
    /// </summary>
    private float roomForWords;
    private Tip? tip;

    protected override void Build()
    {
        Size = new Vector2(PlaceWidth, PlaceHeight);
        CatchesPointer = true;
        (level.Color, time.Color, timeBelow.Color) = (lockedWords, Palette.Brass300, Palette.Brass300);
        (timeBelow.Top, timeBelow.Style, timeBelow.Active) = (95, words with { Size = 15, LineHeight = 18 }, false);
        // Shadow, picture and padlock share this node so that the lift on hover moves them
        // together, while words and badge stay. The shadow's middle, 67 + 4.5, lies about on the
        // foot line at 72.
        thing.Children.Add([new Node { Top = 67, Size = new Vector2(60, 9), Surface = new FootShadow() }, picture, padlock]);
        // OnTheGlow is an index into this order, so glow and thing have to stay the first two.
        Children.Add([glow, thing, title, level, gain, time, timeBelow, badge]);
        ShowCaption();
    }

    /// <summary>
    /// Negative insets let the words reach 6 over each side, so a place 84 wide starts with 96 for
    /// them, until PlaceWords sets other insets.
    /// </summary>
    private static T Caption<T>(T label) where T : Label
    {
        (label.Start, label.End, label.Top, label.Height) = (-MostWordsOver / 2, -MostWordsOver / 2, 77, 26);
        (label.Style, label.Align, label.MaxLines, label.Shrinks) = (words, Align.Center, 1, true);
        return label;
    }

    /// <summary>One of them stands on the board.</summary>
    private void ShowCaption()
    {
        var before = caption;
        // The order is the precedence: a locked thing shows its level even while its time runs,
        // and a gain hides the time.
        caption = OpensAtLevel != null ? level : gain.Text != "" ? gain : time.isRunning ? time : title;
        foreach (var label in new Label[] { title, level, gain, time })
            label.Active = label == caption;
        // Raised only when another label takes over, not when the same label gets a new text.
        if (caption != before)
            Recaptioned?.Invoke();
    }

    private float WordsLength => caption.Measure(float.PositiveInfinity).X;

    /// <summary>In the room that they have. Small letters may still be too many for it.</summary>
    private float ShownLength => caption.Measure(roomForWords).X;

    /// <param name="gap">Between these words and those beside them, as far as the two places lie apart.</param>
    private void MakeRoom(float gap, float lengthBefore, float lengthAfter)
    {
        roomForWords = RoomBeside(lengthBefore) + RoomBeside(lengthAfter);

        // With a width of 84 and a gap of -9, a neighbour's words 60 long leave 84 - 9 - 30 = 45
        // on that side. Words 100 long would leave 25, but half the distance, 37.5, is the least.
        // No neighbour counts as length 0 and gives the most, 42 + 12 = 54.
        float RoomBeside(float length) => Math.Clamp(Width + gap - length / 2, (Width + gap) / 2, Width / 2 + MostWordsOver);
    }

    /// <param name="aside">From the middle of the place, towards the end of the shelf.</param>
    private void PlaceWords(float aside)
    {
        // Room of 99 in a width of 84 gives insets of -7.5; an aside of 3 makes them -4.5 and
        // -10.5, so the words move but keep their room.
        var over = (Width - roomForWords) / 2;
        foreach (var label in new Label[] { title, level, gain, time })
            (label.Start, label.End) = (over + aside, over - aside);
    }

    /// <summary>
    /// The line below the name is left out and keeps its own smaller size.
    /// </summary>
    private void SetLetters(float size)
    {
        foreach (var label in new Label[] { title, level, time })
            label.Style = words with { Size = size };
        gain.Style = words with { Size = size + 2, Weight = 800 };
    }

    /// <summary>The thing keeps its foot on the board, whatever its place.</summary>
    private void Arrange()
    {
        // A width of 42 gives 1.04 * 42 / 84 = .52. The picture's top then drops to 72 * .48 =
        // 34.56, and its foot, 37.44 further down, is at 72 again.
        var scale = Math.Min(1, MostScale * Width / PlaceWidth);
        picture.Size = new Vector2(PlaceWidth, PictureHeight) * scale;
        picture.Top = Foot * (1 - scale);
        glow.Size = new Vector2(116, 92) * scale;
        glow.Top = Foot * (1 - scale) - 14 * scale;
    }

    /// <summary>
    /// ShowTip calls this once and keeps the tip for later hovers.
    /// </summary>
    private Tip MakeTip()
    {
        var made = new Tip { Layer = OverAll, Children = { new Label { Style = Styles.Tip } } };
        made.CatchesPointer = false;
        Children.Add(made);
        return made;
    }

    /// <summary>"3h 12m", and red in the last hour.</summary>
    private sealed class TimeLeftWords : CountDownTimer
    {
        public TimeLeftWords() => timerParameters = new() { autoFormat = false, shortFormat = true, unitCounts = 2 };

        protected override void Update()
        {
            base.Update();
            // Set anew at each update, so a colour given from outside does not last; exactly 3600
            // seconds is still brass.
            Color = TimeLeft < LastHour ? Palette.Garnet200 : Palette.Brass300;
        }
    }

    private sealed record Glow : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Box(box, 0, Fill.Radial(.5f, .58f, .5f,
            (0, Palette.Brass300.Faded(.42f)), (.58f, new SKColor(0xFFF08A5E).Faded(.14f)), (1, new SKColor(0xFFF08A5E).Faded(0))));
    }

    private sealed record FootShadow : Surface
    {
        private static readonly SKColor color = new(0xFF0A0400);

        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Box(box, 0, Fill.Radial(.5f, .5f, .5f, (0, color.Faded(.75f)), (1, color.Faded(0))));
    }
}
