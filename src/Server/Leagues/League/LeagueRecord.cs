using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Leagues;

/// <summary>What is kept of a player in the league.</summary>
internal sealed class LeagueRecord : IRecord
{
    public static string Key => "league";

    /// <summary>His tier, and the last result.</summary>
    public LeagueData Data = new();

    public int Period; // in which he has a group; 0 when that is over
    public int Group; // of his tier
    public long Score;
    public long SeasonScore; // in the highest league
    public LeagueTierType PlaysIn; // the tier of the group
    public bool IsDue; // the last result, with its rewards
    public bool WasPaidAtSignIn; // the record that he is about to get tells of it
    public Dictionary<int, int> Tiers = []; // how often he has played in each

    /// <summary>Of the running season, by period: what becomes a mark on the board of the top league.</summary>
    public Dictionary<int, LeagueStarsParticipation> Marks = [];

    public bool IsWith(LeagueRecord other) => (Period, PlaysIn, Group) == (other.Period, other.PlaysIn, other.Group);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LeagueRecord))]
internal sealed partial class LeagueRecordJson : JsonSerializerContext;
