using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends
{
    /// <summary>All dice that players can collect, by their ids. The plain ones, which all players have, are not among them.</summary>
    [ConfigType(17)]
    public class DiceConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("season")] public Dictionary<string, DiceInfo>? seasonDice; // of this season and of those before
        [JsonPropertyName("zidaVuva")] public Dictionary<string, DiceInfo>? zidaVuvaDice;
        [JsonPropertyName("specials")] public Dictionary<string, DiceInfo>? specials;
        [JsonPropertyName("endless")] public Dictionary<string, DiceInfo>? endlessDice;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>An empty record for unknown dice.</summary>
        public DiceInfo GetDiceInfo(string? id) => id is null ? default
            : new[] { zidaVuvaDice, seasonDice, specials, endlessDice }.FirstOrDefault(group => group?.ContainsKey(id) == true)?[id] ?? default;

        public DiceInfo GetSeasonDiceInfo(string? id) => id is null ? default : seasonDice?.GetValueOrDefault(id) ?? default;

        /// <summary>What no season gives, each once.</summary>
        public IEnumerable<string> GetSpecialDice() => (specials?.Keys ?? Enumerable.Empty<string>()).Union(endlessDice?.Keys ?? Enumerable.Empty<string>());

        public bool IsSpecialDice(string? id) => id is not null && GetSpecialDice().Contains(id);
    }

    public struct DiceInfo
    {
        [JsonPropertyName("id")] public string? id;
        [JsonPropertyName("name")] public string? name;
        [JsonPropertyName("gems")] public long gems; // 0 for dice that cannot be bought with gems
        [JsonPropertyName("source")] public DiceSource source;
        [JsonPropertyName("daap")] public string? DisplayAnimAsset;
        [JsonPropertyName("ipap")] public string? InGameProfileAnimAsset;
        [JsonPropertyName("ip")] public bool IsPremiumDice;
        [JsonPropertyName("ipas")] public string? InGameProfileAnimSoundAsset;
    }

    /// <summary>Where dice come from.</summary>
    public enum DiceSource
    {
        None = 0,
        WelcomePack = 1,
        Season = 2,
        SeasonBonusPass = 3,
        Invitometer = 4,
        ReroZurer = 5,
        ReroZurerRoyalPass = 6,
        EndlessSale = 7,
        CardCollection = 8,
        CollectiblesInSales = 9,
        TrophyRoad = 10,
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<DiceConfig>>] public const string DiceConfig = "DC";
    }
}
