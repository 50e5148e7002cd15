using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>Binds the player to his account of the social network, or signs him out of it. Either way he begins anew on the first screen.</summary>
public sealed class FacebookLoginBtn : Button
{
    public FacebookLoginBtn()
    {
        Name = "Account";
        Clicked += OnButtonClicked;
    }

    /// <summary>Without a network there is nothing to sign in to.</summary>
    public static bool IsUseful => Launch.Current.SocialNetwork != null;

    protected override void OnEnable()
    {
        base.OnEnable();
        var isConnected = UserManager.I.IsFbConnected(checkUser: true);
        Text = isConnected ? "SIGN_OUT" : "LOGIN_WITH_FB";
        Kind = isConnected ? ButtonKind.Quiet : ButtonKind.Second;
        Waits = false;
    }

    private async void OnButtonClicked()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (UserManager.I.IsFbConnected(checkUser: true))
        {
            OpenConfirmFBLogout();
            return;
        }
        Waits = true;
        var isDone = await SocialSignIn.LogIn();
        Waits = false;
        if (!isDone)
            return;
        UserManager.I.settingsLoginType = LoginType.Facebook;
        UserManager.I.Reload();
        GameManager.I.MoveToLogin();
    }

    private static void OpenConfirmFBLogout() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "LOGOUT_QUES",
        message = "LOGOUT_MSG",
        greenBtnName = "NO",
        greenBtnAction = static _ => ModalManager.I.CloseCommonModal(),
        redBtnName = "SIGN_OUT",
        redBtnAction = static _ =>
        {
            UserManager.I.SignOut();
            GameManager.I.MoveToLogin();
            ModalManager.I.CloseCommonModal();
        },
    });
}
