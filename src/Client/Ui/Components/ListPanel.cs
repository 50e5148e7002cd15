using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Rows in one panel, with a hairline between them.</summary>
public class ListPanel : Column
{
    protected override void Build()
    {
        Surface = new PanelSurface();
        Align = Align.Stretch;
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        using var hairline = new SKPaint { Color = Tones.Line.Faded(.12f) };
        var y = Padding.Top;
        foreach (var row in Children)
        {
            if (!row.Active)
                continue;
            if (y > Padding.Top)
                canvas.DrawRect(0, y - .75f, Width, 1.5f, hairline);
            y += row.Height;
        }
    }
}

/// <summary>One entry of a list: a picture, a name with a line below it, and what can be done with it.</summary>
public class ListRow : Row
{
    private readonly Locale title = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly Locale detail = new() { Style = Styles.Small, MaxLines = 1, Ellipsis = true, Active = false };

    public ListRow() => Children.Add(new Column { Grow = 1, Align = Align.Start, Children = { title, detail } });

    /// <summary>The key of a text. One that is no key, such as a name, is shown as it stands.</summary>
    public string Title { get => title.Text; set => title.SetLocaleText(value); }

    public string Detail
    {
        get => detail.Text;
        set
        {
            detail.SetLocaleText(value);
            detail.Active = value.Length > 0;
        }
    }

    /// <summary>What stands before the texts.</summary>
    public Node Picture { set => Children.Insert(0, value); }

    protected override void Build()
    {
        MinHeight = 84;
        Gap = 16;
        Padding = (16, 10);
    }
}
