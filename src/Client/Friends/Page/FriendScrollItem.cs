/*
 * Shows one person as a row whose line of text and buttons depend on the tab written into the
 * data. Build makes the controls once, and SetInfo then fills them, so Build has to run first. The
 * handlers of the buttons read Data when they are pressed, and pass the work on to the chats, the
 * friends manager or the modals. The row also asks the page around it whether its conversation is
 * open, and is lit if so.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Friends;

/// <summary>One person on the friends page or among those to be invited, with what can be done together.</summary>
public sealed class FriendScrollItem : AbstractBaseScrollItem<FriendScrollData>, IClickable
{
    private readonly ProfileHolder profileHolder = new(60) { HasLevel = false };
    private readonly Label displayName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly LevelPlate level = new();
    private readonly Locale line = new() { Style = Styles.Small, MaxLines = 1, Ellipsis = true };
    private readonly Badge unread = new() { Count = 0 };
    private IconButton chatButton = null!, clearButton = null!, addBuddyButton = null!;
    private Button actionButton = null!;

    /// <summary>Where the friend is, as the key of a text.</summary>
    public static string GetLocationByGameModeAndType(GameMode gameMode) => gameMode switch
    {
        GameMode.Offline or GameMode.None => "IN_THE_LOBBY",
        GameMode.Public => "PLAYING_1VS1",
        GameMode.ZidaVuva => "PLAYING_EVENT",
        GameMode.Private => "PLAYING_VTH_FRIENDS",
        _ => "",
    };

    /// <summary>
    /// Sets the shared controls both ways, on and off, so that nothing of a friend shown before
    /// stays behind in the row.
    /// </summary>
    public override void SetInfo(FriendScrollData data)
    {
        var (isChat, isRecent) = (data.currentTab == FriendType.LobbyChat, data.currentTab == FriendType.Recents);
        // A user who hides himself sees nobody as online either; FriendLists.Present groups people
        // by the same condition, so row and heading agree.
        var isOnline = data.online && !FriendsManager.IsHidden;
        profileHolder.Initialise(data.GetPlayerMiniInfo());
        // Recent opponents get null, neither online nor away, because their line tells of a result
        // and not of a place.
        profileHolder.IsOnline = isRecent ? null : isOnline;
        displayName.Text = data.name;
        level.Active = data.level > 0;
        level.Text = $"{data.level}";
        // Among people to be invited there is no FriendsPage above the row; the lookup then gives
        // null, and the row stays unlit.
        Surface = new PanelSlice(data.isFirst, data.isLast, IsLit: FindParent<FriendsPage>()?.IsTalkingTo(data) == true);

        if (isChat)
            ShowLastMessage(data);
        else if (isRecent)
            ShowResult(data.amtWonOrLost);
        else
            (line.Active, line.Color) = (ShowPlace(isOnline, data.gameMode), null);

        // Among recent opponents this decides between two buttons: a friend can be challenged,
        // another can be asked to be a buddy if asking is allowed at all. The chat list shows
        // neither, but chat and clear.
        var isFriend = FriendsManager.I.IsGameBuddy(data.gameCode) || FriendsManager.I.IsFbFriend(data.fbid);
        unread.Count = LobbyChats.Current?.GetLobbyMessageCount(LobbyChats.KeyOf(data)) ?? 0;
        chatButton.Active = !isRecent;
        clearButton.Active = isChat;
        addBuddyButton.Active = isRecent && !isFriend && FriendsManager.CanAskPlayers;
        addBuddyButton.LooksOff = !FriendsManager.CanAsk(data.gameCode);
        actionButton.Active = !isChat && (!isRecent || isFriend);
        // The button only looks off here. OnActionBtnClicked tests both conditions again, since a
        // blocked friend is answered with a message and an invited one with nothing.
        actionButton.LooksOff = Blocking.IsUserBlocked(data.gameCode) || IsInvited(data) ? true : null;
    }

    /// <summary>The whole row opens a conversation in their list, and elsewhere what its picture opens.</summary>
    public void OnClick(PointerEvent pointer)
    {
        if (Data.currentTab == FriendType.LobbyChat)
            LobbyChatOpeners.Open(Data);
        else
            profileHolder.Press();
    }

    protected override void Build()
    {
        Height = 84;
        CatchesPointer = true;
        chatButton = new IconButton(Icons.Chat, () => LobbyChatOpeners.Open(Data)) { Name = "Chat", Size = new Vector2(52), Children = { unread } };
        clearButton = new IconButton(Icons.Close, OnClearChat) { Name = "Clear", Size = new Vector2(44) };
        addBuddyButton = new IconButton(Icons.AccountPlus, OnClickAddBuddy) { Name = "AddBuddy", Size = new Vector2(52) };
        actionButton = new Button("CHALLENGE", OnActionBtnClicked) { Name = "Challenge", Kind = ButtonKind.Second, Format = ButtonSize.Small };
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (16, 0),
            Gap = 12,
            Children =
            {
                profileHolder,
                new Column
                {
                    Grow = 1,
                    Align = Align.Start,
                    Gap = 2,
                    Children = { new Row { Gap = 10, Children = { displayName, level } }, line },
                },
                addBuddyButton, chatButton, clearButton, actionButton,
            },
        });
    }

    /// <summary>
    /// Returns whether the line is to be seen at all: someone away has no place, and the row closes
    /// up around his name.
    /// </summary>
    private bool ShowPlace(bool isOnline, GameMode place)
    {
        line.SetLocaleText(isOnline ? GetLocationByGameModeAndType(place) : "");
        return isOnline;
    }

    /// <summary>
    /// Needs LobbyChats.Current, which holds for rows from FriendLists.Chats, as that gives no rows
    /// without it. The message at index 0 is the one shown, the same that Chats sorts by; an empty
    /// conversation gives an empty line.
    /// </summary>
    private void ShowLastMessage(FriendScrollData data)
    {
        var key = LobbyChats.KeyOf(data);
        line.Active = true;
        line.Color = LobbyChats.Current!.GetLobbyMessageCount(key) > 0 ? Palette.Brass300 : null;
        line.Text = LobbyChats.Current.GetChatMessages(key) is [var last, ..] ? LobbyChatWords.Of(last) : "";
    }

    /// <summary>
    /// The sign picks the words and the colour, so the number itself goes without it: -1500 is
    /// shown in red as YOU_LOST_GOLD with 1500. Zero has words of its own and no amount.
    /// </summary>
    private void ShowResult(long amount)
    {
        line.Active = true;
        line.Color = amount switch { 0 => null, > 0 => Palette.Jade300, _ => new SKColor(0xFFFF9C90) };
        if (amount == 0)
            line.SetLocaleText("PRI_GAME");
        else
            line.SetLocaleText(amount > 0 ? "YOU_WON_GOLD" : "YOU_LOST_GOLD", ("NMBR", NumberFormatter.ToSimpleK(Math.Abs(amount))));
    }

    /// <summary>The user waits for this very friend already.</summary>
    private static bool IsInvited(FriendScrollData data) => GameManager.I is { gameState: GameState.Matching, gameConfiguration: { } game } && game.challengedGameCode == data.gameCode && data.gameCode != "";

    private void OnActionBtnClicked()
    {
        if (Blocking.IsUserBlocked(Data.gameCode))
            ModalManager.I.OpenFloatMessage("PLAYER_IS_BLOCKED");
        else if (!IsInvited(Data))
        {
            // Whoever hopes for a rematch hears of it before the next game begins.
            EventManager.I.TriggerEvent(EventType.OnChallengeFriend);
            FriendsManager.Challenge(Data);
            ModalManager.I.CloseModalByName(ModalNames.AllFriendsModal);
        }
    }

    private void OnClickAddBuddy() => FriendsManager.I.SendBuddyRequest(Data.gameCode);

    private void OnClearChat()
    {
        // Keeps the friend whose button was pressed. The answer comes later, and by then Data may
        // belong to someone else.
        var friend = Data;
        ModalManager.I.OpenAreYouSure("CLEAR_LOBBY_CHAT", "CLEAR_LOBBY_CHAT_SURE", () => LobbyChats.Current?.ClearConversation(friend));
    }
}
