/*
 * Registers with the catalog what belongs to friends: the lobby page, modals, routes for messages,
 * notifications and settings. AddTo is the entry and hands three groups to its helpers. Hardly any
 * work is done here, as the callbacks pass what arrives on to FriendsManager, Blocking or
 * Invitations. Most of them look up FriendsManager.I only when they are called, so registering
 * doesn't need the manager yet.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

/// <summary>Friends, their requests and challenges: the lobby's page, its modals, and what the server tells.</summary>
internal sealed class BuddyContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<Buddies>();
        // The count is a sum: 2 waiting, 3 chat messages and a new room make 6. Changes names the
        // events after which it may differ, so whatever is added to the count needs its event
        // there too.
        catalog.LobbyPage(new(PageType.FriendsPage, Icons.AccountMultiple, "FRIENDS", static () => new FriendsPage())
        {
            Report = "Social_click",
            IsOpen = static () => FeatureManager.I.IsNonFeatureComponentVisible("SocialTab"),
            Count = static () => FriendsManager.I.GetWaitingCount() + (LobbyChats.Current?.GetTotalMessageCount() ?? 0) + (FriendsPage.HasNewRoom ? 1 : 0),
            Changes = [EventType.StatusCountUpdate, EventType.VipDataUpdated, EventType.PendingBuddyUpdate, EventType.ChallengeUpdate, EventType.UpdateLobbyChatNewMsgCount, EventType.LobbyChatAddChatMessage],
        });
        catalog.Modal<FriendNotificationModal>(ModalNames.FriendNotifModal);
        catalog.Modal<AllFriendsModal>(ModalNames.AllFriendsModal);
        catalog.UserRecord("Friends", order: 0, static record => FriendsManager.I.Begin(record));
        catalog.Router<Invite>(RouterHeader.Invite, Invitations.OnInvite);
        catalog.OpponentMark("friends", AddBuddyMark.For);
        TakeAnswers(catalog);
        TakeMessages(catalog);
        AddSettings(catalog);
    }

    /// <summary>What finds the player away from the game.</summary>
    private static void TakeMessages(Catalog catalog)
    {
        catalog.PushMessage(new(PushType.GameInvite, NotificationChannels.GAME_INVITE, "CHALLENGED_YOU_PRIVATE", PushedInvitation.Take));
        // Depends on the same preference as the switch in AddSettings, and true is passed as the
        // value to use when none is stored.
        catalog.PushMessage(new(PushType.FriendOnline, NotificationChannels.FRIEND_ONLINE, "IS_ONLINE_CHALLENGE", static message => FriendsManager.I.Meet(message))
        {
            IsWanted = static () => GamePrefs.GetBool(Prefs.FriendOnlineNotif, true),
        });
        catalog.PushMessage(new(PushType.FriendJoined, NotificationChannels.FRIEND_JOINED, "CAME_BY_INVITATION", FriendsManager.MeetNewcomer));
    }

    private static void TakeAnswers(Catalog catalog)
    {
        catalog.UserMessage<FriendsAndBuddiesGet>(UserPayloadURI.FriendsAndBuddiesGet, static answer => FriendsManager.I.OnFriends(answer));
        // Reads along with the update of a tester's record. That update brings only the new
        // buddy's game code, so the buddies are fetched again; friends from elsewhere are left out
        // because they can't have changed by it.
        catalog.ReadAlong<CustomDataUpdate>("friends", UserPayloadURI.CustomDataUpdate, static news =>
        {
            if (!string.IsNullOrEmpty(news.buddyGameCode))
                FriendsManager.I.FetchGameBuddiesAndFriendsInfo(getFbFriends: false, getGameBuddies: true);
        });
        catalog.UserMessage<BuddyUpdate>(UserPayloadURI.BuddyUpdate, static news => FriendsManager.I.SetGameBuddy(news.gameBuddiesInfo));
        catalog.UserMessage<PendingBuddies>(UserPayloadURI.AddBuddyRequest, static request => FriendsManager.I.OnRequest(request));
        catalog.UserMessage<BuddyResponse>(UserPayloadURI.BuddyResponse, static answer => FriendsManager.I.OnAnswer(answer));
        catalog.UserMessage<RemoveBuddyUserserver>(UserPayloadURI.RemoveBuddy, static news => FriendsManager.I.OnLeft(news));
        catalog.UserMessage<StatusUpdate>(StatusPayloadURI.StatusUpdate, static news => FriendsManager.I.StatusUpdate(news));
        catalog.UserMessage<BlockUserAck>(UserPayloadURI.BlockUserAck, Blocking.OnBlocked);
        catalog.UserMessage<UnBlockUserAck>(UserPayloadURI.UnBlockUserAck, Blocking.OnUnblocked);
        // The same message ends a challenge in two ways: with delete set it is removed, otherwise
        // it is only expired. Either way it is found by its room.
        catalog.UserMessage<ChallengeStatus>(UserPayloadURI.ChallengeStatus, static status =>
        {
            if (status.delete)
                FriendsManager.I.RemoveChallenge(status.roomID);
            else
                FriendsManager.I.ExpireChallenge(status.roomID);
        });
    }

    /// <summary>
    /// All three switches need a signed-in player. The first two have no callback here, so other
    /// code has to read their preferences.
    /// </summary>
    private static void AddSettings(Catalog catalog)
    {
        catalog.Setting(new(SettingsGroup.General, Prefs.AllowBuddyRequest, Icons.AccountPlus, "BUDDY_REQUESTS", "BUDDY_REQUEST") { NeedsPlayer = true });
        catalog.Setting(new(SettingsGroup.General, Prefs.FriendOnlineNotif, Icons.AccountMultiple, "FRIENDS_ONLINE_SWITCH", "NOTIF_STATE") { NeedsPlayer = true });
        // Unlike the other two, this switch takes its state from FriendsManager and reports each
        // turn back to it, so the manager and not the preference alone decides what is shown.
        catalog.Setting(new(SettingsGroup.General, Prefs.HideOnlineStatus, Icons.Eye, "HIDE_ONLINE", "STATUS_HIDE_STATE")
        {
            Note = "HIDE_ONLINE_INFO",
            NeedsPlayer = true,
            StateElsewhere = static () => FriendsManager.IsHidden,
            Turned = static hides => FriendsManager.I.Hide(hides),
        });
    }
}
