using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Wire;

/// <summary>The envelope of every message between client and server. Bare, it is a request without data.</summary>
public class WireMessage
{
    [JsonPropertyName("RH")] public string? RouterHeader;
    [JsonPropertyName("PU")] public string? PayloadURI;
    [JsonPropertyName("SQ")] public int Sequence; // numbers the messages of a game, a client's questions with their answers, and downwards from -1 what the server tells unasked; 0 on all others

    /// <summary>What the message tells: the record inside, null if it came without, or a bare message itself.</summary>
    public virtual object? GetRecord() => this;
}

/// <summary>An envelope with a record inside. The payload is written before the envelope's own members.</summary>
/// <remarks>A new message needs three lines in the folder of its feature: its envelope, derived from this class; an entry in the
/// folder's context of generated code; and a payload URI that says who sends it.</remarks>
public abstract class WireMessage<TPayload> : WireMessage
{
    [JsonPropertyName("PY")] public TPayload? Payload;

    public override object? GetRecord() => Payload;
}
