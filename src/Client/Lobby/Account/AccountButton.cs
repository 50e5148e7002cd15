using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>Binds the player to an account that he has elsewhere, or signs him out of it. Either way he begins anew on the first screen.</summary>
public abstract class AccountButton : Button
{
    protected AccountButton() => Clicked += OnButtonClicked;

    protected abstract LoginType Service { get; }

    protected abstract bool IsConnected { get; }

    /// <summary>Ends with what the game server wants to see on the device, or changes nothing.</summary>
    protected abstract Task<bool> LogIn();

    protected override void OnEnable()
    {
        base.OnEnable();
        Kind = IsConnected ? ButtonKind.Quiet : ButtonKind.Second;
        Waits = false;
    }

    private async void OnButtonClicked()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (IsConnected)
        {
            OpenConfirmLogout();
            return;
        }
        Waits = true;
        var isDone = await LogIn();
        Waits = false;
        if (!isDone)
            return;
        UserManager.I.settingsLoginType = Service;
        UserManager.I.Reload();
        GameManager.I.MoveToLogin();
    }

    private static void OpenConfirmLogout() => ModalManager.I.OpenCommonModal(new CommonModalParams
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
