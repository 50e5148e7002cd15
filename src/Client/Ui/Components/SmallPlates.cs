using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>How many things wait, over the upper end corner of what holds them.</summary>
public class Badge : Row
{
    private readonly Label number = new() { Style = new TextStyle { Size = 16, LineHeight = 20, Weight = 800, Color = SKColors.White } };

    public Badge() => Children.Add(number);

    /// <summary>0 hides the badge; it never grows beyond "99+".</summary>
    public int Count
    {
        get;
        set
        {
            field = value;
            Active = value > 0;
            number.Text = value > 99 ? "99+" : $"{value}";
        }
    }

    protected override void Build()
    {
        Top = -9;
        End = -9;
        Height = MinWidth = 28;
        Padding = (7, 0);
        Justify = Align.Center;
        IgnoreLayout = true;
        Surface = new BadgeSurface();
    }
}

/// <summary>A short fact on any picture: a clock, a count.</summary>
public class Chip : Row
{
    internal static readonly TextStyle Calm = new() { Size = 17, LineHeight = 22, Weight = 700, Color = Palette.Ivory100 };
    private readonly Label label = new() { Style = Calm };

    public Chip() => Children.Add(label);

    public string Text { get => label.Text; set => label.Text = value; }

    /// <summary>The last seconds.</summary>
    public bool Hot { set => label.Color = value ? Palette.Garnet200 : null; }

    protected override void Build()
    {
        Height = 34;
        Gap = 6;
        Padding = (12, 0);
        Justify = Align.Center;
        Surface = new ChipSurface();
    }
}

/// <summary>A word on a coloured band, half over a card's upper edge.</summary>
public class Ribbon : Row
{
    private readonly Locale label = new() { MaxLines = 1, Shrinks = true };

    /// <param name="text">The key of a text, or words that no language changes.</param>
    public Ribbon(string text, RibbonKind kind = RibbonKind.Discount)
    {
        Text = text;
        label.Style = new TextStyle { Size = 16, LineHeight = 20, Weight = 800, Color = kind == RibbonKind.Value ? new SKColor(0xFF3A1D08) : SKColors.White };
        Children.Add(label);
        Surface = new RibbonSurface(kind);
    }

    public string Text { set => label.SetLocaleText(value); }

    protected override void Build()
    {
        Height = 32;
        Padding = (14, 0);
        Justify = Align.Center;
    }
}
