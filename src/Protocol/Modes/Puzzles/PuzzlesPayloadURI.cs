/*
 * Defines the messages of the puzzles event and binds them to their addresses. The client claims a
 * stage's rewards at CPQR, and the server answers at the same address with a
 * PuzzlesRewardClaimAck. Progress goes both ways at PQD in one message type, while the two config
 * tables come from the server. PuzzlesRecords has the JSON code for these five message types
 * generated at compile time, with IncludeFields on, because the records keep their data in fields
 * that the serializer would otherwise skip.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Modes
{
    public class PuzzlesDataMessage : WireMessage<PuzzlesData>;

    /// <summary>Claims what a finished picture brings.</summary>
    public class PuzzlesRewardsClaimRequest : WireMessage
    {
        [JsonPropertyName("SI")] public int StageID;
    }

    public class PuzzlesRewardsClaimRequestMessage : WireMessage<PuzzlesRewardsClaimRequest>;

    public class PuzzlesRewardClaimData : WireMessage
    {
        [JsonPropertyName("SI")] public int stageID;
        [JsonPropertyName("RWDS")] public List<GameRewardsInfo>? stageCompleteRewards;
        [JsonPropertyName("ER")] public int Error; // 0 if it was paid
    }

    public class PuzzlesRewardClaimAck : WireMessage<PuzzlesRewardClaimData>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(ConfigMessage<PuzzlesConfig>))]
    [JsonSerializable(typeof(ConfigMessage<PuzzlesBotConfig>))]
    [JsonSerializable(typeof(PuzzlesDataMessage))]
    [JsonSerializable(typeof(PuzzlesRewardsClaimRequestMessage))]
    [JsonSerializable(typeof(PuzzlesRewardClaimAck))]
    internal partial class PuzzlesRecords : JsonSerializerContext;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<PuzzlesDataMessage>, FromServer<PuzzlesDataMessage>] public const string PuzzlesData = "PQD";
        /// <summary>
        /// The direction decides the type here: a request from the client, an acknowledgement from
        /// the server.
        /// </summary>
        [FromClient<PuzzlesRewardsClaimRequestMessage>, FromServer<PuzzlesRewardClaimAck>] public const string ClaimPuzzlesRewards = "CPQR";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<PuzzlesConfig>>] public const string PuzzlesConfig = "PQC";
        [FromServer<ConfigMessage<PuzzlesBotConfig>>] public const string PuzzlesBotConfig = "PQBOC";
    }
}
