using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Passes;

internal sealed class PassRecords : IRecord
{
    public static string Key => "ammo-passes";

    /// <summary>By the kind of ammo.</summary>
    public Dictionary<int, PassRecord> Passes = [];
}

/// <summary>What a player has of one pass.</summary>
internal sealed class PassRecord
{
    private const int MostRounds = 3;

    /// <summary>The present one stands last. Those before it stay for a while: a computer's clock that is ahead ends a round too early.</summary>
    public List<PassRound> Rounds = [];

    /// <summary>Rewards of a round that is over, until the player is told of them.</summary>
    public List<PassTier> Left = [];

    /// <summary>Rolls that were won while the event rests.</summary>
    public int RollsToCome;

    [JsonIgnore]
    public PassRound Round => Rounds[^1];

    public void TurnTo(int number)
    {
        var round = Rounds.Find(round => round.Number == number);
        if (round is null)
        {
            round = new() { Number = number, Rolls = RollsToCome };
            RollsToCome = 0;
        }
        Rounds = [.. Rounds.Where(other => other != round).TakeLast(MostRounds - 1), round];
    }
}

/// <summary>One time that the event comes round.</summary>
internal sealed class PassRound
{
    public int Number, Points, Rolls;
    public bool HasRoyalPass, HasFreeRolls;
    public HashSet<int> FreeClaims = [], RoyalClaims = [];
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PassRecords))]
internal sealed partial class PassRecordsJson : JsonSerializerContext;
