using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Platform;

/// <summary>The messenger, by its web links: they open its own program where there is one.</summary>
public static class WhatsApp
{
    private const string Address = "https://wa.me/";

    /// <summary>The player chooses there who gets it.</summary>
    public static void Share(string message, string url)
    {
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            Open("", $"{message}\n{url}");
    }

    /// <summary>Begins a conversation with one person.</summary>
    /// <param name="phoneNumber">Digits alone, with the country's code.</param>
    public static void OpenWhatsApp(string phoneNumber, string message)
    {
        if (phoneNumber == "" || message == "")
            Debug.LogError("Phone number or message cannot be empty.");
        else
            Open(phoneNumber, message);
    }

    private static void Open(string phoneNumber, string message)
    {
        if (!Stage.Current.Machine.OpenPage($"{Address}{phoneNumber}?text={Uri.EscapeDataString(message)}"))
            ModalManager.I.OpenFloatMessage("NO_WHATSAPP");
    }
}
