/*
 * Keeps the latest picture of each VIP room and sends the differences to the connections that look
 * on. The matchmaker reports a change, Take compares it with the stored picture, and the Tell
 * methods choose the message: new, gone or changed. Requests from clients go through the same
 * mailbox as the reports, so rooms and onlookers are changed there, and a new onlooker gets a full
 * list that later messages build on. Visits also wake the bots of VipHosts.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Vip;

/// <summary>Lists the VIP rooms, and tells the players who look at the lists whatever changes in them.</summary>
internal sealed class VipRooms : IFeature, IBackgroundPart
{
    private readonly Matchmaker matchmaker;
    private readonly AccountStore accounts;
    private readonly Clients clients;
    private readonly GameTables tables;
    private readonly Membership membership;
    private readonly VipHosts hosts;
    private readonly ServerSettings settings;
    private readonly Mailbox mailbox;
    /// <summary>
    /// The last picture of each listed room by its ID, against which the next one is compared.
    /// </summary>
    private readonly Dictionary<string, RoomPicture> rooms = [];
    /// <summary>
    /// A set, so a client that asks again still gets each message once.
    /// </summary>
    private readonly HashSet<Connection> onlookers = [];

    public VipRooms(Matchmaker matchmaker, AccountStore accounts, Clients clients, GameTables tables, Membership membership, PlayerCards cards, ServerSettings settings)
    {
        (this.matchmaker, this.accounts, this.clients, this.tables, this.membership) = (matchmaker, accounts, clients, tables, membership);
        this.settings = settings;
        hosts = new VipHosts(matchmaker, accounts, tables, cards, settings);
        mailbox = new Mailbox(error => settings.Log($"The VIP rooms failed: {error}"), CountOnlookers);
        matchmaker.RoomChanged += room => mailbox.Post(() => Take(room));
    }

    public void AddTo(MessageHandlers handlers)
    {
        // A client does not subscribe again after its line was broken, but it goes on asking.
        foreach (var uri in (string[])[VipPayloadURI.SubscribeToVipUpdates, VipPayloadURI.GetVipRoomsData])
            handlers.On(RouterHeader.VipGame, uri, connection => Visit(connection, () =>
            {
                // Added in the same step that sends the list, so no change can fall between the
                // two.
                onlookers.Add(connection);
                connection.Send(RouterHeader.VipUpdates, uri, new VipRoomsDataMessage { Payload = GetRooms() });
            }));
        // Removed through the mailbox, since Tell walks through this set there.
        handlers.On(RouterHeader.VipGame, VipPayloadURI.UnSubscribeToVipUpdates, connection => mailbox.Post(() => onlookers.Remove(connection)));
        handlers.On<CustomVipRoomCreation>(RouterHeader.VipGame, VipPayloadURI.CustomVipRoomCreation, FillRooms);
        handlers.On<VipNotifRequest>(RouterHeader.VipGame, VipPayloadURI.VipNotifRequest, (connection, _) => Visit(connection, () => SendCount(connection)));
    }

    /// <summary>Testers want full lists.</summary>
    private void FillRooms(Connection connection, CustomVipRoomCreation wish)
    {
        // Outside development the request is rejected with an exception before any room is opened.
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        hosts.Fill(connection.Account, wish.OpenRooms, wish.LiveRooms);
    }

    public async Task StopAsync()
    {
        // The hosts stop first, because the rooms they open and close are reported to the mailbox
        // of this class.
        await hosts.StopAsync();
        await mailbox.StopAsync();
    }

    /// <summary>
    /// Two players make a room live, whatever its state; any other listed room counts as open.
    /// </summary>
    private static bool IsLive(RoomPicture room) => room.Players.Count == 2;

    private void Visit(Connection connection, Action answer)
    {
        // Each request counts as a visit, so a client that goes on asking keeps the bots from
        // leaving.
        hosts.Welcome(connection.Account);
        mailbox.Post(answer);
    }

    private VipRoomsData GetRooms() => new()
    {
        OpenRoomsData = [.. rooms.Values.Where(static room => !IsLive(room)).Select(Describe<OpenRoomInfo>)],
        LiveRoomsData = [.. rooms.Values.Where(IsLive).Select(DescribeLive<LiveRoomInfo>)],
    };

    /// <summary>How many rooms wait that the player could enter and pay for, by the purse in the books.</summary>
    private void SendCount(Connection connection)
    {
        var gold = accounts.Change(books => books.Find(connection.Account)!.Gold);
        // Leaves out live rooms, rooms that cost more than the player's gold, and rooms the player
        // is in. A cost equal to the gold still counts.
        var count = rooms.Values.Count(room => !IsLive(room) && room.Terms.Cost <= gold && !room.Accounts.Contains(connection.Account));
        connection.Send(RouterHeader.VipUpdates, VipPayloadURI.VipNotifCountResponse, new VipNotifCountResponseMessage { Payload = new() { notifCount = count } });
    }

    private void Take(RoomPicture room)
    {
        // Read before the new picture replaces it, as the steps below need both.
        var last = rooms.GetValueOrDefault(room.Id);
        // A game is counted at the step from Matching to Toss, so later pictures of the same game
        // do not count it again. Bots have no account here and are passed over.
        if (room.State == GameState.Toss && last?.State == GameState.Matching)
            foreach (var player in room.Accounts)
                CountGame(player);
        // A room that is over or empty leaves the list. Onlookers hear of it only if it was
        // listed, so a second report of the end sends nothing.
        if (room.State == GameState.Over || room.Players.Count == 0)
        {
            if (rooms.Remove(room.Id))
                TellGone(room);
            return;
        }
        rooms[room.Id] = room;
        // Other players in the seats call for a new announcement. With the same players, a live
        // room sends just what changed, and a waiting one sends nothing.
        if (last is null || !last.Players.SequenceEqual(room.Players))
            TellNew(room, last);
        else if (IsLive(room))
            TellChanges(room, last);
    }

    /// <summary>The client knows by the end whether there can be a rematch.</summary>
    private void CountGame(long player)
    {
        // Counts the game and reads the guest data in one change, so the player is told the
        // numbers that include this game.
        var left = accounts.Change(books =>
        {
            membership.CountGame(player, books);
            return membership.GetGuestData(player, books);
        });
        // A player who is not connected gets no message, but the game is counted all the same.
        clients.Find(player)?.Send(RouterHeader.User, UserPayloadURI.VipGuestData, new VIPGuestDataMessage { Payload = left });
    }

    /// <summary>A room opens, or a challenger has come. If the challenger leaves again, the room opens anew.</summary>
    private void TellNew(RoomPicture room, RoomPicture? last)
    {
        // Going from open to live needs no removal, as the live message covers it. In other
        // changes of players the old entry goes first: when a challenger leaves, onlookers get a
        // removal and then a new open room. A room not listed before has nothing to remove.
        if (last is not null && !(IsLive(room) && !IsLive(last)))
            TellGone(room);
        if (IsLive(room))
            Tell(VipPayloadURI.VipRoomLive, new VipRoomLiveMessage { Payload = DescribeLive<VipRoomLive>(room) });
        else
            Tell(VipPayloadURI.VipRoomCreate, new VipRoomCreateMessage { Payload = Describe<VipRoomCreate>(room) });
    }

    private void TellGone(RoomPicture room) => Tell(VipPayloadURI.VipRoomDel, new VipRoomDelMessage { Payload = new() { RoomID = room.Id } });

    private void TellChanges(RoomPicture room, RoomPicture last)
    {
        // Compares the two lists of watchers both ways; who is in both is not mentioned. Those who
        // come are sent in full, those who go by game code alone.
        var come = room.Watchers.Except(last.Watchers).ToList();
        var gone = last.Watchers.Except(room.Watchers).Select(static watcher => watcher.gameCode ?? "").ToList();
        if (come.Count > 0)
            Tell(VipPayloadURI.VipRoomSpectatorAddition, new VipRoomSpectatorAdditionMessage { Payload = new() { RoomID = room.Id, SpectatorInfo = come } });
        if (gone.Count > 0)
            Tell(VipPayloadURI.VipRoomSpectatorRemove, new VipRoomSpectatorRemoveMessage { Payload = new() { RoomID = room.Id, SpectatorGameCodes = gone } });
        // Pip counts are sent as a whole list, and only when one differs.
        if (!room.Pips.SequenceEqual(last.Pips))
            Tell(VipPayloadURI.VipRoomPipCountUpdate, new VipRoomPipCountUpdateMessage { Payload = new() { RoomID = room.Id, PipInfo = [.. room.Pips] } });
    }

    /// <summary>A host who waits for a challenger sees how many players could be one.</summary>
    private void CountOnlookers()
    {
        // Lines that are retired go first, so that they are not counted as possible challengers.
        onlookers.RemoveWhere(static connection => connection.IsRetired);
        // The matchmaker holds the count told last; without a change the hosts are not told again.
        if (onlookers.Count == matchmaker.Onlookers)
            return;
        matchmaker.Onlookers = onlookers.Count;
        // Looks at accounts only, so a bot who hosts is sent nothing.
        foreach (var host in rooms.Values.Where(static room => !IsLive(room)).SelectMany(static room => room.Accounts))
            if (clients.Find(host) is { } connection)
                connection.Send(RouterHeader.VipUpdates, VipPayloadURI.VipBetViewersCountUpdate, new VipBetViewersMessage { Payload = new() { BetViewersCount = onlookers.Count } });
    }

    /// <summary>
    /// Needs a first player, the host. Take keeps rooms without players out of the list, so there
    /// is one. The type parameter lets list entries and announcements share the same content.
    /// </summary>
    private T Describe<T>(RoomPicture room) where T : OpenRoomInfo, new() => new() { roomInfo = GetTerms(room.Terms, room.Id), hostInfo = room.Players[0] };

    /// <summary>
    /// Reads two seats, so it may be called only for a room that IsLive accepts.
    /// </summary>
    private T DescribeLive<T>(RoomPicture room) where T : LiveRoomInfo, new() => new()
    {
        roomInfo = GetTerms(room.Terms, room.Id),
        hostInfo = room.Players[0],
        opponentInfo = room.Players[1],
        spectatorInfo = [.. room.Watchers],
        pipInfo = [.. room.Pips],
    };

    private RoomInfo GetTerms(GameTerms terms, string id) => new()
    {
        roomID = id,
        roomCost = terms.Cost,
        gameMode = terms.Mode,
        gameType = GameType.Dudar,
        roomType = terms.RoomType,
        suiteType = terms.Suite,
        isDoublingDisabled = terms.IsDoublingDisabled,
        maxDoubling = terms.IsDoublingDisabled ? 0 : GetHighestDouble(terms),
    };

    /// <summary>
    /// The highest double that the stake allows: with 2 and 4 allowed and 8 not, the result is 4.
    /// It is 0 if none is allowed, or if the table has no option or no offers for this cost.
    /// </summary>
    private int GetHighestDouble(GameTerms terms) =>
        tables.GetBetConfig(terms.Mode, terms.RoomType, MatchType.None, terms.Suite).GetBetOption(terms.Cost)?.doublingOffersAllowed?
            .Where(static offer => offer.Value).Select(static offer => offer.Key).DefaultIfEmpty().Max() ?? 0;

    /// <summary>
    /// Must run in the mailbox, as its callers do, because it walks through onlookers.
    /// </summary>
    private void Tell(string uri, WireMessage message)
    {
        foreach (var connection in onlookers)
            connection.Send(RouterHeader.VipUpdates, uri, message);
    }
}
