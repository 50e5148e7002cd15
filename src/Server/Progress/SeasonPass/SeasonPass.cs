using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>
/// How far players are in their season. The first one begins with the account, so that every player has the whole of it, and one follows the other by
/// itself, however long a player was away.
/// </summary>
internal sealed class SeasonPass(GameTables tables, Almanac almanac) : IUserRecordPart, ITesterPart
{
    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(28), Rests: TimeSpan.FromDays(1));

    public SeasonPassConfig Table => tables.GetConfig<SeasonPassConfig>();

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var pass = Open(books, account.Id);
        books.Write(account.Id, pass);
        record.seasonPassData = Describe(books, account.Id, pass);
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.seasonPassTier < 0)
            return;
        Change(books, account, pass => pass.Points = Table.GetMinSeasonPointsToReachTier(wish.seasonPassTier));
        news.seasonPassTier = wish.seasonPassTier;
    }

    /// <summary>The season runs, and is not in the pause after it.</summary>
    public bool IsLive(Books books, long account) => GetPeriod(books, account).IsLive;

    public void Change(Books books, long account, Action<SeasonPassRecord> change)
    {
        var pass = Open(books, account);
        change(pass);
        books.Write(account, pass);
    }

    public SeasonPassData Describe(Books books, long account) => Describe(books, account, Open(books, account));

    /// <summary>The dice of the player's past seasons.</summary>
    public IEnumerable<string> GetOldDice(Books books, long account) => Table.GetOldSeasonDice(Describe(books, account));

    /// <summary>The record of the season that it is now. What a player has reached in one that is over and not taken is laid aside for the
    /// player.</summary>
    public SeasonPassRecord Open(Books books, long account)
    {
        var period = GetPeriod(books, account);
        var pass = books.Open<SeasonPassRecord>(account, period.Number, end: LayRewardsAside);
        if (!period.IsLive)
            LayRewardsAside(pass);
        return pass;

        void LayRewardsAside(SeasonPassRecord over) => over.Left.AddRange(TakeAll(over));
    }

    /// <summary>Marks everything as taken that waits, and returns it.</summary>
    public List<RewardDetail> TakeAll(SeasonPassRecord pass) =>
        [.. Enumerable.Range(0, Table.GetTierForSeasonPoints(pass.Points) + 1).SelectMany(tier => new[] { Take(pass, tier, isBonus: false), Take(pass, tier, isBonus: true) }).OfType<RewardDetail>()];

    /// <summary>Marks the reward of a tier as taken. Null if there is none for this player, or it is taken already.</summary>
    public RewardDetail? Take(SeasonPassRecord pass, int tier, bool isBonus)
    {
        if (tier < 0 || tier > Table.GetTierForSeasonPoints(pass.Points) || isBonus && !pass.IsBought)
            return null;
        var reward = Table.GetReward(GetNumber(pass.Season), tier, isBonus);
        return !reward.isEmpty && (isBonus ? pass.BonusClaims : pass.FreeClaims).Add(tier) ? reward : null;
    }

    private SeasonPassData Describe(Books books, long account, SeasonPassRecord pass)
    {
        var period = GetPeriod(books, account);
        return new SeasonPassData
        {
            seasonNumber = GetNumber(pass.Season),
            hasComeRound = GetNumber(pass.Season) < pass.Season,
            seasonPoints = pass.Points,
            bonusPassActive = pass.IsBought,
            freePassClaims = pass.FreeClaims.ToDictionary(static tier => tier, static _ => true),
            bonusPassClaims = pass.BonusClaims.ToDictionary(static tier => tier, static _ => true),
            seasonEndTime = period.SecondsLeft,
            tiersUnlockedFromGems = pass.TiersBought,
            nextSeasonStartTime = period.SecondsToNext,
            HaveLastPaidCarryPoints = pass.HadLastPass && Table.PaidCarryPoints > 0,
            curatedPackID = pass.HadPass || pass.HadLastPass || pass.IsBought ? "" : Table.CuratedPacks?.FirstOrDefault()?.pkgId ?? "", // the first pass costs less
        };
    }

    private Period GetPeriod(Books books, long account) => almanac.GetPeriod(cycle, account, books);

    /// <summary>After the table's last season its first one comes again.</summary>
    private int GetNumber(int season) => Table.seasons is { Count: > 0 and var count } ? (Math.Max(1, season) - 1) % count + 1 : season;
}
