namespace Ruzizezare.Protocol.Wire;

/// <summary>A frame or a table that cannot be read. The message names its address and the member at fault, never a value.</summary>
public sealed class WireException(string message) : Exception(message)
{
    /// <summary>The whole way to what is at fault. Whoever has written the text may have made up some names in it.</summary>
    public string? Member { get; init; }

    /// <summary>Of the message that cannot be read, where its envelope can.</summary>
    public string? PayloadURI { get; init; }
}
