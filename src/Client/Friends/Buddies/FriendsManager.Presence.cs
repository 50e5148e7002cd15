using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

// Who is here, and where.
public sealed partial class FriendsManager
{
    private const int MostToasts = 5; // for one answer
    private const double SecondsToGather = .5; // several things ask at once when a player signs in
    private const float ToastSeconds = 3;
    private const double LongestBreak = 60; // whoever is back by then has only lost his line, and that is no news

    private TimedCall? question;
    private PayloadObject? openedNotification; // the news of a friend that brought the player here

    public int friendsActive { get; private set; }

    public static bool IsHidden => GamePrefs.GetBool(Prefs.HideOnlineStatus, false);

    public void FetchStatus()
    {
        question?.Cancel();
        question = AfterReal(SecondsToGather, () =>
        {
            if (IsHidden || UserManager.I.userData is not { } user)
                return;
            PayloadSender.Send(StatusPayloadURI.StatusGet, new StatusGetMessage
            {
                Payload = new()
                {
                    fbToken = "",
                    fbid = GamePrefs.GetString(Prefs.Fbid),
                    gameCode = user.gameCode,
                    clientVersion = DeviceManager.ClientVersion,
                    gameBuddy = gameBuddies.Count > 0,
                },
            }, RouterHeader.Status);
        });
    }

    public static void FetchStatusOf(string gameCode) =>
        PayloadSender.Send(StatusPayloadURI.BuddyStatusGet, new BuddyStatusGetMessage { Payload = [gameCode] }, RouterHeader.Status);

    /// <summary>Shows the others that the user is here, or hides it. The switch turns when they no longer see him.</summary>
    public void Hide(bool hides) => PayloadSender.Change(StatusPayloadURI.StatusSet, DescribeStatus(hides), () =>
    {
        GamePrefs.SetBool(Prefs.HideOnlineStatus, hides);
        GamePrefs.Flush();
        OnStatusSent(hides);
        var texts = LocaleManager.I;
        ModalManager.I.OpenFloatMessage(texts.GetLocaleString("STATUS_HIDE_STATE", ("STT", texts.GetLocaleString(hides ? "ON" : "OFF"))));
    }, routerHeader: RouterHeader.Status);

    /// <summary>What the user has chosen on this device, after each new connection.</summary>
    private void SendStatus()
    {
        PayloadSender.Send(StatusPayloadURI.StatusSet, DescribeStatus(IsHidden), RouterHeader.Status);
        OnStatusSent(IsHidden);
    }

    private static StatusSetMessage DescribeStatus(bool hides) => new()
    {
        Payload = new() { fbid = GamePrefs.GetString(Prefs.Fbid), gameCode = UserManager.I.userData?.gameCode ?? "", status = hides },
    };

    private void OnStatusSent(bool hides)
    {
        if (!hides)
        {
            FetchStatus();
            return;
        }
        friendsActive = 0;
        EventManager.I.TriggerEvent(EventType.StatusCountUpdate);
    }

    public void StatusUpdate(StatusUpdate news)
    {
        // A player who hides sees no others either.
        if (IsHidden || news is { list: null, buddiesList: null })
            return;
        friendsActive = 0;
        var arrived = new OrderedDictionary<string, FriendScrollData>();
        if (news.list != null)
            foreach (var (id, friend) in fbFriends)
                if (Follow(friend, news.list.GetValueOrDefault(id), news.refresh) && !IsGameBuddyFbid(id))
                    arrived.Add(id, friend);
        if (news.buddiesList != null)
            foreach (var (code, buddy) in gameBuddies)
                if (Follow(buddy, news.buddiesList.GetValueOrDefault(code), news.refresh))
                    arrived.TryAdd(code, buddy);
        OfferOpened(news.refresh);
        TellOfArrivals(arrived);
        EventManager.I.TriggerEvent(EventType.StatusCountUpdate);
    }

    /// <summary>The player came because a friend is here. Whether he still is, the server says.</summary>
    public void Meet(PushMessage message)
    {
        if (!message.WasOpened)
            return;
        openedNotification = message.Payload;
        FetchStatus();
    }

