/*
 * Leads the player from the row of towers to one tower's wheel and back. Choose sets openId and
 * moves the focus, OpenWheel fills the wheel view from the points last seen, and Settle moves bar
 * and tower on to the present points before it hands over to Finish. Settle may be called at any
 * time, since it returns while the wheel is busy or a move is under way. Callbacks that come late
 * compare openId with the tower they were started for.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Coop;

namespace Ruzizezare.Client.Coop;

// The tower that the player has chosen. Whatever happens to it, from here or from the partner, the screen follows what the data says.
public sealed partial class CoOpEventPageModal
{
    private string? openId;
    private bool isSettling;

    /// <summary>
    /// Looked up by id at each read, so it can turn null between two calls when the event no longer
    /// has this tower.
    /// </summary>
    private ObjectiveDetail? Objective => Event.GetObjectiveDetail(openId);

    /// <summary>
    /// Sort orders count from 1 and the array from 0, so order 3 is objectives[2].
    /// </summary>
    private CoopTower OpenTower => objectives[Objective!.ObjectiveSortOrder - 1].Tower;

    private void Choose(CoOpEventObjective chosen)
    {
        // Whoever has no partner yet is still to be shown.
        if (hint.Active)
            hint.Learn();
        // A second tap while the focus is still moving ends here, so openId can't change under the
        // first one.
        if (openId != null)
            return;
        if (Event.GetObjectiveBySortOrder(chosen.Slot) is not { } objective)
        {
            ModalManager.I.OpenModal(ModalNames.CoOpEventInviteFriendsModal);
            return;
        }
        openId = objective.ObjectiveId;
        overview.FadeOutAndDeactivate(FadeSeconds);
        title.FadeTo(0, FadeSeconds);
        foreach (var other in objectives)
            other.FadeProfileVisibility(false);
        AudioManager.I.TransitionAudio(AudioClipNames.landingPageBGM, QuietVolume, TurnDownSeconds);
        focus.FocusObject(chosen, OpenWheel);
    }

    private void OpenWheel()
    {
        if (Objective is not { } objective)
            return;
        var seen = objective.LastViewedProgressPoints;
        // Only the sum of the points seen is kept, not whose they were, so the own share is capped
        // by it. With 100 seen and 40 own, the bar starts at 40 and 60; with 120 own, at 100 and
        // 0.
        var own = Math.Min(seen, objective.GetContributionOfPlayer(UserManager.I.userData!.gameCode));
        bar.Show(own, seen - own);
        wheel.Initialize(objective);
        // A complete tower with unseen points still opens as a building site, because Finish
        // celebrates only while building is active.
        ShowBuilding(!CoOpEventManager.IsObjectiveComplete(objective) || seen < objective.ProgressPoints);
        wheelView.FadeInAndActivate(FadeSeconds);
        Event.HandlePokeSeen(objective);
        Event.ClaimFreeAmmo();
        Settle();
    }

    private void LeaveObjective(bool atOnce)
    {
        openId = null;
        isSettling = isCelebrating = false;
        ShowRewards();
        crab.Hide();
        wheelView.Active = false;
        rewardsTooltip.Hide();
        title.Alpha = 1;
        focus.RemoveAllFocusesAndReset();
        foreach (var objective in objectives)
            objective.FadeProfileVisibility(true);
        if (atOnce)
            overview.Active = true;
        else
        {
            overview.FadeInAndActivate(FadeSeconds);
            AudioManager.I.TransitionAudio(AudioClipNames.landingPageBGM, 1, TurnDownSeconds);
            UpdateUi();
        }
    }

    private void OnWheelSpinResult(CoopEventWheelSpinResponse spin)
    {
        // Must come first: the wheel may call Settled at once, and the rewards shown from there
        // are read from unshown.
        unshown.Add(spin);
        wheel.OnWheelSpinResult(spin);
    }

    /// <summary>Lets bar and tower go on to where the data is, then shows what that has brought.</summary>
    private void Settle()
    {
        if (Objective is not { } objective || !wheelView.Active || wheel.IsBusy || isSettling)
            return;
        var (points, own) = (objective.ProgressPoints, objective.GetContributionOfPlayer(UserManager.I.userData!.gameCode));
        player.Show(UserManager.I.userData.GetPlayerMiniInfo(), objective);
        partner.Show(objective.CoOpEventPlayerInfo ?? new(), objective);
        total.SetText(points);
        var count = CoopTower.CountFor(points);
        if (bar.Points == points && OpenTower.Count == count)
        {
            Finish(objective, points);
            return;
        }
        isSettling = true;
        bar.MoveTo(own, points - own, () =>
        {
            if (!isSettling || openId != objective.ObjectiveId)
                return;
            if (count > OpenTower.Count)
                AudioManager.I.PlayEffect(AudioClipNames.castleTransition);
            // isSettling holds until the tower has grown. Finish gets the points this move aimed
            // at and starts another round if more have come meanwhile.
            OpenTower.GrowTo(count, () =>
            {
                isSettling = false;
                if (openId == objective.ObjectiveId)
                    Finish(objective, points);
            });
        });
    }
}
