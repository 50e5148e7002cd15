/*
 * Draws a switch and flips it on a click. Two values hold its state: isOn changes at once, while
 * place follows from 0 (off) to 1 (on) and is what Draw reads. Place changes only through Move,
 * which also asks for a new drawing.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>A switch whose knob is a checker.</summary>
public class Toggle : Node, IClickable
{
    private const float Margin = 4, Travel = 34, Seconds = .18f;
    private float place;
    private Tween? slide;
    private bool isOn;

    protected override void Build()
    {
        Width = 76;
        Height = 42;
        CatchesPointer = true;
    }

    /// <summary>Setting it in code moves the knob but raises no event; see <see cref="Changed"/>.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            // An equal value stops here, so a slide under way isn't started again.
            if (isOn == value)
                return;
            isOn = value;
            // The old slide must end first, or two would write place in turn. The new one starts
            // from the present place, so a quick second click turns the knob round without a jump.
            slide?.Kill();
            if (IsActive)
                slide = Tween.Value(place, value ? 1 : 0, Seconds, Move).With(Eases.Out).For(this);
            else
                Move(value ? 1 : 0);
        }
    }

    public override object? Meaning => IsOn;

    public bool Interactable
    {
        get;
        set
        {
            // Only clicks are held back; code can still set IsOn.
            field = value;
            Alpha = value ? 1 : .45f;
        }
    } = true;

    /// <summary>The player switched it.</summary>
    public event Action<bool>? Changed;

    public void OnClick(PointerEvent pointer)
    {
        if (!Interactable)
            return;
        // Set before the event, so a handler that reads IsOn finds the new value.
        IsOn = !IsOn;
        Changed?.Invoke(IsOn);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var box = new SKRect(0, 0, Width, Height);
        var radius = Height / 2;
        canvas.Box(Relief.Moved(box, 1), radius, Tones.Line.Faded(.2f));
        canvas.Box(box, radius, Fill.Down(new SKColor(0xFF080E21), new SKColor(0xFF131E40)));
        if (place > 0)
            canvas.Box(box, radius, Fill.Down(new SKColor(0xFF0B5239), new SKColor(0xFF1C8F62)), place);
        canvas.Inner(box, radius, 2, SKColors.Black.Faded(.65f), sigma: 2.5f);
        // The knob's centre goes from 4 + 17 = 21 to 55, which leaves the same margin of 4 on the
        // right of 76. Mirrored, it goes the other way.
        DrawKnob(canvas, Margin + 17 + Travel * (IsMirrored ? 1 - place : place), radius);
    }

    private void DrawKnob(SKCanvas canvas, float x, float y)
    {
        canvas.Disc(x, y + 3, 17, SKColors.Black, .5f, blur: 2.5f);
        // The two knobs cross-fade: at place .25 the bluish one has alpha .75 and the ivory one
        // .25.
        Knob(canvas, x, y, 0xFFB9C6E6, 0xFF8496C2, 0xFFC6D2EE, 1 - place);
        Knob(canvas, x, y, 0xFFFFF9EA, 0xFFCDAE77, 0xFFFBF3E1, place);
    }

    private static void Knob(SKCanvas canvas, float x, float y, uint middle, uint ring, uint rim, float alpha)
    {
        if (alpha <= 0)
            return;
        canvas.Disc(x, y, 17, new SKColor(rim), alpha);
        canvas.Inner(SKRect.Create(x - 17, y - 17, 34, 34), 17, 1.5f, SKColors.White.Faded(alpha));
        canvas.Disc(x, y, 9.8f, new SKColor(ring), alpha);
        canvas.Disc(x, y, 7.9f, new SKColor(middle), alpha);
    }

    private void Move(float to)
    {
        place = to;
        InvalidateDrawing();
    }
}
