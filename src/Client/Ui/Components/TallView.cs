namespace Ruzizezare.Client.Ui.Components;

/// <summary>Screens are laid out for a view 1136 high. In a taller one each thing moves down by its share of the rest.</summary>
public static class TallView
{
    private const float Height = 1136;

    /// <summary>Places the node's upper edge; its height stays.</summary>
    public static T At<T>(this T node, float top, float share) where T : Node
    {
        node.AnchorMin = node.AnchorMin with { Y = 1 - share };
        node.AnchorMax = node.AnchorMax with { Y = 1 - share };
        node.Top = top - Height * share;
        return node;
    }

    /// <summary>Stretches the node between two heights, each with its own share.</summary>
    public static T Between<T>(this T node, (float Y, float Share) top, (float Y, float Share) bottom) where T : Node
    {
        node.At(top.Y, top.Share);
        node.AnchorMin = node.AnchorMin with { Y = 1 - bottom.Share };
        node.Bottom = Height * bottom.Share - bottom.Y;
        return node;
    }
}
