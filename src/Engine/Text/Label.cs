using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Shows a text in any script. It wraps when its width is limited, and is shaped only when the text, its style or its width changed.</summary>
public class Label : Node
{
    private string text = "";
    private TextStyle style = new();
    private TextLayout? natural, layout;
    private float layoutWidth;

    public Label()
    {
    }

    public Label(string text) => Text = text;

    public string Text
    {
        get => text;
        set => Reshape(ref text, value ?? "");
    }

    public TextStyle Style { get => style; set => Reshape(ref style, value); }

    /// <summary>Takes the place of the style's colour.</summary>
    public SKColor? Color { get; set => Look(ref field, value); }

    /// <summary>Where lines stand that are shorter than the label, in the direction of reading.</summary>
    public Align Align { get; set => Look(ref field, value); }

    /// <summary>Where the text stands in a label that is higher than it.</summary>
    public Align VerticalAlign { get; set => Look(ref field, value); } = Align.Center;

    /// <summary>0 allows any number of lines.</summary>
    public int MaxLines { get; set => Reshape(ref field, value); }

    /// <summary>Ends a text that finds no room with "…"; otherwise a single line runs on beyond the label.</summary>
    public bool Ellipsis { get; set => Reshape(ref field, value); }

    /// <summary>The direction of the whole sentence. Left alone, the first letter decides, as is right for names and chat.</summary>
    public bool? RightToLeft { get; set => Reshape(ref field, value); }

    protected override Caching Caching => style.SoftShadow == null ? Caching.Strokes : Caching.Picture;

    protected override float Bleed => style.Bleed;

    protected override Vector2 MeasureContent(float available)
    {
        var fitting = LayoutFor(available);
        return new Vector2(fitting.Width, fitting.Height);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var fitting = LayoutFor(Width);
        var room = Height - fitting.Height;
        canvas.Save();
        canvas.Translate(0, VerticalAlign switch { Align.Center => room / 2, Align.End => room, _ => 0 });
        var mirrored = IsMirrored && Align is Align.Start or Align.End;
        fitting.Paint(canvas, style, Color ?? style.Color, Width, !mirrored ? Align : Align == Align.Start ? Align.End : Align.Start);
        canvas.Restore();
    }

    protected override void OnDestroy()
    {
        DropLayouts();
        base.OnDestroy();
    }

    private TextLayout LayoutFor(float width)
    {
        natural ??= Shape(float.PositiveInfinity);
        // Widths come back from the layout a hair smaller than they went in.
        if (natural.Width <= width + .01f || MaxLines == 1 && !Ellipsis)
            return natural;
        // Between the widest line and the width it was broken for, a text breaks in the same places.
        if (layout != null && width <= layoutWidth && layout.Width <= width + .01f)
            return layout;
        layout?.Dispose();
        layoutWidth = width;
        return layout = Shape(width + .01f);
    }

    private TextLayout Shape(float width) => TextLayout.Create(text, style, RightToLeft ?? Script.RunsRightToLeft(text), width, MaxLines, Ellipsis);

    private void DropLayouts()
    {
        natural?.Dispose();
        layout?.Dispose();
        natural = layout = null;
    }

    private void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        DropLayouts();
        InvalidateLayout();
        InvalidateDrawing();
    }

    private void Look<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        InvalidateDrawing();
    }
}