    /// <summary>The player came because somebody has followed his invitation. The newcomer is in no list yet, so the offer stands until it is answered.</summary>
    public static void MeetNewcomer(PushMessage message)
    {
        if (message.WasOpened)
            ProfileManager.I.WhenKnown(message.Payload.senderGameCode, static profile =>
            {
                if (profile?.GetPlayerMiniInfo() is not { gameCode: { } gameCode } known)
                    return;
                var newcomer = new FriendScrollData { gameCode = gameCode };
                newcomer.Update(known);
                OfferGame(gameCode, newcomer, "CAME_BY_INVITATION", seconds: 0, atOnce: true);
            });
    }

    /// <param name="isWhole">All who are here were named.</param>
    private void OfferOpened(bool isWhole)
    {
        if (openedNotification is not { } friend)
            return;
        var found = GetAllFriends().FirstOrDefault(entry => entry.Key == friend.frameId || entry.Key == friend.senderGameCode);
        if (found.Value is { online: true, gameMode: GameMode.None })
            OfferGame(found.Key, found.Value, atOnce: true);
        else if (!isWhole)
            return;
        openedNotification = null;
    }

    /// <summary>Takes a status over. True for a friend who has just come to the lobby, if that is news for the user.</summary>
    private bool Follow(FriendScrollData friend, string? status, bool isWhole)
    {
        var (wasOnline, place) = (friend.online, friend.gameMode);
        if (status == null)
        {
            if (isWhole)
                (friend.online, friend.gameMode, friend.matchType) = (false, GameMode.None, MatchType.None);
        }
        else if (status.Split(':') is [var online, var mode, var match, ..]
            && int.TryParse(mode, CultureInfo.InvariantCulture, out var gameMode) && int.TryParse(match, CultureInfo.InvariantCulture, out var matchType))
            (friend.online, friend.gameMode, friend.matchType) = (online != "0", (GameMode)gameMode, (MatchType)matchType);
        else
            Stage.Log.Once(LogLevel.Warning, "A friend's status cannot be read.");
        if (isWhole || friend.gameMode != place)
            ProfileManager.I.Forget(friend.gameCode, friend.fbid);
        if (friend.online)
            friendsActive++;
        else if (wasOnline)
            friend.leftAt = Stage.RealTime;
        return friend is { online: true, gameMode: GameMode.None } && !wasOnline && Stage.RealTime - friend.leftAt > LongestBreak
            && GameManager.I.gameState == GameState.InActive && !Blocking.IsUserBlocked(friend.gameCode);
    }

    /// <summary>Those with whom the user gets on best come first.</summary>
    private static void TellOfArrivals(OrderedDictionary<string, FriendScrollData> arrived)
    {
        // A player who has just clicked on a friend's line is on his way to that friend.
        if (!GamePrefs.GetBool(Prefs.FriendOnlineNotif, true) || LobbyChats.Current is { IsLeading: true })
            return;
        var best = User?.GetTopRankSynergyList().Keys.Where(arrived.ContainsKey) ?? [];
        foreach (var id in best.Concat(arrived.Keys).Distinct().Take(MostToasts))
            OfferGame(id, arrived[id]);
    }

    private static void OfferGame(string id, FriendScrollData friend, string message = "IS_ONLINE_CHALLENGE", float seconds = ToastSeconds, bool atOnce = false)
    {
        // He has asked already, and waits for the answer.
        if (I.challenges.Exists(challenge => !challenge.expired && challenge.gameCode == friend.gameCode))
            return;
        ToastManager.I.AddNew(new GameToastParams
        {
            uniqueId = id,
            type = ToastType.Status,
            message = message,
            playerName = friend.name,
            avatarId = friend.avatarId,
            frameID = friend.frameID,
            profilePicUrl = friend.profilePicUrl,
            redBtnName = "LATER",
            greenBtnName = "CHALLENGE",
            greenBtnAction = _ => Challenge(friend),
            autoHideTime = seconds,
        }, addInFront: atOnce);
    }

    /// <summary>Asks a friend to a private game.</summary>
    public static void Challenge(FriendScrollData friend)
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        PrivateGame.StartPrivateGame(friend.fbid, friend.gameCode);
        FirebaseManager.LogEvent(string.IsNullOrEmpty(friend.fbid) ? "challenge_GB" : "challenge_FB");
        FirebaseManager.LogEvent("private_invite_click");
    }
}
