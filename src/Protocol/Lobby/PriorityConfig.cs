/*
 * Gives the lobby its order of events as tables of numbers, which the server sends in a
 * ConfigMessage at the address PRC. The tab has a table of its own in EventsTabPriorityData, while
 * the carousel and the call-outs each have a flat one.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Lobby
{
    /// <summary>In which order the lobby shows its events: the highest number first. Events and states go by their numbers.</summary>
    [ConfigType(23)]
    public class PriorityConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("etpd")] public EventsTabPriorityData? eventsTabPriorityData;
        [JsonPropertyName("ecp")] public Dictionary<int, int>? eventsCarouselPriority;
        [JsonPropertyName("ecop")] public Dictionary<int, int>? eventsCallOutPriority;

        /// <summary>
        /// Without JsonIgnore the number would go out a second time under this property's own name.
        /// </summary>
        [JsonIgnore] public override int Version { get => version; set => version = value; }
    }

    public class EventsTabPriorityData
    {
        [JsonPropertyName("esp")] public Dictionary<int, int>? eventStatusPriority; // counts a hundredfold
        /// <summary>
        /// The outer key is the status, the inner one the event type, so one type can rank
        /// differently in each status.
        /// </summary>
        [JsonPropertyName("etps")] public Dictionary<int, Dictionary<int, int>>? eventTypePriorityByStatus;
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<PriorityConfig>>] public const string PriorityConfig = "PRC";
    }
}
