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
        modals.TellOfLostLine("OKAY");
        return true;
    }

    /// <summary>Says what is missing: the network, the server that the player has chosen, or what the program's own one needs.</summary>
    public static void TellOfLostLine(this ModalManager modals, string button, Action? pressed = null)
    {
        if (Launch.Current.ServerName is { } host && Network.IsReachable)
            modals.OpenNoNetworkModal(button, pressed, "SERVER_AWAY", LocaleManager.I.GetLocaleString("SERVER_LOST_MSG", ("HOST", host)));
        else
            modals.OpenNoNetworkModal(button, pressed, message: ServerTrouble.CurrentText ?? "NO_INTERNET_CHECK");
    }
}
