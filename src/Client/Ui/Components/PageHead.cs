using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Stands at the top of a page that fills the view: the way back, what the page is, and what else is wanted at hand.</summary>
public sealed class PageHead : Row
{
    private const float Margin = 24;

    /// <param name="title">The key of a text.</param>
    public PageHead(string title, Action goBack, params ReadOnlySpan<Node> more)
    {
        Start = End = Top = Margin;
        Gap = 14;
        Children.Add(new IconButton(Icons.ArrowLeft, goBack) { Name = "Back" });
        Children.Add(new Locale(title) { Style = Styles.Title.OnPicture(), Grow = 1, MaxLines = 1, Shrinks = true });
        Children.Add([.. more]);
    }
}
