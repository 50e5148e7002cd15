using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Leagues
{
    /// <summary>The leagues and what they pay, by "gold" and "gems".</summary>
    [ConfigType(13)]
    public class LeagueConfig : Config
    {
        private const string Gold = "gold";
        private const int MostWhoMove = 10;

        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("leagues")] public List<LeagueTierInfo>? leagueTiers; // Bronze first
        [JsonPropertyName("bucket_size")] public int bucketSize; // players of a group
        [JsonPropertyName("unlock_level")] public int leagueUnlockLevel; // decides nothing: UnlockLevelConfig does
        [JsonPropertyName("season_rewards")] public Dictionary<int, Dictionary<string, long>>? seasonRewards; // by tier

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        public override IEnumerable<TableFault> FindFaults(IConfigSource tables)
        {
            if (Movers == 0)
                yield return new("bucket_size", "must be 3 or more, or nobody goes up or down");
            if (HighestTier is LeagueTierType.None or > LeagueTierType.Titan)
                yield return new("leagues", $"must name from 1 to {(int)LeagueTierType.Titan} leagues");
        }

        [JsonIgnore] public LeagueTierType HighestTier => (LeagueTierType)(leagueTiers?.Count ?? 0);

        /// <summary>How many of a full group go up, and as many down.</summary>
        [JsonIgnore] public int Movers => CountMovers(bucketSize);

        /// <summary>The same of a group with so many players.</summary>
        public static int CountMovers(int players) => Math.Min(MostWhoMove, players / 3);

        /// <summary>The nearest tier that there is.</summary>
        public LeagueTierType Clamp(LeagueTierType tier) => (LeagueTierType)Math.Clamp((int)tier, 1, Math.Max(1, (int)HighestTier));

        /// <summary>The gold for a final rank.</summary>
        public long GetRewardsForRank(int playerRank, LeagueTierType tier) => GetLeagueRewardsDictForRank(playerRank, tier)?.GetValueOrDefault(Gold) ?? 0;

        /// <summary>Each threshold pays the ranks down to its own. Null for a rank that wins nothing.</summary>
        public Dictionary<string, long>? GetLeagueRewardsDictForRank(int playerRank, LeagueTierType tier) =>
            playerRank > 0 && leagueTiers?.ElementAtOrDefault((int)tier - 1)?.rewards is { } rewards && rewards.Keys.Where(last => last >= playerRank).Order().FirstOrDefault() is > 0 and var threshold
                ? rewards[threshold] : null;

        /// <summary>Null without a tier.</summary>
        public Dictionary<string, long>? GetSeasonRewards(LeagueTierType tier) => seasonRewards?.GetValueOrDefault((int)tier);
    }

    public class LeagueTierInfo
    {
        [JsonPropertyName("type")] public string? type; // the tier's name
        [JsonPropertyName("rewards")] public Dictionary<int, Dictionary<string, long>>? rewards; // by the last rank that gets them
    }

    /// <summary>Those whom the tour through the league shows, the best first.</summary>
    [ConfigType(21, Name = "LeagueFtueBotsConfig")]
    public class LeagueFTUEBotsConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("bots")] public List<LeagueFTUEBot>? bots;

        [JsonIgnore] public override int Version { get => version; set => version = value; }
    }

    public struct LeagueFTUEBot
    {
        [JsonPropertyName("name")] public string? name;
        [JsonPropertyName("country")] public string? country;
        [JsonPropertyName("profilePic")] public string? profilePic; // the address of a picture
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<LeagueConfig>>] public const string LeagueConfig = "LGC";
    }
}
