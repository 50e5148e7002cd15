using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Platform;

/// <summary>Hands a text with a link to any other program: the player pastes it there.</summary>
public static class Sharing
{
    private const float MessageSeconds = 2.5f;

    public static void Share(string message, string url)
    {
        Stage.Current.Input.Clipboard.Text = $"{message}\n{url}";
        ModalManager.I.OpenFloatMessage("INVITE_LINK_COPIED", MessageSeconds);
    }
}
