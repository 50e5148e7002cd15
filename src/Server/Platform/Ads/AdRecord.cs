using System.Text.Json.Serialization;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Platform;

/// <summary>What a player has got for watching adverts.</summary>
internal sealed class AdRecord : IRecord
{
    public static string Key => "ads";

    // The reward box.
    public int Batch = 1, Stage;
    public int Day, WatchedToday;

    /// <summary>The end of the player's last game, until an advert was watched for it.</summary>
    public LastGame? Game;

    /// <summary>The same of the game before it: the line may have been broken from the end of the advert to that of a rematch.</summary>
    public LastGame? GameBefore;

    /// <summary>The stake of the game in which the player's first re-roll is free.</summary>
    public long? FreeReRollAt;
    public DateTimeOffset ReRollOffered;

    public bool CameByAdverts, SeesAdverts;
    public DateTimeOffset Returned; // up to then the player was paid for coming back
}

internal sealed record LastGame(string Room, long Stake, bool IsWon);

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(AdRecord))]
internal sealed partial class AdRecordJson : JsonSerializerContext;
