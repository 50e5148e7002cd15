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
            CCEventItems?.Find(item => item.GetTimes(now).Any(time => time.Start.Date <= now.UtcDateTime && now.UtcDateTime <= time.End.Date));
    }

    public class LoadingSceneItem : TimeOfYear
    {
        [JsonPropertyName("lb")] public string? LoadingBg; // names the place
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<LoadingSceneConfig>>] public const string LoadingSceneConfig = "LSC";
    }
}
