using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>One line of the talk beside the board, at the same side as in <see cref="ChatRow"/>: between two players it is clear who has said it.</summary>
internal sealed class ChatWords : Row
{
    private static readonly TextStyle own = Styles.Body with { LineHeight = 26, Color = Styles.Tip.Color }, others = own with { Color = Palette.Ivory100 };

    /// <param name="widest">Room for the plate.</param>
    /// <param name="report">Complains about the line; null where that is not offered.</param>
    public ChatWords(GameChatLine line, float widest, Action? report)
    {
        Gap = 10;
        Justify = line.IsOwn ? Align.Start : Align.End;
        if (report != null)
            Children.Add(new IconButton(Icons.Flag, report) { Name = "Report", Size = new Vector2(44) });
        Children.Add(new Row
        {
            MaxWidth = widest,
            Padding = (16, 8),
            Surface = new BubbleSurface(line.IsOwn, IsAtEnd: line.IsOwn == Stage.Current.IsRightToLeft),
            Children = { new Label(line.Message) { Style = line.IsOwn ? own : others } },
        });
    }
}
