/*
 * Adds the codes and records of the weekly VIP leaderboard to the user service. A client asks for
 * a range of ranks under VLDREQ and gets the rows under VLDRES, together with its own rank and
 * score, last week's top three and its own result of last week. That last result can also be asked
 * for alone under VIPLR, and MVIPLRS is answered with the flag that tells whether it has been
 * shown.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        /// <summary>
        /// Request and answer have different codes here, whereas the two constants for the result
        /// below use one code both ways.
        /// </summary>
        [FromClient<VipLeaderboardDataReqMessage>] public const string VipLeaderboardData = "VLDREQ";
        [FromServer<VipLeaderboardDataResMessage>] public const string VipLeaderboardDataRes = "VLDRES";
        [FromClient<WireMessage>, FromServer<VipLeaderboardEntryMessage>] public const string VipLeaderboardResult = "VIPLR";
        [FromClient<WireMessage>, FromServer<VipLeaderboardResultMarkedMessage>] public const string VipLeaderboardResultSeen = "MVIPLRS";
    }
}

namespace Ruzizezare.Protocol.Vip
{
    /// <summary>Asks for some ranks of the leaderboard, both ends included.</summary>
    public class VipLeaderboardDataReq
    {
        [JsonPropertyName("SR")] public int StartRank;
        /// <summary>
        /// Since both ends count, 1 to 50 asks for 50 ranks, and an ER equal to SR asks for a
        /// single one.
        /// </summary>
        [JsonPropertyName("ER")] public int EndRank;
    }

    public class VipLeaderboardDataReqMessage : WireMessage<VipLeaderboardDataReq>;

    public class VipLeaderboardDataRes
    {
        /// <summary>
        /// The key SR is the player's own rank here, but the first rank wanted in the request.
        /// </summary>
        [JsonPropertyName("SR")] public int SelfRank;
        [JsonPropertyName("SS")] public int SelfScore;
        [JsonPropertyName("ML")] public List<VipLeaderboardMemberData>? MemberList;
        /// <summary>
        /// JSON has only strings as keys, so rank 1 travels as "1" and is turned back into an int
        /// on reading.
        /// </summary>
        [JsonPropertyName("LWT3")] public Dictionary<int, VipLeaderboardMemberData>? LastWeekTop3; // by rank
        [JsonPropertyName("TL")] public double TimeLeft; // seconds of this week
        [JsonPropertyName("VLD")] public VipLeaderboardEntry? LeaderboardEntry;
        /// <summary>
        /// A key that is missing leaves 0 here, the same value that RequestError describes as
        /// success.
        /// </summary>
        [JsonPropertyName("E")] public int Error;
    }

    public class VipLeaderboardDataResMessage : WireMessage<VipLeaderboardDataRes>;

    public class VipLeaderboardMemberData
    {
        [JsonPropertyName("NM")] public string? Name;
        [JsonPropertyName("GC")] public string? GameCode;
        [JsonPropertyName("FBID")] public string? FbID;
        [JsonPropertyName("AV")] public string? AvatarID;
        [JsonPropertyName("PUL")] public string? ProfilePicURL;
        [JsonPropertyName("FI")] public string? FrameID;
        [JsonPropertyName("CC")] public string? CountryCode;
        [JsonPropertyName("XP")] public long XP;
        [JsonPropertyName("RAD")] public RatingData? RatingData;
        [JsonPropertyName("TD")] public TrophyData? TrophyData;
        [JsonPropertyName("VIPD")] public VipData? VipData;
        [JsonPropertyName("RK")] public int Rank;
        /// <summary>
        /// A float, whereas SelfScore is an int: 10.5 fits here but not there.
        /// </summary>
        [JsonPropertyName("SC")] public float Score;
    }

    public class VipLeaderboardEntryMessage : WireMessage<VipLeaderboardEntry>;

    public class VipLeaderboardResultMarked
    {
        [JsonPropertyName("PRS")] public bool PrevLeaderboardResultShown;
    }

    public class VipLeaderboardResultMarkedMessage : WireMessage<VipLeaderboardResultMarked>;
}
