/*
 * Carries one player's row in leaderboard and league lists, and can reduce it to the player's
 * profile alone.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>A row of a leaderboard or a league.</summary>
public class LeaderboardMember
{
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("AV")] public string? avatarId;
    [JsonPropertyName("PPU")] public string? profilePicURL;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("XP")] public int xp;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("CC")] public string? countryCode;
    [JsonPropertyName("RK")] public int rank;
    [JsonPropertyName("SC")] public long score;
    [JsonPropertyName("LWC")] public string? lastWeekCountryCode;
    /// <summary>
    /// A row that comes without ZN reads as Safe, because 0 is the field's default; None must be
    /// set explicitly.
    /// </summary>
    [JsonPropertyName("ZN")] public LeagueZone zone; // leagues only

    /// <summary>
    /// Builds a new object on each call, so a later change to this row's xp does not reach it.
    /// Rank, score, zone and last week's country stay behind.
    /// </summary>
    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        avatarID = avatarId,
        name = name,
        frameID = frameID,
        countryCode = countryCode,
        gameCode = gameCode,
        xp = xp,
        profilePicURL = profilePicURL,
    };
}

public enum LeagueZone
{
    None = -100,
    Demotion = -1,
    Safe = 0,
    Promotion = 1,
}
