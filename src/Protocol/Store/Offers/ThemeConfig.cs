using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>The feasts of the year. While one lasts, offers come in its dress.</summary>
    [ConfigType(55)]
    public class ThemeConfig : Config
    {
        [JsonPropertyName("tm")] public Dictionary<string, ThemeItem>? ThemeMap;
        [JsonPropertyName("version")] public int version;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>The one that is on now; empty for none.</summary>
        public string GetActiveThemeKey(DateTimeOffset now) => ThemeMap?.FirstOrDefault(theme => theme.Value.GetTimes(now).Any(time => time.Start < now && now < time.End)).Key ?? "";
    }

    public class ThemeItem : TimeOfYear
    {
        [JsonPropertyName("ef")] public EDLPFrame? EdlpFrame;
    }

    public class EDLPFrame
    {
        [JsonPropertyName("ek")] public List<string>? EDLPkey; // the places in which offers stand, one after the other
        [JsonPropertyName("mc")] public int MaxCap; // the visit of a day from which on the place stays
        [JsonPropertyName("mh")] public int MaxHeaderPairs;
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<ThemeConfig>>] public const string ThemeConfig = "TMC";
    }
}
