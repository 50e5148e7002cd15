using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Progress;

internal sealed class SeasonPassRecord : IRecord, IRound<SeasonPassRecord>
{
    public static string Key => "season-pass";

    public int Season; // counted from the account's first
    public int Points, TiersBought;
    public bool IsBought, HadLastPass, HasMembersPoints;
    public bool HadPass; // in any season before
    public HashSet<int> FreeClaims = [], BonusClaims = [];

    /// <summary>Rewards of a season that is over, until the player is told of them.</summary>
    public List<RewardDetail> Left = [];

    int IRound<SeasonPassRecord>.Round { get => Season; set => Season = value; }

    /// <summary>A pass that was bought while the clock was far ahead is one for the season that it is in truth. The next season's waits for it.</summary>
    public void Follow(SeasonPassRecord last)
    {
        (Left, last.Left) = (last.Left, []);
        HadPass |= last.HadPass || last.IsBought;
        HadLastPass |= last.IsBought && last.Season == Season - 1;
        IsBought |= last.IsBought && last.Season > Season + 1;
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SeasonPassRecord))]
internal sealed partial class SeasonPassRecordJson : JsonSerializerContext;
