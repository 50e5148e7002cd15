using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What a player finds in a private room while he is alone there: its code, to be passed on to a friend, and the way into a friend's room. A room in
/// which one friend is awaited lets nobody else in, and shows no code.
/// </summary>
internal sealed class PrivateRoom : Column
{
    private readonly Label privateRoomCode = new() { Style = Styles.Display with { Size = 50, LineHeight = 58, Spacing = 4 } };
    private readonly Spinner privateRoomCodeSpinner = new() { Size = new Vector2(44) };
    private readonly Row waysToShare;
    private readonly Column codeAndWords;
    private readonly Panel panel;
    private readonly Row waitingForFriendContainer;
    private readonly CountDownTimer waitingTimer = new() { Style = Styles.Number, timerParameters = new() { autoFormat = false, unitCounts = 2, shortestFormat = true } };

    public PrivateRoom()
    {
        Gap = 22;
        Align = Align.Stretch;
        waysToShare = new Row
        {
            Gap = 14,
            Children = { new IconButton(Icons.ContentCopy, CopyCode) { Name = "CopyCode" }, RoomSharing.MakeAll(Stage.Current) },
        };
        codeAndWords = new Column
        {
            Gap = 6,
            Align = Align.Stretch,
            Children =
            {
                new Locale("ROOM_CODE") { Style = Styles.Small },
                new Row { Height = 62, Gap = 18, Children = { privateRoomCode, privateRoomCodeSpinner, waysToShare } },
                new Locale(Launch.Current.HasServerToItself ? "FRIENDS_NEED_SERVER" : "ROOM_CODE_INFO") { Style = Styles.Body, Align = Align.Center },
            },
        };
        waitingForFriendContainer = new Row { Gap = 10, Justify = Align.Center, Children = { new Locale("WAITING_FOR_FRIEND") { Style = Styles.Label }, waitingTimer } };
        Children.Add([panel = new Panel { Children = { codeAndWords, waitingForFriendContainer } }, Buttons]);
    }

    /// <summary>The ways out of being alone.</summary>
    public Row Buttons { get; } = new() { Gap = 16 };

    /// <summary>The server names the room a moment after the user has come in.</summary>
    public string? Code
    {
        get => privateRoomCode.Text;
        set
        {
            privateRoomCode.Text = value ?? "";
            waysToShare.Active = !string.IsNullOrEmpty(value);
            privateRoomCodeSpinner.Active = !waysToShare.Active;
        }
    }

    /// <param name="isForOne">The room lets in nobody but a certain friend.</param>
    /// <param name="isAwaited">A friend was asked to come, and has so many seconds to do it; 0 takes the clock away.</param>
    public void WaitForFriend(bool isForOne, bool isAwaited, float seconds)
    {
        codeAndWords.Active = !isForOne;
        waitingForFriendContainer.Active = isAwaited;
        panel.Active = !isForOne || isAwaited;
        waitingTimer.StartTimer(isAwaited ? seconds : 0);
    }

    private void CopyCode()
    {
        Stage.Input.Clipboard.Text = Code!;
        ModalManager.I.OpenFloatMessage("ROOM_CODE_COPIED");
    }
}
