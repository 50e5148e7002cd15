using System.Text.Json.Serialization;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Cards;

/// <summary>The lucky dice that a player holds and has sent.</summary>
internal sealed class LuckyDiceRecord : IRecord
{
    public static string Key => "lucky-dice";

    /// <summary>The sender, a colon, and what tells one present from the others; the oldest first. Three characters of the city send the first ones
    /// to every player.</summary>
    public List<string> Held = ["AN1_B1:welcome", "AN1_B2:welcome", "AN1_B3:welcome"];

    public int[] Faces = [0, 0, 0]; // of the series that has begun
    public Dictionary<string, DateTimeOffset> Sent = []; // by the receiver's game code
    public DateTimeOffset? ReplyAt; // the city's player sends one back
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LuckyDiceRecord))]
internal sealed partial class LuckyDiceRecordJson : JsonSerializerContext;
