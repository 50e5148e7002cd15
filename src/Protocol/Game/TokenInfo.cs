using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Game;

/// <summary>One checker.</summary>
public class TokenInfo
{
    [JsonPropertyName("ID")] public int id; // within its player
    [JsonPropertyName("PS")] public int position; // board point 0 to 23; -1 on the bar
    [JsonPropertyName("TS")] public TokenState state;
    [JsonPropertyName("TSA")] public TokenSpecialAttribute[]? specialAttribute; // marks of features that it carries
}

public enum TokenState
{
    OnBoard = 0,
    Bar = 1,
    BearingOff = 2,
}

/// <summary>A feature's mark on a checker.</summary>
public enum TokenSpecialAttribute
{
    None = 0,
    LiveOpsRace = 1,
    CoOpEvent = 2,
    ZeduRovodi = 3,
}
