using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>The cards dealt for the pick-a-card bonus.</summary>
public class CardBonus
{
    [JsonPropertyName("QU")] public int[]? quantity; // one entry a card
    [JsonPropertyName("TY")] public GameCurrencyType[]? type; // one entry a card
    [JsonPropertyName("CB")] public int dbTimeLeft; // seconds until the next free pick
    [JsonPropertyName("ER")] public int error; // 1: no cards
}

public class CardBonusMessage : WireMessage<CardBonus>;
