/*
 * Builds the controls of the talk and opens, closes and fills its windows. Build makes the buttons
 * and both windows and gives them their first place over the board; TakePlace may move them later.
 * The field `shown` names the open window, and the lit buttons, the middle between the players and
 * the list of lines all follow it. ShowMessages makes the list anew from GameManager's lines, in
 * an order that depends on `desk`.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

public sealed partial class ChatUI
{
    /// <summary>
    /// WordsShare is the part of the column, less 40, that one line may fill beside the board: a
    /// column 340 wide gives .84 * 300 = 252.
    /// </summary>
    private const float WindowHeight = 440, OpenSeconds = .2f, OpensFrom = .92f, WordsShare = .84f;

    private readonly Badge unread = new() { Count = 0 };
    private readonly Avatar profileHolder = new() { Size = new Vector2(52) };
    private readonly Label opponentName = new() { Style = Styles.Heading, Grow = 1, MaxLines = 1, Ellipsis = true };
    private readonly Label characterCounter = new() { Style = Styles.Small };
    private readonly Column messages = new() { Gap = 12, Align = Align.Stretch, Padding = (4, 8) };
    /// <summary>
    /// Build sets the controls from here on, so no method that uses them may run before it.
    /// </summary>
    private TextField input = null!;
    private IconButton chatButton = null!, emojiButton = null!, muteButton = null!, sendButton = null!;
    private Row buttons = null!, heading = null!, writing = null!;
    private ScrollArea talk = null!;
    private BgToolTipHandler[] closers = [];
    private Column chatWrapper = null!;
    private EmojiWrapper emojiContainer = null!;

    /// <summary>One of the two, or none. It may still be seen for a moment after that.</summary>
    private Node? shown;

    protected override void Build()
    {
        Inset = 0;
        Children.Add(buttons = new Row
        {
            Children =
            {
                (emojiButton = new IconButton(Icons.EmoticonHappyOutline, EmojiOpen) { Name = "Emojis" }),
                (chatButton = new IconButton(Icons.Chat, ChatOpen) { Name = "Chat", Children = { unread } }),
            },
        });
        KeyTip.AddTo(chatButton, "KEY_CLOSE_TALK", () => IsShown(chatWrapper));
        Children.Add(chatWrapper = MakeWindow());
        Children.Add(emojiContainer = new EmojiWrapper(SendEmoji, FastChatSelected));
        // A tap beside them closes both.
        closers = [new BgToolTipHandler(chatWrapper, chatButton), new BgToolTipHandler(emojiContainer, emojiButton)];
        Children.Add(closers);
        // Comes last, because it places the buttons, both windows, the mute button and the writing
        // row, which must all exist by then.
        StandOverBoard();
    }

    private Column MakeWindow()
    {
        input = new TextField { Grow = 1, Height = 56, Style = Styles.Label, Placeholder = LocaleManager.I.GetLocaleString("WRITE_MESSAGE"), CharacterLimit = GameManager.ChatLimit };
        // Enter takes its own way, since in an empty field it can mean the dice; the send button
        // goes straight to OnSendPressed.
        input.Submitted += _ => OnEnter();
        input.Changed += ShowLength;
        // Gives the counter its zero before anything is typed.
        ShowLength("");
        return new Column
        {
            Padding = 16,
            Gap = 12,
            Align = Align.Stretch,
            Pivot = new Vector2(.92f, 1),
            Surface = new PanelSurface(),
            CatchesPointer = true,
            Active = false,
            Children =
            {
                (heading = new Row
                {
                    Gap = 12,
                    Children = { new AvatarButton(profileHolder, OnClickOpponentProfile) { Name = "Opponent", Sound = null }, opponentName, (muteButton = new IconButton(Icons.VolumeHigh, ToggleMuteTextChat) { Name = "Mute" }), new IconButton(Icons.Close, Close) },
                }),
                (writing = new Row
                {
                    Gap = 8,
                    Children =
                    {
                        new Row { Grow = 1, Height = 56, Gap = 10, Padding = (16, 0), Surface = new WellSurface(16), Children = { input, characterCounter } },
                        (sendButton = new IconButton(Icons.Send, OnSendPressed) { Name = "Send" }),
                    },
                }),
                (talk = new ScrollArea { Grow = 1, Content = messages }),
            },
        };
    }

    /// <summary>
    /// A window that is fading out counts as closed: Close clears `shown` at once, while Active
    /// stays true until the fade has ended.
    /// </summary>
    private bool IsShown(Node window) => shown == window && window.Active;

    private void Open(Node window)
    {
        Close();
        shown = window;
        // The window may still be fading out from a moment ago, or from the Close above. That fade
        // would pull Alpha to 0 against the new one.
        Stage.Tweens.KillAll(window);
        window.Active = true;
        window.Scale = new Vector2(OpensFrom);
        window.Alpha = 0;
        window.ScaleTo(1, OpenSeconds).With(Eases.OutBack);
        window.FadeTo(1, OpenSeconds);
        LightButtons();
        // TakePlace sets `desk` only where there is a Middle, so it cannot be null here.
        if (desk != null)
            Middle!.Let(window);
        // Only a hint: OnSendPressed asks IsBlocked itself and answers with a message.
        sendButton.LooksOff = IsBlocked;
    }

    private void Close(Node window)
    {
        if (!IsShown(window))
            return;
        shown = null;
        LightButtons();
        Middle?.Let(null);
        // The window has to stay active to be seen fading. Whether it goes is decided at the end,
        // so one that has become `shown` again by then stays.
        window.FadeTo(0, OpenSeconds).OnDone(() => window.Active = shown == window);
    }

    private void LightButtons() => (chatButton.IsLit, emojiButton.IsLit) = (shown == chatWrapper, shown == emojiContainer);

    private void ShowOpponent()
    {
        if (Opponent is not { } opponent)
            return;
        opponentName.Text = opponent.name ?? "";
        profileHolder.Show(opponent);
    }

    /// <summary>The newest line stands beside the place where the next one is written: under it, or in the column over it.</summary>
    private void ShowMessages()
    {
        // A hidden list is not kept up to date. Whoever opens the window has to call this after
        // Open.
        if (!IsShown(chatWrapper))
            return;
        muteButton.LooksOff = IsMuted;
        messages.Children.Clear();
        var canReport = true;
        foreach (var line in Manager.ChatLines)
        {
            // One flag is enough: it stands at the last thing that the other player wrote.
            var report = canReport && !line.IsOwn ? () => AskToReport(line.Message) : (Action?)null;
            // The lines run from the newest to the oldest. With own, other, other, the first
            // leaves canReport true, the second gets the flag and makes it false, and the third
            // gets none.
            canReport &= line.IsOwn;
            if (desk == null)
                messages.Children.Add(new ChatRow(line, report));
            else
                messages.Children.Insert(0, new ChatWords(line, WordsShare * (desk.Column.Width - 40), report));
        }
        if (Manager.ChatLines.Count == 0)
            messages.Children.Add(new Locale("NO_MESSAGES") { Style = Styles.Body, Align = Align.Center });
        // Beside the board a few short lines would hang at the top, so the column is made at least
        // as high as the scroll area and filled from its end, next to the writing row.
        messages.MinHeight = desk == null ? 0 : talk.Height;
        messages.Justify = desk == null ? Align.Start : Align.End;
        // The newest line is the last one beside the board and the first one over it, so the list
        // is scrolled to that end.
        talk.Offset = desk == null ? 0 : talk.MaxOffset;
    }

    private void ShowLength(string text) => characterCounter.Text = string.Create(CultureInfo.InvariantCulture, $"{text.Length} / {GameManager.ChatLimit}");

    /// <summary>
    /// The badge and the number that OnNewMsg adds to are set together, so they cannot differ.
    /// </summary>
    private void CountUnread(int count) => unread.Count = unreadMsgCount = count;
}
