/*
 * Sends spins and claims, and books what their answers bring. The Take methods change Data and
 * User first and only then show rewards or call TellChange. Spins and free ammo bring differences
 * that are added to Data; if fresh data arrives while one of them is awaited, isOutdated is set,
 * and EndClaim asks for the data once more after the answer. Claims of stages are kept apart from
 * this, one at a time for each objective in openClaims.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Coop;

// Spins and rewards. What the server has booked counts also when no screen waits for it any longer.
public sealed partial class CoOpEventManager
{
    /// <summary>The data came while a claim was open, and may hold its outcome twice afterwards.</summary>
    private bool isOutdated;

    /// <summary>
    /// An id stays here from ClaimStages until its answer is taken, so ClaimSeenStages can be
    /// called repeatedly without asking twice.
    /// </summary>
    private readonly HashSet<string> openClaims = []; // by objective

    /// <summary>
    /// Covers the two answers that carry differences in ammo or points. Claims of stages are not
    /// among them.
    /// </summary>
    private static bool HasOpenClaim => RequestManager.I.Awaits(UserPayloadURI.CoOpEventWheelSpinResp) || RequestManager.I.Awaits(UserPayloadURI.CoOpEventClaimFreeAmmoAck);

    /// <summary>What it has brought comes as <see cref="EventType.CoOpWheelSpinResult"/>, also when it is late.</summary>
    public static void Spin(ObjectiveDetail objective, int multiplier, Node asker, Action failed) =>
        new Request<CoopEventWheelSpinResponse>(UserPayloadURI.CoOpEvenWheelSpinReq, new CoOpEventWheelSpinReqMessage
        {
            Payload = new() { objectiveID = objective.ObjectiveId, Multiplier = multiplier },
        })
        {
            AnswerURI = UserPayloadURI.CoOpEventWheelSpinResp,
            IsGood = static answer => answer.Error == 0,
            Failed = failed,
            IsRepeated = true,
        }.Send(asker);

    internal void Take(CoopEventWheelSpinResponse spin)
    {
        if (spin.Error == 0 && GetObjectiveDetail(spin.ObjectiveID) is { } objective)
        {
            // The same difference goes into both numbers with opposite signs. With -3, Ammo falls
            // from 20 to 17 and AmmoUsed rises from 4 to 7.
            Data.Ammo += spin.AmmoDelta;
            Data.AmmoUsed -= spin.AmmoDelta;
            AddObjectiveProgress(objective, spin.ProgressPointsDelta, User.gameCode);
            // The player's own spin counts as seen at once. MarkClaimed must follow the new
            // points, as it works out from them which stages are complete; the answer already
            // brings their rewards.
            objective.LastViewedProgressPoints = objective.ProgressPoints;
            MarkClaimed(objective);
            var (stages, all) = (spin.StageWiseRewardClaims ?? [], spin.EventRewardClaims ?? []);
            User.AddGameRewardsInfo(stages.SelectMany(static stage => stage.Value).Concat(all));
            Data.IsRewardClaimed |= all.Count > 0;
            // With the page open the event hands it the result to present. Otherwise the rewards
            // are shown directly, so that a late answer isn't lost on the player.
            if (ModalManager.I.IsModalOpenByName(ModalNames.CoOpEventPageModal))
                EventManager.I.TriggerEventNew(EventType.CoOpWheelSpinResult, spin);
            else
                CoopRewards.Show([.. stages.SelectMany(static stage => stage.Value)], all);
            TellChange();
        }
        // Also after an error or for an unknown objective, or isOutdated would remain set.
        EndClaim();
    }

    /// <summary>A player who leaves a tower while it still celebrates has seen what it brings.</summary>
    public void ClaimSeenStages()
    {
        // Takes towers whose points have all been viewed and that still have unclaimed stages.
        // ToArray fixes the choice before the first request goes out.
        foreach (var objective in Objectives.Where(static objective => objective.ProgressPoints == objective.LastViewedProgressPoints && IsObjectiveHavingPendingReward(objective)).ToArray())
            ClaimStages(objective);
    }

    /// <summary>Asks for the rewards of stages that the partner has reached. They show by themselves.</summary>
    public void ClaimStages(ObjectiveDetail objective)
    {
        // Add returns false while a claim for this objective is open. Other objectives can be
        // claimed meanwhile, since IsMine tells the answers apart by id.
        if (!openClaims.Add(objective.ObjectiveId!))
            return;
        new Request<CoOpEventClaimObjectRewardResponse>(UserPayloadURI.CoOpEventClaimObjectReward, new CoOpEventClaimObjectRewardMessage { Payload = new() { ObjectiveID = objective.ObjectiveId } })
        {
            AnswerURI = UserPayloadURI.CoOpEventClaimObjectRewardAck,
            IsMine = answer => answer.ObjectiveID == objective.ObjectiveId,
            FailureText = null,
            WaitsForLine = true,
        }.Send();
    }

    /// <summary>Also what is left at the end of an event comes this way; it belongs to no objective any more.</summary>
    internal void Take(CoOpEventClaimObjectRewardResponse claim)
    {
        // Rewards are booked and shown even when no objective is found; only the marking of its
        // stages is left out then.
        var (stages, all) = (claim.StageRewardClaims ?? [], claim.EventRewardClaims ?? []);
        openClaims.Remove(claim.ObjectiveID ?? "");
        if (GetObjectiveDetail(claim.ObjectiveID) is { } objective)
            MarkClaimed(objective);
        // Once true it stays true, also when this answer holds no grand reward.
        Data.IsRewardClaimed |= all.Count > 0;
        User.AddGameRewardsInfo(stages.Concat(all));
        CoopRewards.Show(stages, all);
        TellChange();
    }

    /// <summary>Some ammo is free, once an event.</summary>
    public void ClaimFreeAmmo()
    {
        // The last condition covers the time between request and answer, in which
        // IsFreeAmmoClaimed is still false.
        if (Data.IsFreeAmmoClaimed || !IsEventActive || RequestManager.I.Awaits(UserPayloadURI.CoOpEventClaimFreeAmmoAck))
            return;
        new Request<CoOpEventFreeAmmoClaim>(UserPayloadURI.CoOpEventClaimFreeAmmo, new WireMessage())
        {
            AnswerURI = UserPayloadURI.CoOpEventClaimFreeAmmoAck,
            FailureText = null,
            WaitsForLine = true,
        }.Send();
    }

    internal void Take(CoOpEventFreeAmmoClaim claim)
    {
        // After an error the flag stays false, and the player can claim again.
        if (claim.Error == 0)
        {
            Data.Ammo += claim.FreeAmmoDelta;
            Data.IsFreeAmmoClaimed = true;
            CoopRewards.ShowAmmo(claim.FreeAmmoDelta);
            TellChange();
        }
        EndClaim();
    }

    internal void Take(CoOpObjectiveProgressUpdate news)
    {
        if (GetObjectiveDetail(news.ObjectiveID) is not { } objective)
            return;
        // Unlike a spin this leaves LastViewedProgressPoints and the claimed stages alone, so the
        // gain still counts as unseen and its stages as pending.
        AddObjectiveProgress(objective, news.ProgressPointsDelta, news.ContributorGameCode);
        TellChange();
    }

    /// <summary>The player has seen how far the objective has come.</summary>
    public void UpdateLastViewProgressPoint(ObjectiveDetail objective, int points)
    {
        // Sends only when something changes. This also ends the round if a listener of TellChange
        // calls back with the same points.
        if (objective.LastViewedProgressPoints == points)
            return;
        objective.LastViewedProgressPoints = points;
        PayloadSender.Send(UserPayloadURI.CoOpEventUpdateLastViewProgresPoint, new CoOpEventUpdateLastViewProgressPointMessage
        {
            Payload = new() { ObjectiveID = objective.ObjectiveId, ProgressPoint = points },
        });
        TellChange();
    }

    private static void AddObjectiveProgress(ObjectiveDetail objective, int points, string? gameCode)
    {
        // Without a contributor the total isn't raised either, which keeps it in step with the
        // shares. For 30 points from a player who had 50 of 120, the share becomes 80 and the
        // total 150.
        if (string.IsNullOrEmpty(gameCode))
            return;
        objective.ProgressPoints += points;
        (objective.contribution ??= [])[gameCode] = objective.GetContributionOfPlayer(gameCode) + points;
    }

    /// <summary>
    /// A union, so repeating it does no harm: claimed 1 and completed 1 and 2 give 1 and 2.
    /// </summary>
    private static void MarkClaimed(ObjectiveDetail objective) =>
        objective.RewardClaimedStages = [.. (objective.RewardClaimedStages ?? []).Union(Stages.GetCompletedStageIds(objective.ProgressPoints))];

    private void EndClaim()
    {
        // Suppose Ammo was 5, fresh data already said 15, and then the answer added its 10 again:
        // 25 stands until the new data replaces it. If another claim is open when that arrives,
        // the flag is set again.
        if (isOutdated)
            AskForData();
        isOutdated = false;
    }
}
