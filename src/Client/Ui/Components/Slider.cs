/*
 * Turns the pointer's place into a value between Minimum and Maximum, and the value back into the
 * knob's place. Press and drag all go through Follow, which sets Value and raises Changed; Draw
 * does the same sum in reverse. Both keep the knob's radius free at each end and flip the share
 * when mirrored, so they have to be changed together.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Chooses a value by moving an ivory checker along a track.</summary>
public class Slider : Node, IPressable, IDraggable
{
    private const float Knob = 18, TrackHeight = 12;
    private float value;

    protected override void Build()
    {
        Width = 226;
        Height = 44;
        CatchesPointer = true;
    }

    /// <summary>
    /// Neither bound clamps the value again, so set both before Value: with the default Maximum, a
    /// 5 is cut to 1.
    /// </summary>
    public float Minimum { get; set; }
    public float Maximum { get; set; } = 1;

    /// <summary>Setting it in code raises no event; see <see cref="Changed"/>.</summary>
    public float Value
    {
        get => value;
        set
        {
            // The inner Max keeps Math.Clamp from throwing when Maximum is below Minimum; the
            // value is then Minimum.
            this.value = Math.Clamp(value, Minimum, Math.Max(Minimum, Maximum));
            InvalidateDrawing();
        }
    }

    /// <summary>The player moved the knob.</summary>
    public event Action<float>? Changed;

    public void OnPress(PointerEvent pointer) => Follow(pointer);

    public void OnRelease(PointerEvent pointer)
    {
    }

    public void OnBeginDrag(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnEndDrag(PointerEvent pointer)
    {
    }

    protected override void Draw(SKCanvas canvas)
    {
        var span = Maximum - Minimum;
        // An empty range puts the knob at the start instead of dividing by zero.
        var share = span <= 0 ? 0 : (value - Minimum) / span;
        var x = Knob + (Width - 2 * Knob) * (IsMirrored ? 1 - share : share);
        var y = Height / 2;
        var track = new SKRect(0, y - TrackHeight / 2, Width, y + TrackHeight / 2);
        canvas.Box(track, TrackHeight / 2, Fill.Down(new SKColor(0xFF080E21), new SKColor(0xFF111B3A)));
        canvas.Inner(track, TrackHeight / 2, 2, SKColors.Black.Faded(.6f), sigma: 2);
        var filled = IsMirrored ? new SKRect(x, track.Top + 2, Width - 2, track.Bottom - 2) : new SKRect(2, track.Top + 2, x, track.Bottom - 2);
        canvas.Box(filled, TrackHeight / 2 - 2, Fill.Down(new SKColor(0xFFFFE9A8), new SKColor(0xFFF5B93E), new SKColor(0xFFD08A20)));
        canvas.Disc(x, y + 3, Knob, SKColors.Black, .5f, blur: 2.5f);
        canvas.Disc(x, y, Knob, Fill.Down(new SKColor(0xFFFFFCF3), new SKColor(0xFFEBD9B4)));
        canvas.Disc(x, y, Knob * .73f, Fill.Down(new SKColor(0xFFE6D2AA), new SKColor(0xFFFDF5E3)));
        canvas.Ring(x, y, Knob * .45f, new SKColor(0xFFC39A55), 1.6f);
    }

    private void Follow(PointerEvent pointer)
    {
        // At a width of 226 the knob travels 190, so a pointer at 113 gives (113 - 18) / 190 = .5.
        var share = Math.Clamp((FromStage(pointer.Place).X - Knob) / (Width - 2 * Knob), 0, 1);
        var before = value;
        Value = Minimum + (IsMirrored ? 1 - share : share) * (Maximum - Minimum);
        // Compared after clamping, so dragging on beyond an end raises nothing.
        if (value != before)
            Changed?.Invoke(value);
    }
}
