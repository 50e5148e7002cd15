using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Coop;

/// <summary>
/// The player's event for two: with each of a few friends he builds a tower. Games bring the ammo that turns a wheel, the wheel brings points, and both
/// partners have the rewards of every stage.
/// </summary>
public sealed partial class CoOpEventManager : PlayerPart
{
    /// <summary>Null while no player is signed in.</summary>
    public static CoOpEventManager? Own => UserManager.I.userData?.Part<CoOpEventManager>();

    public static CoOpEventObjectiveStageDetailsConfig Stages => ConfigManager.I.GetConfig<CoOpEventObjectiveStageDetailsConfig>();

    /// <summary>What all towers together bring this player.</summary>
    public List<GameRewardsInfo> GrandRewards => User.GetPromise(Stages.GrandRewards, Data.IsRewardClaimed);

    /// <summary>How many towers a player can have.</summary>
    public static int Places => ConfigManager.I.GetConfig<CoOpEventConfig>().Objectives;

    /// <summary>How many the page shows: also those that the player has from a time in which there were more places.</summary>
    public int ShownPlaces => Math.Clamp(Objectives.Select(static objective => objective.ObjectiveSortOrder).Append(Places).Max(), 1, CoOpEventConfig.MostObjectives);

    public static bool IsUnlocked => FeatureManager.I.IsFeatureUnlocked(FeatureType.CO_OP_EVENT);

    public CoOpEventData Data { get; private set; } = new();

    public IEnumerable<ObjectiveDetail> Objectives => (Data.ObjectiveInfo?.Values ?? Enumerable.Empty<ObjectiveDetail>()).OrderBy(static objective => objective.ObjectiveSortOrder);

    /// <summary>Seconds until the event ends; 0 while it rests.</summary>
    public double TimeLeft => Data.featureEventTimeData?.timeLeftToNextEndInSeconds ?? 0;

    public double TimeToStart => Data.featureEventTimeData?.timeLeftToNextStartInSeconds ?? 0;

    public bool IsEventActive => IsUnlocked && TimeLeft > 0;

    /// <summary>Games earn something for it.</summary>
    public bool IsWorthPlayingFor => IsEventActive && !IsCoOpEventProgressCompleted;

    /// <summary>There is a tower that it could go to.</summary>
    public int UsableAmmo => Objectives.All(IsObjectiveComplete) ? 0 : Data.Ammo;

    public bool IsAllObjectiveSlotFull => Data.ObjectiveInfo is { } objectives && objectives.Count >= Places;

    public bool IsCoOpEventProgressCompleted => IsAllObjectiveSlotFull && Objectives.All(IsObjectiveComplete);

    public static bool IsObjectiveComplete(ObjectiveDetail objective) => Stages.IsObjectiveComplete(objective.ProgressPoints);

    public ObjectiveDetail? GetObjectiveDetail(string? id) => id is null ? null : Data.ObjectiveInfo?.GetValueOrDefault(id);

    /// <summary>Null for a place that is still free.</summary>
    public ObjectiveDetail? GetObjectiveBySortOrder(int place) => Objectives.FirstOrDefault(objective => objective.ObjectiveSortOrder == place);

    /// <summary>The partner's points have brought a stage whose rewards the player has not had.</summary>
    public static bool IsObjectiveHavingPendingReward(ObjectiveDetail objective) =>
        Stages.GetCompletedStageIds(objective.ProgressPoints).Except(objective.RewardClaimedStages ?? []).Any();

    public override void OnReconnected()
    {
        if (IsUnlocked)
            AskForData();
    }

    public override void Count(double elapsed)
    {
        if (Data.featureEventTimeData is not { } time)
            return;
        var isOver = RunsOut(ref time.timeLeftToNextEndInSeconds, elapsed);
        if (isOver | RunsOut(ref time.timeLeftToNextStartInSeconds, elapsed))
            AskForData();
        if (isOver)
            AtEnd(TellOfEnd);
    }

    /// <summary>The server has booked the same.</summary>
    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => AddAmmo(result);

    public static void AskForData() => Ask(UserPayloadURI.GetCoOpEventData, answerURI: UserPayloadURI.GetCoOpEventDataAck);

    internal void UpdateAndTriggerCoOpEventDataChange(CoOpEventData? data)
    {
        var wasActive = IsEventActive;
        if (data?.EventId != Data.EventId)
            refusals.Clear();
        Data = data ?? new();
        // It may know already what an open claim is about to bring.
        isOutdated = HasOpenClaim;
        TellChange();
        // The server's clock may be ahead.
        if (wasActive && !IsEventActive)
            TellOfEnd();
    }

    internal void Read(LobbyInfoGet lobby) => UpdateAndTriggerCoOpEventDataChange(lobby.coOpEventData);

    private static void TellOfEnd()
    {
        if (IsUnlocked)
            GameManager.I.EndEvent("BB_EVENT_END_MSG", static game => game.IsValidConfigForCoOpEvent());
        EventManager.I.TriggerEvent(EventType.CoOpEventComplete);
    }

    private static void TellChange() => EventManager.I.TriggerEvent(EventType.CoOpEventDataRefresh);

    private void AddAmmo(GameEnd result)
    {
        if (result.CoOpEventAmmoCount <= 0)
            return;
        Data.Ammo += result.CoOpEventAmmoCount;
        TellChange();
    }
}
