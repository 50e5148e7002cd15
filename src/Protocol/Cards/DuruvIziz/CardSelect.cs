using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>Picks a card. Which one was tapped is never told: what it holds is the server's to say.</summary>
public class CardSelect
{
    [JsonPropertyName("MU")] public int multiplier; // 1 for the free pick, else what the pick is worth
}

public class CardSelectMessage : WireMessage<CardSelect>;

public class CardSelectResponse
{
    [JsonPropertyName("QU")] public int quantity; // multiplied already
    [JsonPropertyName("TY")] public GameCurrencyType type;
    [JsonPropertyName("CB")] public int dbTimeLeft; // seconds until the next free pick
    [JsonPropertyName("XPMUL")] public int xpMul;
    [JsonPropertyName("ER")] public int error; // 1: refused
}

public class CardSelectResponseMessage : WireMessage<CardSelectResponse>;

/// <summary>Picks a second card after an advert. The number says nothing.</summary>
public class CardSelectAgainMessage : WireMessage<int>;

public class CardSelectAgainAck
{
    [JsonPropertyName("ER")] public int errorCode;
    [JsonPropertyName("QU")] public int quantity;
    [JsonPropertyName("TY")] public GameCurrencyType type;
}

public class CardSelectAgainAckMessage : WireMessage<CardSelectAgainAck>;
