/*
 * Adds message codes for adverts, reviews and platform settings to the shared lists, each tied by
 * its attribute to the record it carries and to the side that sends it. An advert claim leaves as
 * GAR and is acknowledged under a code of its own, ARA.
 */
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        /// <summary>
        /// The same record also travels under DLARA, so the code tells the two claims apart.
        /// </summary>
        [FromClient<GetAdRewardMessage>] public const string GetAdReward = "GAR";
        [FromServer<AdRewardAckMessage>] public const string AdRewardAck = "ARA";
        [FromClient<InterstitialAdsStatMessage>] public const string InterstitialAdsStat = "IAS";
        [FromClient<RerollAdModalSurfaceMessage>] public const string RerollAdModalSurface = "RAMS";
        [FromClient<ReviewStatDataMessage>] public const string ReviewStatData = "RVS";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<AdRewardConfig>>] public const string AdRewardConfig = "ARC";
        [FromServer<ConfigMessage<AppConfig>>] public const string AppConfig = "APC";
        [FromServer<ConfigMessage<AttPopUpConfig>>] public const string AttPopUpConfig = "ATTC";
        [FromServer<ConfigMessage<AppReviewConfig>>] public const string AppleReviewConfig = "AR";
    }
}
