using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Session;

public static class NetworkErrors
{
    /// <summary>For what needs a connection: tells the player if there is none, and says so.</summary>
    /// <param name="checkRouter">The game server has to be there already.</param>
    public static bool CanShowNetworkError(this ModalManager modals, bool checkRouter)
    {
        if (checkRouter ? Network.IsConnected : Network.IsReachable)
            return false;
        modals.OpenNoNetworkModal("OKAY");
        return true;
    }
}
