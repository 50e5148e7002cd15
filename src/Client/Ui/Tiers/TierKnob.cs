/*
 * Draws one tier's number on a disc, with half a rod towards each neighbouring tier. Show stores
 * the state and asks for a redraw, and Draw turns it into colours. Climbs asks for no redraw
 * itself, so it has to be set before Show, as TierRow does.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The tier's number on the rod that leads from tier to tier; on a checker of brass, as soon as the player is there.</summary>
internal sealed class TierKnob : Node
{
    private const float Radius = 29, Reach = 8;

    private readonly Label text = new() { Style = Styles.Number, Align = Align.Center };
    private bool hasBefore, hasAfter, isReached, isPassed;

    /// <summary>The way leads upwards, and not down.</summary>
    public bool Climbs { get; set; }

    /// <summary>
    /// With tier 5 reached, knob 5 gets reached but not passed: the rod to it is lit, the one
    /// onwards dark. Knob 4 is passed, so both halves between 4 and 5 are lit alike.
    /// </summary>
    public void Show(int tier, bool leadsHere, bool leadsOn, bool reached, bool passed)
    {
        (hasBefore, hasAfter, isReached, isPassed) = (leadsHere, leadsOn, reached, passed);
        text.Text = $"{tier}";
        text.Color = isReached ? new SKColor(0xFF3A1D08) : Palette.Mist200;
        InvalidateDrawing();
    }

    /// <summary>
    /// The rods stick out by Reach above and below, so the drawing needs more room than the node's
    /// own box.
    /// </summary>
    protected override float Bleed => Reach + 4;

    protected override Caching Caching => Caching.Picture;

    protected override void Build()
    {
        Width = 60;
        Children.Add(text);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var (x, middle) = (Width / 2, Height / 2);
        // The rods come first so that the discs cover their ends in the middle. When the way
        // climbs, the tier before lies below.
        if (hasBefore)
            Rod(isAbove: !Climbs, isReached);
        if (hasAfter)
            Rod(isAbove: Climbs, isPassed);
        canvas.Disc(x, middle + 3, Radius + 2, SKColors.Black, .45f, blur: 3);
        canvas.Disc(x, middle, Radius + 2, isReached ? new SKColor(0xFF49260C) : Palette.Night900);
        canvas.Disc(x, middle, Radius, isReached ? Fill.Down(0xFFFFF0C0, 0xFFD9952B) : Fill.Down(Palette.Night400, Palette.Night600));
        canvas.Disc(x, middle + 1, Radius - 3, isReached ? Fill.Down(0xFFFFD978, 0xFFF2AE3A) : Fill.Down(0xFF2E4482, 0xFF22356B));

        void Rod(bool isAbove, bool isLit)
        {
            var (top, foot) = isAbove ? (-Reach, middle) : (middle, Height + Reach);
            // The dark bar is 10 wide and the next one 7, which leaves an edge of 1.5 on either
            // side.
            canvas.Box(new SKRect(x - 5, top, x + 5, foot), 0, isLit ? new SKColor(0xFF5A3410) : Palette.Night950);
            canvas.Box(new SKRect(x - 3.5f, top, x + 3.5f, foot), 0, isLit ? Fill.Across((0, Palette.Brass500), (.4f, Palette.Brass200), (1, Palette.Brass500)) : Fill.Across((0, Palette.Night600), (1, Palette.Night500)));
        }
    }
}
