using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Rewards;

// What the event for two adds to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class BetOption
    {
        [JsonPropertyName("COAT"), JsonPropertyOrder(28)] public int CoOpEventAmmoTokens; // that a game yields
    }

    public partial class GameEnd
    {
        [JsonPropertyName("CEAC"), JsonPropertyOrder(25)] public int CoOpEventAmmoCount;
    }
}

namespace Ruzizezare.Protocol.Lobby
{
    public partial class LobbyInfoGet
    {
        [JsonPropertyName("CED"), JsonPropertyOrder(3)] public CoOpEventData? coOpEventData;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        [JsonPropertyName("CUD"), JsonPropertyOrder(23)] public CoOpCustomUpdateData? coOpCustomUpdateData;
    }

    public partial class UserPayload
    {
        [JsonPropertyName("COR"), JsonPropertyOrder(98)] public List<GameRewardsInfo>? CoOpEventPendingRewards; // still to be shown
    }
}
