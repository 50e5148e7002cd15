/*
 * Paints the blurred place behind an event, as a strip, a card or the framed first event. The base
 * record finds the picture and holds the shared steps, and each derived Draw puts them in order:
 * shadow or brass first, then the place and its tints inside a rounded clip. Each step paints over
 * the one before, so their order decides what is seen. Mirroring turns the side tints and the
 * light, not the picture itself.
 */
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>The place of an event, out of focus, behind what is written on it.</summary>
/// <param name="Part">Which part of the place shows: 0 is its sky, 1 its ground.</param>
/// <param name="IsMirrored">Reading runs from the right, and so does the light.</param>
internal abstract record EventScenery(Picture? Place, float Part, bool IsMirrored) : Surface
{
    protected static readonly SKColor Night = new(0xFF101A38), Sky = new(0xFF183850), Light = new(0xFFC4D2FF), PaleLight = new(0xFFB7C8FF);

    public override float Bleed => 40;

    public override bool IsDear => true;

    public static Picture? Find(EventFace face) => Pictures.Find($"Sprites/Arena/{face.Scene}/card_base");

    /// <summary>The place fills this box, whatever its shape.</summary>
    protected void DrawPlace(SKCanvas canvas, SKRect box, float blur, float saturation)
    {
        // Without a picture the callers still draw their tints and edges, so the box is never left
        // bare.
        if (Place == null)
            return;
        using var colors = SKColorFilter.CreateColorMatrix(Saturated(saturation));
        using var soft = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp);
        // The blur is the input of the colour filter, so it runs first and the colours are
        // strengthened afterwards.
        using var filter = SKImageFilter.CreateColorFilter(colors, soft);
        using var paint = new SKPaint { ImageFilter = filter };
        // The layer gathers the whole picture, and the filter works on it once at Restore.
        canvas.SaveLayer(paint);
        // The larger ratio covers the box and lets the rest hang over. A picture of 200 by 100 in
        // a box of 620 by 100 is scaled by 3.1 to a height of 310; with Part .5 it starts 105
        // above the box.
        var scale = Math.Max(box.Width / Place.Width, box.Height / Place.Height);
        using (canvas.At(box.MidX - Place.Width * scale / 2, box.Top + (box.Height - Place.Height * scale) * Part, scale))
            Place.Draw(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// Mirrored, a stop at .24 moves to .76; the reversal keeps the positions rising.
    /// </summary>
    protected Fill Across(params (float At, SKColor Color)[] stops) =>
        Fill.Across(IsMirrored ? [.. stops.Select(static stop => (1 - stop.At, stop.Color)).Reverse()] : stops);

    /// <summary>Behind the thing, so that it stands out from the place.</summary>
    protected void DrawLight(SKCanvas canvas, SKRect box, float x, float y, float rx, float ry) =>
        canvas.Oval(box.Left + (IsMirrored ? 1 - x : x) * box.Width, box.Top + y * box.Height, rx, ry,
            Fill.Radial(.5f, .5f, .5f, (0, Light.Faded(.5f)), (.55f, PaleLight.Faded(.16f)), (.76f, PaleLight.Faded(0)), (1, PaleLight.Faded(0))));

    /// <summary>
    /// Four rows of five, for red, green, blue and alpha. The three weights add up to 1, so each
    /// colour row does too and greys stay as they are: s of 1 changes nothing, 0 leaves only grey,
    /// and more than 1 strengthens the colours.
    /// </summary>
    private static float[] Saturated(float s)
    {
        var (r, g, b) = (.213f * (1 - s), .715f * (1 - s), .072f * (1 - s));
        return [r + s, g, b, 0, 0, r, g + s, b, 0, 0, r, g, b + s, 0, 0, 0, 0, 0, 1, 0];
    }
}

/// <summary>A page of the carousel: a strip of the place in a thin brass line.</summary>
internal sealed record StripScenery(Picture? Place, float Part, bool IsMirrored) : EventScenery(Place, Part, IsMirrored)
{
    private const float Radius = 18;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius, 8, 10, .42f);
        canvas.Save();
        using var shape = new SKRoundRect(box, Radius);
        canvas.ClipRoundRect(shape, antialias: true);
        // Drawn 14 larger on each side, so that the picture's blurred rim falls outside the clip.
        DrawPlace(canvas, SKRect.Inflate(box, 14, 14), blur: 2.5f, saturation: 1.15f);
        canvas.Box(box, 0, Across((0, Night.Faded(.1f)), (.24f, Night.Faded(.66f)), (.58f, Night.Faded(.5f)), (1, Night.Faded(.2f))));
        // Ends the clip, which would otherwise cut into the edge lines drawn next.
        canvas.Restore();
        canvas.Inner(box, Radius, 3, Palette.Brass100.Faded(.25f));
        canvas.Edge(box, Radius, 2, new SKColor(0xFFF0BE55).Faded(.75f));
    }
}

