using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Session;

// What the player is told of the connection.
public sealed partial class NetworkManager
{
    private const double PatienceWithRetry = 2;
    private const float RestoredSeconds = 1.5f;

    private bool loadingModalActive;   // the dialog says that there is no network, or the player has just pressed its button

    /// <summary>A first failure passes by itself most of the time; the player hears of silence and of a second one.</summary>
    private void ReconnectHandler(bool heartbeatLost, int attempt)
    {
        if ((heartbeatLost || attempt == 2) && IsNetworkNeeded())
            CheckAndHandleNoNetworkModals();
    }

    /// <summary>The line may be broken, or only slow, so it stays for a while. But the player should know why nothing happens, as long as nothing does. Once it
    /// was given up a dialog says more, until a new scene or another question takes its place.</summary>
    private void TellOfSilence()
    {
        if (state == State.None)
            return;
        // Another message may take its place, and a new scene closes it.
        silence = AfterReal(SecondsUntilToldAgain, TellOfSilence);
        if (!IsNetworkNeeded() || IsToldByDialog || ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage))
            return;
        var heard = HeardAt;
        ModalManager.I.OpenModal(ModalNames.FloatMessage, new FloatMessageModalData { message = "NO_INTERNET", waitTime = 0, staysWhile = () => !IsToldByDialog && HeardAt == heard });
    }

    private bool IsToldByDialog => !IsConnected && (ModalManager.I.IsModalOpenByName(ModalNames.CommonModal) || ModalManager.I.IsModalOpenByName(ModalNames.LoaderModal));

    private bool IsNetworkNeeded() => Stage.Scenes.ActiveName switch
    {
        null or SceneNames.Loading or SceneNames.Ftue => false,
        _ => ConnectedScene?.NeedsNetwork() ?? true,
    };

    private ConnectedScene? ConnectedScene => Stage.Scenes.ActiveName is { } scene ? Stage.Catalog.Find<ConnectedScene>(scene) : null;

    private void CheckAndHandleNoNetworkModals()
    {
        ModalManager.I.CloseLoaderModal();
        if (loadingModalActive == !IsConnected)
            return;
        loadingModalActive = !IsConnected;
        if (loadingModalActive)
            ModalManager.I.TellOfLostLine("TRY_AGAIN", OnTryAgain);
        else
            ModalManager.I.CloseCommonModal();
    }

    /// <summary>It stays: whoever still waits for the server would ask the player to try again, which cannot help.</summary>
    private void TellOfOtherConnection() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "ERROR",
        message = "MULTIPLE_CONN",
        stubborn = true,
        greenBtnName = "CLOSE",
        greenBtnAction = _ => Stage.Quit(),
        Over = () => Stage.Post(TellOfOtherConnection),
    });

    private void OnTryAgain()
    {
        if (IsConnected)
        {
            loadingModalActive = false;
            ModalManager.I.OpenFloatMessage("CONNECTION_RESTORED", RestoredSeconds);
            return;
        }
        ModalManager.I.OpenLoaderModal("RECONNECTING");
        AfterReal(PatienceWithRetry, () =>
        {
            loadingModalActive = false;
            CheckAndHandleNoNetworkModals();
        });
    }
}
