using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Island;

// What Fortune Island adds to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class BetOption
    {
        [JsonPropertyName("FIAC"), JsonPropertyOrder(31)] public int ZedarovOdadirAmmoCount; // that a classic game yields
    }
}

namespace Ruzizezare.Protocol.Lobby
{
    public partial class LobbyInfoGet
    {
        [JsonPropertyName("FID"), JsonPropertyOrder(9)] public ZedarovOdadirData? ZedarovOdadirData;
    }
}
