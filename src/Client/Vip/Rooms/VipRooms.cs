/*
 * Holds the open and live VIP rooms and keeps them in step with the server. The static methods
 * only send requests; whatever comes back enters through OnMessage, which passes each message to a
 * handler. A handler changes the lists first and triggers its event afterwards, so that the modal
 * and its rows, which read the lists again on an event, find the new state. The sorted views are
 * computed anew at each call.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Vip;

/// <summary>The rooms of the VIP club as the server tells of them: those where a host waits, and those where a game is played. They are kept
/// fresh only while the player looks at them.</summary>
public sealed class VipRooms : Singleton<VipRooms>
{
    /// <summary>
    /// ClearRooms and a full fetch put new lists in place of the old ones, so read the property
    /// again instead of keeping a list.
    /// </summary>
    public List<OpenRoomInfo> OpenRoomsInfo { get; private set; } = [];
    public List<LiveRoomInfo> LiveRoomsInfo { get; private set; } = [];

    /// <summary>At so many tables a host waits whom the player could challenge.</summary>
    public int TablesThatWait { get; private set; }

    public static void SubscribeToVipUpdates() => PayloadSender.Send(VipPayloadURI.SubscribeToVipUpdates, new WireMessage(), RouterHeader.VipGame);

    public static void UnSubscribeToVipUpdates() => PayloadSender.Send(VipPayloadURI.UnSubscribeToVipUpdates, new WireMessage(), RouterHeader.VipGame);

    /// <summary>
    /// Returns nothing: the rooms arrive later as a VipRoomsDataMessage in OnMessage. VipModal
    /// repeats this request at an interval while it is enabled.
    /// </summary>
    public static void RequestVipRoomsData() => PayloadSender.Send(VipPayloadURI.GetVipRoomsData, new EmptyRequest(), RouterHeader.VipGame);

    /// <summary>A membership may have been bought or ended elsewhere while the program was away.</summary>
    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        if (UserManager.I.userData != null)
            PayloadSender.Send(UserPayloadURI.VipData);
    }

    public void OnMessage(WireMessage message)
    {
        // Each pattern also demands the payload, or the room ID for a deletion. A message without
        // it, or of another type, is passed over silently.
        switch (message)
        {
            case VipRoomsDataMessage { Payload: { } rooms }: OnGetVipRoomsData(rooms); break;
            case VipRoomCreateMessage { Payload: { } room }: OnVipRoomCreate(room); break;
            case VipRoomLiveMessage { Payload: { } room }: OnVipRoomLive(room); break;
            case VipRoomDelMessage { Payload.RoomID: { } room }: OnVipRoomDelete(room); break;
            case VipRoomSpectatorAdditionMessage { Payload: { } news }: OnVipRoomSpectatorAddition(news); break;
            case VipRoomSpectatorRemoveMessage { Payload: { } news }: OnVipRoomSpectatorRemove(news); break;
            case VipRoomPipCountUpdateMessage { Payload: { } news }: OnVipRoomPipCountUpdate(news); break;
            case VipBetViewersMessage { Payload: { } viewers }: EventManager.I.TriggerEvent(EventType.OnVipBetViewersUpdate, viewers.BetViewersCount); break;
            case VipNotifCountResponseMessage { Payload: { } count }:
                // This number comes from the server by itself. It is not counted from
                // OpenRoomsInfo, and ClearRooms leaves it alone.
                TablesThatWait = (int)count.notifCount;
                EventManager.I.TriggerEvent(EventType.VipNotifUpdate, TablesThatWait);
                break;
        }
    }

    /// <summary>
    /// No event is triggered, so the caller must redraw if the rooms are on show.
    /// </summary>
    public void ClearRooms() => (OpenRoomsInfo, LiveRoomsInfo) = ([], []);

    public LiveRoomInfo? GetLiveRoomInfo(string? id) => LiveRoomsInfo.Find(room => room.roomInfo?.roomID == id);

    /// <summary>Those first that the player can pay for, the dearest of them before the others; for the same stake the hosts who play about as well.</summary>
    public IEnumerable<OpenRoomInfo> GetSortedOpenRoomsInfo() => Sort(OpenRoomsInfo, static room => (room.roomInfo, room.hostInfo));

    /// <summary>
    /// Only the host's rating counts for the order here; the opponent's plays no part.
    /// </summary>
    public IEnumerable<LiveRoomInfo> GetSortedLiveRoomsInfo() => Sort(LiveRoomsInfo, static room => (room.roomInfo, room.hostInfo));

    /// <summary>
    /// The read function picks terms and host out of either kind of room, so both lists share one
    /// order. Without user data, gold and rating count as 0.
    /// </summary>
    private static List<T> Sort<T>(IEnumerable<T> rooms, Func<T, (RoomInfo? Terms, PlayerMiniInfo? Host)> read)
    {
        var user = UserManager.I.userData;
        var (gold, rating) = (user?.gold ?? 0, user?.ratingData?.Rating ?? 0);
        // With 1000 gold and a rating of 1500, stakes of 5000, 500 (host 1800), 500 (host 1400)
        // and 1000 come out as 1000, 500 (1400), 500 (1800), 5000. Rooms beyond the player's gold
        // also go from dearest down, but equal stakes among them keep their order, since the last
        // key is 0 and the sort is stable. The result is a new list, so later changes to the rooms
        // do not disturb it.
        return [.. rooms.OrderBy(room => GetCost(room) > gold).ThenByDescending(GetCost)
            .ThenBy(room => GetCost(room) > gold || read(room).Host?.ratingData is not { } host ? 0 : Math.Abs(host.Rating - rating))];

        long GetCost(T room) => read(room).Terms?.roomCost ?? 0;
    }

    private void OnGetVipRoomsData(VipRoomsData rooms)
    {
        (OpenRoomsInfo, LiveRoomsInfo) = (rooms.OpenRoomsData ?? [], rooms.LiveRoomsData ?? []);
        // Lists missing from the answer have become empty ones by now, so both loops can run.
        OpenRoomsInfo.ForEach(static room => ProfileManager.I.UpdateCachedProfile(room.hostInfo));
        LiveRoomsInfo.ForEach(Meet);
        EventManager.I.TriggerEvent(EventType.VipRoomsFetched);
    }

    private void OnVipRoomCreate(VipRoomCreate room)
    {
        OpenRoomsInfo.Add(room);
        ProfileManager.I.UpdateCachedProfile(room.hostInfo);
        // The type is named because listeners read the value as OpenRoomInfo, not as the message's
        // own type.
        EventManager.I.TriggerEventNew<OpenRoomInfo>(EventType.VipOpenRoomAdded, room);
    }

    private void OnVipRoomLive(VipRoomLive room)
    {
        LiveRoomsInfo.Add(room);
        Meet(room);
        // The room moves from one list to the other before both events go out: the first brings
        // the new live row, the second makes the open row disable its button.
        RemoveOpenRoom(room.roomInfo?.roomID);
        EventManager.I.TriggerEventNew<LiveRoomInfo>(EventType.VipLiveRoomAdded, room);
        EventManager.I.TriggerEvent(EventType.OnVipRoomJoin, room.roomInfo?.roomID ?? "");
    }

    private void OnVipRoomDelete(string id)
    {
        // The ID may belong to either list, so both are tried. The event goes out even if neither
        // had the room.
        RemoveOpenRoom(id);
        if (GetLiveRoomInfo(id) is { } live)
            LiveRoomsInfo.Remove(live);
        EventManager.I.TriggerEvent(EventType.OnVipRoomDelete, id);
    }

    private void OnVipRoomSpectatorAddition(VipRoomSpectatorAddition news)
    {
        if (GetLiveRoomInfo(news.RoomID) is not { } room)
            return;
        // The newcomers follow those already there, and a missing list on either side counts as
        // empty.
        room.spectatorInfo = [.. room.spectatorInfo ?? [], .. news.SpectatorInfo ?? []];
        EventManager.I.TriggerEvent(EventType.VipLiveRoomUpdated, news.RoomID!);
    }

    private void OnVipRoomSpectatorRemove(VipRoomSpectatorRemove news)
    {
        if (GetLiveRoomInfo(news.RoomID) is not { } room)
            return;
        // Taking B out of A, B and C leaves A and C. If the news brings no codes, everyone stays,
        // because the comparison with true then holds for each watcher.
        room.spectatorInfo = [.. (room.spectatorInfo ?? []).Where(watcher => news.SpectatorGameCodes?.Contains(watcher.gameCode ?? "") != true)];
        EventManager.I.TriggerEvent(EventType.VipLiveRoomUpdated, news.RoomID!);
    }

    private void OnVipRoomPipCountUpdate(VipRoomPipCountUpdate news)
    {
        if (GetLiveRoomInfo(news.RoomID) is not { } room)
            return;
        // The new counts replace the old ones whole; if none came, the row hides its pips.
        room.pipInfo = news.PipInfo;
        EventManager.I.TriggerEvent(EventType.VipLiveRoomPipUpdated, news.RoomID!);
    }

    /// <summary>The profiles of both players may have been opened before.</summary>
    private static void Meet(LiveRoomInfo room)
    {
        ProfileManager.I.UpdateCachedProfile(room.hostInfo);
        ProfileManager.I.UpdateCachedProfile(room.opponentInfo);
    }

    private void RemoveOpenRoom(string? id)
    {
        // An unknown ID changes nothing. No event is triggered here, as the callers do that once
        // all their changes are made.
        if (OpenRoomsInfo.Find(room => room.roomInfo?.roomID == id) is { } open)
            OpenRoomsInfo.Remove(open);
    }
}
