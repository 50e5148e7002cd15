using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Coop;

namespace Ruzizezare.Client.Coop;

/// <summary>The event for two: the player's towers side by side, and, once he has chosen one, its wheel.</summary>
public sealed partial class CoOpEventPageModal : BaseModal
{
    private const float FadeSeconds = .2f, QuietVolume = .3f, TurnDownSeconds = .5f;

    private static CoOpEventManager Event => CoOpEventManager.Own!;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        LeaveObjective(atOnce: true);
        UpdateUi();
        ShowHint();
        AudioManager.I.PlayMusic(AudioClipNames.landingPageBGM);
        if (Event.Objectives.Any(static objective => objective.HasPoked && !CoOpEventManager.IsObjectiveComplete(objective)))
            AudioManager.I.PlayEffect(AudioClipNames.buddyPoke);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CoOpEventDataRefresh] = _ => UpdateUi();
        eventsToListen[EventType.CoOpWheelSpinResult] = data => OnWheelSpinResult(((EventData<CoopEventWheelSpinResponse>)data!).value);
        eventsToListen[EventType.CoOpEventNewObjectiveAdded] = _ => ShowHint();
        eventsToListen[EventType.CoOpEventComplete] = _ => OnCoOpEventComplete();
    }

    /// <summary>The first press leaves the tower, the next one the page. While the wheel turns, neither happens.</summary>
    public override void CloseModal()
    {
        if (wheel.IsBusy)
            return;
        if (openId == null)
            base.CloseModal();
        else
            LeaveObjective(atOnce: false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (hint.Active)
            hint.Learn();
        ShowRewards();
        AudioManager.Instance?.StopMusic(fadeOut: true, fadeOutDuration: 1);
        AudioManager.Instance?.PlayLobbyBGM();
    }

    private void UpdateUi()
    {
        timer.ShowTime(Event.TimeLeft);
        keys.Text = Event.Data.Ammo.ToString("N0", System.Globalization.CultureInfo.CurrentCulture);
        grandRewardPanel.UpdateUi(Event);
        ShowAction();
        if (openId == null)
        {
            foreach (var objective in objectives)
                objective.Show(Event);
            Event.ClaimSeenStages();
            return;
        }
        // The event may have begun anew meanwhile, without this tower.
        if (Objective == null)
            LeaveObjective(atOnce: false);
        else if (wheelView.Active)
        {
            wheel.UpdateUi();
            Settle();
        }
    }

    /// <summary>The partner has built on at it, and the player has neither seen that nor had what it brings.</summary>
    private static ObjectiveDetail? TowerToSee => Event.Objectives.FirstOrDefault(CoOpEventManager.IsObjectiveHavingPendingReward);

    /// <summary>What brings the player on: a partner, the wheel, a reward that waits, or a game that brings keys.</summary>
    private void ShowAction()
    {
        howToGetKeys.Active = !Event.IsCoOpEventProgressCompleted;
        (action.Text, action.Icon) = !Event.IsAllObjectiveSlotFull ? ("BB_FIND", Icons.AccountPlus)
            : (Event.UsableAmmo > 0 ? "BB_STEP_3" : TowerToSee != null ? "CLAIM" : Event.IsCoOpEventProgressCompleted ? "OKAY" : "PLAY_AND_COLLECT", null);
    }

    private void Act()
    {
        if (!Event.IsAllObjectiveSlotFull)
            ModalManager.I.OpenModal(ModalNames.CoOpEventInviteFriendsModal);
        else if (Event.UsableAmmo > 0)
            Choose(objectives[Event.Objectives.First(static objective => !CoOpEventManager.IsObjectiveComplete(objective)).ObjectiveSortOrder - 1]);
        else if (TowerToSee is { } lit)
            Choose(objectives[lit.ObjectiveSortOrder - 1]);
        else
        {
            CloseModal();
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.HomePage);
        }
    }

    /// <summary>A player who has a partner and has never turned the wheel learns where it is.</summary>
    private void ShowHint()
    {
        if (openId == null && !Event.Data.IsFreeAmmoClaimed && Event.Objectives.FirstOrDefault() is { } first)
            hint.PointAt(objectives[first.ObjectiveSortOrder - 1].Tower, along: 0, below: 63);
    }

    private void OnCoOpEventComplete()
    {
        ModalManager.I.OpenFloatMessage("BB_EVENT_END_MSG");
        base.CloseModal();
    }
}
