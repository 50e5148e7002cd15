/*
 * Compares the player's trophies with the count last seen in the lobby and, if there are more,
 * queues a tip that shows the gain.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

/// <summary>Shows once after a game how much nearer the next reward of the trophy road is.</summary>
internal sealed class RoadNews : ThingKeeper
{
    private readonly RoadProgressTip tip = new() { Layer = 3 };

    private static int Seen => GamePrefs.GetInt(Prefs.TrophyProgressSeenInLobby);

    protected override void Build() => Children.Add(tip);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ShowTrophyProgressInLobby] = _ => ShowProgressInLobby();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        tip.Hide();
    }

    private void ShowProgressInLobby()
    {
        var now = TrophyRoadManager.Own!.Data.Trophy;
        // Lost or unchanged trophies are no news, and neither is a gain beyond the end of the
        // road.
        if (Seen >= now || Seen >= TrophyRoadManager.Table.GetMaxTrophies())
            return;
        WaitlistManager.I.QueueInLobby(WaitlistType.FeatureProgress, () =>
        {
            // Read again, because the queue may run this later, when an earlier entry has already
            // shown the same gain. Without a spot nothing is marked, so the news stays unseen.
            var before = Seen;
            if (before >= now || Spot is not { } place)
                return;
            TrophyRoadManager.Own?.MarkAsSeenInLobby();
            FtueHandler.TutorialStarted(TutorialType.TrophyRoadLobbyProgress);
            tip.Show(place, before, now, FtueHandler.TutorialIsOver);
        });
    }
}
