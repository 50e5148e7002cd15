using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.User;

/// <summary>A player's skill rating; at the end of a game the change to add to it.</summary>
public class RatingData
{
    [JsonPropertyName("RAT")] public float Rating;
    [JsonPropertyName("EXP")] public int Experience; // rated games behind the number
}
