using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>The winner of a qualifier joins the final: a join answer that no request went before.</summary>
public class TournFinalsJoin : RoomJoinAck;

public class TournFinalsJoinMessage : WireMessage<TournFinalsJoin>;

/// <summary>How far the players of a tournament room still have to go.</summary>
public class TournPipCount
{
    [JsonPropertyName("RI")] public string? roomID;
    [JsonPropertyName("PC")] public int[]? pipCount;
}

public class TournPipCountMessage : WireMessage<TournPipCount>;
