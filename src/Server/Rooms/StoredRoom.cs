using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Rooms;

/// <summary>A game as it is written down, so that it outlives its server.</summary>
internal sealed class StoredRoom
{
    public GameTerms Terms = null!;
    public RoomCheckAck Game = null!; // whose turn it is, the dice and every checker
    public bool IsFirstRoll;
    public StoredSeat[] Seats = [];

    public static StoredRoom Read(string json) => KeptJson.Read<StoredRoom>(json)!;

    public string Write() => KeptJson.Write(this);
}

internal sealed class StoredSeat
{
    public long? Account;
    public int ReRolls, DoublesOffered, KillCount;
    public bool HasSeenDice;
    public GameExtras Extras = new();
    public GameEnd? Result;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(StoredRoom))]
internal sealed partial class StoredRooms : JsonSerializerContext;
