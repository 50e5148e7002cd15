using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

/// <summary>A tester's changes to the own account, and what became of them. A number below 0 or a missing record changes
/// nothing.</summary>
public partial class CustomDataUpdate
{
    [JsonPropertyName("GO"), JsonPropertyOrder(0)] public long gold;
    [JsonPropertyName("GE"), JsonPropertyOrder(1)] public long gems;
    [JsonPropertyName("LVL"), JsonPropertyOrder(2)] public int level;
    [JsonPropertyName("XP"), JsonPropertyOrder(3)] public int xp; // above the level's minimum
    [JsonPropertyName("LVLUP"), JsonPropertyOrder(4)] public bool showLevelup;
    [JsonPropertyName("SBT"), JsonPropertyOrder(5)] public float superBoostTime; // minutes
    [JsonPropertyName("RAT"), JsonPropertyOrder(6)] public float userRating;
    [JsonPropertyName("AAGE"), JsonPropertyOrder(13)] public long accountAgeInSeconds;
}

public class CustomUpdateMessage : WireMessage<CustomDataUpdate>;
