using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

// Players who want to be buddies.
public sealed partial class FriendsManager
{
    private const float RequestSeconds = 5;
    private const char Between = ':';

    private readonly HashSet<string> declined = []; // by the user, until the server has confirmed it

    public OrderedDictionary<string, FriendNotifScrollData> pendingBuddies { get; } = []; // by game code

    private static bool HasRoom => User is not { } user || I.gameBuddies.Count < user.buddyLimit;

    private static bool AreRequestsWelcome => GamePrefs.GetBool(Prefs.AllowBuddyRequest, true);

    /// <summary>Whether players can ask each other at all on this server.</summary>
    public static bool CanAskPlayers => FeatureManager.I.IsNonFeatureComponentVisible("AddBuddyButton");

    public static bool IsBuddyRequestSent(string? gameCode) => gameCode != null && User?.buddyRequestIds.Contains(gameCode) == true;

    /// <summary>False for a player who was asked already, or is blocked.</summary>
    public static bool CanAsk(string? gameCode) => !Blocking.IsUserBlocked(gameCode) && !IsBuddyRequestSent(gameCode);

    /// <summary>Asks a player to become a buddy. False when it cannot be; the user has been told why.</summary>
    public bool SendBuddyRequest(string gameCode)
    {
        if (!CanAsk(gameCode))
        {
            ModalManager.I.OpenFloatMessage(Blocking.IsUserBlocked(gameCode) ? "PLAYER_IS_BLOCKED" : "BUDDY_REQUEST_IS_ALREADY_SENT");
            return false;
        }
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return false;
        if (!HasRoom)
        {
            ModalManager.I.OpenFloatMessage(GetBuddyLimitText());
            return false;
        }
        PayloadSender.Change(UserPayloadURI.AddBuddy, new AddBuddyMessage { Payload = new() { gameCode = gameCode, firstRequest = CountRequest(gameCode) } }, () =>
        {
            // The other one had asked, too, and the user has read by now that they are buddies.
            if (IsGameBuddy(gameCode))
                return;
            // The user may have clicked twice.
            if (!IsBuddyRequestSent(gameCode))
                User?.buddyRequestIds.Add(gameCode);
            EventManager.I.TriggerEvent(EventType.DisableBuddyButton, gameCode);
            ModalManager.I.OpenFloatMessage("REQUEST_SENT");
        });
        return true;
    }

    /// <summary>False when the user has no room for another buddy. The request stays until the server answers.</summary>
    public static bool Accept(string gameCode)
    {
        if (!HasRoom)
        {
            ModalManager.I.OpenFloatMessage(GetBuddyLimitText());
            return false;
        }
        Answer(gameCode, accepted: true);
        return true;
    }

    public void Reject(string gameCode)
    {
        declined.Add(gameCode);
        Answer(gameCode, accepted: false, () => declined.Remove(gameCode));
        RemovePendingBuddies(gameCode);
    }

    public void SetPendingBuddies(List<PendingBuddies>? requests)
    {
        foreach (var request in AreRequestsWelcome ? requests ?? [] : [])
            pendingBuddies[request.gameCode ?? ""] = new FriendNotifScrollData(request);
    }

    public void RemovePendingBuddies(string? gameCode)
    {
        if (!pendingBuddies.Remove(gameCode ?? ""))
            return;
        EventManager.I.TriggerEvent(EventType.CloseToast, $"{gameCode}_BR");
        EventManager.I.TriggerEvent(EventType.PendingBuddyUpdate);
    }

    /// <summary>A player asks. The request says nothing of his looks, so they are asked for before he appears.</summary>
    internal void OnRequest(PendingBuddies request)
    {
        if (!AreRequestsWelcome || request.gameCode is not { } gameCode)
            return;
        if (pendingBuddies.TryAdd(gameCode, new FriendNotifScrollData(request)))
            EventManager.I.TriggerEvent(EventType.PendingBuddyUpdate);
        ProfileManager.I.WhenKnown(gameCode, profile =>
        {
            // He may have thought better of it meanwhile, or be a buddy already.
            if (!pendingBuddies.ContainsKey(gameCode))
                return;
            ToastManager.I.AddNew(new GameToastParams
            {
                uniqueId = $"{gameCode}_BR",
                type = ToastType.BuddyRequest,
                message = "ADD_BUDDY",
                playerName = request.name ?? "",
                avatarId = profile?.avatarId ?? "",
                profilePicUrl = request.profilePicURL ?? "",
                frameID = request.frameID,
                greenBtnName = "ACCEPT",
                greenBtnAction = _ => Accept(gameCode),
                redBtnName = "REJECT",
                redBtnAction = _ => Reject(gameCode),
                autoHideTime = RequestSeconds,
            });
        });
    }

