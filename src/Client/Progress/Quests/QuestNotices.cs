using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Progress;

/// <summary>Tells at the quests' thing in the lobby of each quest that was completed.</summary>
internal sealed class QuestNotices : ThingKeeper
{
    private readonly QuestNotifTooltip notifTooltip = new() { Layer = 3 };

    protected override void Build() => Children.Add(notifTooltip);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.DailyQuestCompleted] = eventsToListen[EventType.ShowDailyQuestProgressNotifs] = _ => CheckForPendingNotifications();
    }

    protected override void OnDisable()
    {
        notifTooltip.Stop();
        WaitlistManager.Instance?.Release(this);
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        DailyQuestManager.Instance?.EndVisit();
    }

    /// <summary>Each notice is forgotten as it shows. What the player does not stay for is told next time, and what is done before the quests open is told
    /// when they do.</summary>
    private void CheckForPendingNotifications()
    {
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.DAILY_TASKS) || QuestInfo.GetPendingQuestNotifs() is not { Count: > 0 } notices)
            return;
        WaitlistManager.I.QueueInLobby(WaitlistType.FeatureProgress, () =>
        {
            if (Spot is not { } place)
                return;
            // An introduction would lie over it.
            WaitlistManager.I.HoldFor(this);
            notifTooltip.Show(notices, place,
                shown: notice => QuestInfo.SetPendingQuestNotifs(notices.Skip(notices.IndexOf(notice) + 1)),
                done: () => WaitlistManager.I.Release(this));
        });
    }
}
