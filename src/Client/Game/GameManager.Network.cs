using System.Net.NetworkInformation;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Game;

// What the player hears when the connection is lost.
public sealed partial class GameManager
{
    private const double RetrySeconds = 2;

    /// <summary>The player was told that there is no connection, or waits for one.</summary>
    public bool loadingModalActive { get; private set; }

    /// <summary>Tells the player that there is no connection, or takes that back when there is one again.</summary>
    /// <param name="checkRouter">The game server has to be there, too.</param>
    public void CheckAndHandleNoNetworkModals(bool checkRouter)
    {
        ModalManager.I.CloseLoaderModal();
        if (IsOnline(checkRouter))
        {
            if (loadingModalActive)
                ModalManager.I.CloseCommonModal();
            loadingModalActive = false;
        }
        else if (!loadingModalActive)
        {
            loadingModalActive = true;
            ModalManager.I.OpenNoNetworkModal("TRY_AGAIN", () => TryAgain(checkRouter));
        }
    }

    private void TryAgain(bool checkRouter)
    {
        if (IsOnline(checkRouter))
        {
            loadingModalActive = false;
            ModalManager.I.OpenFloatMessage("CONNECTION_RESTORED", 1.5f);
            return;
        }
        ModalManager.I.OpenLoaderModal("RECONNECTING");
        AfterReal(RetrySeconds, () =>
        {
            loadingModalActive = false;
            CheckAndHandleNoNetworkModals(checkRouter: true);
        });
    }

    /// <summary>A server on this machine needs no network, and is there when it answers.</summary>
    private static bool IsOnline(bool checkRouter) => Network.IsConnected || !checkRouter && NetworkInterface.GetIsNetworkAvailable();
}
