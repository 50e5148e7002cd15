using System.Numerics;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>A button with a text, and a picture before it if one is given. Its kind says what it is for.</summary>
public class Button : Pressable
{
    private readonly Locale label = new() { Align = Align.Center, Shrinks = true };
    private readonly Face content = new() { Gap = 10 };
    private readonly Spinner spinner = new() { Active = false };
    private Sprite? glyph;

    public Button()
    {
        content.Children.Add(label);
        Children.Add(content);
        Children.Add(spinner);
        CatchesPointer = true;
        Refresh();
    }

    public Button(string text, Action? clicked = null) : this()
    {
        Text = text;
        Clicked += clicked;
    }

    /// <summary>The key of a text. One that is no key, such as a price, is shown as it stands.</summary>
    public string Text { get => label.LocaleTag; set => label.SetLocaleText(value); }

    /// <summary>Its text counts or steps on, and a click still does the same.</summary>
    public bool Counts { get; init; }

    public override object? Meaning => Counts ? null : Text;

    /// <summary>A text with values in it.</summary>
    public void SetText(string key, params (string Search, IConvertible Replace)[] values) => label.SetLocaleText(key, values);

    public ButtonKind Kind { get; set => Change(ref field, value); }
    public ButtonSize Format { get; set => Change(ref field, value); } = ButtonSize.Medium;

    /// <summary>Takes taps. A button that takes none also looks it, unless <see cref="LooksOff"/> says otherwise.</summary>
    public bool Interactable { get; set => Change(ref field, value); } = true;

    /// <summary>Looks switched off and still answers, for instance with the reason why.</summary>
    public bool? LooksOff { get; set => Change(ref field, value); }

    /// <summary>The screen's main button may draw the eye.</summary>
    public bool Glows { get; set => Change(ref field, value); }

    /// <summary>It sells for money. Enter presses it only where Tab has led to it: whoever goes on pressing a key wants to buy nothing.</summary>
    public virtual bool CostsMoney => false;

    public override bool Waits
    {
        get;
        set
        {
            Change(ref field, value);
            spinner.Active = value;
            content.Alpha = value ? 0 : 1;
        }
    }

    /// <summary>A picture before the text.</summary>
    public Node? Art
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            if (value != null)
                content.Children.Insert(0, value);
        }
    }

    /// <summary>What stands behind the text, such as a former price.</summary>
    public Node? Tail
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            if (value != null)
                content.Children.Add(value);
        }
    }

    /// <summary>A glyph before the text, in the text's colour.</summary>
    public Picture? Icon
    {
        set
        {
            Art = glyph = value == null ? null : new Sprite(value) { Size = new Vector2(IconSize) };
            Refresh();
        }
    }

    /// <summary>The picture stands over the text, not before it, as on the tools beside it.</summary>
    public bool IsUpright
    {
        get => content.IsUpright;
        set
        {
            content.IsUpright = value;
            glyph?.Size = new Vector2(value ? UprightIconSize : IconSize);
            Refresh();
            InvalidateLayout();
        }
    }

    /// <summary>The height of the letters, where the format's own does not fit.</summary>
    public float? LetterSize { get; set => Change(ref field, value); }

    public override bool InvitesClick => Interactable && !Waits;

    protected override Vector2 MeasureContent(float available) =>
        new(content.Measure(available - 2 * SidePadding).X + 2 * SidePadding, ButtonSurface.Height(Format));

    protected override void ArrangeChildren()
    {
        var face = Height - (Kind == ButtonKind.Quiet ? 0 : ButtonSurface.Lip(Format));
        var size = content.Measure(Width - SidePadding);
        Place(content, (Width - size.X) / 2, IsUpright ? Height - size.Y - ToolButton.CaptionFoot : (face - size.Y) / 2, size.X, size.Y);
        var sign = spinner.Measure(Width);
        Place(spinner, (Width - sign.X) / 2, (face - sign.Y) / 2, sign.X, sign.Y);
        // What hangs on the button, such as a tip.
        foreach (var child in Children.Where(static child => child.IgnoreLayout))
            PlaceFree(child);
    }

    private const float UprightIconSize = 38;

    private float IconSize => Format == ButtonSize.Large ? 30 : 26;

    private float SidePadding => Format switch { ButtonSize.Large => 32, ButtonSize.Medium => 24, _ => 16 };

    protected override bool HasOwnRing => true;

    protected override void Refresh()
    {
        var off = LooksOff ?? !Interactable;
        var state = off ? ButtonState.Off : IsPressed && Interactable ? ButtonState.Pressed : IsHovered ? ButtonState.Hover : ButtonState.Normal;
        Surface = new ButtonSurface(Kind, Format, state, IsFocused, Glows && !off);
        label.Style = Styles.Button(Kind, Format, off);
        if (LetterSize is { } size)
            label.Style = label.Style with { Size = size, LineHeight = size * 1.2f };
        if (IsUpright)
            label.Style = ToolButton.Caption with { Size = label.Style.Size, LineHeight = label.Style.LineHeight, Color = label.Style.Color };
        label.TwoLineStyle = label.Style with { Size = 19, LineHeight = 22 };
        spinner.Color = label.Style.Color;
        glyph?.Tint = label.Style.Color;
        content.Shift = spinner.Shift = new Vector2(0, state == ButtonState.Pressed ? -ButtonSurface.Sink : 0);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Refresh();
        InvalidateLayout();
    }

    /// <summary>
    /// Picture and text, side by side or one over the other. Where there is little room the text gives way: a price beside it is never broken.
    /// </summary>
    private sealed class Face : Row
    {
        public bool IsUpright { get; set; }

        protected override Vector2 MeasureContent(float available)
        {
            var size = Vector2.Zero;
            foreach (var (child, width) in Share(available))
            {
                var own = new Vector2(width, child.Measure(width).Y);
                size = IsUpright ? new Vector2(Math.Max(size.X, own.X), size.Y + own.Y) : new Vector2(size.X + own.X + (size.X > 0 ? Gap : 0), Math.Max(size.Y, own.Y));
            }
            return size;
        }

        protected override void ArrangeChildren()
        {
            var (x, y) = (0f, 0f);
            foreach (var (child, width) in Share(Width))
            {
                var height = child.Measure(width).Y;
                if (IsUpright)
                    Place(child, (Width - width) / 2, y, width, height);
                else
                    Place(child, IsMirrored ? Width - x - width : x, (Height - height) / 2, width, height);
                x += width + Gap;
                y += height;
            }
        }

        private IEnumerable<(Node Child, float Width)> Share(float room)
        {
            var taken = 0f;
            if (!IsUpright)
                foreach (var child in Children)
                    if (child is { Active: true } and not Locale)
                        taken += child.Measure(room).X + Gap;
            foreach (var child in Children)
                if (child.Active)
                    yield return (child, child.Measure(child is Locale ? Math.Max(0, room - taken) : room).X);
        }
    }
}
