using System.Text.Json;
using System.Text.Json.Nodes;
using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Friends;

// Friends from the social network. It tells their names, the server what they do here.
public sealed partial class FriendsManager
{
    private async Task LoadFBFriends()
    {
        var player = UserManager.I.userData;
        var network = UserManager.I is { } user && user.IsFbConnected(checkUser: true) && user.HasFriendListPermission() ? Launch.Current.SocialNetwork : null;
        var friends = network != null ? Read((await network.Ask("/me/friends?fields=id,name&limit=2000")).Result) : null;
        // He may have signed out meanwhile.
        if (UserManager.I.userData != player)
            return;
        foreach (var friend in friends ?? [])
            fbFriends[friend.fbid] = friend;
        // The server knows them also when the network is silent.
        FetchGameBuddiesAndFriendsInfo(getFbFriends: network != null, getGameBuddies: true);
    }

    /// <summary>Null for what is no list; members without an id or a name are left out.</summary>
    private static List<FriendScrollData>? Read(string answer)
    {
        try
        {
            return answer != "" && JsonNode.Parse(answer)?["data"] is JsonArray people
                ? [.. from person in people where person?["id"] is JsonValue && person["name"] is JsonValue select new FriendScrollData { fbid = $"{person["id"]}", name = $"{person["name"]}", isFbFriend = true }]
                : null;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return null;
        }
    }
}
