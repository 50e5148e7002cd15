using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>The player's rival race.</summary>
public class ZeduRovodiData
{
    [JsonPropertyName("CEI")] public string? EventID; // in which the race was started; null without a race
    [JsonPropertyName("ECI")] public string? EventConfigId; // of the event's rewards
    [JsonPropertyName("CT")] public CharacterType CharacterType;
    [JsonPropertyName("RS")] public int RaceScore;
    [JsonPropertyName("BU")] public Dictionary<int, ZeduRovodiUserInfo>? users; // the rivals
    [JsonPropertyName("IC")] public bool IsClaimed; // the result is known, won or lost
    [JsonPropertyName("ICOM")] public bool IsCompleted; // won
    [JsonPropertyName("RET")] public double RaceEndTime; // seconds left
}

/// <summary>The player's side in the race.</summary>
public enum CharacterType
{
    Dog = 0,
    Cat = 1,
    None = 2,
}
