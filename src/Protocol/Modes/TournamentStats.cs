/*
 * Carries the totals of a player's tournaments, which UserPayload holds under TS.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The player's tournaments.</summary>
public class TournamentStats
{
    [JsonPropertyName("TP")] public int tournamentsPlayed;
    [JsonPropertyName("TW")] public int tournamentsWon;
    [JsonPropertyName("FR")] public long finalsReached;
    [JsonPropertyName("WS")] public int winStreak; // tournaments in a row
    [JsonPropertyName("HB")] public long highestBet;
    [JsonPropertyName("TE")] public long totalEarnings;
    /// <summary>
    /// A quarter is 0.25 here, not 25, so a display in percent must multiply by 100.
    /// </summary>
    [JsonPropertyName("TWR")] public float tournWinRate; // a fraction
}
