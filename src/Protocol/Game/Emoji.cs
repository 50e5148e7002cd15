using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>An emoji shown on the panel of its sender.</summary>
public class Emoji
{
    [JsonPropertyName("AI")] public int activeIndex; // the sender
    [JsonPropertyName("EM")] public int emoji;
    [JsonPropertyName("SI")] public string? spectatorId;
}

public class EmojiMessage : WireMessage<Emoji>;
