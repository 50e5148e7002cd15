using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Passes;

/// <summary>
/// How far players are in an ammo pass: games bring rolls, rolls bring points, and points lead to the rewards. There are two such passes, which
/// differ in their names and tables only. Each comes round by itself, whether players are there or not.
/// </summary>
internal abstract class AmmoPass(Almanac almanac, FeatureLevels levels) : IRewardKind
{
    public abstract AmmoType Ammo { get; }

    public abstract FeatureType Feature { get; }

    public abstract StoreType Section { get; }

    public abstract PassAddresses Addresses { get; }

    public abstract IPassConfig Table { get; }

    protected abstract Cycle Cycle { get; }

    GameRewardType IRewardKind.Type => GameRewardType.EventAmmo;

    FeatureType IRewardKind.Event => Feature;

    /// <summary>By checkers borne off, the rolls that a stake pays then.</summary>
    public abstract Dictionary<int, int>? GetPayout(BetOption stake);

    public abstract void TellOfRoyalPass(CompletePurchaseAck receipt, int eventID);

    void IRewardKind.Give(Books books, long account, GameRewardsInfo reward) => AddRolls(books, account, reward.eventAmmoInfo!.AmmoCount);

    /// <summary>The event runs, and is not in the rest after it.</summary>
    public bool IsLive(Books books, long account) => GetPeriod(books, account).IsLive;

    /// <summary>Rolls and the royal pass are sold until shortly before the end.</summary>
    public bool IsForSale(Books books, long account) => GetPeriod(books, account).SecondsLeft > Table.DisablePurchaseTime;

    /// <summary>The player's games bring rolls: the pass is open at this level, and not complete.</summary>
    public bool CountsFor(Books books, long account) => levels.IsUnlocked(Feature, account, books) && IsLive(books, account) && !IsComplete(Open(books, account).Round);

    public bool IsComplete(PassRound round) => round.Points >= Table.GetMinPointsToReach(Table.GetMaxTier());

    public void AddRolls(Books books, long account, int count) => Change(books, account, pass =>
    {
        if (IsLive(books, account))
            pass.Round.Rolls += count;
        else
            pass.Round.RollsToCome += count;
    });

    public void Change(Books books, long account, Action<PassRecord> change)
    {
        var pass = Open(books, account);
        change(pass);
        Write(books, account, pass);
    }

    public void Write(Books books, long account, PassRecord pass) => books.Change<PassRecords>(account, all => all.Passes[(int)Ammo] = pass);

    /// <summary>The record as it is now. What a player has reached in a round that is over and not taken is laid aside for the player.</summary>
    public PassRecord Open(Books books, long account)
    {
        var pass = books.Read<PassRecords>(account).Passes.GetValueOrDefault((int)Ammo) ?? new();
        var period = GetPeriod(books, account);
        var round = books.Turn(account, $"{PassRecords.Key}-{(int)Ammo}", pass.Round, period.Number, end: LayRewardsAside, begin: static (next, last) => next.Rolls = last.RollsToCome);
        if (round != pass.Round)
        {
            pass.Round = round;
            Write(books, account, pass);
        }
        if (!period.IsLive)
            LayRewardsAside(pass.Round);
        return pass;

        void LayRewardsAside(PassRound over) => pass.Left.AddRange(TakeAll(over));
    }

    public TData Describe<TData>(Books books, long account) where TData : IPassData, new()
    {
        var (pass, period) = (Open(books, account), GetPeriod(books, account));
        var round = pass.Round;
        return new()
        {
            EventID = Table.GetEventID(round.Number),
            HasRoyalPass = round.HasRoyalPass,
            FreeClaims = round.FreeClaims.ToDictionary(static tier => tier, static _ => true),
            RoyalClaims = round.RoyalClaims.ToDictionary(static tier => tier, static _ => true),
            Rolls = period.IsLive ? round.Rolls : round.RollsToCome,
            Points = round.Points,
            SecondsToEnd = period.SecondsLeft,
            SecondsToNext = period.SecondsToNext,
            HasFreeRolls = round.HasFreeRolls,
        };
    }

    /// <summary>Marks everything as taken that waits, and returns it tier by tier.</summary>
    public List<PassTier> TakeAll(PassRound round) => [.. Enumerable.Range(1, Table.GetTierForPoints(round.Points))
        .Select(tier => Join(Take(round, tier, isFree: true), Take(round, tier, isFree: false))).OfType<PassTier>()];

    /// <summary>Marks the rewards of a tier on one track as taken. Null if there are none for this player, or they are taken already.</summary>
    public PassTier? Take(PassRound round, int tier, bool isFree)
    {
        if (tier < 1 || tier > Table.GetTierForPoints(round.Points) || !isFree && !round.HasRoyalPass || !(isFree ? round.FreeClaims : round.RoyalClaims).Add(tier))
            return null;
        var rewards = Table.GetTier(tier, Table.GetEventID(round.Number));
        return new() { tierID = tier, freeRewards = isFree ? rewards.freeRewards : [], royalRewards = isFree ? [] : rewards.royalRewards };
    }

    /// <summary>What a tester wishes for; below 0 it stays as it is.</summary>
    protected (int Points, int Rolls) Set(Books books, long account, int points, int rolls)
    {
        Change(books, account, pass =>
        {
            pass.Round.Points = points < 0 ? pass.Round.Points : points;
            pass.Round.Rolls = rolls < 0 ? pass.Round.Rolls : rolls;
        });
        return (points, rolls);
    }

    private static PassTier? Join(PassTier? free, PassTier? royal) =>
        free is null || royal is null ? free ?? royal : new() { tierID = free.tierID, freeRewards = free.freeRewards, royalRewards = royal.royalRewards };

    private Period GetPeriod(Books books, long account) => almanac.GetPeriod(Cycle, account, books);
}
