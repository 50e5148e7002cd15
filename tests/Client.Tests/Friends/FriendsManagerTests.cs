using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Friends;

public sealed class FriendsManagerTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));
    private readonly FriendsManager friends;

    /// <summary>
    /// xUnit creates a new instance for each fact and each row of a theory, so no test sees the
    /// buddies or toasts of another.
    /// </summary>
    public FriendsManagerTests()
    {
        UserManager.I.userData = new UserData(new UserPayload { gameCode = "ME", recentGamesLimit = 2, buddyLimit = 50 });
        friends = FriendsManager.I;
        // The name doubles as the game code, so tests can use "zoe" both as a key and as a shown
        // name. Order and capitals are mixed on purpose for the checks of sorting.
        friends.OnFriends(new FriendsAndBuddiesGet { gameBuddiesInfo = [.. new[] { "zoe", "Anna", "Dan", "bob" }.Select(static name => new FriendOrBuddyInfo { name = name, gameCode = name })] });
    }

    [Fact]
    public void WhoIsHereComesFirstAndOneUnreadableStatusHarmsNobodyElse()
    {
        friends.StatusUpdate(new StatusUpdate { refresh = true, list = [], buddiesList = new() { ["zoe"] = "1:1:0", ["Dan"] = "?", ["bob"] = "1:0:0" } });
        // The two who are present lead, and each group is sorted by name. Dan's "?" counts as
        // absent, and it does not keep bob, who is written after him, from being read.
        Assert.Equal(["bob", "zoe", "Anna", "Dan"], Names(""));
        Assert.Equal(2, friends.friendsActive);
        // The search ignores case and also looks inside a name: "AN" is found at the start of Anna
        // and at the end of Dan.
        Assert.Equal(["Anna", "Dan"], Names("AN"));

        // A change of one leaves the others where they are; a whole list does not.
        friends.StatusUpdate(new StatusUpdate { list = [], buddiesList = new() { ["Dan"] = "1:0:0" } });
        // Without refresh only those named are changed: zoe and bob stay present and Dan joins
        // them, which makes 3.
        Assert.Equal(3, friends.friendsActive);
        // With refresh the list is the whole truth, so whoever is missing from it is away. An
        // empty one leaves nobody.
        friends.StatusUpdate(new StatusUpdate { refresh = true, list = [], buddiesList = [] });
        Assert.Equal(0, friends.friendsActive);
    }

    [Fact]
    public void ABuddyWhoLooksDifferentIsStillWhereHeWasAndOneWhoHasPartedStaysAway()
    {
        friends.StatusUpdate(new StatusUpdate { refresh = true, list = [], buddiesList = new() { ["zoe"] = "1:1:0" } });
        // Puts zoe among the friends of the network too, under the key "12", so that one update
        // has to reach both lists.
        friends.SetFBFriendsInfo([new() { gameCode = "zoe", fbid = "12", name = "zoe" }]);
        // The conversation is opened before the update, so the last check of this test is about a
        // label that changes while it is on screen.
        ModalManager.I.OpenModal(ModalNames.LobbyChatMessageModal, new LobbyChatModalData(friends.gameBuddies["zoe"]));
        UserManager.I.OnMessage(new BuddyUpdateMessage
        {
            PayloadURI = UserPayloadURI.BuddyUpdate,
            Payload = new() { gameBuddiesInfo = [new() { gameCode = "zoe", fbid = "12", name = "Zora" }, new() { gameCode = "GONE", name = "Gone" }] },
        });
        // GONE is in the update but was no buddy before, and is not added by it. Zora is still
        // present and so comes first; the others are sorted without regard to case, as bob stands
        // between Anna and Dan.
        Assert.Equal(["Zora", "Anna", "bob", "Dan"], Names(""));
        // Both values stem from the status "1:1:0" above. The update carries neither, so replacing
        // the whole entry by what it brings would lose them.
        Assert.Equal((true, GameMode.Public), (friends.gameBuddies["zoe"].online, friends.gameBuddies["zoe"].gameMode));
        Assert.Equal("Zora", friends.fbFriends["12"].name);
        Assert.Contains(driver.Stage.Root.Find<LobbyChatMessageModal>()!.FindAll<Label>(), static label => label.Text == "Zora");
    }

    /// <summary>He clicked on the news that a friend is here, so he is asked even if he does not want to hear of friends otherwise.</summary>
    [Fact]
    public void WhoComesBecauseAFriendIsHereIsOfferedAGameWithHim()
    {
        // With this preference off, the usual news of a friend's arrival cannot be what brings the
        // toast.
        GamePrefs.SetBool(Prefs.FriendOnlineNotif, false);
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        friends.Meet(new(new() { senderGameCode = "zoe" }));
        // Of the two notices only this one was opened by the player, and it is bob's name that the
        // toast must show once the whole list reports him present.
        friends.Meet(new(new() { senderGameCode = "bob" }) { WasOpened = true });
        friends.StatusUpdate(new StatusUpdate { list = [], buddiesList = new() { ["zoe"] = "1:0:0" } });
        friends.StatusUpdate(new StatusUpdate { refresh = true, list = [], buddiesList = new() { ["zoe"] = "1:0:0", ["bob"] = "1:0:0" } });
        driver.Run(2);
        Assert.Contains(driver.Stage.Root.Find<GameToast>()!.FindAll<Label>(), static label => label.Text == "bob");
    }

    /// <summary>
    /// The row with false is the counterpart: the same arrival of zoe does bring a toast when no
    /// conversation was opened, so its absence in the other row means something.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyIsAnnouncedToAPlayerOnHisWayToAConversation(bool comesByLine)
    {
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        if (comesByLine)
            LobbyChats.Current!.Open(new(new() { gameCode = "bob" }) { WasOpened = true });
        friends.StatusUpdate(new StatusUpdate { list = [], buddiesList = new() { ["zoe"] = "1:0:0" } });
        driver.Run(2);
        Assert.Equal(!comesByLine, driver.Stage.Root.Find<GameToast>() is { IsActive: true });
    }

    /// <summary>The newcomer is in no list yet, so there is no other way to him.</summary>
    [Fact]
    public void WhoComesBecauseSomebodyFollowedHisInvitationIsOfferedAGameWithHim()
    {
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        // The profile is stored beforehand, so name and look of the newcomer are known without a
        // server.
        ProfileManager.I.AddProfile(new Profile { gameCode = "NEW", name = "Ben" });
        // Looked up in the catalogue by its type, as registered there, so the test also fails if
        // no kind is registered for this push.
        var kind = driver.Stage.Catalog.Find<PushKind>(PushType.FriendJoined)!;
        kind.Take(new(new() { senderGameCode = "NEW", name = "Ben" }));
        driver.Run(1);
        // The same notice that was not opened creates no toast at all, not even an inactive one.
        Assert.Null(driver.Stage.Root.Find<GameToast>());
        kind.Take(new(new() { senderGameCode = "NEW", name = "Ben" }) { WasOpened = true });
        driver.Run(5);
        var toast = driver.Stage.Root.Find<GameToast>()!;
        Assert.Contains(toast.FindAll<Label>(), static label => label.ShownText == "Ben");
        Assert.Contains(toast.FindAll<Button>(), static button => button is { IsActive: true, Text: "CHALLENGE" });
    }

    /// <summary>The banner of a request waits for others to go, or until it is known how its sender looks.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARequestThatIsSettledBeforeItsBannerCameIsNotAskedAnyMore(bool isSenderKnown)
    {
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        if (isSenderKnown)
            MeetBen();
        UserManager.I.OnMessage(new AddBuddyRequestMessage { PayloadURI = UserPayloadURI.AddBuddyRequest, Payload = new() { gameCode = "BEN", name = "Ben" } });
        // The request counts as waiting from its arrival on, whether or not its sender's profile
        // is known and before any banner is up.
        Assert.Equal(1, friends.GetWaitingCount());
        UserManager.I.OnMessage(new RemoveBuddyUserserverMessage { PayloadURI = UserPayloadURI.RemoveBuddy, Payload = new() { gameCode = "BEN" } });
        // For an unknown sender the profile comes only after the request was withdrawn. A banner
        // that waited for it must find that its request is gone.
        if (!isSenderKnown)
            MeetBen();
        driver.Run(2);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.GameToast));

        static void MeetBen() => UserManager.I.OnMessage(new GetProfileAckMessage { PayloadURI = UserPayloadURI.GetProfile, Payload = new() { profile = new() { gameCode = "BEN", name = "Ben" } } });
    }

    [Fact]
    public void WhoeverIsForgivenCanBeAskedAlsoIfAnEarlierRequestWasConfirmedOnlyAfterTheBlock()
    {
        UserManager.I.OnMessage(new BlockUserAckMessage { PayloadURI = UserPayloadURI.BlockUserAck, Payload = new() { BlockedUserId = "BEN", isUserBlocked = true } });
        // Stands for the late confirmation of a request sent before the block: the id is entered
        // directly while BEN is blocked.
        UserManager.I.userData!.Part<Buddies>().buddyRequestIds.Add("BEN");
        Assert.False(FriendsManager.CanAsk("BEN"));
        UserManager.I.OnMessage(new UnBlockUserAckMessage { PayloadURI = UserPayloadURI.UnBlockUserAck, Payload = new() { unBlockedGameCode = "BEN", isUserBlocked = true } });
        // Two things stood in the way, the block and the remembered request. After the unblocking
        // neither may count, or BEN could not be asked again.
        Assert.True(FriendsManager.CanAsk("BEN"));
    }

    /// <summary>
    /// The limit between a broken line and a real absence lies somewhere between 5 and 600 seconds;
    /// the rows do not pin it down more closely.
    /// </summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(600, true)]
    public void AFriendWhoseLineBreaksIsNotAnnouncedEachTimeItComesBack(int secondsAway, bool isNews)
    {
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        Tell("1:0:0");
        // Leaves time for the toast of the first arrival to go. In the row with 5 seconds none may
        // be active at the end, not even that one.
        driver.Run(10);
        Tell("0:0:0");
        driver.Run(secondsAway);
        Tell("1:0:0");
        driver.Run(2);
        Assert.Equal(isNews, driver.Stage.Root.Find<GameToast>() is { IsActive: true });

        // Sent without refresh, so each call changes zoe alone.
        void Tell(string status) => friends.StatusUpdate(new StatusUpdate { list = [], buddiesList = new() { ["zoe"] = status } });
    }

    /// <summary>
    /// Each row strains the search in another way: a missing letter, a beginning, a missing letter
    /// with a space after it, a second word, a missing accent, swapped letters, and scripts other
    /// than Latin. The last row names nobody, so the array is empty and no row of the list may stay
    /// active.
    /// </summary>
    [Theory]
    [InlineData("ana", "Anna")]
    [InlineData("mat", "Matteo Rossi")]
    [InlineData("Mateo ", "Matteo Rossi")]
    [InlineData("rosi", "Matteo Rossi")]
    [InlineData("jose", "José")]
    [InlineData("hnerik", "Henrik")]
    [InlineData("陈", "陈小明")]
    [InlineData("احمد", "أحمد")]
    [InlineData("ива", "Иван")]
    [InlineData("xyz")]
    public void WhoIsSoughtForAPrivateGameIsFoundByANameLikeHis(string written, params string[] found)
    {
        string[] names = ["Anna", "Chiara", "Rafael", "Henrik", "Callum", "Matteo Rossi", "José", "陈小明", "أحمد", "Иван"];
        friends.OnFriends(new FriendsAndBuddiesGet { gameBuddiesInfo = [.. names.Select(static name => new FriendOrBuddyInfo { name = name, gameCode = name })] });
        ModalManager.I.OpenModal(ModalNames.AllFriendsModal);
        driver.Run(1);
        driver.Stage.Root.Find<AllFriendsModal>()!.Find<TextField>("Search")!.Text = written;
        driver.Run(1);
        // A row holds other labels besides the name. Intersect keeps only the texts that are names
        // from the list above, each once and in the order of the rows.
        Assert.Equal(found, driver.Stage.Root.Find<AllFriendsModal>()!.FindAll<FriendScrollItem>().Where(static row => row.IsActive).SelectMany(static row => row.FindAll<Label>())
            .Select(static label => label.Text).Intersect(names));
    }

    /// <summary>
    /// The click goes to the written name and not to the picture. Both should ask for the profile,
    /// and the modal that reports the failure proves that it was asked for.
    /// </summary>
    [Fact]
    public void ANameInAListTellsWhoItIsAsItsPictureDoes()
    {
        ModalManager.I.OpenModal(ModalNames.AllFriendsModal);
        driver.Run(1);
        driver.Click(driver.Stage.Root.FindAll<Label>().First(static label => label.Text == "Anna"));
        // There is no server to ask, and the player learns of it.
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
    }

    [Fact]
    public void AChallengeIsListedOncePerRoomAndTheOldestGivesWay()
    {
        foreach (var room in new[] { "1", "1", "2", "3", "4", "5", "6" })
            friends.UpdateChallenges(new ChallengeInfo { roomID = room, gameMode = GameMode.Private });
        // Seven updates name six rooms, as "1" comes twice. Five are kept, newest first, so "1"
        // has to go when "6" arrives.
        Assert.Equal(["6", "5", "4", "3", "2"], friends.challenges.Select(static challenge => challenge.roomID));
        friends.ExpireChallenge("5");
        friends.RemoveChallenge("4");
        // An expired challenge stays listed but is no longer active, while a removed one leaves
        // the list: 5 - 1 = 4 are listed, and without room "5" 3 of them are active.
        Assert.Equal((4, 3), (friends.challenges.Count, friends.GetActiveChallengesCount()));
    }

    [Fact]
    public void TheNextPlayerOfThisDeviceSeesNothingOfTheLast()
    {
        // Together with the buddies from the constructor this fills each list that is checked
        // below, so that finding them empty proves something.
        friends.SetPendingBuddies([new() { gameCode = "ASKER" }]);
        friends.SetRecentGames([new() { gameCode = "RIVAL" }]);
        UserManager.I.userData = new UserData(new UserPayload { gameCode = "OTHER" });
        // Begin follows the change of user data and gets an empty payload, so whatever is still
        // there afterwards could only come from the last player.
        friends.Begin(new UserPayload());
        Assert.Empty(friends.GetAllFriends());
        Assert.Null(friends.GetFriendByGameCode("zoe"));
        Assert.Equal((0, 0), (friends.recentGames.Count, friends.GetWaitingCount()));
    }

    public void Dispose() => driver.Dispose();

    /// <summary>
    /// Goes through FriendLists.Present, so the order tested is the one a list shows and not that
    /// of the dictionary. OfType drops entries that are no friends' rows.
    /// </summary>
    private string[] Names(string search) => [.. FriendLists.Present(friends.gameBuddies.Values, FriendType.GameBuddy, search).OfType<FriendScrollData>().Select(static friend => friend.name)];
}
