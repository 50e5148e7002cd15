/*
 * Maps a rating to a colour through a list of ranges that the server sends as a config.
 * GetColorForRating walks the list and takes the first range that holds the rating, both ends
 * included.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends
{
    /// <summary>The colours in which players' ratings are written.</summary>
    [ConfigType(26)]
    public class UserRatingColorConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        /// <summary>
        /// Order counts where ranges touch: with 0 to 1000 before 1000 to 2000, a rating of 1000
        /// gets the first colour. A null list gives no colour.
        /// </summary>
        [JsonPropertyName("rating_colors")] public List<RatingRangeAndColor>? ratingRangeAndColors;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>Null for a rating that no range holds.</summary>
        public string? GetColorForRating(int rating) => ratingRangeAndColors?.Find(range => range.min <= rating && rating <= range.max)?.color;
    }

    public class RatingRangeAndColor
    {
        [JsonPropertyName("min")] public int min;
        [JsonPropertyName("max")] public int max; // still in the range
        [JsonPropertyName("color")] public string? color; // #RRGGBB
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<UserRatingColorConfig>>] public const string UserRatingColorConfig = "URC";
    }
}
