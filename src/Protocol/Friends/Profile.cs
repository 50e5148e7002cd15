/*
 * Holds both halves of a profile lookup: GetProfile goes out with the ids and the name at hand,
 * and GetProfileAck brings back a Profile or an error code. Each travels inside its own
 * WireMessage type. From a received Profile, GetPlayerMiniInfo makes the smaller card by copying
 * the fields both have, so a field added to the card must be added there too or it stays at its
 * default.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>Asks for a player's profile, with what is known of him so far.</summary>
public class GetProfile
{
    /// <summary>
    /// The request spells its keys in lower case and the answer mostly in upper case: the name is
    /// nm here and NM in Profile.
    /// </summary>
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("fgc")] public string? friendGameCode;
    [JsonPropertyName("nm")] public string? name;
    [JsonPropertyName("ppu")] public string? profilePicUrl;
}

public class GetProfileMessage : WireMessage<GetProfile>;

/// <summary>
/// The numbers are what goes over the wire unless a string converter is set, so an existing member
/// must keep its value.
/// </summary>
public enum ProfileError { None = 0, Failed = 1, Deleted = 2 }

public class GetProfileAck
{
    [JsonPropertyName("prf")] public Profile? profile;
    /// <summary>
    /// Reads as None when the answer has no err. Nothing here ties it to profile, which can be null
    /// on its own, so a reader has to look at both.
    /// </summary>
    [JsonPropertyName("err")] public ProfileError errorCode;
}

public class GetProfileAckMessage : WireMessage<GetProfileAck>;

/// <summary>All that other players may know of a player.</summary>
public class Profile
{
    /// <summary>
    /// The same value has the key FBID on PlayerMiniInfo, so the JSON of one cannot stand in for
    /// the other.
    /// </summary>
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("AV")] public string? avatarId;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("PUL")] public string? profilePicURL;
    [JsonPropertyName("CO")] public long coins;
    [JsonPropertyName("XP")] public int xp;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("CC")] public string? countryCode;
    [JsonPropertyName("KC")] public int killCount;
    [JsonPropertyName("GP")] public int gamesPlayed;
    [JsonPropertyName("2GW")] public int twoGamesWon; // in public games
    [JsonPropertyName("PGW")] public int privateGamesWon;
    [JsonPropertyName("GW")] public int gamesWon;
    [JsonPropertyName("WS")] public int winStreak;
    [JsonPropertyName("TB")] public int titanBadge;
    [JsonPropertyName("TW")] public int tournamentsWon;
    [JsonPropertyName("CN")] public string? clubName;
    [JsonPropertyName("BID")] public int BadgeID;
    [JsonPropertyName("DSG")] public int Designation;
    [JsonPropertyName("TE")] public long totalEarnings;
    [JsonPropertyName("BGW")] public int ruzizezareWins;
    [JsonPropertyName("GMW")] public int gammonWins;
    [JsonPropertyName("DO")] public int doublesOffered;
    [JsonPropertyName("TP")] public int tournamentsPlayed;
    [JsonPropertyName("CL")] public int currentLeague;
    /// <summary>
    /// JSON writes the number keys as text: {"3":2} means tier 3 was the best twice. Null if the
    /// answer leaves it out.
    /// </summary>
    [JsonPropertyName("ABL")] public Dictionary<int, int>? allTimeBestLeagueData; // by league tier, how often
    [JsonPropertyName("SCD")] public List<string>? showcaseDice;
    [JsonPropertyName("AGE")] public long ageInSeconds;
    [JsonPropertyName("RAD")] public RatingData? RatingData;
    [JsonPropertyName("TRPY")] public TrophyData? trophyData;
    [JsonPropertyName("VIPD")] public VipData? vipData;

    /// <summary>The card that other screens show the player with.</summary>
    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        name = name,
        gameCode = gameCode,
        fbID = fbid,
        avatarID = avatarId,
        profilePicURL = profilePicURL,
        frameID = frameID,
        countryCode = countryCode,
        xp = xp,
        ratingData = RatingData,
        trophyData = trophyData,
        vipData = vipData,
    };
}
