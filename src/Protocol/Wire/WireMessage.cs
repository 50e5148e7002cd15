using System.Text.Json.Serialization;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Protocol.Wire;

/// <summary>The envelope of every message between client and server. Bare, it is a request without data.</summary>
public class WireMessage
{
    [JsonPropertyName("RH")] public string? RouterHeader;
    [JsonPropertyName("PU")] public string? PayloadURI;
    [JsonPropertyName("SQ")] public int Sequence; // numbers the messages of a game, a client's questions with their answers, and downwards from -1 what the server tells unasked; 0 on all others

    /// <summary>A client numbers what it says in one run of the program, on whichever line. The server tells with each heartbeat, and when it takes the
    /// client in, up to which number it has heard: 0 if it knows nothing of this run. With the state of a game it tells what is in that already. Older programs don't count.
    /// What one player says to another or gives him bears a number of its own from the server, by which his client knows what it is told twice.</summary>
    [JsonPropertyName("CN"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int Count;

    /// <summary>When the server said it, in milliseconds of a clock that only it knows. Heartbeats and the messages of a game bear it, so that a client notices what was
    /// long on its way. Older servers don't tell.</summary>
    [JsonPropertyName("AT"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long SaidAt;

    /// <summary>The room whose game a player's word belongs to. In another one it means nothing.</summary>
    [JsonPropertyName("TB"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? Table;

    /// <summary>By this number the server knows a claim again on the player's next visits. It is 0 on what the client does not keep until then. Older programs keep
    /// nothing.</summary>
    [JsonPropertyName("CL"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long Claim;

    /// <summary>What the player has, with the first message after it has changed and with the first one on each line. Older servers don't tell.</summary>
    [JsonPropertyName("PS"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public PurseNews? Purse;

    /// <summary>The number of a client's question, which its answer bears, too: 0 if there is none, as in a game, whose messages are numbered for themselves. Below 0 it
    /// is news that nobody has asked for.</summary>
    [JsonIgnore] public int QuestionNumber => RouterHeader is Wire.RouterHeader.Game or Wire.RouterHeader.VipGame ? 0 : Sequence;

    /// <summary>What the message tells: the record inside, null if it came without, or a bare message itself.</summary>
    public virtual object? GetRecord() => this;
}

/// <summary>All that is in a player's purse.</summary>
public sealed class PurseNews
{
    [JsonPropertyName("GO")] public long gold;
    [JsonPropertyName("GE")] public long gems;
    [JsonPropertyName("BT")] public Dictionary<long, BetTicket>? betTickets; // by bet amount

    /// <summary>The room of the last game that has counted for the player. A client that has not heard how it ended asks what games have brought him. Older
    /// servers don't tell.</summary>
    [JsonPropertyName("LG"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? lastGame;
}

/// <summary>An envelope with a record inside. The payload is written before the envelope's own members.</summary>
/// <remarks>A new message needs three lines in the folder of its feature: its envelope, derived from this class; an entry in the
/// folder's context of generated code; and a payload URI that says who sends it.</remarks>
public abstract class WireMessage<TPayload> : WireMessage
{
    [JsonPropertyName("PY")] public TPayload? Payload;

    public override object? GetRecord() => Payload;
}
