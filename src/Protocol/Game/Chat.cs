using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>A chat line.</summary>
public class Chat
{
    [JsonPropertyName("AI")] public int activeIndex; // the writer
    [JsonPropertyName("MS")] public string? message; // a localisation key when isQuickChat is set
    [JsonPropertyName("QC")] public bool isQuickChat;
}

public class ChatMessage : WireMessage<Chat>;

/// <summary>Reports an opponent's chat line to the user service.</summary>
public class Report
{
    [JsonPropertyName("GC")] public string? gameCode; // of the reported player
    [JsonPropertyName("MSG")] public string? message;
}

public class ReportMessage : WireMessage<Report>;
