using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>Asks who the player's friends are, and tells it.</summary>
public class FriendsAndBuddiesGet
{
    [JsonPropertyName("fbids")] public List<string>? fbids;
    [JsonPropertyName("gbi")] public List<FriendOrBuddyInfo>? gameBuddiesInfo;
    [JsonPropertyName("fbfi")] public List<FriendOrBuddyInfo>? fbFriendsInfo;
    [JsonPropertyName("gfb")] public bool getFBFriends;
    [JsonPropertyName("ggb")] public bool getGameBuddies;

    // Who waits for whose answer. Older servers tell it only at sign-in.
    [JsonPropertyName("pb")] public List<PendingBuddies>? pendingBuddies;
    [JsonPropertyName("bri")] public List<string>? buddyRequestIds; // game codes asked to become friends
    [JsonPropertyName("ch")] public List<Invite>? challenges;
}

public class FriendsAndBuddiesGetMessage : WireMessage<FriendsAndBuddiesGet>;

public class FriendOrBuddyInfo
{
    [JsonPropertyName("NAME")] public string? name;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("FBID")] public string? fbid;
    [JsonPropertyName("AID")] public string? avatarID;
    [JsonPropertyName("PPU")] public string? profilePicURL;
    [JsonPropertyName("FID")] public string? frameID;
    [JsonPropertyName("XP")] public long xp;
}

/// <summary>Buddies who look different from now on: under another name, or with another face or frame.</summary>
public class BuddyUpdate
{
    [JsonPropertyName("gbi")] public List<FriendOrBuddyInfo>? gameBuddiesInfo;
}

public class BuddyUpdateMessage : WireMessage<BuddyUpdate>;

/// <summary>Asks a player to become a buddy.</summary>
public class AddBuddy
{
    [JsonPropertyName("IN")] public int index;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("FR")] public bool firstRequest; // that this device ever sent to that player
}

public class AddBuddyMessage : WireMessage<AddBuddy>;

public class AddBuddyRequestMessage : WireMessage<PendingBuddies>;

/// <summary>The answer to a request, and what came of it: the rest is about the other player.</summary>
public class BuddyResponse
{
    [JsonPropertyName("AC")] public bool accepted;
    [JsonPropertyName("ACK")] public bool acceptedAck; // to the one who answered: the two are buddies now
    [JsonPropertyName("BA")] public bool buddyAcceptedAck; // to the one who had asked: the other has accepted
    [JsonPropertyName("IN")] public int index;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("FI")] public string? fbid;
    [JsonPropertyName("PU")] public string? profilePicUrl;
    [JsonPropertyName("AV")] public string? avatarID;
    [JsonPropertyName("FRI")] public string? frameID;
    [JsonPropertyName("XP")] public long XP;
}

public class BuddyResponseMessage : WireMessage<BuddyResponse>;

/// <summary>Two players are buddies no more. The client names the other one in the first and last member, the server in the two between.</summary>
public class RemoveBuddyUserserver
{
    [JsonPropertyName("BF")] public string? buddyFbid;
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("gc")] public string? gameCode;
    [JsonPropertyName("bgc")] public string? buddyGameCode;
}

public class RemoveBuddyUserserverMessage : WireMessage<RemoveBuddyUserserver>;
