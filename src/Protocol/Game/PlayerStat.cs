/*
 * Pairs the request for a player's statistics with the record that answers it, both sent under the
 * one code PS. The request names a seat, and the answer repeats a seat number beside the career,
 * so the receiver can tell whose it is. At makes the same career usable for another seat without
 * touching the record it is called on. The data are public fields, which System.Text.Json reads
 * and writes only when told to include fields.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Asks for the statistics of a seat.</summary>
public class GetPlayerStat
{
    /// <summary>
    /// Room 1, seat 1 gives 2 x 1 + 1 = 3.
    /// </summary>
    [JsonPropertyName("IN")] public int index; // in a tournament 2 x room + seat
    [JsonPropertyName("IT")] public bool isTournament;
}

public class GetPlayerStatMessage : WireMessage<GetPlayerStat>;

/// <summary>A player's career, as opponents and watchers see it.</summary>
public class PlayerStat
{
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("AV")] public string? avatarId;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("PUL")] public string? profilePicUrl;
    [JsonPropertyName("IN")] public int index; // the seat; in a tournament 2 x room + seat
    /// <summary>
    /// An int here but a long in PlayerInfo, so a copy from there needs a narrowing cast.
    /// </summary>
    [JsonPropertyName("XP")] public int xp;
    [JsonPropertyName("CO")] public long coins;
    [JsonPropertyName("GC")] public string? gameCode;
    /// <summary>
    /// Upper case here, "fbid" in PlayerInfo; JSON names are matched by case by default.
    /// </summary>
    [JsonPropertyName("FBID")] public string? fbID;
    [JsonPropertyName("CC")] public string? countryCode;
    [JsonPropertyName("KC")] public int killCount;
    [JsonPropertyName("GP")] public int gamesPlayed;
    [JsonPropertyName("2GW")] public int twoGamesWon; // in public games
    [JsonPropertyName("PGW")] public int privateGamesWon;
    [JsonPropertyName("GW")] public int gamesWon;
    [JsonPropertyName("WS")] public int winStreak;
    [JsonPropertyName("TB")] public int titanBadge;
    [JsonPropertyName("TW")] public int tournamentsWon;
    [JsonPropertyName("TP")] public int tournamentsPlayed;
    [JsonPropertyName("CN")] public string? clubName;
    [JsonPropertyName("BID")] public int badgeID;
    [JsonPropertyName("DSG")] public int designation;
    [JsonPropertyName("TE")] public long totalEarnings;
    [JsonPropertyName("BGW")] public int ruzizezareWins;
    [JsonPropertyName("GMW")] public int gammonWins;
    [JsonPropertyName("DO")] public int doublesOffered;
    [JsonPropertyName("CL")] public int currentLeague;
    [JsonPropertyName("ABL")] public Dictionary<int, int>? allTimeBestLeagueData; // by league tier, how often
    [JsonPropertyName("SCD")] public List<string>? showcaseDice;
    [JsonPropertyName("AGE")] public long ageInSeconds;
    [JsonPropertyName("RAD")] public RatingData? RatingData;
    [JsonPropertyName("TRPY")] public TrophyData? trophyData;
    [JsonPropertyName("VIPD")] public VipData? vipData;

    /// <summary>The same career under another seat's number.</summary>
    public PlayerStat At(int seat)
    {
        // The clone is shallow: the league dictionary and the dice list stay shared with the
        // source, so changing their contents through one changes both. Setting index affects the
        // copy alone.
        var copy = (PlayerStat)MemberwiseClone();
        copy.index = seat;
        return copy;
    }
}

public class PlayerStatMessage : WireMessage<PlayerStat>;
