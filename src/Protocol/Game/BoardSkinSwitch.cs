using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Tells the server that the player changed the board skin during a game.</summary>
public class BoardSkinSwitchLogStatRequest
{
    [JsonPropertyName("BSF")] public string? BoardSkinSwitchedFrom;
    [JsonPropertyName("BST")] public string? BoardSkinSwitchedTo;
}

public class BoardSkinSwitchLogStatRequestMsg : WireMessage<BoardSkinSwitchLogStatRequest>;
