/*
 * Keeps avatars in four groups by id and tells whether an id belongs to one of them. The table
 * travels as JSON from the server, under the code that the second namespace adds to ConfigURI.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends
{
    /// <summary>The pictures that players can choose, earn or meet, by their ids.</summary>
    [ConfigType(18)]
    public class AvatarConfig : Config
    {
        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("defaultAvatars")] public Dictionary<string, AvatarData>? defaultAvatars; // all players have them
        [JsonPropertyName("specialAvatars")] public Dictionary<string, AvatarData>? specialAvatars;
        [JsonPropertyName("botAvatars")] public Dictionary<string, AvatarData>? botAvatars;
        [JsonPropertyName("seasonAvatars")] public Dictionary<string, AvatarData>? seasonPassAvatars;

        /// <summary>
        /// Lets ShippedTables.Read number the table through the base class; the JSON takes the
        /// number from the field alone.
        /// </summary>
        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>
        /// Looks through the groups in turn and stops at the first that has the id. A null or empty
        /// id is in none, and a group that is null counts as empty. It tells that the avatar
        /// exists, not that a player has it.
        /// </summary>
        public bool IsAvatarInConfig(string? id) => !string.IsNullOrEmpty(id)
            && new[] { defaultAvatars, specialAvatars, botAvatars, seasonPassAvatars }.Any(group => group?.ContainsKey(id) == true);
    }

    public class AvatarData
    {
        [JsonPropertyName("name")] public string? name;
        [JsonPropertyName("id")] public string? id;
        [JsonPropertyName("price")] public int price;
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<AvatarConfig>>] public const string AvatarConfig = "AVC";
    }
}
