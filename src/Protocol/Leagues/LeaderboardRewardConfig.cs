using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Leagues
{
    /// <summary>The frames that the best of a leaderboard win.</summary>
    [ConfigType(6)]
    public class LeaderboardRewardConfig : Config
    {
        private const int LastRankWithoutTable = 500;

        [JsonPropertyName("version")] public int version;

        /// <summary>By the <see cref="LeaderboardScoreType"/>, then by the <see cref="LeaderboardType"/>. The best ranks come first.</summary>
        [JsonPropertyName("frameConfig")] public Dictionary<int, Dictionary<int, List<FrameInfo>>>? frameConfigByLeaderboardTypeByScoreType;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>Null where nothing can be won.</summary>
        public List<FrameInfo>? GetFramesInfoForLeaderboard(LeaderboardType type, LeaderboardScoreType scoreType) =>
            frameConfigByLeaderboardTypeByScoreType?.GetValueOrDefault((int)scoreType)?.GetValueOrDefault((int)type);

        /// <summary>0 for a rank that wins none.</summary>
        public int GetFrameWonInLeaderboard(LeaderboardType type, LeaderboardScoreType scoreType, int rank) =>
            GetFramesInfoForLeaderboard(type, scoreType)?.Find(frame => frame.minRank <= rank && rank <= frame.maxRank)?.frameID ?? 0;

        public int GetLastRankToWinFrameInLeaderboard(LeaderboardType type, LeaderboardScoreType scoreType) =>
            GetFramesInfoForLeaderboard(type, scoreType)?.LastOrDefault()?.maxRank ?? LastRankWithoutTable;
    }

    /// <summary>The frame of some ranks.</summary>
    public class FrameInfo
    {
        [JsonPropertyName("min")] public int minRank;
        [JsonPropertyName("max")] public int maxRank; // inclusive
        [JsonPropertyName("fid")] public int frameID;
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<LeaderboardRewardConfig>>] public const string LeaderboardRewardConfig = "LRC";
    }
}
