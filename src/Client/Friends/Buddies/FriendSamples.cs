/*
 * Supplies the gallery with samples of the friends' page, its modals and its messages, filled with
 * invented people. Each sample starts by replacing the signed-in user through SignIn; Meet goes on
 * from there with buddies, statuses, recent games, requests, challenges and a chat. Page and
 * OnPage then show the result on a tab or in the lobby. All of this goes through the shared
 * managers, so a sample must set up its state before it builds its nodes.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

internal sealed class FriendSamples : IContent
{
    /// <summary>
    /// The position in this list makes the game code: the first person is P0 and the last P6.
    /// Samples that name P0 mean the first one, so a new person belongs at the end.
    /// </summary>
    private static readonly (string Name, string Face, int Xp, string Status)[] people =
    [
        ("Salma", "faces/nadia", 9000, "1:0:0"), ("Karim Ben Youssef", "faces/samir", 700, "1:0:0"), ("Henrik", "faces/otto", 31000, "1:1:0"),
        ("Hana", "faces/yuki", 14000, "1:3:0"), ("Callum", "faces/finn", 60, "0:0:0"), ("Zola", "faces/amara", 4000, "0:0:0"), ("Matteo", "faces/marco", 1200, "0:0:0"),
    ];

    public void AddTo(Catalog catalog)
    {
        foreach (var (tab, name) in new[] { (1, "buddies"), (2, "recent"), (3, "chats") })
            catalog.Sample($"friends/{name}", () => Page(tab));
        // Signs in without adding anybody, which leaves the page with nothing to list.
        catalog.Sample("friends/empty", static () =>
        {
            SignIn();
            return Frame();
        });
        catalog.Sample("friends/thousand", static () =>
        {
            SignIn();
            // The seven faces are used in turn: player 8 gets the face at index 1, and 8 * 40 =
            // 320 experience.
            FriendsManager.I.SetGameBuddiesInfo([.. Enumerable.Range(0, 1000).Select(static i => new FriendOrBuddyInfo { name = $"Player {i}", gameCode = $"P{i}", avatarID = people[i % people.Length].Face, xp = i * 40 })]);
            return Frame();
        });
        catalog.Sample("friends/requests", static () => OnPage(static () => ModalManager.I.OpenModal(ModalNames.FriendNotifModal)));
        catalog.ModalSample("friends/invite", static modals =>
        {
            Meet();
            modals.OpenModal(ModalNames.AllFriendsModal);
        });
        catalog.ModalSample("friends/challenge", static _ =>
        {
            SignIn();
            Invitations.OnInvite(new Invite { id = 7, gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = "7", userId = "9", name = "Salma", avatarId = "faces/nadia", gameCode = "P0" });
        });
        // Doesn't use Meet, which would already have set everybody's status. Here the buddies are
        // added first, and then P0 alone is reported, so that this one arrival can be announced.
        catalog.ModalSample("friends/arrival", static _ =>
        {
            SignIn();
            AddPeople();
            FriendsManager.I.StatusUpdate(new StatusUpdate { buddiesList = new() { ["P0"] = "1:0:0" } });
        });
        catalog.Sample("friends/talk", static () => OnPage(static () => ModalManager.I.OpenModal(ModalNames.LobbyChatMessageModal, new LobbyChatModalData(FriendsManager.I.gameBuddies["P0"]))));
        catalog.Sample("friends/opponents", static () =>
        {
            Meet();
            // This code is neither among the buddies nor among the requests, so the list also has
            // an opponent who can still be asked.
            FriendsManager.I.recentGames.Add(new FriendScrollData { name = "Kofi", avatarId = "faces/kofi", gameCode = "K" });
            // Matches the code that Meet gives to Ines in the recent games, which makes her an
            // opponent who was asked already.
            UserManager.I.userData!.Part<Buddies>().buddyRequestIds.Add("Ines");
            return new Node { Inset = 0, Surface = NightRoom.Plain, Children = { new RecentlyPlayed { Left = 24, Right = 24, Top = 200 } } };
        });
        catalog.ModalSample("friends/line", static modals =>
        {
            Meet();
            modals.OpenModal(ModalNames.LobbyChatSlider, new EventLobbyChatSliderData(new LobbyChatMessage { gameCode = "P0", message = "One game before dinner?" }));
        });
    }

    private static Node Page(int tab)
    {
        Meet();
        var page = Frame();
        // Works only on a page that Frame has initialized, as the tabs are looked up inside it.
        page.Find<SlidingTabsHandler>()!.OnTabSelection(tab, sound: false);
        return page;
    }

    private static Node OnPage(Action open)
    {
        Meet();
        return LobbySamples.GoTo(PageType.FriendsPage, open);
    }

    /// <summary>
    /// Builds the page alone on a plain background, without the lobby. The state has to be ready by
    /// then.
    /// </summary>
    private static Node Frame()
    {
        var page = new FriendsPage { Inset = 0 };
        page.Initialize();
        return new Node { Inset = 0, Surface = NightRoom.Plain, Children = { page } };
    }

    /// <summary>
    /// The user comes first, because the managers are reloaded for the user who is set at that
    /// time. Reloading also keeps people from an earlier sample out of the next one.
    /// </summary>
    private static void SignIn()
    {
        UserManager.I.userData = new UserData(new UserPayload { userId = "1", gameCode = "ME", name = "Leyla", avatarId = "faces/leyla", buddyLimit = 50, recentGamesLimit = 20 });
        ProfileManager.I.Reload();
        // The value is thrown away; reading the property is enough to have the instance there.
        _ = GameManager.I;
        FriendsManager.I.Reload();
    }

    private static void AddPeople() =>
        FriendsManager.I.OnFriends(new FriendsAndBuddiesGet { gameBuddiesInfo = [.. people.Select(static (person, i) => new FriendOrBuddyInfo { name = person.Name, gameCode = $"P{i}", avatarID = person.Face, xp = person.Xp })] });

    /// <summary>
    /// The order counts: statuses refer to buddies by game code, so the people have to be added
    /// before them.
    /// </summary>
    private static void Meet()
    {
        SignIn();
        AddPeople();
        var friends = FriendsManager.I;
        // Switched off while all statuses are set at once, so that those online aren't announced
        // over the sample. Afterwards it is set to true, whatever it was before.
        GamePrefs.SetBool(Prefs.FriendOnlineNotif, false);
        friends.StatusUpdate(new StatusUpdate { refresh = true, list = [], buddiesList = people.Index().ToDictionary(static person => $"P{person.Index}", static person => person.Item.Status) });
        GamePrefs.SetBool(Prefs.FriendOnlineNotif, true);
        // Salma gets the code P0 and is therefore a buddy, while the others use their names as
        // codes. The amounts show a win, a loss and neither.
        foreach (var (name, face, amount) in new[] { ("Marco", "faces/marco", 950L), ("Ines", "faces/ines", -500), ("Salma", "faces/nadia", 0) })
            friends.recentGames.Add(new FriendScrollData { name = name, avatarId = face, gameCode = name == "Salma" ? "P0" : name, amtWonOrLost = amount });
        friends.SetPendingBuddies([new() { name = "Ines", gameCode = "Ines" }, new() { name = "Kofi Mensah", gameCode = "Kofi" }]);
        // Rows made from requests carry no avatar, so the faces are put in afterwards.
        foreach (var request in friends.pendingBuddies.Values)
            request.avatarId = request.name == "Ines" ? "faces/ines" : "faces/kofi";
        friends.SetChallenges([Challenge("Callum", "faces/finn", expired: true), Challenge("Hana", "faces/yuki", expired: false)]);
        var chats = LobbyChats.Current!;
        // Messages are added from the oldest to the newest: a day and 15 minutes ago, a day ago,
        // and 70 seconds ago.
        Say("FRIEND_SAYS_GOOD_GAME", 86400 + 900, isOwn: false, LobbyChatType.TextOfTheGame);
        Say("Luck? I counted every pip!", 86400, isOwn: true);
        Say("One game before dinner? I'm at the table by the harbour already.", 70, isOwn: false);

        // Everything goes into the chat with P0. The text also serves as the timestamp, so two
        // messages with the same text would share one.
        void Say(string text, int secondsAgo, bool isOwn, LobbyChatType type = LobbyChatType.Typed) =>
            chats.AddLobbychat(new LobbyChatMessage { gameCode = "P0", message = text, msgType = type, timeDifference = secondsAgo, timestamp = text }, isOwn);
    }

    /// <summary>
    /// The name doubles as game code and room, so each challenge needs a name of its own to be told
    /// apart.
    /// </summary>
    private static ChallengeInfo Challenge(string name, string face, bool expired) =>
        new() { name = name, avatarId = face, gameCode = name, roomID = name, gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, expired = expired };
}
