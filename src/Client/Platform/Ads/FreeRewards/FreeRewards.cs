/*
 * Adds the modal that points to the reward box, a sample that opens it directly, and a lobby check
 * that decides when it appears by itself. The check runs only when the player's games count
 * differs from the one stored in GamePrefs, and stores the new count at once. Those who pass the
 * remaining conditions get the modal through the waitlist.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Platform;

/// <summary>After a game, now and then, who has bought nothing and watched nothing lately hears of the reward box. The server says how often.</summary>
internal sealed class FreeRewards : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<FreeRewardsModal>(ModalNames.FreeRewardsModal);
        catalog.LobbyCheck("free-rewards", order: 180, CheckForFreeRewardsModal);
        catalog.ModalSample("ads/free-rewards", static modals => modals.OpenModal(ModalNames.FreeRewardsModal));
    }

    private static void CheckForFreeRewardsModal()
    {
        if (UserManager.I.userData is not { } user || GameManager.I.lastGameConfiguration == null || GamePrefs.GetInt(Prefs.LastUserGamesPlayed) == user.gameStat.gamesPlayed)
            return;
        var ads = user.Part<AdRewards>();
        // Stored before the conditions below are tested, so a count that fails them is not tried
        // again on the next lobby visit.
        GamePrefs.SetInt(Prefs.LastUserGamesPlayed, user.gameStat.gamesPlayed);
        GamePrefs.Flush();
        if (user.isBuyer || !ads.CanSurfaceFreeRewards() || !FeatureManager.I.IsFeatureUnlocked(FeatureType.RewardBox))
            return;
        WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () =>
        {
            ModalManager.I.OpenModal(ModalNames.FreeRewardsModal);
            // Counted when the modal opens, not when it is queued.
            ads.CountFreeRewards(static seen => seen.lastSurfaceCount++);
        });
    }
}
