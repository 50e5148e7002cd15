/*
 * Shows one waiting host as a row of the open list, with stake, figures and a button to challenge.
 * SetInfo fills the row from its scroll data. After that only the button changes: events and
 * OnEnable check whether VipRooms still lists the room, and a row whose room is gone stays in
 * place with its button disabled.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

internal sealed class VipOpenRoomScrollData(OpenRoomInfo openRoomInfo) : BaseScrollData<VipOpenRoomScrollItem>
{
    /// <summary>
    /// The button's state depends on finding this object in OpenRoomsInfo, so real rows must carry
    /// the entry taken from there.
    /// </summary>
    public readonly OpenRoomInfo openRoomInfo = openRoomInfo;

    /// <summary>A picture for the tour: nobody gets there.</summary>
    public bool IsMadeUp { get; init; }
}

/// <summary>A host who waits at a table, and the way to challenge the host.</summary>
internal sealed class VipOpenRoomScrollItem : RoomRow<VipOpenRoomScrollData>
{
    private readonly ProfileHolder picture = new(64) { HasLevel = false };
    private readonly PlayerName host = new() { MostWidth = 124 };
    private readonly FigureRow figures = new() { Room = 2 };
    private readonly Button challengeButton;

    public VipOpenRoomScrollItem()
    {
        challengeButton = new Button("VIP_CHALLENGE", () => VipGames.Challenge(Data.openRoomInfo)) { Name = "Challenge", Kind = ButtonKind.Second, Format = ButtonSize.Small, Width = 116 };
        Height = 92;
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (16, 0),
            Gap = 14,
            Children =
            {
                picture,
                new Column { Grow = 1, Gap = 2, Align = Align.Start, Children = { host, roomType } },
                new Column { Gap = 4, Align = Align.End, Children = { stake, figures } },
                challengeButton,
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // VipRooms takes the room off its open list before it triggers either event, so the check
        // already sees the new state.
        eventsToListen[EventType.OnVipRoomJoin] = eventsToListen[EventType.OnVipRoomDelete] = _ => ShowWhetherSomebodyWaits();
    }

    /// <summary>While the other list was shown, another player may have sat down.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        ShowWhetherSomebodyWaits();
    }

    public override void SetInfo(VipOpenRoomScrollData data)
    {
        TakesInput = !data.IsMadeUp;
        var room = data.openRoomInfo.roomInfo ?? new();
        picture.Initialise(data.openRoomInfo.hostInfo ?? new());
        host.Show(data.openRoomInfo.hostInfo);
        // Gold equal to the cost counts as payable, and missing user data as not payable. This
        // affects only how the stake is shown; the button stays usable, and VipGames.Play handles
        // a lack of gold.
        ShowRoom(room, canPay: UserManager.I.userData?.gold >= room.roomCost);
        // A stake that the table lacks brings nothing that could be shown.
        var option = ConfigManager.I.GetBetConfig(room.gameMode, room.roomType, MatchType.None, room.suiteType).GetBetOption(room.roomCost);
        figures.Show(option == null ? [] : ArenaFigures.Of(option, eventsLast: true));
        ShowWhetherSomebodyWaits();
    }

    /// <summary>
    /// Made-up rooms are not in VipRooms, so they are let through by their mark. A row without data
    /// gets a disabled button.
    /// </summary>
    private void ShowWhetherSomebodyWaits() => challengeButton.Interactable = Data is { IsMadeUp: true } || VipRooms.I.OpenRoomsInfo.Contains(Data?.openRoomInfo!);
}
