using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>What a player has collected.</summary>
internal sealed class OwnedCollections : IRecord
{
    public static string Key => "collections";

    public Dictionary<string, long> Dice = [];   // see DiceData

    /// <summary>Every player begins with one, so that there is something to choose.</summary>
    public List<string> Boards = ["Night"];

    /// <summary>Beside those that every player has.</summary>
    public List<string> Avatars = [];

    /// <summary>The player has all their faces, and so can throw them.</summary>
    public bool HasDice(string? id) => id is not null && DiceData.IsComplete(Dice.GetValueOrDefault(id));

    /// <summary>The reward as it is given to this player.</summary>
    public GameRewardsInfo Exchange(GameRewardsInfo reward) => WonTwice.Exchange(reward, Dice, Boards, Avatars);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(OwnedCollections))]
internal sealed partial class OwnedCollectionsJson : JsonSerializerContext;
