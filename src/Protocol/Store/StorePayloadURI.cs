/*
 * Ties the short names of purchase messages and of the store table to the record types that each
 * side sends under them. The attributes carry the direction, so one name can stand for both a
 * request and its answer.
 */
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        /// <summary>
        /// Question and answer share one record type, so only the direction tells them apart.
        /// </summary>
        [FromClient<LowGoldPackMessage>, FromServer<LowGoldPackMessage>] public const string GetLowGoldPack = "GLGP";

        [FromClient<CreatePaymentIDMessage>, FromServer<CreatePaymentIDAckMessage>] public const string CreatePaymentID = "CPID";
        [FromClient<CompletePurchaseMessage>, FromServer<CompletePurchaseAckMessage>] public const string Purchase = "PU";
        [FromClient<TestPurchaseMessage>] public const string TestPurchase = "TP";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<StoreConfig>>] public const string StoreConfig = "SC";
    }
}
