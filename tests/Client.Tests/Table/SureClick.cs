namespace Ruzizezare.Client.Tests.Table;

internal static class SureClick
{
    /// <summary>Clicks a thing as a person does who looks first: not while something else lies over it. A click that goes astray all the same is none.</summary>
    public static bool TryClick(this StageDriver driver, Node thing)
    {
        if (!BelongsTo(driver.Stage.Input.NodeAt(StageDriver.MiddleOf(thing))))
            return false;
        var hasAnswered = false;
        driver.Stage.Input.Clicked += Hear;
        driver.Click(thing);
        driver.Stage.Input.Clicked -= Hear;
        return hasAnswered;

        void Hear(Node node) => hasAnswered |= BelongsTo(node);

        bool BelongsTo(Node? node) => node != null && (IsPart(node, thing) || IsPart(thing, node));
    }

    private static bool IsPart(Node? part, Node whole)
    {
        while (part != null && part != whole)
            part = part.Parent;
        return part != null;
    }
}
