namespace Ruzizezare.Client.Ui;

internal static class SecondClick
{
    /// <summary>Something else lies under the pointer now. The second of a double click was meant for what has been there until then.</summary>
    public static void IgnoreSecondClick(this Node node)
    {
        node.TakesInput = false;
        node.AfterReal(MainKey.ReadingTime, () => node.TakesInput = true, nameof(IgnoreSecondClick));
    }
}
