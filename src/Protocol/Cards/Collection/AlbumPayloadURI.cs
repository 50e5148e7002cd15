/*
 * Ties the wire names of the album's messages to the types they carry, with attributes that tell
 * which side sends them. Fetching data and opening a pack use one name both ways, while using or
 * converting wild cards is answered under a second name with an A added. The config tables come
 * from the server alone.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards
{
    public class CardCollectionAlbumDataMessage : WireMessage<CardCollectionAlbumData>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>, FromServer<CardCollectionAlbumDataMessage>] public const string GetCardCollectionAlbumData = "GCCAD";
        [FromClient<EmptyRequest>, FromServer<CcSalesPackDataMessage>] public const string GetCcSalesPackData = "GCSPD";
        /// <summary>
        /// The name is the same both ways, so only the direction tells a request from a response.
        /// </summary>
        [FromClient<OpenCCCardPackRequestMessage>, FromServer<OpenCCCardPackResponseMessage>] public const string OpenCardCollectionCardPack = "OCP";
        [FromClient<UseCCWildCardReqMessage>] public const string UseCCWildCard = "UWC";
        [FromServer<UseCCWildCardAckMsg>] public const string UseCCWildCardAck = "UWCA";
        [FromClient<ConvertCCWildCardsToCurrencyReqMessage>] public const string ConvertCCWildCardsToCurrency = "CWCC";
        [FromServer<ConvertCCWildCardsToCurrencyAckMsg>] public const string ConvertCCWildCardsToCurrencyAck = "CWCCA";
        [FromClient<WireMessage>] public const string VipCardCollectionBoostClaim = "VCCBC";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<CardCollectionConfig>>] public const string CardCollectionConfig = "CCC";
        [FromServer<ConfigMessage<CardCollectionDispensationConfig>>] public const string CardCollectionDispensationConfig = "CCDC";
    }
}
