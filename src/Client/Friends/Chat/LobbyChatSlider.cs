/*
 * Shows a friend's new line on a banner that slides in, stays five seconds and slides out.
 * Initialize decides whether news goes on the banner or into the waiting list, and Show starts the
 * slide and the timer. Hide leads to HideDone, which frees the banner and opens it again for the
 * next one waiting. infoData tells whether the banner is taken, so it must be null before the next
 * news is handed over.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>The line that a friend has just written.</summary>
public sealed class EventLobbyChatSliderData(LobbyChatMessage message) : ModalData
{
    /// <summary>
    /// A buddy is looked up by game code, anyone else by social id. GetFriendData answers an
    /// unknown id with a nameless "Player", so friend is never null.
    /// </summary>
    public readonly FriendScrollData friend = FriendsManager.I.GetFriendData(FriendsManager.I.IsGameBuddy(message.gameCode) ? message.gameCode! : message.fbID ?? "");
    public readonly string text = LobbyChatWords.Of(message);
}

/// <summary>
/// A friend's line on a banner over whatever screen is there. While it shows, more of the same friend takes its place, and what others write waits
/// until it has gone: one line for each.
/// </summary>
public sealed class LobbyChatSlider : BaseModal
{
    private const float SlideSeconds = .25f, StaySeconds = 5;

    private readonly Avatar profileHolder = new() { Size = new Vector2(60) };
    private readonly Label playerName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly Label infoText = new() { Style = Styles.Small with { Color = Styles.Body.Color }, MaxLines = 1, Ellipsis = true };
    /// <summary>
    /// Holds at most one entry for each friend, since Initialize removes the older one before it
    /// adds.
    /// </summary>
    private readonly List<EventLobbyChatSliderData> pendingInfoData = [];
    private EventLobbyChatSliderData? infoData;
    private TimedCall? closeSeq;

    protected internal override bool PassesBy => true;

    public override void Initialize(ModalData? data)
    {
        var news = (EventLobbyChatSliderData)data!;
        // Taken by someone else: the news waits. The same friend falls through and overwrites the
        // text in place.
        if (infoData != null && infoData.friend.UniqueId != news.friend.UniqueId)
        {
            // The newer line also goes to the end. If A1 and B1 wait and A2 comes, the order
            // becomes B1, A2.
            pendingInfoData.RemoveAll(other => other.friend.UniqueId == news.friend.UniqueId);
            pendingInfoData.Add(news);
            return;
        }
        infoData = news;
        profileHolder.Show(news.friend.GetPlayerMiniInfo());
        profileHolder.Level = 0;
        playerName.Text = news.friend.name;
        infoText.Text = news.text;
    }

    public override void Show()
    {
        // The banner is up and its end is planned, so new text does not slide in again or lengthen
        // the five seconds.
        if (Active && closeSeq is { IsPlanned: true })
            return;
        Active = true;
        TakePlace();
        AudioManager.I.PlayEffect(AudioClipNames.swoosh);
        // A slide out still running would end in HideDone and clear the banner that is just coming
        // back.
        hideSeq?.Kill();
        container.Shift = Outside;
        showSeq = new Sequence().Join(container.ShiftTo(Vector2.Zero, SlideSeconds).With(Eases.OutBack));
        closeSeq = After(StaySeconds, CloseModal);
    }

    public override void Hide()
    {
        closeSeq?.Cancel();
        showSeq?.Kill();
        hideSeq?.Kill();
        hideSeq = new Sequence().Join(container.ShiftTo(Outside, SlideSeconds).With(Eases.InBack)).Call(HideDone);
    }

    public override void HideDone()
    {
        LeaveLayer();
        // Must come before OpenModal below, or Initialize would take the banner for occupied and
        // put the next news back in the list.
        infoData = null;
        // Lets go of the pause that LobbyChatNotice may have set before opening the banner.
        // Without this the waitlist would stay held.
        WaitlistManager.I.tempPause = false;
        if (pendingInfoData is not [var next, ..])
            return;
        pendingInfoData.RemoveAt(0);
        ModalManager.I.OpenModal(ModalNames.LobbyChatSlider, next);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.UpdateLobbyChatNewMsgCount] = _ =>
        {
            // The waiting ones go first, so that closing the banner does not bring up a line
            // already read. Without current chats the count is null, not 0, and nothing counts as
            // read.
            pendingInfoData.RemoveAll(IsRead);
            if (infoData is { } shown && IsRead(shown))
                ModalManager.I.CloseModal(this);
        };
    }

    protected override void Build() => Children.Add(container = new Row
    {
        Padding = (14, 10, 14, 10),
        Gap = 12,
        Surface = new ToastSurface(),
        CatchesPointer = true,
        Children =
        {
            profileHolder,
            new Column { Grow = 1, Align = Align.Start, Children = { playerName, infoText } },
            new Button("REPLY", OnReply) { Name = "Reply", Kind = ButtonKind.Second, Format = ButtonSize.Small },
        },
    });

    /// <summary>The window may be dragged at any moment, and a game may end.</summary>
    protected override void Update() => TakePlace();

    private void TakePlace() => GameToast.Put(container, ModalManager.I.FindToastPlace());

    /// <summary>
    /// A full stage width to the side, to the left when mirrored, so the banner starts and ends out
    /// of sight.
    /// </summary>
    private Vector2 Outside => new(IsMirrored ? -Stage.Size.X : Stage.Size.X, 0);

    /// <summary>The player has opened the conversation by another way.</summary>
    private static bool IsRead(EventLobbyChatSliderData news) => LobbyChats.Current?.GetLobbyMessageCount(LobbyChats.KeyOf(news.friend)) == 0;

    private void OnReply()
    {
        // Open does nothing but report when the connection is missing; the banner closes either
        // way.
        if (infoData is { } data)
            LobbyChatOpeners.Open(data.friend);
        CloseModal();
    }
}
