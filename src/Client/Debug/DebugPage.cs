using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>A page for testers: it fills the window and scrolls, with the way back at its head.</summary>
public abstract class DebugPage : BaseModal
{
    /// <param name="action">What the page is for, beside its title.</param>
    /// <returns>The column that takes the page's rows.</returns>
    protected Column MakePage(string title, Action back, Button? action = null)
    {
        isFullScreenModal = true;
        var head = new Row
        {
            Gap = 16,
            Children = { new IconButton(Icons.ArrowLeft, back) { Name = "Back" }, new Label(title) { Style = Styles.Heading, Grow = 1, Align = Align.Start } },
        };
        if (action != null)
            head.Children.Add(action);
        var page = new Column { Padding = 24, Gap = 12, Align = Align.Stretch, Children = { head } };
        Children.Add(container = new Node { Inset = 0, Surface = NightRoom.Plain, CatchesPointer = true, Children = { new ScrollArea { Inset = 0, Content = page } } });
        return page;
    }

    protected static Button MakeAction(string name, Action clicked) => new(name, clicked) { Name = name, Height = 56, MinWidth = 150 };
}
