using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Passes;

internal sealed class PassRecords : IRecord
{
    public static string Key => "ammo-passes";

    /// <summary>By the kind of ammo.</summary>
    public Dictionary<int, PassRecord> Passes = [];
}

/// <summary>What a player has of one pass.</summary>
internal sealed class PassRecord : IJsonOnDeserialized
{
    public PassRound Round = new();

    /// <summary>Rewards of a round that is over, until the player is told of them.</summary>
    public List<PassTier> Left = [];

    /// <summary>Older books have the present round as the last of several, and the rolls for the next one beside them.</summary>
    public List<PassRound>? Rounds;
    public int RollsToCome;

    void IJsonOnDeserialized.OnDeserialized()
    {
        if (Rounds is [.., var present])
            (Round, present.RollsToCome) = (present, RollsToCome);
        (Rounds, RollsToCome) = (null, 0);
    }
}

/// <summary>One time that the event comes round.</summary>
internal sealed class PassRound : IRound<PassRound>
{
    public int Number, Points, Rolls;
    public bool HasRoyalPass, HasFreeRolls;
    public HashSet<int> FreeClaims = [], RoyalClaims = [];

    /// <summary>Won while the event rests, for the next round.</summary>
    public int RollsToCome;

    int IRound<PassRound>.Round { get => Number; set => Number = value; }

    /// <summary>A pass that was bought while the clock was far ahead is one for the round that it is in truth. The next round's waits for it.</summary>
    public void Follow(PassRound last) => HasRoyalPass |= last.HasRoyalPass && last.Number > Number + 1;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PassRecords))]
internal sealed partial class PassRecordsJson : JsonSerializerContext;
