using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Table;

// What the user says. He sees it in any case; whom he has silenced hears nothing of him either.
public sealed partial class ChatUI
{
    private const double HurrySeconds = 1;

    private double lastSent = double.NegativeInfinity;

    /// <summary>Enter in an empty field is meant for the dice, unless it only follows a line too fast.</summary>
    private void OnEnter()
    {
        if (!string.IsNullOrWhiteSpace(input.Text))
            OnSendPressed();
        else if (Stage.RealTime - lastSent > HurrySeconds)
            (Manager.gameBoard as GameBoard)?.actions.GoOn();
    }

    private void OnSendPressed()
    {
        if (IsBlocked)
            Say("PLAYER_IS_BLOCKED");
        else if (!string.IsNullOrWhiteSpace(input.Text) && CanTalk())
        {
            SendMessageToRouter(input.Text.Trim(), isQuickChat: false);
            input.Text = "";
            lastSent = Stage.RealTime;
        }
    }

    private void FastChatSelected(string tag)
    {
        Close();
        if (CanTalk())
            SendMessageToRouter(tag, isQuickChat: true);
    }

    /// <param name="isQuickChat">The message is a text's key, so that the other player reads it in his own language.</param>
    private void SendMessageToRouter(string message, bool isQuickChat)
    {
        var self = Manager.gameData!.selfIndex;
        var shown = isQuickChat ? LocaleManager.I.GetLocaleString(message) : message;
        Manager.ChatLines.Insert(0, new GameChatLine(shown, LocaleManager.I.GetLocaleString("YOU"), self, IsOwn: true));
        Manager.gameBoard!.NewMessage(shown, self);
        if (IsMuted)
            return;
        if (isQuickChat || Manager.gameConfiguration is { gameMode: GameMode.Private } || !ConfigManager.I.GetConfig<BadWordsConfig>().ContainsBadWords(message, LocaleManager.I.GetCurrLangStr()))
            Manager.SendMessageToRouter(new ChatMessage
            {
                Payload = new Chat { activeIndex = self, message = message.Replace('`', '\''), isQuickChat = isQuickChat },
            }, GamePayloadURI.ChatMessage);
        GameReports.Chatted();
        // Beside the board the talk hides nothing.
        if (desk == null)
            Close();
    }

    private void SendEmoji(int number)
    {
        Close();
        if (!CanTalk())
            return;
        var self = Manager.gameData!.selfIndex;
        Manager.gameBoard!.NewEmoji(number, self);
        if (IsMuted)
            return;
        Manager.SendMessageToRouter(new EmojiMessage { Payload = new Emoji { activeIndex = self, emoji = number } }, GamePayloadURI.EmojiMessage);
        GameReports.EmojiSent();
    }

    private static void SendReport(string message) => Network.SendMessageToRouter(new ReportMessage
    {
        RouterHeader = RouterHeader.User,
        PayloadURI = UserPayloadURI.ReportMessage,
        Payload = new Report { gameCode = Opponent?.gameCode, message = message },
    });
}
