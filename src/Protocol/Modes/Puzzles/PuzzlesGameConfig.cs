using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The puzzle that a game is played for.</summary>
public class PuzzlesGameConfig
{
    [JsonPropertyName("TI")] public int tileID;
    [JsonPropertyName("SI")] public int stageID;
}
