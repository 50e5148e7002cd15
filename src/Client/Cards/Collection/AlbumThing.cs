/*
 * Lays out a pressable panel whose picture stands 24 above its top edge, with a name and a count
 * below. It starts without a timer; the first ShowTime makes room for one and later calls only
 * restart it.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>A small panel at the album's foot, with a thing that stands over its edge.</summary>
internal sealed class AlbumThing : Pressable
{
    private static readonly TextStyle word = new() { Size = 17, LineHeight = 19, Weight = 700, Cut = FontCut.SemiCondensed, Color = Ui.Art.Palette.Ivory100 };

    private static readonly TextStyle time = Styles.Small with { Size = 15, LineHeight = 18, Cut = FontCut.SemiCondensed };

    private readonly Sprite thing;
    private readonly Badge badge = new() { Count = 0 };
    private readonly Locale name;
    /// <summary>
    /// Null until ShowTime is first called, which also tells whether the name has been moved
    /// already.
    /// </summary>
    private CountDownTimer? timer;

    public AlbumThing(string text, string picture, float tilt, Action open)
    {
        // The click handler is given once here, so the panel keeps its action for life.
        CatchesPointer = true;
        Size = new Vector2(100, 92);
        Surface = new PanelSurface(18);
        Clicked += open;
        Children.Add([
            thing = new Sprite(picture) { Top = -24, Size = new Vector2(52, 70), Rotation = -tilt },
            name = new Locale(text) { Style = word, Left = 5, Right = 5, Top = 49, Height = 40, Align = Align.Center, MaxLines = 2, Shrinks = true },
            badge,
        ]);
    }

    public int Count { set => badge.Count = value; }

    /// <summary>Not yet for the player.</summary>
    public bool IsDim { set => thing.Dim = value; }

    /// <summary>How long something lasts, under the name, which then has one line.</summary>
    public void ShowTime(double seconds)
    {
        // Only the first call changes the layout. The name goes from two lines at 49 to one line
        // at 47 with height 20, so it ends at 67, just where the timer begins.
        if (timer == null)
        {
            (name.Height, name.MaxLines, name.Top) = (20, 1, 47);
            Children.Add(timer = new CountDownTimer { Style = time, Left = 2, Right = 2, Top = 67, Align = Align.Center });
        }
        timer.StartTimer(seconds);
    }

    /// <summary>
    /// A press wins over hovering, as the pointer is normally over the panel during both. The
    /// picture moves alone; the panel stays.
    /// </summary>
    protected override void Refresh() => thing.Shift = new Vector2(0, IsPressed ? -3 : IsHovered ? 4 : 0);
}
