/*
 * Shows one running VIP game as a row of the live list. SetInfo draws the whole row from its
 * scroll data, and events about the same room later redraw only the watchers and pips. VipRooms
 * decides what is current: the row looks its room up there by ID, both to refresh itself and to
 * see whether the game can still be watched.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

internal sealed class VipLiveRoomScrollData(LiveRoomInfo liveRoomInfo) : BaseScrollData<VipLiveRoomScrollItem>
{
    /// <summary>
    /// It can be replaced, because the row puts in the object that VipRooms holds when news of the
    /// room arrives.
    /// </summary>
    public LiveRoomInfo liveRoomInfo = liveRoomInfo;

    /// <summary>A picture for the tour: nobody gets there.</summary>
    public bool IsMadeUp { get; init; }
}

/// <summary>Two who play, how they stand or who looks on, and the way there.</summary>
internal sealed class VipLiveRoomScrollItem : RoomRow<VipLiveRoomScrollData>
{
    private readonly ProfileHolder hostPicture = new(60) { HasLevel = false, Start = 0, Top = 0 }, opponentPicture = new(60) { HasLevel = false, Start = 48, Top = 6 };
    private readonly PlayerName host = new() { MostWidth = 96 }, opponent = new() { MostWidth = 96 };
    private readonly Label hostPips = new() { Style = Styles.Label }, opponentPips = new() { Style = Styles.Label };
    private readonly Row pipNode;
    private readonly WatcherFaces watchers = new() { Active = false };
    private readonly Button watchButton;

    public VipLiveRoomScrollItem()
    {
        Height = 116;
        hostPicture.Rim = AvatarRim.Ivory;
        opponentPicture.Rim = AvatarRim.Night;
        // Data is read at the click and not when the row is built, so the button opens the room
        // that the row shows by then.
        watchButton = new Button("VIP_WATCH", () => VipGames.Watch(Data.liveRoomInfo)) { Name = "Watch", Kind = ButtonKind.Second, Format = ButtonSize.Small, Width = 108 };
        pipNode = new Row
        {
            Gap = 7,
            Children =
            {
                new Sprite("checker/ivory") { Size = new Vector2(20) }, hostPips, new Label { Text = ":", Style = Styles.Small }, opponentPips, new Sprite("checker/night") { Size = new Vector2(20) },
            },
        };
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (16, 0),
            Gap = 14,
            Children =
            {
                new Node { Size = new Vector2(108, 66), Children = { opponentPicture, hostPicture } },
                new Column
                {
                    Grow = 1,
                    Gap = 2,
                    Align = Align.Start,
                    Children =
                    {
                        new Row { Gap = 8, Children = { host, new Label { Text = "–", Style = Styles.Small }, opponent } },
                        roomType,
                        new Node { Height = 34, Children = { pipNode, watchers } },
                    },
                },
                new Column { Gap = 6, Children = { stake, watchButton } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Both events carry a room ID. If VipRooms no longer has the room, the row keeps what it
        // last showed.
        eventsToListen[EventType.VipLiveRoomUpdated] = eventsToListen[EventType.VipLiveRoomPipUpdated] = news =>
        {
            if (IsMine(news) && VipRooms.I.GetLiveRoomInfo(Data.liveRoomInfo.roomInfo?.roomID) is { } room)
                ShowCourse(Data.liveRoomInfo = room);
        };
        // The ID in the event is not needed: VipRooms removes the room before it triggers the
        // event, so a fresh lookup already gives the answer.
        eventsToListen[EventType.OnVipRoomDelete] = _ => ShowWhetherItGoesOn();
    }

    /// <summary>While the other list was shown, the game may have ended.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        ShowWhetherItGoesOn();
    }

    /// <summary>
    /// Missing players or terms are replaced by empty objects, so an incomplete room still gets a
    /// row. The stake is shown as payable whatever gold the player has, since watching costs
    /// nothing.
    /// </summary>
    public override void SetInfo(VipLiveRoomScrollData data)
    {
        TakesInput = !data.IsMadeUp;
        var room = data.liveRoomInfo;
        hostPicture.Initialise(room.hostInfo ?? new());
        opponentPicture.Initialise(room.opponentInfo ?? new());
        host.Show(room.hostInfo);
        opponent.Show(room.opponentInfo);
        ShowRoom(room.roomInfo ?? new(), canPay: true);
        ShowCourse(room);
        ShowWhetherItGoesOn();
    }

    /// <summary>
    /// A made-up row keeps its button looking usable, while SetInfo has turned off its input. The
    /// null checks let this run while the row has no data.
    /// </summary>
    private void ShowWhetherItGoesOn() => watchButton.Interactable = Data is { IsMadeUp: true } || VipRooms.I.GetLiveRoomInfo(Data?.liveRoomInfo.roomInfo?.roomID) != null;

    /// <summary>The faces of those who look on take the place of the pips as soon as there is one.</summary>
    private void ShowCourse(LiveRoomInfo room)
    {
        // The watchers must be shown first, because the next line reads whether they are active.
        // Without watchers, pips of 120 and 95 read "120 : 95"; with fewer than two counts the
        // pips stay hidden.
        watchers.Show(room.spectatorInfo ?? []);
        pipNode.Active = !watchers.Active && room.pipInfo is { Count: >= 2 };
        if (!pipNode.Active)
            return;
        hostPips.Text = $"{room.pipInfo![0]}";
        opponentPips.Text = $"{room.pipInfo[1]}";
    }

    private bool IsMine(EventData? news)
    {
        news.GetValue(out string room);
        return room == Data.liveRoomInfo.roomInfo?.roomID;
    }
}
