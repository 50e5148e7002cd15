using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// What the player says and gives.
public sealed partial class PlayerHandler
{
    private readonly SpeechBubble speechBubble = new();
    private readonly IconButton giftButton;

    public void ShowMessage(string text) => speechBubble.ShowMessage(text);

    public void ShowEmoji(int number) => speechBubble.ShowEmoji(number);

    /// <summary>The user gives from his own panel.</summary>
    private void ShowGiftButton()
    {
        giftButton.Active = IsSelfPlayer && Config is { isSpectator: false } && Manager.Kind.IsAgainstPeople;
        ArrangeFoot();
    }

    private void OpenGiftsModal()
    {
        if (UserManager.I.userData is not { } user || Game?.GetOpponentPlayer() is not { } opponent || GameBoard.TellIfCutOff())
            return;
        if (user.blockedUsers.Contains(opponent.gameCode ?? ""))
            ModalManager.I.OpenFloatMessage("PLAYER_IS_BLOCKED", 1.5f);
        else
            ModalManager.I.OpenModal(ModalNames.GiftModal, new ModalData<int>(opponent.index));
    }
}
