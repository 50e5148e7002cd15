using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>A text to be written by the player, in one line or several. It draws only text, caret and selection; the well below it is the owner's.</summary>
public partial class TextField : Node
{
    private const float CaretWidth = 2;

    private readonly TextEdit edit = new();
    private TextLayout? layout;
    private float layoutWidth;
    private Vector2 scroll;
    private string composing = "";
    private int composingCaret;

    public TextField() => CatchesPointer = true;

    /// <summary>Setting it also tells <see cref="Changed"/>.</summary>
    public string Text
    {
        get => edit.Text;
        set
        {
            value = Script.Clean(value ?? "");
            if (edit.Text == value)
                return;
            edit.Set(value);
            TextChanged();
        }
    }

    public TextStyle Style { get; set => Renew(ref field, value); } = new();

    /// <summary>Stands in an empty field.</summary>
    public string Placeholder { get; set => Renew(ref field, value); } = "";
    public SKColor PlaceholderColor { get; set => Renew(ref field, value); } = SKColors.White.WithAlpha(128);
    public SKColor CaretColor { get; set => Renew(ref field, value); } = SKColors.White;
    public SKColor SelectionColor { get; set => Renew(ref field, value); } = SKColors.White.WithAlpha(80);
    public Align Align { get; set => Renew(ref field, value); }

    /// <summary>Enter begins a new line, and long lines wrap.</summary>
    public bool HasManyLines { get; set => Renew(ref field, value); }

    /// <summary>The most characters that can be typed; 0 for any number.</summary>
    public int CharacterLimit { get; set; }

    /// <summary>Takes figures only, and a minus before them.</summary>
    public bool WholeNumbers { get; set; }

    /// <summary>The first click marks the whole text, to be written over. The next one sets the caret.</summary>
    public bool MarksAllAtFirst { get; set; }

    /// <summary>The text can be selected and copied but not changed.</summary>
    public bool IsReadOnly { get; set; }

    public event Action<string>? Changed;

    /// <summary>Enter was pressed in a field of one line.</summary>
    public event Action<string>? Submitted;

    /// <summary>The field has got the focus.</summary>
    public event Action? Selected;

    /// <summary>The field has lost the focus.</summary>
    public event Action<string>? Ended;

    protected override Vector2 MeasureContent(float available)
    {
        var size = LayoutFor(available);
        return new Vector2(float.IsInfinity(available) ? size.Width + CaretWidth : available, size.Height);
    }

    protected override void OnResize() => ShowCaret();

    protected override void OnDisable()
    {
        if (IsFocused)
            Stage.Input.SetFocus(null);
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        layout?.Dispose();
        layout = null;
        base.OnDestroy();
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        canvas.Translate(-scroll.X, -scroll.Y);
        if (edit.Text.Length == 0 && composing.Length == 0)
            DrawPlaceholder(canvas);
        var text = Placed();
        using var paint = new SKPaint { Color = SelectionColor };
        if (IsFocused && composing.Length == 0)
            foreach (var box in text.BoxesOf(edit.Start, edit.End - edit.Start))
                canvas.DrawRect(box, paint);
        text.Paint(canvas, Style.Color);
        paint.Color = CaretColor;
        foreach (var box in text.BoxesOf(edit.Start, composing.Length))
            canvas.DrawRect(box.Left, box.Bottom - 3, box.Width, 1.5f, paint);
        if (IsFocused && caretShows && !IsReadOnly)
            canvas.DrawRect(CaretBox(text), paint);
        canvas.Restore();
    }

    private void DrawPlaceholder(SKCanvas canvas)
    {
        using var hint = new TextLayout(MarkedText.Plain(Placeholder), Fonts.Resolve(Style), Script.RunsRightToLeft(Placeholder), Width, HasManyLines ? 0 : 1, ellipsis: true);
        hint.Place(Width, Height, MirroredAlign, VerticalAlign).Paint(canvas, PlaceholderColor);
    }

    /// <summary>What is shown while an input method is at work: its text stands at the caret, in the place of the selection.</summary>
    private string ShownText => composing.Length == 0 ? edit.Text : string.Concat(edit.Text.AsSpan(0, edit.Start), composing, edit.Text.AsSpan(edit.End));

    private int ShownCaret => composing.Length == 0 ? edit.Caret : edit.Start + Math.Clamp(composingCaret, 0, composing.Length);

    private Align VerticalAlign => HasManyLines ? Align.Start : Align.Center;

    private Align MirroredAlign => Align switch
    {
        Align.Start when IsMirrored => Align.End,
        Align.End when IsMirrored => Align.Start,
        _ => Align,
    };

    private TextLayout LayoutFor(float width)
    {
        if (!HasManyLines)
            width = float.PositiveInfinity;
        if (layout != null && layoutWidth == width)
            return layout;
        layout?.Dispose();
        layoutWidth = width;
        return layout = new TextLayout(MarkedText.Plain(ShownText), Fonts.Resolve(Style), Script.RunsRightToLeft(ShownText), width, 0, ellipsis: false);
    }

    /// <summary>A text longer than the field lies in a box of its own size, over which the field moves.</summary>
    private TextLayout Placed()
    {
        var text = LayoutFor(Width);
        return text.Place(Math.Max(Width, text.Width + CaretWidth), Math.Max(Height, text.Height), MirroredAlign, VerticalAlign);
    }

    private SKRect CaretBox(TextLayout text)
    {
        var box = text.CaretAt(ShownCaret);
        return SKRect.Create(Math.Max(0, box.Left - CaretWidth / 2), box.Top, CaretWidth, box.Height);
    }

    /// <summary>Moves a long text so that the caret can be seen, and lets it be seen at once.</summary>
    private void ShowCaret()
    {
        var text = Placed();
        var caret = CaretBox(text);
        scroll.X = Math.Clamp(Math.Clamp(scroll.X, Math.Min(caret.Right - Width, caret.Left), caret.Left), 0, Math.Max(0, text.Width + CaretWidth - Width));
        scroll.Y = Math.Clamp(Math.Clamp(scroll.Y, Math.Min(caret.Bottom - Height, caret.Top), caret.Top), 0, Math.Max(0, text.Height - Height));
        touchedAt = Stage.RealTime;
        caretShows = true;
        InvalidateDrawing();
    }

    private void TextChanged()
    {
        Renew();
        Changed?.Invoke(edit.Text);
    }

    private void Renew<T>(ref T field, T value)
    {
        field = value;
        Renew();
    }

    private void Renew()
    {
        layout?.Dispose();
        layout = null;
        InvalidateLayout();
        if (IsOnStage)
            ShowCaret();
    }
}
