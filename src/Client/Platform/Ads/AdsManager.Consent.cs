using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Platform;

// What adverts may know of the player.
public sealed partial class AdsManager
{
    /// <summary>The server has adverts that need consent, and the player's country demands the question.</summary>
    public bool ArePrivacyOptionsRequired() => initialized && UserManager.I.userData?.enableCmpSdk == true && Adapter.IsInGDPRRegion;

    /// <summary>Asks in the lobby, until there is an answer.</summary>
    public void CheckForGDPRConsent()
    {
        if (ArePrivacyOptionsRequired() && !AdConsent.IsAnswered)
            WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, ShowPrivacyOptionsForm);
    }

    public void ShowPrivacyOptionsForm() => Adapter.OpenConsentForm();

    /// <summary>For testers: the player has never answered, and is asked again.</summary>
    public void ResetGDPRConsent()
    {
        AdConsent.Forget();
        ShowPrivacyOptionsForm();
        ModalManager.I.OpenFloatMessage("Consent Reset");
    }
}
