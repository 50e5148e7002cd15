using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Platform;

// What adverts may know of the player.
public sealed partial class AdsManager
{
    /// <summary>The server has adverts that somebody must agree to, and the player's country wants him asked.</summary>
    public bool ArePrivacyOptionsRequired() => initialized && UserManager.I.userData?.enableCmpSdk == true && Adapter.IsInGDPRRegion;

    /// <summary>Asks in the lobby, until there is an answer.</summary>
    public void CheckForGDPRConsent()
    {
        if (ArePrivacyOptionsRequired() && !AdConsent.IsAnswered)
            WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, ShowPrivacyOptionsForm);
    }

    public void ShowPrivacyOptionsForm() => Adapter.OpenConsentForm();
}
