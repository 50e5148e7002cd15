using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

// The ways in. Each ends in a connection to the game server, which brings the player's record.
public sealed partial class LoadingScene
{
    private const double Patience = 20, SecondsUntilTold = 2;
    private const int MostRefusals = 4; // within two seconds: long enough for a server that is just being replaced

    private static readonly string[] identityKeys =
        [Prefs.UserId, Prefs.Apid, Prefs.Fbid, Prefs.FbToken, Prefs.FbLimitedToken, Prefs.Name, Prefs.PlayerName, Prefs.Email];

    private bool connecting, fbLoginHadError;
    private int refusals; // of a server elsewhere, since the player last wanted to go there

    /// <summary>He has not signed out, and the server has not refused him.</summary>
    private bool IsPlayerKnown => !fbLoginHadError && (UserManager.I.IsFbConnected(checkUser: false) || UserManager.I.IsAppleConnected(checkUser: false) || AppleLoginManager.HasToAsk
        || GamePrefs.GetString(Prefs.Fbid) == "" && new[] { Prefs.UserId, Prefs.RoomId, Prefs.TournamentId }.Any(static key => GamePrefs.GetString(key) != ""));

    /// <summary>Where a guest could have an account of his own, he is told once what it is good for.</summary>
    private void OnPlayBtnClicked()
    {
        if (IsPlayerKnown)
            ConnectKnownPlayer();
        else if (!FacebookLoginBtn.IsUseful || fbLoginHadError)
            SignInAsGuest();
        else if (!ModalManager.I.CanShowNetworkError(checkRouter: false))
            ModalManager.I.OpenCommonModal(new CommonModalParams
            {
                heading = "FB_LOGIN_BENEFITS",
                message = string.Join('\n', new[] { "FB_LOGIN_BENEFIT_1", "FB_LOGIN_BENEFIT_2", "FB_LOGIN_BENEFIT_3" }.Select(static key => $"- {LocaleManager.I.GetLocaleString(key)}")),
                stubborn = true,
                greenBtnName = "LOGIN_WITH_FB",
                greenBtnAction = _ => Choose(OnFacebookBtnClicked),
                redBtnName = "PLAY_AS_GUEST",
                redBtnAction = _ => Choose(SignInAsGuest),
            });

        static void Choose(Action way)
        {
            ModalManager.I.CloseCommonModal();
            way();
        }
    }

