using System.Globalization;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>A figure or a text to be written, after its name.</summary>
public sealed class EntryRow : Row
{
    private const float EntryWidth = 230;

    private readonly TextField input;

    public EntryRow(string title)
    {
        Gap = 12;
        Children.Add(new Label(title) { Style = Styles.Body, Grow = 1, Align = Align.Start });
        Children.Add(new Row
        {
            Width = EntryWidth,
            Height = 48,
            Padding = (14, 0),
            Surface = new WellSurface(),
            Children = { (input = new TextField { Name = title, Style = Styles.Label, Grow = 1, Height = 48 }) },
        });
    }

    public string Text { get => input.Text; set => input.Text = value; }

    /// <summary>How many of something are wanted: none if the field is empty, and less than that if it holds no number.</summary>
    public int Number => Text == "" ? 0 : int.TryParse(Text, CultureInfo.InvariantCulture, out var count) ? count : -1;
}
