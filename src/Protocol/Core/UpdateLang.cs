using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core
{
    /// <summary>The player reads another language from now on.</summary>
    public class UpdateLang
    {
        [JsonPropertyName("LA")] public string? language; // in small letters
    }

    public class UpdateLangMessage : WireMessage<UpdateLang>;
}

namespace Ruzizezare.Protocol.User
{
    using Ruzizezare.Protocol.Core;

    public static partial class UserPayloadURI
    {
        [FromClient<UpdateLangMessage>] public const string UpdateLang = "UL";
    }
}
