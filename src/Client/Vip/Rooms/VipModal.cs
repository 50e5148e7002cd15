using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

public sealed class VipModalData : ModalData
{
    /// <summary>0 for the open tables, 1 for the games to watch.</summary>
    public int defaultTabIndex { get; init; }

    /// <summary>Once the room shows.</summary>
    public Action? showDoneCallback { get; init; }

    /// <summary>The player comes in from the lobby, and not from a game.</summary>
    public bool showEntryAnimation { get; init; }
}

/// <summary>The room of the VIP tables: who waits at one, whose game can be watched, and the way to a table of one's own.</summary>
public sealed partial class VipModal : BaseModal
{
    /// <summary>The page fades in. A curtain that opened meanwhile would never have been closed.</summary>
    private const float CurtainHangsSeconds = .3f;

    private VipModalData launch = new();
    private bool knowsRooms; // the server has told of them since the player came
    private bool awaitsTour;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        launch = data as VipModalData ?? new();
        curtain.Active = launch.showEntryAnimation;
        awaitsTour = launch.showEntryAnimation && !GamePrefs.GetBool(Prefs.VipScreenFtueShown);
        ShowGuestGames();
        ShowRooms(enters: true);
        tabs.OnTabSelection(launch.defaultTabIndex, sound: false);
    }

    public override void ShowDone()
    {
        base.ShowDone();
        if (launch.showEntryAnimation)
        {
            AudioManager.I.PlayEffect(AudioClipNames.vipIntro);
            curtain.Close();
            curtain.OpenSlowly().Delay(CurtainHangsSeconds).OnDone(() =>
            {
                curtain.Active = false;
                TourOnce();
            });
        }
        launch.showDoneCallback?.Invoke();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.VipRoomsFetched] = _ =>
        {
            knowsRooms = true;
            ShowRooms(enters: openRooms.Count + liveRooms.Count == 0);
        };
        eventsToListen[EventType.VipOpenRoomAdded] = news =>
        {
            news.GetValue(out OpenRoomInfo room);
            Add(openRooms, new VipOpenRoomScrollData(room));
        };
        eventsToListen[EventType.VipLiveRoomAdded] = news =>
        {
            news.GetValue(out LiveRoomInfo room);
            Add(liveRooms, new VipLiveRoomScrollData(room));
        };
        eventsToListen[EventType.OnVipRoomDelete] = _ => CountRooms();
        eventsToListen[EventType.VipDataUpdated] = eventsToListen[EventType.VipGuestDataUpdate] = _ => ShowGuestGames();
    }

    /// <summary>The server tells of the rooms as long as the player looks at them.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        knowsRooms = false;
        VipRooms.I.ClearRooms();
        VipRooms.SubscribeToVipUpdates();
        PayloadSender.Send(UserPayloadURI.VipGuestData);
        var interval = ConfigManager.I.GetConfig<VipConfig>().GetRefreshIntervalInSeconds();
        Every(interval, VipRooms.RequestVipRoomsData, firstAfter: interval);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!Stage.IsQuitting)
            VipRooms.UnSubscribeToVipUpdates();
    }

    /// <summary>During the tour the lists stand still. It ends with all that there is by then.</summary>
    private void ShowRooms(bool enters)
    {
        if (tour.IsUnderWay)
            return;
        var open = VipRooms.I.GetSortedOpenRoomsInfo().ToArray();
        if (openRooms.Records.OfType<VipOpenRoomScrollData>().Zip(open).Any(static pair => pair.First.openRoomInfo.roomInfo?.roomID != pair.Second.roomInfo?.roomID))
            openRooms.CoverForAMoment();
        openRooms.Show(open.Select(static room => new VipOpenRoomScrollData(room)), enters);
        liveRooms.Show(VipRooms.I.GetSortedLiveRoomsInfo().Select(static room => new VipLiveRoomScrollData(room)), enters);
        CountRooms();
        TourOnce();
    }

    private void Add(RoomList rooms, BaseScrollData room)
    {
        if (!tour.IsUnderWay)
            rooms.Add(room);
        CountRooms();
    }

    private static void OnClickHost()
    {
        if (VipManager.I is { CanPlayVipGame: true })
            ModalManager.I.OpenModal(ModalNames.VipHostModal);
        else
            ModalManager.I.OpenVipSubscriptionPerksModal("vip_lobby");
    }

    private static void OnClickKey()
    {
        if (VipManager.I is { IsVipActive: true })
            ModalManager.I.OpenModal(ModalNames.VipBenefitsModal);
        else
            ModalManager.I.OpenVipSubscriptionPerksModal("vip_lobby");
    }
}
