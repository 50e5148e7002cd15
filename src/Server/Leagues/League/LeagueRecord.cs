using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Leagues;

/// <summary>What is kept of a player in the league.</summary>
internal sealed class LeagueRecord : IRecord, IRound<LeagueRecord>, IByPeriod
{
    private const int MostPaid = 20; // are remembered

    public static string Key => "league";

    /// <summary>The player's tier, and the last result.</summary>
    public LeagueData Data = new();

    public int Period; // in which the player has a group; 0 when that is over
    public int Group; // of the player's tier
    public List<long>? Companions; // who play along in the group: whoever becomes one while it plays takes nobody's place there
    public long Score;
    public long SeasonScore; // in the highest league
    public LeagueTierType PlaysIn; // the tier of the group
    public int LastPeriod; // that of the last result
    public bool IsDue; // the last result, with its rewards
    public bool WasPaidAtSignIn; // the record of the sign-in tells of it
    public Dictionary<int, int> Tiers = []; // how often the player was in each

    /// <summary>Of the running season, by period: what becomes a mark on the board of the top league.</summary>
    public Dictionary<int, LeagueStarsParticipation> Marks = [];

    /// <summary>A round that was closed too early has its end once more, but not its rewards.</summary>
    public HashSet<int> PaidPeriods = [], PaidSeasons = [];

    int IRound<LeagueRecord>.Round { get => Period; set => Period = value; }

    /// <summary>By which all players of a season are found, among those of a period of one day.</summary>
    public static int KeyOfSeason(int season) => -season;

    IEnumerable<int> IByPeriod.Periods => Period == 0 ? [KeyOfSeason(Data.currentSeason)] : [Period, KeyOfSeason(Data.currentSeason)];

    public void Follow(LeagueRecord last)
    {
        (PaidPeriods, PaidSeasons) = (Latest(last.PaidPeriods), Latest(last.PaidSeasons));
        IsDue &= !PaidPeriods.Contains(LastPeriod);

        static HashSet<int> Latest(HashSet<int> paid) => [.. paid.Order().TakeLast(MostPaid)];
    }

    public void GoOnFrom(LeagueRecord last)
    {
        (Data, LastPeriod, IsDue, WasPaidAtSignIn) = (last.Data, last.LastPeriod, last.IsDue, last.WasPaidAtSignIn);
        (SeasonScore, Tiers, Marks) = (last.SeasonScore, last.Tiers, last.Marks);
    }

    public bool IsWith(LeagueRecord other) => (Period, PlaysIn, Group) == (other.Period, other.PlaysIn, other.Group);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LeagueRecord))]
internal sealed partial class LeagueRecordJson : JsonSerializerContext;
