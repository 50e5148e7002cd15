/*
 * Defines the messages of the token race: start it, refresh its state, claim its reward. SR is
 * answered by SRA, ULRDRQ by ULRD and CRR by CRRA. On a start the race's data arrive before SRA,
 * so a client that handles SRA can already have the new state. The config goes separately under
 * LORC, and TokenRaceRecords registers the typed messages with IncludeFields, since their members
 * are fields.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<WireMessage>] public const string StartLiveOpsRace = "SR";
        [FromServer<LiveOpsRaceStartAckMessage>] public const string LiveOpsRaceStartAck = "SRA";
        /// <summary>
        /// The client sends this again when nextUpdateTimer of the last data has run down.
        /// </summary>
        [FromClient<EmptyRequest>] public const string LiveOpsRaceDataRequest = "ULRDRQ";
        [FromServer<UpdateLiveOpsRaceDataMessage>] public const string UpdateLiveOpsRaceData = "ULRD";
        [FromClient<WireMessage>] public const string ClaimLiveOpsRaceReward = "CRR";
        [FromServer<LiveOpsRaceRewardAckMessage>] public const string LiveOpsRaceRewardAck = "CRRA";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<LiveOpsRaceConfig>>] public const string LiveOpsRaceConfig = "LORC";
    }
}

namespace Ruzizezare.Protocol.Leagues
{
    public class LiveOpsRaceStartAckMessage : WireMessage<LiveOpsRaceStartAck>;

    /// <summary>
    /// LiveOpsRaceData is itself a WireMessage, yet here it is the payload inside another one.
    /// </summary>
    public class UpdateLiveOpsRaceDataMessage : WireMessage<LiveOpsRaceData>;

    public class LiveOpsRaceRewardAckMessage : WireMessage<LiveOpsRaceRewardAck>;

    /// <summary>Whether a race has begun. Its data come before this.</summary>
    public class LiveOpsRaceStartAck : WireMessage
    {
        /// <summary>
        /// Theme and level repeat what LiveOpsRaceData holds, but the racers and the time left are
        /// only there.
        /// </summary>
        [JsonPropertyName("RT")] public LiveOpsRaceType raceType;
        [JsonPropertyName("RL")] public int raceLevel;
        [JsonPropertyName("ER")] public int error;
    }

    /// <summary>What the last race has brought: nothing unless the player was first.</summary>
    public struct LiveOpsRaceRewardAck
    {
        /// <summary>
        /// As a struct the answer itself cannot be null, but both of its members can, so a reader
        /// has to check them one by one.
        /// </summary>
        [JsonPropertyName("grs")] public List<GameRewardsInfo>? gameRewardsInfo;
        /// <summary>
        /// Lets the answer bring the race's state along with the rewards, without a further ULRDRQ.
        /// </summary>
        [JsonPropertyName("lord")] public LiveOpsRaceData? liveOpsRaceData;
    }

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(LiveOpsRaceStartAckMessage))]
    [JsonSerializable(typeof(UpdateLiveOpsRaceDataMessage))]
    [JsonSerializable(typeof(LiveOpsRaceRewardAckMessage))]
    [JsonSerializable(typeof(ConfigMessage<LiveOpsRaceConfig>))]
    internal partial class TokenRaceRecords : JsonSerializerContext;
}
