using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends
{
    /// <summary>How a player wants to be reached by his personal contact.</summary>
    public class AssignRMRequestPayload
    {
        [JsonPropertyName("WC")] public bool WhatsappClicked; // the player will write first, and the rest is empty
        [JsonPropertyName("E")] public string? Email;
        [JsonPropertyName("PE")] public string? PhoneExtension; // of the country, as in "+90"
        [JsonPropertyName("P")] public string? Phone;
        [JsonPropertyName("T")] public string? TelegramId;
    }

    public class AssignRMResponsePayload
    {
        [JsonPropertyName("EC")] public int ErrorCode; // 0 if all went well
    }

    public class AssignRMRequestMessage : WireMessage<AssignRMRequestPayload>;

    public class AssignRMResponseMessage : WireMessage<AssignRMResponsePayload>;
}

namespace Ruzizezare.Protocol.User
{
    using Ruzizezare.Protocol.Friends;

    public static partial class UserPayloadURI
    {
        [FromClient<AssignRMRequestMessage>, FromServer<AssignRMResponseMessage>] public const string AssignRM = "ARQ";
    }
}
