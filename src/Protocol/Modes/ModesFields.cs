/*
 * Adds the fields of these modes to three records through partial classes, so that the records
 * carry them beside their other members. The added objects are nullable, and a record can go
 * without them.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Modes;

// What tournaments, puzzles and the city of bots add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class GameEnd
    {
        [JsonPropertyName("DCBD"), JsonPropertyOrder(16)] public ZidaVuvaBotData? zidaVuvaBotData;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        /// <summary>
        /// This and the next field have the same keys as in PuzzlesData, but lie flat in the
        /// update.
        /// </summary>
        [JsonPropertyName("LPSI"), JsonPropertyOrder(27)] public int puzzlesLastPlayedStageIndex;
        [JsonPropertyName("LCTI"), JsonPropertyOrder(28)] public int puzzlesLastCompletedTileIndex;
        [JsonPropertyName("CPQS"), JsonPropertyOrder(29)] public bool completePuzzlesStage;
        [JsonPropertyName("PQD"), JsonPropertyOrder(30)] public PuzzlesData? puzzlesData;
    }

    public partial class UserPayload
    {
        [JsonPropertyName("TS"), JsonPropertyOrder(54)] public TournamentStats? tournamentStats;
        [JsonPropertyName("DCD"), JsonPropertyOrder(59)] public ZidaVuvaData? zidaVuvaData;
        /// <summary>
        /// PQD is also a key in CustomDataUpdate, at place 30; places count within one record only.
        /// </summary>
        [JsonPropertyName("PQD"), JsonPropertyOrder(101)] public PuzzlesData? puzzlesData;
    }
}
