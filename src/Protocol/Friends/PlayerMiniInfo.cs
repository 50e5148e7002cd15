/*
 * Gathers the few facts needed to show a player, as plain data for JSON. Profile.GetPlayerMiniInfo
 * fills one from a full profile; it sets neither id nor level, so on such a card id is null and
 * level is 0.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Protocol.Friends;

/// <summary>The card that every screen shows a player with.</summary>
public class PlayerMiniInfo
{
    [JsonPropertyName("id")] public string? id;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("FBID")] public string? fbID;
    [JsonPropertyName("AV")] public string? avatarID;
    [JsonPropertyName("PUL")] public string? profilePicURL;
    [JsonPropertyName("FI")] public string? frameID;
    [JsonPropertyName("CC")] public string? countryCode;
    /// <summary>
    /// Wider than Profile.xp, which is an int and converts without loss.
    /// </summary>
    [JsonPropertyName("XP")] public long xp;
    [JsonPropertyName("RAD")] public RatingData? ratingData;
    [JsonPropertyName("TD")] public TrophyData? trophyData;
    [JsonPropertyName("VIPD")] public VipData? vipData;
    [JsonPropertyName("level")] public int level;
}