    /// <summary>What has come of a request, the user's own or one that he has answered.</summary>
    internal void OnAnswer(BuddyResponse answer)
    {
        User?.buddyRequestIds.Remove(answer.gameCode ?? "");
        if (answer.buddyAcceptedAck)
            TellOfNewBuddy(answer);
        // At the table the user's own no would look like the other one's.
        else if (answer.acceptedAck || !declined.Contains(answer.gameCode ?? ""))
        {
            EventManager.I.TriggerEvent(EventType.BuddyResponse, new EventDataBuddyResponse
            {
                success = answer.acceptedAck,
                gameCode = answer.gameCode,
                name = answer.name,
                fbid = answer.fbid,
                profilePicURL = answer.profilePicUrl,
                avatarID = answer.avatarID,
                frameID = answer.frameID,
            });
        }
        RemovePendingBuddies(answer.gameCode); // both may have asked
        if (answer.buddyAcceptedAck || answer.acceptedAck)
        {
            AddGameBuddy(new FriendScrollData(new FriendOrBuddyInfo
            {
                name = answer.name,
                gameCode = answer.gameCode,
                fbid = answer.fbid,
                profilePicURL = answer.profilePicUrl,
                avatarID = answer.avatarID,
                frameID = answer.frameID,
                xp = answer.XP,
            }));
            FetchStatusOf(answer.gameCode ?? "");
        }
        EventManager.I.TriggerEvent(EventType.BuddyUpdate);
    }

    /// <summary>Ends it on both sides.</summary>
    public void Leave(string? gameCode, string? fbid) => PayloadSender.Change(UserPayloadURI.RemoveBuddy, new RemoveBuddyUserserverMessage
    {
        Payload = new() { buddyFbid = fbid, fbid = GamePrefs.GetString(Prefs.Fbid), buddyGameCode = gameCode },
    }, () =>
    {
        RemoveGameBuddy(gameCode, fbid);
        TellOfParting(gameCode, fbid);
        EventManager.I.TriggerEvent(EventType.RemoveBuddy);
    });

    /// <summary>The other one has ended it, or has taken back the wish to begin it.</summary>
    internal void OnLeft(RemoveBuddyUserserver news)
    {
        User?.buddyRequestIds.Remove(news.gameCode ?? "");
        RemovePendingBuddies(news.gameCode);
        RemoveGameBuddy(news.gameCode, news.fbid);
        EventManager.I.TriggerEvent(EventType.UpdateLobbyChatNewMsgCount);
        EventManager.I.TriggerEvent(EventType.LobbyChatAddChatMessage);
        TellOfParting(news.gameCode, news.fbid);
    }

    private static void TellOfParting(string? gameCode, string? fbid)
    {
        EventManager.I.TriggerEvent(EventType.BuddyUpdate, fbid ?? "");
        EventManager.I.TriggerEvent(EventType.BuddyUpdate, gameCode ?? "");
    }

    private static void TellOfNewBuddy(BuddyResponse answer) => ToastManager.I.AddNew(new GameToastParams
    {
        uniqueId = $"{answer.gameCode}_BuddyResponse",
        type = ToastType.BuddyRequest,
        message = "REQUEST_ACCEPTED",
        playerName = answer.name ?? "",
        avatarId = answer.avatarID ?? "",
        profilePicUrl = answer.profilePicUrl ?? "",
        frameID = answer.frameID,
        greenBtnName = "OKAY",
        autoHideTime = RequestSeconds,
    });

    private static void Answer(string gameCode, bool accepted, Action? done = null) =>
        PayloadSender.Change(UserPayloadURI.BuddyResponse, new BuddyResponseMessage { Payload = new() { gameCode = gameCode, accepted = accepted } }, done);

    /// <summary>True for the first request that was ever sent from here to this player. Quests count only those.</summary>
    private static bool CountRequest(string gameCode)
    {
        var sent = GamePrefs.GetString(Prefs.BuddyRequestsSent);
        if (sent.Split(Between).Contains(gameCode))
            return false;
        GamePrefs.SetString(Prefs.BuddyRequestsSent, sent == "" ? gameCode : sent + Between + gameCode);
        GamePrefs.Flush();
        UserManager.I.userData?.TellDeed(QuestType.SendBuddyRequest, 1);
        return true;
    }
}