/// <summary>A card: the place above, melting into the panel below.</summary>
internal sealed record CardScenery(Picture? Place, float Part, bool IsMirrored) : EventScenery(Place, Part, IsMirrored)
{
    private const float Radius = 20, PlaceHeight = 126;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius, 8, 10, .42f);
        canvas.Save();
        using var shape = new SKRoundRect(box, Radius);
        canvas.ClipRoundRect(shape, antialias: true);
        DrawPlace(canvas, new SKRect(box.Left - 30, box.Top - 30, box.Right + 30, box.Top + PlaceHeight + 30), blur: 6, saturation: 1.25f);
        // The tint is solid from PlaceHeight down and hides the picture's lower rim. In a box 252
        // high the middle stops lie at .25 and .5; a box lower than 126 would push the third past
        // 1.
        canvas.Box(box, 0, Fill.Down((0, Sky.Faded(.1f)), (PlaceHeight / 2 / box.Height, Sky.Faded(.24f)), (PlaceHeight / box.Height, 0xFF20315F), (1, 0xFF182650)));
        DrawLight(canvas, box, .24f, .2f, 113, 95);
        canvas.Restore();
        canvas.Inner(box, Radius, 2, Tones.TopLight.Faded(.22f));
        canvas.Edge(box, Radius, 1.5f, Tones.Line.Faded(.2f));
    }
}

/// <summary>The day's first event, in a brass frame.</summary>
internal sealed record HeroScenery(Picture? Place, float Part, bool IsMirrored) : EventScenery(Place, Part, IsMirrored)
{
    private const float Radius = 24, Frame = 3;

    public override float Bleed => 70;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        // Fills the box with brass first; what follows covers all but a rim of 3.
        new BrassSurface(Radius).Draw(canvas, box);
        canvas.Save();
        var inner = SKRect.Inflate(box, -Frame, -Frame);
        // A radius smaller by the frame's width, 21 for 24, keeps the rim equally thick around the
        // corners.
        using var shape = new SKRoundRect(inner, Radius - Frame);
        canvas.ClipRoundRect(shape, antialias: true);
        DrawPlace(canvas, SKRect.Inflate(inner, 30, 30), blur: 6, saturation: 1.25f);
        canvas.Box(inner, 0, Fill.Down(Sky.Faded(.1f), Sky.Faded(.24f), new SKColor(0xFF20315F).Faded(.6f)));
        DrawLight(canvas, inner, box.Width > ViewFit.Width ? .8f : .79f, .46f, 192, 160);
        // Darkens the side where reading starts and is gone by .66, which leaves the light on the
        // other side clear.
        canvas.Box(inner, 0, Across((0, Night.Faded(.6f)), (.46f, Night.Faded(.3f)), (.66f, Night.Faded(0)), (1, Night.Faded(0))));
        canvas.Restore();
    }
}
