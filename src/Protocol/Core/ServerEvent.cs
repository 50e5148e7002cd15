using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core
{
    /// <summary>Something that a player did outside a game. What the middle fields hold depends on the event.</summary>
    public class ServerEventPayload
    {
        [JsonPropertyName("k")] public string? Kingdom; // the event's name
        [JsonPropertyName("p")] public int Phylum;
        [JsonPropertyName("c")] public string? Class; // mostly the screen
        [JsonPropertyName("o")] public string? Order; // mostly the player's session
        [JsonPropertyName("f")] public string? Family;
        [JsonPropertyName("g")] public string? Genus;
        [JsonPropertyName("s")] public string? Species;
        [JsonPropertyName("did")] public string? DeviceId;
        [JsonPropertyName("os")] public int OS;
        [JsonPropertyName("cv")] public int ClientVersion;
        [JsonPropertyName("cts")] public string? ClientTimestamp; // local, "yyyy-MM-dd HH:mm:ss"
        [JsonPropertyName("env")] public int Env;
    }

    public class ServerEventMessage : WireMessage<ServerEventPayload>;
}

namespace Ruzizezare.Protocol.User
{
    using Ruzizezare.Protocol.Core;

    public static partial class UserPayloadURI
    {
        [FromClient<ServerEventMessage>] public const string ServerEvent = "LSE";
    }
}
