using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>A pass or membership among the offers of the store: what it is and what it costs, and its picture beside that.</summary>
public class PassShopCard : Node
{
    public PassShopCard(Node picture, params ReadOnlySpan<Node> words)
    {
        Surface = new PanelSurface { Rarity = Rarity.Epic };
        var text = new Column { Grow = 1, Gap = 12, Align = Align.Start };
        text.Children.Add([.. words]);
        Children.Add(new Row { Inset = 0, Padding = (36, 12, 24, 12), Gap = 16, Children = { text, picture } });
    }
}
