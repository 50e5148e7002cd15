using System.Text.Json;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Rooms;

/// <summary>A game as it is written down, so that it outlives its server.</summary>
internal sealed class StoredRoom
{
    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    public GameTerms Terms = null!;
    public RoomCheckAck Game = null!; // whose turn it is, the dice and every checker
    public bool IsFirstRoll;
    public StoredSeat[] Seats = [];

    public static StoredRoom Read(string json) => JsonSerializer.Deserialize<StoredRoom>(json, format)!;

    public string Write() => JsonSerializer.Serialize(this, format);
}

internal sealed class StoredSeat
{
    public long? Account;
    public int ReRolls, DoublesOffered, KillCount;
    public bool HasSeenDice;
    public GameExtras Extras = new();
    public GameEnd? Result;
}
