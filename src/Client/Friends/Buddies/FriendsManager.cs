using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>
/// Knows all people around the player: friends from the social network, buddies, the last opponents, and who waits for an answer. The lists keep
/// the order in which people came.
/// </summary>
public sealed partial class FriendsManager : Singleton<FriendsManager>
{
    private const double SecondsToSettle = 2;
    private const string DefaultLimit = "50"; // as it stands in the text

    private readonly Dictionary<string, FriendOrBuddyInfo> buddiesByGameCode = [];

    public OrderedDictionary<string, FriendScrollData> fbFriends { get; } = []; // by social id
    public OrderedDictionary<string, FriendScrollData> gameBuddies { get; } = []; // by game code

    /// <summary>The server has told who the friends are.</summary>
    public bool IsLoaded { get; private set; }

    private static Buddies? User => UserManager.I.userData?.Part<Buddies>();

    protected override void OnCreate()
    {
        base.OnCreate();
        Network.RouterJoinAckHandler += RouterJoinAckHandler;
    }

    /// <summary>The connection is back. Much may have happened meanwhile.</summary>
    private void RouterJoinAckHandler()
    {
        // It may also be a new one, on which another player is going to sign in.
        if (UserManager.I.userData == null)
            return;
        SendStatus();
        After(SecondsToSettle, () => FetchGameBuddiesAndFriendsInfo(getFbFriends: fbFriends.Count > 0, getGameBuddies: true));
    }

    /// <summary>A player has signed in. Nothing of the former one is left.</summary>
    public void Begin(UserPayload record)
    {
        Reload();
        SetRecentGames(record.recentGames);
        SetPendingBuddies(record.pendingBuddies);
        SetChallenges(record.challenges);
        SendStatus();
        _ = LoadFBFriends();
    }

    public void Reload()
    {
        IsLoaded = false;
        friendsActive = 0;
        fbFriends.Clear();
        gameBuddies.Clear();
        buddiesByGameCode.Clear();
        recentGames.Clear();
        pendingBuddies.Clear();
        declined.Clear();
        challenges.Clear();
    }

    public void FetchGameBuddiesAndFriendsInfo(bool getFbFriends, bool getGameBuddies) =>
        PayloadSender.Send(UserPayloadURI.FriendsAndBuddiesGet, new FriendsAndBuddiesGetMessage
        {
            Payload = new() { fbids = [.. fbFriends.Keys.Where(static id => id != "")], getFBFriends = getFbFriends, getGameBuddies = getGameBuddies },
        });

    /// <summary>Takes over who the friends are. Where they are, the next answer tells.</summary>
    public void OnFriends(FriendsAndBuddiesGet answer)
    {
        if (IsLoaded)
            TellMissed(answer);
        else
            // Friends may have asked before the player came, and wait for him.
            foreach (var challenge in challenges.Where(static challenge => !challenge.expired).Reverse())
                Invitations.Tell(challenge);
        SetGameBuddiesInfo(answer.gameBuddiesInfo);
        SetFBFriendsInfo(answer.fbFriendsInfo);
        EventManager.I.TriggerEvent(EventType.FBFriendsFetched);
        if (IsLoaded)
            LobbyChats.Current?.FetchLobbyChats();
        else
            LobbyChats.Current?.LobbyChatOperations();
        IsLoaded = true;
        FetchStatus();
    }

    public void SetGameBuddiesInfo(List<FriendOrBuddyInfo>? buddies)
    {
        foreach (var buddy in buddies ?? [])
            if (!string.IsNullOrEmpty(buddy.gameCode))
            {
                gameBuddies[buddy.gameCode] = new FriendScrollData(buddy, gameBuddies.GetValueOrDefault(buddy.gameCode));
                buddiesByGameCode[buddy.gameCode] = buddy;
            }
    }

    public void SetFBFriendsInfo(List<FriendOrBuddyInfo>? friends)
    {
        foreach (var friend in friends ?? [])
            if (!string.IsNullOrEmpty(friend.fbid))
            {
                fbFriends[friend.fbid] = new FriendScrollData(friend, fbFriends.GetValueOrDefault(friend.fbid)) { isFbFriend = true };
                buddiesByGameCode[friend.gameCode ?? ""] = friend;
            }
    }

