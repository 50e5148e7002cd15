using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>The turn goes to the other player, with the dice dealt to it.</summary>
public class TurnSwitch
{
    [JsonPropertyName("AI")] public int activeIndex; // the seat that moves next
    [JsonPropertyName("DS")] public int[]? dices; // one entry per die to play: four for a double
    [JsonPropertyName("NUC")] public int nextUndoCost; // gems
    [JsonPropertyName("RN")] public bool rerollNudge;
    [JsonPropertyName("TCA")] public int turnCountActiveUser; // turns of the next mover
    [JsonPropertyName("NDB")] public long nextDoubleBet; // coins in the pot after the next double
    [JsonPropertyName("TGUC")] public bool totalGameUndoCheck; // the limit of totalGameUndoLeft applies
    [JsonPropertyName("TGUL")] public int totalGameUndoLeft;
    [JsonPropertyName("AD")] public Dictionary<int, List<AmmoData>>? ammoDataChange; // by board point, changes of the finished turn
    [JsonPropertyName("AMD")] public Dictionary<int, AmmoDelta>? ammoDelta; // by AmmoType, earned in the finished turn
    [JsonPropertyName("SIAA")] public bool ShowIAAInTurn; // an advert is shown when the next mover ends the turn
    [JsonPropertyName("ARR")] public bool CanShowAdBasedReRoll; // a re-roll may be paid with an advert
    [JsonPropertyName("PMD")] public ProbabilityMeterData? ProbabilityMeterData;

    /// <summary>Seconds that the finished turn has left its player in reserve. Older servers don't say it.</summary>
    [JsonPropertyName("PTL")] public float? penaltyTimeLeft;
}

public class TurnSwitchMessage : WireMessage<TurnSwitch>;

/// <summary>The board's win-probability meter.</summary>
public class ProbabilityMeterData
{
    [JsonPropertyName("WR")] public float WinRate; // 0 to 1
    [JsonPropertyName("MT")] public int MaxTooltipShows; // how often the introduction is ever shown
}