    /// <summary>Somebody else may sit here than the last time. Sent together with that player's other account, his own would lead to that player for good.</summary>
    private async void OnFacebookBtnClicked()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: false))
            return;
        if (fbLoginHadError)
        {
            ModalManager.I.OpenFloatMessage("FB_DISABLED_MSG");
            return;
        }
        WaitForSignIn();
        var isDone = await SocialSignIn.LogIn();
        if (!IsAlive)
            return;
        if (isDone)
        {
            UserManager.ForgetAccount(LoginType.Apple);
            GamePrefs.SetInt(Prefs.PreviousLoginMethod, (int)LoginType.Facebook);
            ConnectMember();
            return;
        }
        // Or the next start would ask the player again.
        UserManager.ForgetSignIn();
        connecting = false;
        ToggleLoadingNode(false);
    }

    /// <inheritdoc cref="OnFacebookBtnClicked"/>
    private async void OnAppleBtnClicked()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: false))
            return;
        WaitForSignIn();
        GamePrefs.SetString(Prefs.Name, ""); // or a new player would get that of the last one
        var isDone = await AppleLoginManager.LogIn();
        if (!IsAlive)
            return;
        if (isDone)
        {
            UserManager.ForgetAccount(LoginType.Facebook);
            (UserManager.I.loginType, UserManager.I.isAppleLoggedIn) = (LoginType.Apple, true);
            Connect();
            return;
        }
        connecting = false;
        ToggleLoadingNode(false);
    }

    /// <summary>The player may have taken his permission back. Then he goes on with his other account, or chooses anew.</summary>
    private async void CheckAppleMember()
    {
        WaitForSignIn();
        await AppleLoginManager.CheckCredentialStatus();
        if (!IsAlive)
            return;
        connecting = false;
        ToggleLoadingNode(false);
        ConnectKnownPlayer();
    }

    private void WaitForSignIn()
    {
        Network.Reload(); // a late answer would take the player in as whom he was before
        connecting = true;
        ToggleLoadingNode(true);
    }

    private void ConnectMember()
    {
        UserManager.I.loginType = LoginType.Facebook;
        Connect();
        _ = UserManager.I.GetFBProfilePicUrl();
    }

    /// <summary>Signs in as the guest of this device, no matter which player was here before.</summary>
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

    /// <summary>A player who has not signed out goes on without being asked, also into a game that was cut short.</summary>
    private void ConnectKnownPlayer()
    {
        if (offlineModalOpen || !IsPlayerKnown)
            return;
        if (AppleLoginManager.HasToAsk)
            CheckAppleMember();
        else if (!UserManager.I.IsFbConnected(checkUser: false))
            Connect();
        else if (UserManager.I.RefreshFbToken())
            OnFacebookBtnClicked();
        else
            ConnectMember();
    }

    private void Connect()
    {
        connecting = true;
        refusals = 0;
        ToggleLoadingNode(true);
        Network.Connect();
        CancelCalls(nameof(GiveUp));
        AfterReal(Patience, GiveUp, nameof(GiveUp));
        CancelCalls(nameof(TellOfWaiting));
        AfterReal(SecondsUntilTold, TellOfWaiting, nameof(TellOfWaiting));
    }

    /// <summary>The player sees a bar that stands still, and a friend may still have to switch the server on.</summary>
    private void TellOfWaiting()
    {
        if (connecting && UserManager.I.userData == null && Launch.Current.ServerName is { } host)
            progressCaption.SetLocaleText("SERVER_AWAITED", ("HOST", host));
    }

    /// <summary>The game server is not to be reached, or does not say who the player is: he may try again, or choose something else.</summary>
    private void GiveUp()
    {
        // A known player waits for the tables only, and one who is told something else already has an answer.
        if (!connecting || UserManager.I.userData != null || ModalManager.I.IsModalOpenByName(ModalNames.CommonModal))
            return;
        var isSilent = Network.IsConnected;
        // A line that was only silent brings the answer yet, and a game may wait with its clock running. Then the player goes on without a click. A server
        // that nobody vouches for remains a stranger.
        if (ServerTrust.Current.Doubt != null)
            Network.Reload();
        connecting = false;
        ToggleLoadingNode(false);
        if (isSilent)
            ModalManager.I.OpenCommonModal(new CommonModalParams
            {
                heading = "SERVER_SILENT",
                message = "SERVER_SILENT_MSG",
                greenBtnName = "TRY_AGAIN",
                greenBtnAction = _ => TryAgain(),
                redBtnName = "CANCEL",
                redBtnAction = static _ => ModalManager.I.CloseCommonModal(),
            });
        else if (Launch.Current.ServerName is { } host)
            TellOfServer(host);
        else if (ServerTrouble.CurrentText == null) // which the screen tells by now
            ModalManager.I.OpenNoNetworkModal("OKAY");
    }

    /// <summary>A friend's server may be switched off tonight, or not be the friend's.</summary>
    private void TellOfServer(string host) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "SERVER_AWAY",
        message = LocaleManager.I.GetLocaleString(ServerTrust.Current.Doubt ?? "SERVER_AWAY_MSG", ("HOST", host)),
        greenBtnName = "TRY_AGAIN",
        greenBtnAction = _ => TryAgain(),
        redBtnName = "PLAY_HERE",
        redBtnAction = Launch.Current.PlayHere is { } playHere ? _ => playHere() : null,
    });

    /// <summary>Another attempt would end no better. The program's own server may only be on its way.</summary>
    private void OnRefused(EventData? data)
    {
        if (ServerTrust.Current.Doubt != null || Launch.Current.ServerName != null && ++refusals == MostRefusals)
            GiveUp();
    }

    private void TryAgain()
    {
        ModalManager.I.CloseCommonModal();
        Connect();
    }

    private void OnUserGetError(EventData? data)
    {
        Debug.LogError("user get error");
        // Or the next start would walk into the same refusal by itself.
        GamePrefs.SetString(Prefs.UserId, "");
        fbLoginHadError = true;
        connecting = false;
        ToggleLoadingNode(false);
    }
}
