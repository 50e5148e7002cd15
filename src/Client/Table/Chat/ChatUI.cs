/*
 * Decides who may talk and when, and what follows a press, an event or a report. The buttons lead
 * to ChatOpen and EmojiOpen, which ask for permission before they call Open; events refresh the
 * list, count unread lines or show the buttons. Silence and reports are marks in GamePrefs, kept
 * for each opponent under his gameCode, and the sending methods read them at each message. The
 * game's state is read from GameManager at each call.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Talk between two players on a server: lines that they write, ready-made ones and little faces. A player can be silenced, and reported for
/// what he wrote.
/// </summary>
public sealed partial class ChatUI : BaseComponent
{
    private int unreadMsgCount;

    /// <summary>After the game its result covers the talk.</summary>
    public bool IsOpen => Manager.gameState != GameState.Over && (IsShown(chatWrapper) || IsShown(emojiContainer));

    private static GameManager Manager => GameManager.I;
    private static PlayerData? Opponent => Manager.gameData?.GetOpponentPlayer();

    /// <summary>
    /// Without user data, an opponent or his code, nobody counts as blocked.
    /// </summary>
    private static bool IsBlocked => UserManager.I.userData is { } user && Opponent?.gameCode is { } code && user.blockedUsers.Contains(code);

    /// <summary>
    /// While this is set, the user's lines and faces still appear on his own board, but the sending
    /// methods return before anything goes out.
    /// </summary>
    private static bool IsMuted
    {
        get => HasMark(Prefs.ChatBlock);
        set => SetMark(Prefs.ChatBlock, value);
    }

    private static bool IsReported
    {
        get => HasMark(Prefs.ReportBlock);
        set => SetMark(Prefs.ReportBlock, value);
    }

    /// <summary>
    /// Close(Node) returns at once for a window that is not shown, so this may be called at any
    /// time.
    /// </summary>
    public void Close()
    {
        Close(chatWrapper);
        Close(emojiContainer);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CloseChatModal] = _ => Close(chatWrapper);
        eventsToListen[EventType.CloseEmojiModal] = _ => Close(emojiContainer);
        // SpeechBubble raises this when it shows words, not when it shows a face.
        eventsToListen[EventType.NewMessage] = _ => ShowMessages();
        // The event has to carry the sender's index as EventData<int>; without it this line
        // throws.
        eventsToListen[EventType.OnChatMsg] = data => OnNewMsg(((EventData<int>)data!).value);
        eventsToListen[EventType.HideMatchingScreen] = _ => ShowButtons();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ShowButtons();
    }

    /// <summary>Only two players on a server have an opponent to talk to.</summary>
    internal void ShowButtons()
    {
        // A configuration that is still null fails the pattern too, so the buttons stay hidden
        // until HideMatchingScreen asks again.
        var talks = Manager.gameConfiguration is { isSpectator: false } && Manager.Kind.IsAgainstPeople;
        buttons.Active = talks;
        chatButton.Active = talks && FeatureManager.I.IsNonFeatureComponentVisible("GameChatButton");
        // Without its button an open window could not be closed by it any more.
        if (!talks)
            Close();
    }

    private void OnClickOpponentProfile()
    {
        Close();
        if (Opponent is { } opponent)
            PlayerProfile.Open(opponent.index);
    }

    /// <summary>
    /// Unlike the emoji window, this one also opens for a blocked opponent: the lines can be read,
    /// and only sending is refused.
    /// </summary>
    private void ChatOpen()
    {
        if (IsShown(chatWrapper))
            Close();
        else if (CanTalk())
            AskForChat(() =>
            {
                CountUnread(0);
                ShowOpponent();
                // Has to come before ShowMessages, which does nothing while the window is not
                // shown.
                Open(chatWrapper);
                ShowMessages();
                Stage.Input.SetFocus(input);
            });
    }

    private void EmojiOpen()
    {
        if (IsShown(emojiContainer))
            Close();
        else if (IsBlocked)
            Say("PLAYER_IS_BLOCKED");
        else if (CanTalk())
            Open(emojiContainer);
    }

    /// <summary>Users who have switched the chat off are asked before they get it back.</summary>
    private static void AskForChat(Action open)
    {
        // The default is true, so a user who has never chosen is not asked. Otherwise `open` waits
        // for his YES, and with NO nothing opens.
        if (GamePrefs.GetBool(Prefs.GameChatOption, true))
        {
            open();
            return;
        }
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "WANT_GAME_CHAT",
            message = "REALLY_WANT_GAME_CHAT",
            greenBtnName = "YES",
            greenBtnAction = _ =>
            {
                ModalManager.I.CloseCommonModal();
                GamePrefs.SetBool(Prefs.GameChatOption, true);
                GamePrefs.Flush();
                open();
            },
            redBtnName = "NO",
            redBtnAction = _ => ModalManager.I.CloseCommonModal(),
        });
    }

    private void OnNewMsg(int sender)
    {
        // While gameData is null the comparison is with null, so any sender counts as the other
        // player.
        if (sender != Manager.gameData?.selfIndex && !IsShown(chatWrapper))
            CountUnread(unreadMsgCount + 1);
    }

    private void ToggleMuteTextChat()
    {
        IsMuted = !IsMuted;
        // Hearing him again also takes the report mark away, so the next flag asks to report and
        // not to take a report back.
        if (!IsMuted)
            IsReported = false;
        ShowMessages();
        Say(IsMuted ? "CHAT_MUTED" : "CHAT_UNMUTED");
    }

    private void AskToReport(string message)
    {
        // Read once, so that the answer does what the question said even if the mark changes while
        // it is open.
        var reports = !IsReported;
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = reports ? "REPORT_QUES" : "UNREPORT_QUES",
            message = $"{LocaleManager.I.GetLocaleString(reports ? "REPORT_MESSAGE_QUES" : "UNREPORT_MESSAGE_QUES")}\n\"{message}\"",
            greenBtnName = "NO",
            greenBtnAction = _ => ModalManager.I.CloseCommonModal(),
            redBtnName = "YES",
            redBtnAction = _ =>
            {
                ModalManager.I.CloseCommonModal();
                // Taking a report back only clears the two marks; no message is sent for it.
                if (reports)
                    SendReport(message);
                // A player who is reported is also silenced.
                IsReported = IsMuted = reports;
                ShowMessages();
            },
        });
    }

    /// <summary>While the players are still on their way to the table there is no opponent to hear it.</summary>
    private static bool CanTalk() => Manager.gameState is GameState.Toss or GameState.Active or GameState.Over && !GameBoard.TellIfCutOff();

    private static bool HasMark(string mark) => Opponent is { gameCode: { Length: > 0 } code } && GamePrefs.GetInt(mark + code) == 1;

    private static void SetMark(string mark, bool isSet)
    {
        // Without a code the mark alone would be the key, and all such opponents would share it.
        if (Opponent is not { gameCode: { Length: > 0 } code })
            return;
        // A mark that is taken away leaves no key behind, so only marked opponents take up room.
        if (isSet)
            GamePrefs.SetInt(mark + code, 1);
        else
            GamePrefs.DeleteKey(mark + code);
        GamePrefs.Flush();
    }

    private static void Say(string message) => ModalManager.I.OpenFloatMessage(message);
}
