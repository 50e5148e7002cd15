/*
 * Draws a picture recipe or ready pixels into the middle of the node's box, scaled, cut to a fill
 * amount and recoloured on the way. A change of source or size goes through Renew, which forgets
 * the cached image; a change of look goes through Look, which throws away only the colour paint.
 * Both ask for a new drawing, and Draw then makes whatever is missing. So a tint or a fill can
 * change over and over while the cached image stays.
 */
using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

public enum FillWay { Right, Left, Up, Down, Clockwise }

/// <summary>Shows a picture by its name, by its recipe, or one that came from elsewhere as pixels. It keeps its proportions unless told to stretch.</summary>
public class Sprite : Node
{
    /// <summary>
    /// Three equal rows give red, green and blue the same value. The weights add up to .9, so white
    /// turns into a light grey; the last row keeps the alpha.
    /// </summary>
    private static readonly SKColorFilter GreyFilter = SKColorFilter.CreateColorMatrix(
    [
        .2f, .6f, .1f, 0, 0,
        .2f, .6f, .1f, 0, 0,
        .2f, .6f, .1f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    // .7 of the colour, and .7 of the light.
    private static readonly SKColorFilter DimFilter = SKColorFilter.CreateColorMatrix(
    [
        .535f, .150f, .015f, 0, 0,
        .045f, .640f, .015f, 0, 0,
        .045f, .150f, .505f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    private CachedImage? cached;
    private SKPaint? tinting;
    private Picture? picture;
    private SKImage? pixels;

    public Sprite()
    {
    }

    public Sprite(string picture) => PictureName = picture;

    public Sprite(Picture picture) => Picture = picture;

    /// <summary>The picture's name in the catalog. Null shows nothing.</summary>
    public string? PictureName
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Picture = Pictures.Find(value);
        }
    }

    public Picture? Picture
    {
        get => picture;
        set
        {
            picture = value;
            Renew();
            InvalidateLayout();
        }
    }

    /// <summary>A photograph or another picture that is not drawn by code. It goes before <see cref="Picture"/>.</summary>
    public SKImage? Pixels
    {
        get => pixels;
        set
        {
            pixels = value;
            Renew();
            InvalidateLayout();
        }
    }

    public bool Stretches { get; set => Look(ref field, value); }

    /// <summary>Multiplies the picture's colours; white leaves them.</summary>
    public SKColor Tint { get; set => Look(ref field, value); } = SKColors.White;
    public bool Grey { get; set => Look(ref field, value); }

    /// <summary>There, but not yet for the player: paler and darker, and still in colour.</summary>
    public bool Dim { get; set => Look(ref field, value); }

    /// <summary>The part of the picture that shows, from 0 to 1.</summary>
    public float FillAmount { get; set => Look(ref field, Math.Clamp(value, 0, 1)); } = 1;
    public FillWay FillWay { get; set => Look(ref field, value); }

    // What changes about a sprite is cheap to apply; the picture below it is kept for all that show it.
    protected override Caching Caching => Caching.None;

    /// <summary>
    /// The bleed is in the picture's units, so it grows with the larger of the two scales: a bleed
    /// of 10 on a 100 by 50 picture in a 200 by 200 box gives 40.
    /// </summary>
    protected override float Bleed => picture is { Bleed: > 0 } ? picture.Bleed * Math.Max(Width / picture.Width, Height / picture.Height) : 0;

    protected override Vector2 MeasureContent(float available)
    {
        var natural = NaturalSize;
        // Shrinks to the width on offer but never grows: 200 by 100 with 150 available becomes 150
        // by 75.
        return natural.X > available && natural.X > 0 ? natural * (available / natural.X) : natural;
    }

    private Vector2 NaturalSize => pixels != null ? new Vector2(pixels.Width, pixels.Height) : picture != null ? new Vector2(picture.Width, picture.Height) : Vector2.Zero;

    protected override void Draw(SKCanvas canvas)
    {
        var natural = NaturalSize;
        // Keeps the division below from zero, and guarantees that a picture exists wherever there
        // are no pixels.
        if (natural.X <= 0 || natural.Y <= 0 || FillAmount <= 0)
            return;
        var scale = Size / natural;
        if (!Stretches)
            scale = new Vector2(Math.Min(scale.X, scale.Y));
        // For 100 by 50 in a 300 by 100 box the scales are 3 and 2; the smaller wins, giving 200
        // by 100 with 50 free on either side.
        var size = natural * scale;
        canvas.Save();
        canvas.Translate((Width - size.X) / 2, (Height - size.Y) / 2);
        // Flipped before the clip is set, so the fill direction turns round with the picture.
        // Pixels are never flipped.
        if (IsMirrored && pixels == null && picture!.Mirrors)
            canvas.Scale(-1, 1, size.X / 2, 0);
        if (FillAmount < 1)
            ClipToFill(canvas, size);
        var layered = Grey || Dim || Tint != SKColors.White;
        // The filter works on the finished layer when it is restored. The bounds include the
        // bleed, or shadows would be cut off.
        if (layered)
            canvas.SaveLayer(new SKRect(-Bleed, -Bleed, size.X + Bleed, size.Y + Bleed), tinting ??= MakeTinting());
        if (pixels != null)
            canvas.DrawImage(pixels, SKRect.Create(size.X, size.Y), ImageCache.Smooth);
        else
            PaintPicture(canvas, size);
        if (layered)
            canvas.Restore();
        canvas.Restore();
    }

    protected override void OnResize() => Renew();

    private void PaintPicture(SKCanvas canvas, Vector2 size)
    {
        // Until its image is drawn, the sprite asks the cache again at each drawing; afterwards it
        // holds on to it until Renew.
        if (cached is not { IsDrawn: true })
            cached = Stage.Images.Get(picture!, size);
        // Nothing is painted this time; InvalidateDrawing is handed over to bring about the
        // drawing that shows it.
        if (picture!.IsDear && !cached.IsDrawn)
            Stage.Images.DrawAhead(cached, InvalidateDrawing);
        else
            Stage.Images.Paint(canvas, cached);
    }

    private SKPaint MakeTinting()
    {
        using var tint = Tint == SKColors.White ? null : SKColorFilter.CreateBlendMode(Tint, SKBlendMode.Modulate);
        var pale = Grey ? GreyFilter : Dim ? DimFilter : null;
        // The inner filter runs first: colours are greyed or dimmed, then tinted. Grey wins over
        // Dim. The shared static filters must outlive this paint, so only those made here are
        // disposed.
        using var both = tint != null && pale != null ? SKColorFilter.CreateCompose(tint, pale) : null;
        return new SKPaint { ColorFilter = both ?? tint ?? pale };
    }

    private void ClipToFill(SKCanvas canvas, Vector2 size)
    {
        var (w, h) = (size.X, size.Y);
        switch (FillWay)
        {
            case FillWay.Right:
                canvas.ClipRect(new SKRect(0, 0, w * FillAmount, h));
                break;
            case FillWay.Left:
                canvas.ClipRect(new SKRect(w * (1 - FillAmount), 0, w, h));
                break;
            case FillWay.Up:
                canvas.ClipRect(new SKRect(0, h * (1 - FillAmount), w, h));
                break;
            case FillWay.Down:
                canvas.ClipRect(new SKRect(0, 0, w, h * FillAmount));
                break;
            default:
                using (var slice = new SKPathBuilder())
                {
                    // Twice the box in each direction, so that the arc passes outside the corners
                    // and only the slice's straight sides cut the picture.
                    var round = SKRect.Create(w / 2 - w, h / 2 - h, 2 * w, 2 * h);
                    slice.MoveTo(w / 2, h / 2);
                    // Starts at the top: a FillAmount of .25 sweeps about 90 degrees and shows the
                    // upper right quarter.
                    slice.ArcTo(round, -90, 359.9f * FillAmount, forceMoveTo: false);
                    slice.Close();
                    using var path = slice.Detach();
                    canvas.ClipPath(path, antialias: true);
                }
                break;
        }
    }

    private void Renew()
    {
        cached = null;
        InvalidateDrawing();
    }

    protected override void OnDestroy()
    {
        // Pixels are left alone, so disposing them stays with whoever supplied them.
        tinting?.Dispose();
        base.OnDestroy();
    }

    private void Look<T>(ref T field, T value)
    {
        field = value;
        tinting?.Dispose();
        tinting = null;
        InvalidateDrawing();
    }
}
