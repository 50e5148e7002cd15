using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Friends;

/// <summary>A board skin that the player owns.</summary>
public class BoardSkinData
{
    [JsonPropertyName("bsid")] public string? boardSkinId;
}
