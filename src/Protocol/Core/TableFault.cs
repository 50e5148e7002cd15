namespace Ruzizezare.Protocol.Core;

/// <summary>Why the game cannot be played by a table. Together they are a sentence for whoever has changed it: "BO[0].BA must be more than 0".</summary>
/// <param name="Place">As the table's file names it.</param>
public sealed record TableFault(string Place, string Reason)
{
    public override string ToString() => $"{Place} {Reason}";
}
