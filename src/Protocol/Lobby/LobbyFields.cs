using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;

// What the first games and the lobby's news add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class GameEnd
    {
        [JsonPropertyName("OBD"), JsonPropertyOrder(29)] public OnboardingGameEndData? OnboardingGameEndData; // null ends the onboarding
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class UserPayload
    {
        [JsonPropertyName("OND"), JsonPropertyOrder(105)] public OnboardingData? OnboardingData;
        [JsonPropertyName("SPI"), JsonPropertyOrder(106)] public string? specialEventPopupID;
        [JsonPropertyName("AD"), JsonPropertyOrder(111)] public AnnouncementData? announcementData;
    }
}
