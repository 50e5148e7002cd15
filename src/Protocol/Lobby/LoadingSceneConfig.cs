using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Lobby
{
    /// <summary>The places that the first screen shows at certain times of the year.</summary>
    [ConfigType(30)]
    public class LoadingSceneConfig : Config
    {
        [JsonPropertyName("lsi")] public List<LoadingSceneItem>? CCEventItems;
        [JsonPropertyName("version")] public int version;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>The first whose days hold this moment: from its first day on, up to the beginning of its last.</summary>
        public LoadingSceneItem? GetLoadingSceneItem(DateTimeOffset now) =>
            CCEventItems?.Find(item => ParseToDate(item.StartDateTime) is { } start && ParseToDate(item.EndDateTime) is { } end && start.Date <= now.UtcDateTime && now.UtcDateTime <= end.Date);

        /// <summary>Null for what is no date.</summary>
        private static DateTime? ParseToDate(string? date) =>
            DateTime.TryParseExact(date, "dd-MM-yyyy HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var moment) ? moment : null;
    }

    public class LoadingSceneItem
    {
        [JsonPropertyName("lb")] public string? LoadingBg; // names the place
        [JsonPropertyName("sdt")] public string? StartDateTime; // "24-12-2026 00:00", in UTC
        [JsonPropertyName("edt")] public string? EndDateTime;
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<LoadingSceneConfig>>] public const string LoadingSceneConfig = "LSC";
    }
}
