using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Coop;

/// <summary>
/// Two friends build a tower together, and each player has a few such partners. Games bring ammo, the ammo turns a wheel, and the wheel brings
/// points. The event comes at the same time for all players, as partners share it.
/// </summary>
internal sealed class CoopEvent(GameTables tables, FeatureLevels levels, Almanac almanac, PlayerCards cards, ServerSettings settings) : IPart
{
    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(5), Rests: TimeSpan.FromDays(1));

    public Period Period => almanac.GetPeriod(cycle);

    public CoOpEventObjectiveStageDetailsConfig Stages => tables.GetConfig<CoOpEventObjectiveStageDetailsConfig>();

    public int FreeAmmo => tables.GetConfig<CoOpEventConfig>().FreeAmmo;

    public DateOnly Today => DateOnly.FromDateTime(settings.Clock.GetUtcNow().UtcDateTime);

    private int Places => tables.GetConfig<CoOpEventConfig>().Objectives;

    public bool IsUnlocked(long account, Books books) => levels.IsUnlocked(FeatureType.CO_OP_EVENT, account, books);

    public bool IsLive(CoopRecord record) => Period.IsLive && !record.IsOver;

    /// <summary>Whoever still sees the event run can use up his keys, and those that are free.</summary>
    public bool RunsForSome(CoopRecord record) => Period.Age < Period.Cycle.Runs + Almanac.LongestWait && !record.IsOver;

    public bool IsComplete(Tower tower) => Stages.IsObjectiveComplete(tower.Points);

    public bool IsComplete(CoopRecord record) => record.Towers.Count >= Places && record.Towers.TrueForAll(IsComplete);

    /// <summary>Whether the partner needs a reminder: the tower has begun to grow, and most of it is the player's. One a day is enough.</summary>
    public bool MayPoke(Tower tower) => !IsComplete(tower) && Stages.GetStageIDByPoints(tower.Points) > 0 && tower.Own > 0 && tower.Partners <= .8 * tower.Own && tower.Poked != Today;

    /// <summary>Null when all are taken.</summary>
    public int? FindPlace(CoopRecord record) =>
        Enumerable.Range(1, Places).Except(record.Towers.Select(static tower => tower.Place)).Select(static place => (int?)place).FirstOrDefault();

    /// <summary>The record as it is now. What a player has reached in an event that is over comes by itself.</summary>
    public CoopRecord Open(long account, Books books)
    {
        var record = books.Open<CoopRecord>(account, Period.Number, end: Settle);
        if (!IsLive(record))
        {
            Settle(record);
            books.Write(account, record);
        }
        return record;

        void Settle(CoopRecord over)
        {
            over.Towers.ForEach(tower => MakeUp(tower, account, books));
            over.Left.AddRange(over.Towers.SelectMany(TakeStages).SelectMany(static stage => stage.Value).Concat(TakeGrandRewards(over) ?? []));
        }
    }

    /// <summary>What a companion owes the player with whom he builds: a fair share by the end of the event, and nearly as much as a diligent player has built.</summary>
    /// <param name="progress">Of the event, from 0 to 1.</param>
    public double GetShare(long companion, long player, int builtByPlayer, double progress) =>
        Math.Max((.35 + .05 * ((companion + player) % 4)) * Stages.PointsToComplete * progress, .7 * builtByPlayer);

    /// <summary>A companion may sleep while the player is away. The turns of the wheel that he has missed still count, or who stays away on the last day would lose a prize by it.</summary>
    private void MakeUp(Tower tower, long player, Books books)
    {
        var missed = GetShare(tower.Partner, player, tower.Own, progress: 1) - tower.Partners;
        if (missed <= 0 || IsComplete(tower) || !books.Look<Profile>(tower.Partner).IsCompanion)
            return;
        var turn = Math.Max(1, tables.GetConfig<SlotWheelProgressPointsConfig>().slotProgressPoints!.Values.Average());
        tower.Partners = Math.Min(tower.Partners + (int)(Math.Ceiling(missed / turn) * turn), Stages.PointsToComplete - tower.Own);
    }

    /// <summary>Changes what one player has.</summary>
    public void Change(long account, Books books, Action<CoopRecord> change)
    {
        var record = Open(account, books);
        change(record);
        books.Write(account, record);
    }

    /// <summary>Marks all stages as claimed that are reached and not claimed yet, and returns their rewards.</summary>
    public Dictionary<int, List<GameRewardsInfo>> TakeStages(Tower tower) =>
        Stages.GetCompletedStageIds(tower.Points).Where(tower.Claimed.Add).ToDictionary(static stage => stage, stage => Stages.Stages![stage].Rewards ?? []);

    /// <summary>Null unless all towers have just become complete.</summary>
    public List<GameRewardsInfo>? TakeGrandRewards(CoopRecord record)
    {
        if (record.HasGrandRewards || !IsComplete(record))
            return null;
        record.HasGrandRewards = true;
        return Stages.GrandRewards;
    }

    public CoOpEventData Describe(long account, Books books)
    {
        var record = Open(account, books);
        var time = almanac.For(account, Period).Describe();
        if (record.IsOver)
            (time.timeLeftToNextStartInSeconds, time.timeLeftToNextEndInSeconds) = ((Period.Cycle.Length - Period.Age).TotalSeconds, 0);
        return new()
        {
            EventId = time.currentEventId,
            Ammo = record.Ammo,
            AmmoUsed = record.AmmoUsed,
            ObjectiveInfo = record.Towers.ToDictionary(static tower => tower.Id, tower => Describe(tower, account, books)),
            IsRewardClaimed = record.HasGrandRewards,
            IsFreeAmmoClaimed = record.HasFreeAmmo,
            CoOpEventInviteeInfo = record.Invited.ConvertAll(invited => Name(invited, books)),
            CoOpEventInviterInfo = record.InvitedBy.ConvertAll(inviter => Name(inviter, books)),
            featureEventTimeData = time,
        };
    }

    public ObjectiveDetail Describe(Tower tower, long account, Books books)
    {
        var partner = cards.InRow(books.Find(tower.Partner)!, books).GetPlayerMiniInfo();
        // A deleted account has no name left. Without a code the client does not offer to remind the partner.
        if (books.Read<Profile>(tower.Partner).Name == "")
            partner.gameCode = "";
        return new()
        {
            ObjectiveId = tower.Id,
            ProgressPoints = tower.Points,
            LastViewedProgressPoints = tower.Seen,
            ObjectiveSortOrder = tower.Place,
            HasPoked = tower.IsPoked,
            RewardClaimedStages = [.. tower.Claimed],
            CoOpEventPlayerInfo = partner,
            contribution = new() { [books.Find(account)!.GameCode] = tower.Own, [partner.gameCode!] = tower.Partners },
        };
    }

    public static CoOpEventBuddyClientInfo Name(long account, Books books) => new() { GameCode = books.Find(account)!.GameCode };
}
