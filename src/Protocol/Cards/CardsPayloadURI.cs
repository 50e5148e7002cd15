using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>] public const string GetCardCollectionAlbumData = "GCCAD";
        [FromClient<EmptyRequest>] public const string GetCcSalesPackData = "GCSPD";
        [FromClient<OpenCCCardPackRequestMessage>] public const string OpenCardCollectionCardPack = "OCP";
        [FromClient<UseCCWildCardReqMessage>] public const string UseCCWildCard = "UWC";
        [FromClient<WireMessage>] public const string VipCardCollectionBoostClaim = "VCCBC";
        [FromClient<EmptyRequest>] public const string VipDuruvIzizBoostClaim = "VMOBC";
    }
}

namespace Ruzizezare.Protocol.Cards
{
    public class OpenCCCardPackRequest
    {
        [JsonPropertyName("pt")] public int packType;
    }

    public class OpenCCCardPackRequestMessage : WireMessage<OpenCCCardPackRequest>;
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<RezezErerConfig>>] public const string RezezErerConfig = "LDC";
    }
}
