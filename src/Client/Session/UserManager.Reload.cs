using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Session;

// The way back to the sign-in.
public sealed partial class UserManager
{
    /// <summary>Forgets the player and ends his connection, so that the next sign-in starts clean. The caller loads the scene for it.</summary>
    public void Reload()
    {
        // Both stand until the end of the frame, and would show a player who is forgotten now.
        Stage.Scenes.Active?.Active = false;
        ModalManager.I.Darken();
        FeaturesHelper.UnregisterAllStaticFeatures();
        ToastManager.I.Reload();
        Network.Reload();
        WaitlistManager.I.Reload();
        (userData, purse) = (null, null);
        userGetDone = isAppleLoggedIn = false;
        tableWait?.Stop();
        awaitedTables = [];
        openRequests.Clear();
        endings.Clear();
        Reloading?.Invoke();
    }
}
