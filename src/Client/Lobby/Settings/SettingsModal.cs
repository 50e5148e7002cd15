using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Lobby;

/// <summary>The player's settings, a page of its own over the lobby, the first screen or a game.</summary>
public sealed partial class SettingsModal : BaseModal
{
    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var user = UserManager.I.userData;
        foreach (var (setting, row, toggle) in switches)
        {
            row.Active = user != null || !setting.NeedsPlayer;
            toggle.IsOn = setting.StateElsewhere?.Invoke() ?? GamePrefs.GetBool(setting.Key, setting.IsOnAtFirst);
        }
        foreach (var (link, button) in links)
            button.Active = link.IsShown();
        aboutGame.Active = aboutGame.Children.Any(static page => page.Active);
        ShowChoices();
        ShowPlayer(user, canSignOut: user != null && !GameHelper.IsActiveScene(SceneNames.Game));
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var news in new[] { EventType.LocaleChange, EventType.NameChanged, EventType.CountryUpdated })
            eventsToListen[news] = _ => ShowChoices();
    }

    public override void CloseModal()
    {
        base.CloseModal();
        FirebaseManager.LogEvent("settings_close");
    }

    /// <summary>What the server or the window knows changes by its own time.</summary>
    protected override void Update()
    {
        base.Update();
        foreach (var (setting, _, toggle) in switches)
            if (setting.StateElsewhere is { } isOn)
                toggle.IsOn = isOn();
    }

    private static void Turn(SettingsSwitch setting)
    {
        if (setting.StateElsewhere is { } isOn)
        {
            setting.Turned?.Invoke(!isOn());
            AudioManager.I.PlayClickEffect();
            return;
        }
        var state = GameHelper.ToggleState(setting.Key, setting.IsOnAtFirst);
        setting.Turned?.Invoke(state);
        AudioManager.I.PlayClickEffect();
        var texts = LocaleManager.I;
        ModalManager.I.OpenFloatMessage(texts.GetLocaleString(setting.Message, ("STT", texts.GetLocaleString(state ? "ON" : "OFF"))));
    }

    /// <summary>Not every machine has a mail program that answers, so the address is there to be read and copied, too.</summary>
    private static void OpenContact() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "SUPPORT",
        message = LocaleManager.I.GetLocaleString("SUPPORT_MSG", ("MAIL", DeviceManager.Addresses.support!)),
        greenBtnName = "WRITE_LETTER",
        greenBtnAction = static _ =>
        {
            ModalManager.I.CloseCommonModal();
            DeviceManager.CallEmail($"ruzizezare | {UserManager.I.userData?.gameCode ?? DeviceManager.GetDeviceId()} | Help", DeviceManager.Addresses.support!);
        },
        redBtnName = "COPY_ADDRESS",
        redBtnAction = static _ =>
        {
            ModalManager.I.CloseCommonModal();
            Copy(DeviceManager.Addresses.support!);
        },
    });

    private static void CopyGameCode() => Copy(UserManager.I.userData?.gameCode ?? "");

    private static void Copy(string text)
    {
        Stage.Current.Input.Clipboard.Text = text;
        ModalManager.I.OpenFloatMessage("COPIED");
    }

    private static void OnAccountDelete() => AskToDelete(ForgetPlayer);

    /// <summary>A tester begins anew as the next guest of this device, without a click.</summary>
    internal static void OnUserReset() => AskToDelete(static () =>
    {
        GamePrefs.DeleteAll();
        SignOut();
    });

    private static void AskToDelete(Action deleted) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "DELETE_ACCOUNT_QUES",
        message = "DELETE_ACCOUNT_MSG",
        isDestructive = true,
        greenBtnName = "NO",
        greenBtnAction = static _ => ModalManager.I.CloseCommonModal(),
        redBtnName = "DELETE",
        redBtnAction = _ =>
        {
            ModalManager.I.CloseCommonModal();
            ModalManager.I.OpenLoaderModal(Network.IsConnected ? "LOADING" : "RECONNECTING");
            PayloadSender.Change(UserPayloadURI.UserDelete, new WireMessage(), deleted, ModalManager.I.CloseLoaderModal);
        },
    });

    /// <summary>The server has forgotten the player, and now the device does.</summary>
    private static void ForgetPlayer()
    {
        GamePrefs.DeleteAll();
        // A player who has just left is not signed in again by himself.
        GamePrefs.SetBool(Prefs.FirstLogin, false);
        SignOut();
    }

    /// <summary>The guest of this device stays what he is; he only has to come in by himself the next time.</summary>
    private static void SignOut()
    {
        UserManager.I.SignOut();
        GameManager.I.MoveToLogin();
    }
}

public static class SettingsOpeners
{
    public static void OpenSettingsModal(this ModalManager modals) => modals.OpenModal(ModalNames.SettingsPopup);
}
