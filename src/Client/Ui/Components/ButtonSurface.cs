/*
 * Paints the plate of a button: a focus ring if asked for, then either the flat quiet look or a
 * raised one, where a face lies over a darker lip. Draw chooses between the two by Kind; Size
 * gives the radius and lip, and State the light and the place of the face. The public Sink, Height
 * and Lip give callers the measures for laying out a button and moving its text along with the
 * face.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>What a button is for; its colour follows.</summary>
public enum ButtonKind
{
    /// <summary>Brass: the one thing to do on this screen.</summary>
    Main,
    Second,

    /// <summary>Jade: costs real money, or means yes.</summary>
    Price,
    Destructive,
    Quiet,
}

public enum ButtonSize { Large, Medium, Small }

/// <summary>
/// Focus and glow are separate flags of the surface, so either can be combined with any of these.
/// </summary>
public enum ButtonState { Normal, Hover, Pressed, Off }

/// <summary>A lip under a face: the face sinks onto it when the button is pressed.</summary>
internal sealed record ButtonSurface(ButtonKind Kind, ButtonSize Size, ButtonState State, bool Focused, bool Glows) : Surface
{
    private sealed record Colors(SKColor Top, SKColor Middle, SKColor Foot, SKColor Lip, SKColor Light, SKColor Rim);

    private static readonly Colors Brass = new(new(0xFFFFE697), new(0xFFFAC54F), new(0xFFECA02B), Palette.Brass600, Of(0xFFFFFCEB, .95f), Of(0xFFFFF0BE, .35f));
    private static readonly Colors Blue = new(new(0xFF4A66B8), new(0xFF3A539E), new(0xFF2E4487), new(0xFF121D45), Of(0xFFCDDCFF, .5f), Of(0xFFBED0FF, .16f));
    private static readonly Colors Jade = new(new(0xFF1C8159), new(0xFF177A53), new(0xFF126845), new(0xFF06301F), Of(0xFFBEFFE0, .5f), Of(0xFFBEFFE0, .16f));
    private static readonly Colors Garnet = new(new(0xFFCF3A33), new(0xFFB92E2B), new(0xFF9C2324), new(0xFF460A0E), Of(0xFFFFD2C8, .55f), Of(0xFFFFD2C8, .16f));
    private static readonly Colors Dull = new(new(0xFF3A4566), new(0xFF353F5F), new(0xFF2F3957), new(0xFF161D33), Of(0xFFCDDCFF, .16f), SKColors.Transparent);

    /// <summary>So far goes the face down, and the text on it.</summary>
    public const float Sink = 4;

    public static float Height(ButtonSize size) => size switch { ButtonSize.Large => 76, ButtonSize.Medium => 60, _ => 46 };

    public static float Lip(ButtonSize size) => size == ButtonSize.Small ? 4 : 5;

    private float Radius => Size switch { ButtonSize.Large => 20, ButtonSize.Medium => 16, _ => 13 };

    /// <summary>
    /// Room for what is painted outside the box: the focus ring alone reaches 6 beyond it, and the
    /// glow needs far more.
    /// </summary>
    public override float Bleed => Glows ? 60 : 28;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        // Painted from the outside in: the dark box covers all but the outer 3 of the brass one,
        // which leaves a ring with a gap before the button.
        if (Focused)
        {
            canvas.Box(SKRect.Inflate(box, 6, 6), Radius + 6, Palette.Brass200);
            canvas.Box(SKRect.Inflate(box, 3, 3), Radius + 3, Palette.Night900);
        }
        if (Kind == ButtonKind.Quiet)
            DrawQuiet(canvas, box);
        else
            DrawRaised(canvas, box);
    }

    private void DrawQuiet(SKCanvas canvas, SKRect box)
    {
        // Off halves both strengths: the fill goes from .1 to .05, the edge from .34 to .17.
        var faint = State == ButtonState.Off ? .5f : 1;
        if (State == ButtonState.Pressed)
            box.Top += Sink;
        canvas.Box(box, Radius, Palette.Night300.Faded(State is ButtonState.Hover ? .17f : .1f * faint));
        canvas.Edge(box, Radius, 2, Palette.Mist300.Faded(.34f * faint));
    }

    private void DrawRaised(SKCanvas canvas, SKRect box)
    {
        // Off overrides the kind. Draw keeps Quiet away from here, so the last arm serves Second.
        var colors = State == ButtonState.Off ? Dull : Kind switch
        {
            ButtonKind.Main => Brass,
            ButtonKind.Price => Jade,
            ButtonKind.Destructive => Garnet,
            _ => Blue,
        };
        var pressed = State == ButtonState.Pressed;
        if (Glows)
            canvas.Shadow(box, Radius, 6, 17, .38f, new SKColor(0xFFFABE50));
        if (pressed)
            canvas.Shadow(box, Radius, 1, 1.5f, .5f);
        else
            canvas.Shadow(box, Radius, 6, 6, .4f);
        canvas.Box(SKRect.Inflate(box, 1.5f, 1.5f), Radius + 1.5f, Palette.Night950.Faded(.5f));
        canvas.Box(box, Radius, colors.Lip);

        // The lip shows wherever the face leaves it bare. A Large box of 76 has a face from 0 to
        // 71; pressed it runs from 4 to 75, still 71 high. A Small one of 46 loses 1, from 42 to
        // 41, as its lip is only 4.
        var face = pressed
            ? new SKRect(box.Left, box.Top + Sink, box.Right, box.Bottom - 1)
            : new SKRect(box.Left, box.Top, box.Right, box.Bottom - Lip(Size));
        var light = State switch { ButtonState.Hover => 1.07f, ButtonState.Pressed => .92f, _ => 1 };
        canvas.Box(face, Radius, Fill.Down((0, Lit(colors.Top, light)), (.46f, Lit(colors.Middle, light)), (1, Lit(colors.Foot, light))));
        canvas.Edge(face, Radius, 1.5f, colors.Rim);
        canvas.Inner(face, Radius, 2, Lit(colors.Light, light));
    }

    private static SKColor Of(uint color, float alpha) => new SKColor(color).Faded(alpha);

    /// <summary>
    /// Scales the colour and keeps its alpha. The cap matters for hover: a red of 255 times 1.07 is
    /// 272.85, too much for a byte, while 230 becomes 246.
    /// </summary>
    private static SKColor Lit(SKColor color, float light)
    {
        byte Part(byte part) => (byte)Math.Min(255, part * light);
        return new SKColor(Part(color.Red), Part(color.Green), Part(color.Blue), color.Alpha);
    }
}
