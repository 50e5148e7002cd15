using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Friends;

/// <summary>What was said: the user's own words on ivory, the friend's on night, like the checkers.</summary>
internal sealed class ChatBubble : Row
{
    private const float Widest = 470;
    private const int OneLine = 36;

    private static readonly TextStyle own = Styles.Body with { Size = 19, LineHeight = 26, Color = new SKColor(0xFF2A1810) };
    private static readonly TextStyle others = own with { Color = Palette.Ivory100 };

    public ChatBubble(string text, string time, bool isOwn)
    {
        Justify = isOwn ? Align.End : Align.Start;
        var words = new Label(text) { Style = isOwn ? own : others };
        var moment = new Label(time) { MaxLines = 1, Style = Styles.Small with { Size = 15, LineHeight = 20, Color = isOwn ? new SKColor(0xFF6B5137) : Palette.Mist300 } };
        // Beside several lines the time would take room from all of them.
        Node content = text.Length < OneLine ? new Row { Gap = 12, Align = Align.End, Children = { words, moment } } : new Column { Align = Align.End, Children = { words, moment } };
        Children.Add(new Row { MaxWidth = Widest, Padding = (18, 12), Surface = new BubbleSurface(isOwn, IsAtEnd: isOwn != Stage.Current.IsRightToLeft), Children = { content } });
    }
}

/// <summary>A day, or a word about the conversation itself.</summary>
internal sealed class ChatDay : Row
{
    public ChatDay(string text)
    {
        Justify = Align.Center;
        Padding = (0, 6);
        Children.Add(new Chip { Text = text });
    }
}

/// <summary>From here on the lines are new.</summary>
internal sealed class ChatDivider : Row
{
    public ChatDivider()
    {
        Gap = 12;
        Children.Add([Line(), new Locale("NEW_MESSAGES") { Style = Styles.Small with { Weight = 700, Color = Palette.Brass300 } }, Line()]);
    }

    private static Node Line() => new() { Grow = 1, Height = 2, Surface = new Rule() };

    private sealed record Rule : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Box(box, 1, Palette.Brass300.Faded(.5f));
    }
}