    /// <summary>Buddies look different from now on. One who has parted in this moment does not come back by it.</summary>
    public void SetGameBuddy(List<FriendOrBuddyInfo>? buddies)
    {
        var present = buddies?.FindAll(buddy => IsGameBuddy(buddy.gameCode)) ?? [];
        SetGameBuddiesInfo(present);
        foreach (var look in present.Select(buddy => gameBuddies[buddy.gameCode!].GetPlayerMiniInfo()))
        {
            ProfileManager.I.Forget(look.gameCode, look.fbID); // his country stands only there
            UpdateCachedData(look);
        }
        EventManager.I.TriggerEvent(EventType.BuddyUpdate);
    }

    public void AddGameBuddy(FriendScrollData buddy)
    {
        if (buddy.gameCode != "")
            gameBuddies[buddy.gameCode] = buddy;
    }

    public void RemoveGameBuddy(string? gameCode, string? fbid)
    {
        RemoveBuddy(fbid);
        RemoveBuddy(gameCode);
        EventManager.I.TriggerEvent(EventType.StatusCountUpdate);
    }

    public bool IsFbFriend(string? fbid) => !string.IsNullOrEmpty(fbid) && fbFriends.ContainsKey(fbid);

    public bool IsGameBuddy(string? gameCode) => !string.IsNullOrEmpty(gameCode) && gameBuddies.ContainsKey(gameCode);

    public bool IsGameBuddyFbid(string? fbid) => GetGameBuddyByFbid(fbid) != null;

    public FriendScrollData? GetGameBuddyByFbid(string? fbid) => string.IsNullOrEmpty(fbid) ? null : gameBuddies.Values.FirstOrDefault(buddy => buddy.fbid == fbid);

    /// <summary>Under which the conversation with a person is kept.</summary>
    public string GetGameCodeForFbid(string? fbid, string? gameCode) => !string.IsNullOrEmpty(gameCode) ? gameCode : GetGameBuddyByFbid(fbid)?.gameCode ?? "";

    /// <summary>A person by any id. An unknown one is a player without a face.</summary>
    public FriendScrollData GetFriendData(string id) =>
        fbFriends.GetValueOrDefault(id) ?? gameBuddies.GetValueOrDefault(id)
        ?? fbFriends.Values.FirstOrDefault(friend => friend.gameCode == id)
        ?? gameBuddies.Values.FirstOrDefault(buddy => buddy.fbid == id)
        ?? new FriendScrollData { name = "Player" };

    public FriendOrBuddyInfo? GetFriendByGameCode(string gameCode) => buddiesByGameCode.GetValueOrDefault(gameCode);

    /// <summary>All of them once, friends of the social network first.</summary>
    public OrderedDictionary<string, FriendScrollData> GetAllFriends()
    {
        var all = new OrderedDictionary<string, FriendScrollData>(fbFriends);
        foreach (var (key, buddy) in gameBuddies)
            all.TryAdd(key, buddy);
        return all;
    }

    public static string GetBuddyLimitText() =>
        User is { } user ? LocaleManager.I.GetLocaleString("GAME_BUDDY_LIMIT", (DefaultLimit, user.buddyLimit)) : "";

    /// <summary>The server has told more of a player, who may stand in several lists.</summary>
    public void UpdateCachedData(PlayerMiniInfo? info)
    {
        if (info == null)
            return;
        fbFriends.GetValueOrDefault(info.fbID ?? "")?.Update(info);
        if (info.gameCode is not { } gameCode)
            return;
        gameBuddies.GetValueOrDefault(gameCode)?.Update(info);
        pendingBuddies.GetValueOrDefault(gameCode)?.Update(info);
        foreach (var challenge in challenges.Where(challenge => challenge.gameCode == gameCode))
            challenge.Update(info);
        foreach (var opponent in recentGames.Where(opponent => opponent.gameCode == gameCode))
            opponent.Update(info);
    }

    private void RemoveBuddy(string? id)
    {
        if (string.IsNullOrEmpty(id))
            return;
        LobbyChats.Current?.LobbyMessageRead(id);
        LobbyChats.Current?.lobbyChatMutedUsers.Remove(id); // the server forgets it, too
        if (gameBuddies.Remove(id, out var buddy) && buddy.online)
            friendsActive--;
    }
}
