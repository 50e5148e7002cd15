/*
 * Fills the gallery with VIP screens built from invented people, rooms and ranks. Most samples
 * first call SignIn, which sets the user and the VIP data for a member or a guest, and then open
 * their modal. OpenRooms also feeds a room message to VipRooms by the method that real messages
 * take. The samples write to the shared managers, so each one sets the state it depends on when it
 * is opened.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>The club with people in it, to be looked at without a server.</summary>
internal sealed class VipSamples : IContent
{
    /// <summary>
    /// Samples refer to these people by index, so a new order changes who sits where. The name also
    /// serves as game code and as the address of the face; an empty frame stands for a person
    /// without one.
    /// </summary>
    private static readonly (string Name, string Country, string Frame)[] people =
    [
        ("ines", "ES", "vip_1"), ("nadia", "FR", "vip_1"), ("otto", "DE", ""), ("kofi", "GH", ""), ("yuki", "JP", ""), ("amara", "NG", "vip_1"), ("samir", "EG", ""), ("marco", "IT", ""),
    ];

    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("vip/tables", static modals => OpenRooms(modals, isMember: true, tab: 0));
        catalog.ModalSample("vip/tour", static modals => OpenRooms(modals, isMember: false, tab: 0, isFirstVisit: true));
        catalog.ModalSample("vip/watch", static modals => OpenRooms(modals, isMember: false, tab: 1));
        catalog.ModalSample("vip/host", static modals =>
        {
            // The rooms are opened first so that the host modal lies over them, as it does for a
            // player who comes from there.
            OpenRooms(modals, isMember: true, tab: 0);
            modals.OpenModal(ModalNames.VipHostModal);
        });
        catalog.Sample("vip/watching", static () => new SampleTable(static (_, board) => SeatWatchers(board, isAmongThem: true)));
        catalog.Sample("vip/watched", static () => new SampleTable(static (_, board) => SeatWatchers(board, isAmongThem: false)));
        catalog.Sample("vip/shop", static () =>
        {
            SignIn(isMember: false);
            return new VipPassShopCard { Left = 24, Right = 24, Top = 24, Height = 310 };
        });
        catalog.Sample("vip/store", static () =>
        {
            // Builds its own user instead of calling SignIn, with the VIP experiment switched on
            // in its data. The event that picks the VIP section is handed to GoTo as a callback,
            // to follow the change of page.
            UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", coins = 128_450, gems = 340, xp = 9000, experimentData = new() { [Experiment.Vip] = 1 } });
            return LobbySamples.GoTo(PageType.StorePage, static () => EventManager.I.TriggerEvent(EventType.OpenShopType, (int)StoreType.VIP));
        });
        AddMembership(catalog);
        AddLeaderboard(catalog);
    }

    private static void SeatWatchers(GameBoard board, bool isAmongThem)
    {
        // The configuration is changed before Initialize, so that the board is set up as a VIP
        // table and for the right side of the rail. The watchers come last: twelve are more than
        // the five places in the box, so the badge with "+7" can be seen too.
        var config = GameManager.I.gameConfiguration!;
        (config.suiteType, config.gameMode, config.roomCost, config.isSpectator) = (SuiteType.Vip, GameMode.Public, 100_000, isAmongThem);
        board.Initialize();
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        GameManager.I.Session!.Watching.Set(Enumerable.Range(0, 12).Select(Watcher));
    }

    private static void AddMembership(Catalog catalog)
    {
        Sample("pass", ModalNames.VipSubscriptionPerksModal, isMember: false);
        Sample("trial", ModalNames.VipFreeTrialModal, isMember: false);
        Sample("renew", ModalNames.VipSubscriptionPerksModal, isMember: true);
        Sample("member", ModalNames.VipBenefitsModal, isMember: true);
        Sample("welcome", ModalNames.VipGratificationModal, isMember: true);
        Sample("ended", ModalNames.NoLongerVipModal, isMember: false);
        Sample("details", ModalNames.VipSubscriptionDetailsModal, isMember: false);
        Sample("sheet", nameof(VipPassModal), isMember: false);
        // These boosts go straight into the modal's data and are not added to VipBoostsManager.
        // One is shown to a member, the other to a player without membership.
        foreach (var (name, isMember, boost) in new[] { ("gift", true, VipBoostsManager.SeasonPass), ("gift-for-all", false, VipBoostsManager.ReroZurer) })
            catalog.ModalSample($"vip/{name}", modals =>
            {
                SignIn(isMember);
                modals.OpenModal(nameof(BoostGratifModal), new BoostGratifModalData(new(boost, 25, [])));
            });

        // The body runs when the sample is opened, not when it is registered. SignIn has to come
        // first, since it provides the user data from which the boosts manager is taken.
        void Sample(string name, string modal, bool isMember) => catalog.ModalSample($"vip/{name}", modals =>
        {
            SignIn(isMember);
            UserManager.I.userData!.Part<VipBoostsManager>().AddOrUpdateBoost(new(VipBoostsManager.SeasonPass, 25, []));
            modals.OpenModal(modal);
        });
    }

    private static void AddLeaderboard(Catalog catalog)
    {
        Sample("leaders", ModalNames.VipLeaderboardModal);
        Sample("laurel", ModalNames.VipLeaderboardGratifModal);
        Sample("so-close", ModalNames.VipLeaderboardSoCloseModal);

        // All three modals get the same ranks. SignIn must run before GetRanks, which reads the
        // user's game code.
        void Sample(string name, string modal) => catalog.ModalSample($"vip/{name}", modals =>
        {
            SignIn(isMember: true);
            GamePrefs.SetBool(Prefs.VipLeaderboardFtue, true);
            VipManager.I!.VipLeaderboardEntry.PrevLeaderboardRank = 1;
            modals.OpenModal(modal, new VipLeaderboardModalData(GetRanks()));
        });
    }

    /// <summary>
    /// Index 37 is rank 38, and with his own game code put there the player finds himself near the
    /// end of the forty. Last week's three are chosen apart from this week's, so the two lists
    /// differ. The time left is 2.6 days in seconds, 224,640.
    /// </summary>
    private static VipLeaderboardDataRes GetRanks()
    {
        var own = UserManager.I.userData!;
        var members = Enumerable.Range(1, 40).Select(static rank => Winner(rank, rank)).ToList();
        members[37].GameCode = own.gameCode;
        return new() { MemberList = members, LastWeekTop3 = new() { [1] = Winner(1, 0), [2] = Winner(2, 2), [3] = Winner(3, 5) }, TimeLeft = 2.6 * 86400 };
    }

    /// <summary>
    /// The eight people repeat: rank 40 gives 40 % 8 = 0, the first of them. The game code is
    /// therefore made from the rank, which keeps the forty entries apart. Scores fall by 1100 a
    /// rank, from 48,900 to 6000, and stay above zero.
    /// </summary>
    private static VipLeaderboardMemberData Winner(int rank, int who)
    {
        var card = Person(who % people.Length);
        return new() { Rank = rank, Name = card.name, GameCode = $"{rank}", AvatarID = card.avatarID, CountryCode = card.countryCode, FrameID = card.frameID, XP = card.xp, Score = 50_000 - 1100 * rank };
    }

    /// <summary>
    /// Only the expiry time tells a member from a guest here: 18 days in seconds or 0. Pack ids and
    /// the guest's allowance are the same for both.
    /// </summary>
    private static void SignIn(bool isMember)
    {
        LobbySamples.SignIn();
        UserManager.I.userData!.xp = 9000;
        VipManager.I!.HandleVipDataRes(new VipData { VipExpireTime = isMember ? 18 * 86400 : 0, CurrActivePackID = "ruz_vip_pass_9.99usd", NextFreePackID = "vip_free_7" });
        VipManager.I.HandleVipGuestData(new VIPGuestData { GamesAllowed = 2, GamesLimit = 3 });
    }

    /// <param name="isFirstVisit">The tour needs nobody who waits or plays.</param>
    private static void OpenRooms(ModalManager modals, bool isMember, int tab, bool isFirstVisit = false)
    {
        SignIn(isMember);
        modals.OpenModal(ModalNames.VipModal, new VipModalData { defaultTabIndex = tab, showEntryAnimation = isFirstVisit });
        // The message comes after the modal has been opened, as an answer from the server would.
        // On a first visit its payload is empty.
        VipRooms.I.OnMessage(new VipRoomsDataMessage { Payload = isFirstVisit ? new() : GetRooms() });
    }

    /// <summary>
    /// Each open room is cost, doubling and host; the host with index 2 gets the short game. The
    /// live rooms cover a crowd of eleven watchers, a room with no watcher list and one with two.
    /// </summary>
    private static VipRoomsData GetRooms() => new()
    {
        OpenRoomsData = [.. new[] { (100_000, 8, 0), (50_000, 8, 1), (50_000, 4, 2), (25_000, 0, 3), (250_000, 8, 4), (500_000, 8, 5) }
            .Select(static room => new OpenRoomInfo { roomInfo = Room(room.Item1, room.Item2, room.Item3 == 2), hostInfo = Person(room.Item3) })],
        LiveRoomsData =
        [
            new() { roomInfo = Room(100_000, 8), hostInfo = Person(6), opponentInfo = Person(5), pipInfo = [101, 90], spectatorInfo = [.. Enumerable.Range(0, 11).Select(static i => Watcher(i))] },
            new() { roomInfo = Room(50_000, 4, isShort: true), hostInfo = Person(7), opponentInfo = Person(3), pipInfo = [41, 67] },
            new() { roomInfo = Room(25_000, 0), hostInfo = Person(2), opponentInfo = Person(1), pipInfo = [12, 60], spectatorInfo = [Watcher(0), Watcher(4)] },
        ],
    };

    /// <summary>
    /// The id is cost and doubling written together, 100,000 and 8 giving "1000008", so two rooms
    /// in one list must not agree in both.
    /// </summary>
    private static RoomInfo Room(long cost, int doubling, bool isShort = false) => new()
    {
        roomID = $"{cost}{doubling}",
        roomCost = cost,
        gameMode = GameMode.Public,
        roomType = isShort ? RoomType.Hypergammon : RoomType.Classic,
        suiteType = SuiteType.Vip,
        maxDoubling = doubling,
    };

    /// <summary>
    /// Takes an index from 0 to 7 and does not wrap it; Winner does that before calling. "ines"
    /// becomes "Ines", and xp grows from 0 in steps of 900.
    /// </summary>
    private static PlayerMiniInfo Person(int i) => new()
    {
        name = char.ToUpperInvariant(people[i].Name[0]) + people[i].Name[1..],
        avatarID = $"faces/{people[i].Name}",
        countryCode = people[i].Country,
        frameID = people[i].Frame,
        gameCode = people[i].Name,
        xp = 900 * i,
    };

    /// <summary>
    /// Faces repeat after eight, but the user id stays distinct, and SpectatorsHandler needs that
    /// because it keeps its seats by user id.
    /// </summary>
    private static Spectator Watcher(int i) => new() { userId = $"{i}", gameCode = $"{i}", playerName = "Ann", avatarID = $"faces/{people[i % people.Length].Name}" };
}
