using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>Leads to the daily quests, counts what is new or complete, and announces each quest that was completed.</summary>
public sealed class DailyQuestButton : BaseFeatureButton
{
    private const float NoticeSeconds = 1.5f;

    private readonly QuestNotifTooltip notifTooltip = new();

    /// <summary>What is new stays new until the lobby opens again.</summary>
    private readonly string[] seen = DailyQuestManager.GetSeenQuestIDs();

    protected override void Build()
    {
        base.Build();
        Children.Add(notifTooltip);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.DailyQuestNotifUpdate] = _ => OnChange();
        eventsToListen[EventType.DailyQuestCompleted] = eventsToListen[EventType.ShowDailyQuestProgressNotifs] = _ => CheckForPendingNotifications();
    }

    public override void UpdateFeatureState()
    {
        base.UpdateFeatureState();
        OnChange();
    }

    public override void OnFeatureButtonClick()
    {
        base.OnFeatureButtonClick();
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        FirebaseManager.LogEvent("DT_click");
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.DAILY_TASKS))
        {
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(FeatureType.DAILY_TASKS), NoticeSeconds);
            return;
        }
        notifTooltip.Stop();
        ModalManager.I.OpenModal(ModalNames.DailyQuestModal);
        OnChange();
    }

    private void OnChange()
    {
        var quests = DailyQuestManager.I.GetQuestData();
        UpdateNotifCounts(quests.Count(quest => quest.questState == QuestState.Completed || quest.questState == QuestState.Active && !seen.Contains(quest.questID)));
        DailyQuestManager.SetSeenQuestIDs();
    }

    /// <summary>Each notice is forgotten as it shows. What the player does not stay for is told next time.</summary>
    private void CheckForPendingNotifications()
    {
        if (QuestInfo.GetPendingQuestNotifs() is { Count: > 0 } notices)
            WaitlistManager.I.QueueInLobby(WaitlistType.FeatureProgress, () => notifTooltip.Show(notices, this, shown: notice =>
                QuestInfo.SetPendingQuestNotifs(notices.Skip(notices.IndexOf(notice) + 1))));
    }
}
