namespace Ruzizezare.Client.Ui;

/// <summary>The openers of the modals that every feature uses. A feature writes those of its own modals beside them, in the same way.</summary>
public static class CommonOpeners
{
    private const float MessageSeconds = 1.5f;

    public static void OpenCommonModal(this ModalManager modals, CommonModalParams question) => modals.OpenModal(ModalNames.CommonModal, question);

    /// <summary>Tells what has happened elsewhere, once the player is in the lobby and done with what he has opened there.</summary>
    public static void TellInLobby(this ModalManager modals, string heading, string message) =>
        WaitlistManager.I.QueueInLobby(WaitlistType.GameEndScreen, () => modals.OpenNotice(heading, message), Priority.HIGH);

    public static void OpenNotice(this ModalManager modals, string heading, string message) => modals.OpenCommonModal(new CommonModalParams
    {
        heading = heading,
        message = message,
        greenBtnName = "OKAY",
        greenBtnAction = _ => modals.CloseCommonModal(),
    });

    public static void CloseCommonModal(this ModalManager modals) => modals.CloseModalByName(ModalNames.CommonModal);

    /// <summary>Asks before what cannot be undone: a slip of the finger is not enough for it.</summary>
    public static void OpenAreYouSure(this ModalManager modals, string heading, string message, Action sure) => modals.OpenCommonModal(new CommonModalParams
    {
        heading = heading,
        message = message,
        stubborn = true,
        isDestructive = true,
        greenBtnName = "NO",
        greenBtnAction = _ => modals.CloseCommonModal(),
        redBtnName = "YES",
        redBtnAction = _ =>
        {
            modals.CloseCommonModal();
            sure();
        },
    });

    public static void OpenGenericPopup(this ModalManager modals, CommonModalParams question) => modals.OpenModal(ModalNames.GenericPopup, question);

    public static void CloseGenericPopup(this ModalManager modals) => modals.CloseModalByName(ModalNames.GenericPopup);

    public static void OpenLoaderModal(this ModalManager modals, string message) => modals.OpenModal(ModalNames.LoaderModal, new ModalData<string>(message));

    public static void CloseLoaderModal(this ModalManager modals) => modals.CloseModalByName(ModalNames.LoaderModal);

    public static void OpenFloatMessage(this ModalManager modals, string message, float waitTime = MessageSeconds, bool isOfTurn = false) =>
        modals.OpenModal(ModalNames.FloatMessage, new FloatMessageModalData { message = message, waitTime = waitTime, isOfTurn = isOfTurn });

    /// <summary>The next dice are to be thrown, and what was said of the last ones is over. What else is being said stays.</summary>
    public static void CloseTurnMessage(this ModalManager modals)
    {
        if (modals.OpenModals.FirstOrDefault(static modal => modal is FloatMessageModal { IsOfTurn: true }) is { } message)
            modals.CloseModal(message);
    }

    public static void OpenSomethingWentWrongFloatMessageModal(this ModalManager modals) => modals.OpenFloatMessage("SOMETHING_WENT_WRONG");

    /// <summary>Only developers see it.</summary>
    public static void OpenDebugFloatMessage(this ModalManager modals, string message, float waitTime = MessageSeconds)
    {
        if (DeviceManager.IsDevBuild)
            modals.OpenModal(ModalNames.DebugFloatMessage, new FloatMessageModalData { message = message, waitTime = waitTime });
    }

    /// <summary>Tells developers what happened and players, if there is anything to tell them, a friendlier thing.</summary>
    public static void OpenDebugWithProdMessage(this ModalManager modals, string message, string prodMessage, float waitTime = MessageSeconds)
    {
        if (DeviceManager.IsDevBuild)
            modals.OpenDebugFloatMessage(message, waitTime);
        else if (prodMessage != "")
            modals.OpenFloatMessage(prodMessage, waitTime);
    }

    public static void OpenChooseLangModal(this ModalManager modals) => modals.OpenModal(ModalNames.SelectLanguageModal);

    public static void OpenGameQuit(this ModalManager modals) => modals.OpenCommonModal(new CommonModalParams
    {
        heading = "QUIT_QUES",
        message = "QUIT_MSG_OFFLINE",
        greenBtnName = "NO",
        greenBtnAction = _ => modals.CloseCommonModal(),
        redBtnName = "YES",
        redBtnAction = _ => Stage.Current.Quit(),
    });

    public static void OpenNoNetworkModal(this ModalManager modals, string label, Action? callback = null, string heading = "NO_INTERNET", string message = "NO_INTERNET_CHECK") => modals.OpenCommonModal(new CommonModalParams
    {
        heading = heading,
        message = message,
        stubborn = true,
        greenBtnName = label,
        greenBtnAction = _ =>
        {
            modals.CloseCommonModal();
            callback?.Invoke();
        },
    });
}
