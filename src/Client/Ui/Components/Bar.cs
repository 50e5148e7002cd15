/*
 * Shows a share as a bright fill in a dark well. The well is a surface set once in Build, and Draw
 * lays the fill over it from Value and Tone. Both setters only ask for a new drawing, since
 * neither changes the bar's size.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

public enum BarTone { Brass, Jade, Violet, Garnet, Sky }

/// <summary>How far something has come: a bright bar in a well.</summary>
public class Bar : Node
{
    private const float Rim = 3;
    private float value;

    protected override void Build()
    {
        Height = 18;
        Surface = new BarWell();
    }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            // Clamp lets NaN through, so a share such as 0 / 0 is caught here and shows an empty
            // bar.
            this.value = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0;
            InvalidateDrawing();
        }
    }

    public BarTone Tone
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        var room = Width - 2 * Rim;
        var length = room * value;
        if (length <= 0)
            return;
        var height = Height - 2 * Rim;
        // The fill grows from the reading side. At a width of 200 and a value of .25 it is 48.5
        // long and starts at 3, or at 148.5 when mirrored.
        var left = IsMirrored ? Width - Rim - length : Rim;
        var box = new SKRect(left, Rim, left + length, Rim + height);
        // The track is the whole room inside the rim, whatever the value.
        using var track = new SKRoundRect(new SKRect(Rim, Rim, Width - Rim, Rim + height), height / 2);
        canvas.Save();
        // The first few per cent would otherwise stick out of the track's round end.
        canvas.ClipRoundRect(track, antialias: true);
        // Brass is the tone of the last case.
        canvas.Box(box, height / 2, Tone switch
        {
            BarTone.Jade => Fill.Down(Palette.Jade200, Palette.Jade400, Palette.Jade500),
            BarTone.Violet => Fill.Down(Palette.Violet200, Palette.Violet400, Palette.Violet500),
            BarTone.Sky => Fill.Down(Palette.Sky200, Palette.Sky300, Palette.Sky400),
            BarTone.Garnet => Fill.Down(Palette.Garnet200, Palette.Garnet300, Palette.Garnet400),
            _ => Fill.Down(new SKColor(0xFFFFE9A8), new SKColor(0xFFF5B93E), new SKColor(0xFFD08A20)),
        });
        canvas.Inner(box, height / 2, 1.5f, SKColors.White.Faded(.7f));
        canvas.Restore();
    }

    private sealed record BarWell : Surface
    {
        public override float Bleed => 3;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            var radius = box.Height / 2;
            canvas.Box(Relief.Moved(box, 1), radius, Tones.Line.Faded(.2f));
            canvas.Box(box, radius, Fill.Down(new SKColor(0xFF080E21), new SKColor(0xFF111B3A)));
            canvas.Inner(box, radius, 2, SKColors.Black.Faded(.6f), sigma: 2);
        }
    }
}
