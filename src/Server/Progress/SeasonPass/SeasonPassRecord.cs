using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Progress;

internal sealed class SeasonPassRecord : IRecord
{
    private const int MostPast = 3;

    public static string Key => "season-pass";

    public int Season; // counted from the account's first
    public int Points, TiersBought;
    public bool IsBought, HadLastPass, HasMembersPoints;
    public bool HadPass; // in any season before
    public HashSet<int> FreeClaims = [], BonusClaims = [];

    /// <summary>Rewards of a season that is over, until the player is told of them.</summary>
    public List<RewardDetail> Left = [];

    /// <summary>The last seasons before. A computer's clock that is ahead ends the present one too early.</summary>
    public List<SeasonPassRecord> Past = [];

    /// <summary>What the player has in another season. When a clock that was ahead is right again, he goes on where he was, and keeps a pass that he has
    /// bought meanwhile.</summary>
    public SeasonPassRecord TurnTo(int season)
    {
        if (season > Season)
        {
            var next = new SeasonPassRecord { Season = season, HadLastPass = IsBought && Season == season - 1, HadPass = HadPass || IsBought, Left = Left, Past = [.. Past.TakeLast(MostPast - 1), this] };
            (Left, Past) = ([], []);
            return next;
        }
        if (Past.Find(past => past.Season == season) is not { } before)
        {
            Season = season;
            return this;
        }
        (before.IsBought, before.Left, before.Past) = (before.IsBought || IsBought, Left, Past.FindAll(past => past.Season < season));
        return before;
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SeasonPassRecord))]
internal sealed partial class SeasonPassRecordJson : JsonSerializerContext;
