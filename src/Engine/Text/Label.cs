using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Shows a text in any script. It wraps when its width is limited, and is shaped only when the text, its style or its width changed.</summary>
public partial class Label : Node
{
    private string text = "";
    private TextStyle style = new();
    private TextLayout? natural, fitted;
    private float fittedWidth;

    public Label()
    {
    }

    public Label(string text) => Text = text;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value)
                return;
            text = value;
            ReadText();
        }
    }

    public TextStyle Style { get => style; set => Reshape(ref style, value); }

    /// <summary>Takes the place of the style's colour.</summary>
    public SKColor? Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            InvalidateDrawing();
        }
    }

    /// <summary>Where lines stand that are shorter than the label, in the direction of reading.</summary>
    public Align Align { get; set => Reshape(ref field, value); }

    /// <summary>Where the text stands in a label that is higher than it.</summary>
    public Align VerticalAlign { get; set => Reshape(ref field, value); } = Align.Center;

    /// <summary>0 allows any number of lines.</summary>
    public int MaxLines { get; set => Reshape(ref field, value); }

    /// <summary>Ends a text that finds no room with "…"; otherwise a single line runs on beyond the label.</summary>
    public bool Ellipsis { get; set => Reshape(ref field, value); }

    /// <summary>
    /// The direction of the whole sentence. Left alone, the first letter decides, as is right for names and chat; but a user who reads from the
    /// right also reads a sentence so that begins with a foreign name.
    /// </summary>
    public bool? RightToLeft { get; set => Reshape(ref field, value); }

    /// <summary>Where the caret would stand before this character of <see cref="ShownText"/>: a box without width, as high as the line.</summary>
    public SKRect CaretAt(int index) => Placed().CaretAt(index);

    /// <summary>The boxes that hold these characters, in the label: one for each line, or more where directions mix.</summary>
    public IReadOnlyList<SKRect> BoxesOf(int start, int length) => Placed().BoxesOf(start, length);

    protected override Caching Caching => style.SoftShadow == null ? Caching.Strokes : Caching.Picture;

    protected override float Bleed => style.Bleed;

    protected override Vector2 MeasureContent(float available)
    {
        if (marked.Text.Length == 0)
            return Vector2.Zero;
        var layout = LayoutFor(available);
        return new Vector2(layout.Width, layout.Height);
    }

    protected override void Draw(SKCanvas canvas) => Placed().Paint(canvas, Color ?? style.Color);

    protected override void OnDestroy()
    {
        DropLayouts();
        base.OnDestroy();
    }

    private protected virtual TextLayout Placed()
    {
        var align = Align switch
        {
            Align.Start when IsMirrored => Align.End,
            Align.End when IsMirrored => Align.Start,
            _ => Align,
        };
        return LayoutFor(Width).Place(Width, Height, align, VerticalAlign);
    }

    private protected TextLayout LayoutFor(float width)
    {
        natural ??= Shape(style, float.PositiveInfinity, MaxLines);
        // Widths come back from the parent's layout a hair smaller than they went in.
        if (natural.Width <= width + .01f || MaxLines == 1 && !Ellipsis && !Shrinks)
            return natural;
        // Between the widest line and the width it was broken for, a text breaks in the same places.
        if (fitted != null && width <= fittedWidth && fitted.Width <= width + .01f)
            return fitted;
        fitted?.Dispose();
        fittedWidth = width;
        return fitted = Shrinks ? Shrink(width + .01f) : Balance(Shape(style, width + .01f, MaxLines), style, MaxLines);
    }

    private bool RunsRightToLeft => Script.RunsRightToLeft(marked.Text) || Script.HasRightToLeft(marked.Text) && Stage.IsRightToLeft;

    private TextLayout Shape(TextStyle look, float width, int maxLines) =>
        new(marked, Fonts.Resolve(look), RightToLeft ?? RunsRightToLeft, width, maxLines, Ellipsis);

    private void DropLayouts()
    {
        natural?.Dispose();
        fitted?.Dispose();
        natural = fitted = null;
    }

    private protected void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Reshape();
    }

    private void Reshape()
    {
        DropLayouts();
        InvalidateLayout();
        InvalidateDrawing();
    }
}
