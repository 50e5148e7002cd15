using System.Text.Json.Serialization;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>What a player has collected.</summary>
internal sealed class OwnedCollections : IRecord
{
    public static string Key => "collections";

    public Dictionary<string, long> Dice = [];   // see DiceData

    /// <summary>Everybody begins with one, so that there is something to choose.</summary>
    public List<string> Boards = ["Night"];

    /// <summary>Beside those that everybody has.</summary>
    public List<string> Avatars = [];

    /// <summary>The player can throw them: he has all their faces.</summary>
    public bool HasDice(string? id) => id is not null && DiceData.IsComplete(Dice.GetValueOrDefault(id));
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(OwnedCollections))]
internal sealed partial class OwnedCollectionsJson : JsonSerializerContext;
