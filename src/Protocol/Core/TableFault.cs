namespace Ruzizezare.Protocol.Core;

/// <summary>Why the game cannot be played by a table. Together they are a sentence for whoever has changed it: "BO[0].BA must be more than 0".</summary>
/// <param name="Place">As the table's file names it.</param>
public sealed record TableFault(string Place, string Reason)
{
    /// <summary>Whether entries are numbered in a row.</summary>
    public static bool IsRow(IEnumerable<int> numbers, int first) => numbers.Order().Index().All(entry => entry.Item == first + entry.Index);

    public override string ToString() => $"{Place} {Reason}";
}
