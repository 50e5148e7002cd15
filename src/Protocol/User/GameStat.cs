/*
 * Holds the running counts that travel inside UserPayload under "GS"; it computes nothing itself.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.User;

/// <summary>The player's games so far.</summary>
public class GameStat
{
    [JsonPropertyName("KC")] public int killCount;
    /// <summary>
    /// Names need to be unique only within one record: "GC" in UserPayload is the game code.
    /// </summary>
    [JsonPropertyName("GC")] public int goalCount;
    [JsonPropertyName("GP")] public int gamesPlayed;
    [JsonPropertyName("2GW")] public int twoGamesWon; // in public games
    [JsonPropertyName("PGW")] public int privateGamesWon;
    [JsonPropertyName("GW")] public int gamesWon;
    [JsonPropertyName("WS")] public int winStreak;
    /// <summary>
    /// Amounts are long because they can outgrow an int, which ends at 2,147,483,647.
    /// </summary>
    [JsonPropertyName("WA")] public long winAmount;
    [JsonPropertyName("TE")] public long totalEarnings;
    [JsonPropertyName("BGW")] public int ruzizezareWins;
    [JsonPropertyName("GMW")] public int gammonWins;
    [JsonPropertyName("DO")] public int doublesOffered;
    [JsonPropertyName("HGP")] public int hypergammonGamesPlayed;
}
