/*
 * Defines the talk between client and server about the rival race: start it, ask for its state,
 * claim its reward. Each request has its own answer, whose code is that of the request with an A
 * at the end, as SRR and SRRA. Start and state answers both carry ZeduRovodiData under RRCD, while
 * the claim is answered with the outcome. The payloads are made of fields, which the serializer
 * skips by default, so RivalRaceRecords has to set IncludeFields.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<StartZeduRovodiRaceMessage>] public const string StartVuriRivalRaceReq = "SRR";
        [FromServer<StartZeduRovodiRaceRespMessage>] public const string StartVuriRivalRaceReqAck = "SRRA";
        [FromClient<WireMessage>] public const string VuriRivalRaceDataReq = "RRDR";
        [FromServer<ZeduRovodiDataRespMessage>] public const string VuriRivalRaceDataReqAck = "RRDRA";
        /// <summary>
        /// A bare WireMessage has no typed payload, so the request does not say which race or plan
        /// it claims for.
        /// </summary>
        [FromClient<WireMessage>] public const string VuriRivalRaceRewardReq = "RRRR";
        [FromServer<ZeduRovodiClaimRewardRespMessage>] public const string VuriRivalRaceRewardReqAck = "RRRRA";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        /// <summary>
        /// The config travels under its own code, apart from the race messages, but its message
        /// type is registered with theirs in RivalRaceRecords.
        /// </summary>
        [FromServer<ConfigMessage<ZeduRovodiConfig>>] public const string ZeduRovodiConfig = "RRC";
    }
}

namespace Ruzizezare.Protocol.Leagues
{
    public class StartZeduRovodiRaceMessage : WireMessage<StartZeduRovodiRace>;

    public class StartZeduRovodiRaceRespMessage : WireMessage<StartZeduRovodiRaceResp>;

    public class ZeduRovodiDataRespMessage : WireMessage<ZeduRovodiDataResp>;

    public class ZeduRovodiClaimRewardRespMessage : WireMessage<ZeduRovodiClaimRewardResp>;

    /// <summary>The player wants a rival, and has chosen his side.</summary>
    public class StartZeduRovodiRace
    {
        /// <summary>
        /// If CT is absent, this reads as Dog, the zero value, and not as None, which is 2.
        /// </summary>
        [JsonPropertyName("CT")] public CharacterType characterType;
    }

    public class StartZeduRovodiRaceResp
    {
        [JsonPropertyName("RRCD")] public ZeduRovodiData? zeduRovodiData;
    }

    public class ZeduRovodiDataResp
    {
        [JsonPropertyName("RRCD")] public ZeduRovodiData? zeduRovodiData;
        /// <summary>
        /// The event's clock, apart from the race's own RaceEndTime: the two can run out at
        /// different moments.
        /// </summary>
        [JsonPropertyName("FED")] public FeatureEventTimeData? featureEventTimeData;
    }

    /// <summary>How the race ended.</summary>
    public class ZeduRovodiClaimRewardResp
    {
        [JsonPropertyName("BU")] public Dictionary<int, ZeduRovodiUserInfo>? users;
        [JsonPropertyName("HW")] public bool HasWon;
        [JsonPropertyName("RWD")] public List<GameRewardsInfo>? Rewards;
        [JsonPropertyName("ERR")] public int Error;
    }

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(StartZeduRovodiRaceMessage))]
    [JsonSerializable(typeof(StartZeduRovodiRaceRespMessage))]
    [JsonSerializable(typeof(ZeduRovodiDataRespMessage))]
    [JsonSerializable(typeof(ZeduRovodiClaimRewardRespMessage))]
    [JsonSerializable(typeof(ConfigMessage<ZeduRovodiConfig>))]
    internal partial class RivalRaceRecords : JsonSerializerContext;
}
