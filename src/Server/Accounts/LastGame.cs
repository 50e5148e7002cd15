using System.Text.Json.Serialization;

namespace Ruzizezare.Server.Accounts;

/// <summary>The last game that was booked for a player. By it his client notices that it has missed a result.</summary>
internal sealed class LastGame : IRecord
{
    public static string Key => "last-game";

    public string? Room;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LastGame))]
internal sealed partial class LastGameJson : JsonSerializerContext;
