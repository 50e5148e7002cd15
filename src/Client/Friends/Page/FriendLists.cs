using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Friends;

/// <summary>The people of each tab, in the order in which they show.</summary>
public static class FriendLists
{
    /// <summary>Those who are here come first, best friends before the others.</summary>
    public static IEnumerable<BaseScrollData> Present(IEnumerable<FriendScrollData> friends, FriendType tab, string search)
    {
        var synergy = UserManager.I.userData?.Part<Buddies>();
        var people = Find(friends, search).OrderByDescending(friend => friend.online ? synergy?.GetSynergyForFbid(friend.UniqueId) ?? 0 : 0)
            .ThenBy(static friend => friend.name.ToLowerInvariant(), StringComparer.Ordinal).ToLookup(static friend => friend.online && !FriendsManager.IsHidden);
        return Group("ONLINE", people[true], tab).Concat(Group("AWAY", people[false], tab));
    }

    public static IEnumerable<BaseScrollData> Recent(IEnumerable<FriendScrollData> opponents, string search) => Group("", Find(opponents, search), FriendType.Recents);

    /// <summary>The friend who wrote last stands on top. One who is a buddy and a friend in the network has one conversation.</summary>
    public static IEnumerable<BaseScrollData> Chats(IEnumerable<FriendScrollData> friends, string search) => LobbyChats.Current is { } chats
        ? Group("", Find(friends.Where(chats.HasConversation).DistinctBy(LobbyChats.KeyOf), search).OrderByDescending(friend => chats.GetChatMessages(LobbyChats.KeyOf(friend))[0].timeDifference), FriendType.LobbyChat)
        : [];

    private static IEnumerable<FriendScrollData> Find(IEnumerable<FriendScrollData> friends, string search) =>
        friends.Where(friend => StringHelper.IsFoundBy(friend.name, search));

    private static List<BaseScrollData> Group(string title, IEnumerable<FriendScrollData> friends, FriendType tab)
    {
        var people = friends.ToList();
        foreach (var (i, friend) in people.Index())
            (friend.currentTab, friend.isFirst, friend.isLast) = (tab, i == 0, i == people.Count - 1);
        return title == "" || people.Count == 0 ? [.. people] : [new FriendHeadingData($"{LocaleManager.I.GetLocaleString(title)} · {people.Count}"), .. people];
    }
}
