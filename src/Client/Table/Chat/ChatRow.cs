using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>One line of the talk at the table: the user's own stand at the start, the other player's at the end.</summary>
internal sealed class ChatRow : Row
{
    private const float BubbleWidth = 440;

    /// <param name="report">Complains about the line; null where that is not offered.</param>
    public ChatRow(GameChatLine line, Action? report)
    {
        Gap = 10;
        Justify = line.IsOwn ? Align.Start : Align.End;
        if (report != null)
            Children.Add(new IconButton(Icons.Flag, report) { Name = "Report", Size = new Vector2(46) });
        Children.Add(new Column
        {
            Align = line.IsOwn ? Align.Start : Align.End,
            Gap = 4,
            Children =
            {
                new Row
                {
                    Gap = 6,
                    Children = { new Sprite(SideColors.FindChecker(line.Index)) { Size = new Vector2(16) }, new Label(line.Name ?? "") { Style = Styles.Small } },
                },
                new Row
                {
                    MaxWidth = BubbleWidth,
                    Padding = (16, 10),
                    Surface = new WellSurface(16),
                    Children = { new Label(line.Message) { Style = Styles.Body with { Color = Palette.Ivory100 } } },
                },
            },
        });
    }
}
