/*
 * Turns a buddy request or a challenge into one kind of row, so that a single list can show both.
 * The constructor that is used sets the type, and missing texts become empty ones, so readers need
 * no null checks for them.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Friends;

public enum FriendNotifType { Challenge = 0, BuddyRequest = 1 }

/// <summary>Another player who waits for an answer, and wants to be a buddy or to play.</summary>
public sealed class FriendNotifScrollData : PersonScrollData<FriendNotifScrollItem>
{
    public string userID = "", roomID = "";
    public long roomCost;
    public GameMode gameMode;
    public GameType gameType;
    public RoomType roomType;
    public bool expired;
    public FriendNotifType type;

    /// <summary>
    /// A request has no room or game, so those fields keep their defaults. Check the type before
    /// reading them. No avatar is taken over either.
    /// </summary>
    public FriendNotifScrollData(PendingBuddies request)
    {
        type = FriendNotifType.BuddyRequest;
        (name, gameCode, fbid) = (request.name ?? "", request.gameCode ?? "", request.fbid ?? "");
        (profilePicUrl, frameID) = (request.profilePicURL ?? "", request.frameID);
    }

    /// <summary>
    /// Only here are the room, its cost and the expired state filled in.
    /// </summary>
    public FriendNotifScrollData(ChallengeInfo challenge)
    {
        type = FriendNotifType.Challenge;
        (name, gameCode, fbid, userID) = (challenge.name ?? "", challenge.gameCode ?? "", challenge.fbid ?? "", challenge.userID ?? "");
        (avatarId, profilePicUrl, frameID) = (challenge.avatarId ?? "", challenge.profilePicURL ?? "", challenge.frameID);
        (roomID, roomCost, expired) = (challenge.roomID ?? "", challenge.roomCost, challenge.expired);
        (gameMode, gameType, roomType) = (challenge.gameMode, challenge.gameType, challenge.roomType);
    }
}
