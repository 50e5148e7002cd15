using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Session;

// What a sign-in brings up: updates and levels.
public sealed partial class UserManager
{
    private const int ForcedUpdate = 1, OptionalUpdate = 2;

    private int levelToCelebrate;

    private static void CheckForAppUpdate(int updateType)
    {
        if (updateType == ForcedUpdate)
            ForceUpdate();
        else if (updateType == OptionalUpdate)
            WaitlistManager.I.QueueInLobby(WaitlistType.None, OfferUpdate);
    }

    /// <summary>The dialog stays: a player who comes back from the page without the new version needs its button again.</summary>
    private static void ForceUpdate() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "NEW_UPDATE",
        message = "NEW_UPDATE_HARD",
        stubborn = true,
        greenBtnName = DeviceManager.ApplicationPage == "" ? "" : "UPDATE",
        greenBtnAction = static _ =>
        {
            DeviceManager.OpenApplicationURL();
            ForceUpdate();
        },
        redBtnName = "PLAY_HERE",
        redBtnAction = Launch.Current.PlayHere is { } playHere ? _ => playHere() : null,
    });

    /// <summary>The server's table may have brought the page only after it has spoken of the update.</summary>
    private static void OfferUpdate()
    {
        if (DeviceManager.ApplicationPage == "")
            return;
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "NEW_UPDATE",
            message = "NEW_UPDATE_SOFT",
            greenBtnName = "UPDATE",
            greenBtnAction = static _ =>
            {
                ModalManager.I.CloseCommonModal();
                DeviceManager.OpenApplicationURL();
            },
            redBtnName = "LATER",
            redBtnAction = static _ => ModalManager.I.CloseCommonModal(),
        });
    }

    /// <summary>The lowest level comes first; its dialog goes on with the next.</summary>
    private void CheckForPendingLevelUps()
    {
        var levels = userData!.pendingLevelUps;
        levels.RemoveAll(static level => level == 0);
        if (levels.Count == 0)
            return;
        CelebrateLevel(levels.Min());
    }

    /// <summary>A new level is celebrated in the lobby, unless the player asks for it before. The dialog goes on with the next one.</summary>
    internal void CelebrateLevel(int level)
    {
        if (Stage.Catalog.Find<ModalSource>(ModalNames.LevelupModal) == null || WaitlistManager.I.GetCountByType(WaitlistType.Levelup) > 0)
            return;
        levelToCelebrate = level;
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.Levelup, CelebrateNow) { priority = Priority.HIGH, requirement = new() { sceneName = SceneNames.Home, checkNoModal = true, checkNoAd = true } });
    }

    /// <summary>Celebrates the levels that wait for it, here and now.</summary>
    public void CelebrateNow()
    {
        WaitlistManager.I.RemoveWaitlistOfType(WaitlistType.Levelup);
        ModalManager.I.OpenModal(ModalNames.LevelupModal, new LevelupModalData(levelToCelebrate, showNext: true));
    }

    /// <summary>How many players come back after how many days.</summary>
    private void LogAppOpenEvents()
    {
        var days = userData!.GetAgeInDays();
        if (days is not (0 or 1 or 2 or 3 or 7 or 30))
            return;
        Social?.LogAppEvent($"app_open_D{days}");
        FirebaseManager.LogEvent($"app_open_D{days}");
        if (days == 0)
        {
            Social?.LogAppEvent("first_open");
            AttributionManager.I.TrackEvent("FIRST_OPEN");
        }
        if (days == 7 && GetCurrentLevel() >= 4)
        {
            FirebaseManager.LogEvent("D7_level4plus");
            AttributionManager.I.TrackEvent("D7_Level4Plus");
        }
        AttributionManager.I.TrackEvent($"APP_OPEN_D{days}");
    }
}
