using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>The server's word to the player, in texts shown as they are.</summary>
public class AnnouncementData
{
    [JsonPropertyName("ID")] public int ID;
    [JsonPropertyName("AT")] public string? AnnouncementType;
    [JsonPropertyName("TT")] public string? Title;
    [JsonPropertyName("MSG")] public string? Message;
    [JsonPropertyName("BT")] public string? ButtonText;
    [JsonPropertyName("CC")] public bool CanClose;
    [JsonPropertyName("ST")] public long StartTime;
    [JsonPropertyName("ET")] public long EndTime;
    [JsonPropertyName("GD")] public long Gold; // stands in the message in the place of "NMBR"
}

public class AnnouncementDataMessage : WireMessage<AnnouncementData>;
