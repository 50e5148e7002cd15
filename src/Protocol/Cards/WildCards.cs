using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>Unlocks a missing card with a wild card.</summary>
public class UseCCWildCardReq
{
    [JsonPropertyName("CTU")] public CardCollectionCardData? CardToUnlock;
}

/// <summary>The one message whose payload goes by a lower-case key, which is why it has no common base with the others.</summary>
public class UseCCWildCardReqMessage : WireMessage
{
    [JsonPropertyName("py")] public UseCCWildCardReq? Payload;
}
