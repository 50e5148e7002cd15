/*
 * Ties the codes for season pass, boosts, win streak and daily calendar to their messages, and
 * declares the closed message types they need. Where a code has both attributes, request and
 * answer share it: the client sends GXBD with an EmptyRequest, and the server sends
 * XpBoostDataMessage under GXBD. ProgressRecords lists the messages declared here and the settings
 * for JSON source generation, so a new one has to be added there too.
 */
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>, FromServer<SeasonPassDataMessage>] public const string SeasonPassData = "SPD";
        [FromClient<WireMessage>] public const string VipSeasonPassBoostClaim = "VSBC";
        [FromClient<EmptyRequest>, FromServer<XpBoostDataMessage>] public const string GetXpBoostData = "GXBD";
        /// <summary>
        /// OARD is also a field key in GameEnd and UserPayload, which carry the same record; code
        /// and key are matched separately.
        /// </summary>
        [FromClient<EmptyRequest>, FromServer<OnARollDataMessage>] public const string OnARollData = "OARD";
        [FromClient<EmptyRequest>, FromServer<GetDailyLoginDataUpdateMessage>] public const string GetDailyLoginData = "DLDG";
        [FromClient<EmptyRequest>] public const string ExpireDailyLogin = "EDLD";
        [FromClient<ClaimDailyLoginRewardMessage>] public const string ClaimDailyLoginReward = "CDR";
        /// <summary>
        /// The claim names its day in GetAdReward.day, and the answer's multiplier is 0 if nothing
        /// was paid or that day is over.
        /// </summary>
        [FromClient<GetAdRewardMessage>, FromServer<DailyLoginAdRewardAckMessage>] public const string DailyLoginAdReward = "DLARA";
        [FromClient<EmptyRequest>] public const string UpdateViewedTrophies = "UVT";
    }
}

namespace Ruzizezare.Protocol.Progress
{
    public class SeasonPassDataMessage : WireMessage<SeasonPassData>;

    public class XpBoostDataMessage : WireMessage<XpBoostData>;

    public class OnARollDataMessage : WireMessage<OnARollData>;

    public class GetDailyLoginDataUpdateMessage : WireMessage<DailyLoginDataUpdate>;

    /// <summary>
    /// The factor inside is always 1; a multiplied reward goes through DailyLoginAdReward.
    /// </summary>
    public class ClaimDailyLoginRewardMessage : WireMessage<ClaimDailyRewardFactor>;

    public class DailyLoginAdRewardAckMessage : WireMessage<DailyLoginAdRewardAck>;
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<SeasonPassConfig>>] public const string SeasonPassConfig = "SPC";
        [FromServer<ConfigMessage<XpBoostConfig>>] public const string XPBoostConfig = "XBC";
        [FromServer<ConfigMessage<DailyLoginRewardConfig>>] public const string DailyLoginRewardConfig = "DLC";
        /// <summary>
        /// The club's calendar has its own table, and DailyLoginAdRewardAck.isForMember tells
        /// whether that calendar paid.
        /// </summary>
        [FromServer<ConfigMessage<VipDailyLoginConfig>>] public const string VipDailyLoginConfig = "VDLC";
        [FromServer<ConfigMessage<DailyQuestConfig>>] public const string DailyQuestConfig = "DQC";
    }
}
