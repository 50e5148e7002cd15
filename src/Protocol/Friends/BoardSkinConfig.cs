using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends
{
    /// <summary>All boards that can lie on the table, by their ids: those of the arenas, and those that players collect.</summary>
    [ConfigType(31)]
    public class BoardSkinConfig : Config
    {
        [JsonPropertyName("brds")] public Dictionary<string, Board>? Boards;
        [JsonPropertyName("version")] public int version;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>An empty record for an unknown board.</summary>
        public Board GetBoardInfo(string? id) => id is null ? new() : Boards?.GetValueOrDefault(id) ?? new();
    }

    public class Board
    {
        [JsonPropertyName("dn")] public string? DisplayName;
        [JsonPropertyName("src")] public BoardSource Source;
        [JsonPropertyName("bap")] public string? BoardAssetPrefix; // the names of the board's pictures begin with it
        [JsonPropertyName("tap")] public string? TokenAssetPrefix; // and those of its checkers with this
    }

    /// <summary>Where boards come from.</summary>
    public enum BoardSource
    {
        None = 0,
        Arena = 1,
        CardCollection = 2,
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<BoardSkinConfig>>] public const string BoardSkinConfig = "UBC";
    }
}
