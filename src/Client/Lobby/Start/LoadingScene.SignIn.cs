using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

// The ways in. Each ends in a connection to the game server, which brings the player's record.
public sealed partial class LoadingScene
{
    private const double Patience = 20;

    private static readonly string[] identityKeys =
        [Prefs.UserId, Prefs.Apid, Prefs.Fbid, Prefs.FbToken, Prefs.FbLimitedToken, Prefs.Name, Prefs.Email];

    private bool connecting;

    /// <summary>Signs in as the guest of this device, whoever played here before.</summary>
    private void SignInAsGuest()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: false))
            return;
        foreach (var key in identityKeys)
            GamePrefs.SetString(key, "");
        GamePrefs.SetInt(Prefs.PreviousLoginMethod, (int)LoginType.Guest);
        if (GamePrefs.GetBool(Prefs.IsFirstSession, true))
        {
            GamePrefs.SetBool(Prefs.IsFirstSession, false);
            FirebaseManager.LogEvent("first_player_login");
        }
        GamePrefs.Flush();
        UserManager.I.loginType = LoginType.Guest;
        Connect();
    }

    /// <summary>A guest who has not signed out goes on without being asked, also into a game that was cut short.</summary>
    private void ConnectKnownGuest()
    {
        if (!offlineModalOpen && GamePrefs.GetString(Prefs.Fbid) == ""
            && new[] { Prefs.UserId, Prefs.RoomId, Prefs.TournamentId }.Any(static key => GamePrefs.GetString(key) != ""))
            Connect();
    }

    private void Connect()
    {
        connecting = true;
        ToggleLoadingNode(true);
        Network.Connect();
        CancelCalls(nameof(GiveUp));
        AfterReal(Patience, GiveUp, nameof(GiveUp));
    }

    /// <summary>There is a network, but the game server is not to be reached: the player may choose something else.</summary>
    private void GiveUp()
    {
        if (!connecting || Network.IsConnected)
            return;
        Network.Reload();
        connecting = false;
        ToggleLoadingNode(false);
        ModalManager.I.OpenNoNetworkModal("OKAY");
    }

    private void OnUserGetError(EventData? data)
    {
        Debug.LogError("user get error");
        // Or the next start would walk into the same refusal by itself.
        GamePrefs.SetString(Prefs.UserId, "");
        connecting = false;
        ToggleLoadingNode(false);
    }
}
