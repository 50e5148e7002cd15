using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Friends;

public enum FriendNotifType { Challenge = 0, BuddyRequest = 1 }

/// <summary>Somebody who waits for an answer: he wants to be a buddy, or to play.</summary>
public sealed class FriendNotifScrollData : BaseScrollData<FriendNotifScrollItem>
{
    public string name = "", avatarId = "", profilePicUrl = "", userID = "", fbid = "", gameCode = "", roomID = "";
    public string? frameID;
    public long roomCost;
    public GameMode gameMode;
    public GameType gameType;
    public RoomType roomType;
    public bool expired;
    public FriendNotifType type;

    public FriendNotifScrollData(PendingBuddies request)
    {
        type = FriendNotifType.BuddyRequest;
        (name, gameCode, fbid) = (request.name ?? "", request.gameCode ?? "", request.fbid ?? "");
        (profilePicUrl, frameID) = (request.profilePicURL ?? "", request.frameID);
    }

    public FriendNotifScrollData(ChallengeInfo challenge)
    {
        type = FriendNotifType.Challenge;
        (name, gameCode, fbid, userID) = (challenge.name ?? "", challenge.gameCode ?? "", challenge.fbid ?? "", challenge.userID ?? "");
        (avatarId, profilePicUrl, frameID) = (challenge.avatarId ?? "", challenge.profilePicURL ?? "", challenge.frameID);
        (roomID, roomCost, expired) = (challenge.roomID ?? "", challenge.roomCost, challenge.expired);
        (gameMode, gameType, roomType) = (challenge.gameMode, challenge.gameType, challenge.roomType);
    }

    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        name = name,
        gameCode = gameCode,
        fbID = fbid,
        avatarID = avatarId,
        profilePicURL = profilePicUrl,
        frameID = frameID,
    };

    /// <summary>Newer knowledge of the same person. What it lacks stays as it was.</summary>
    internal void Update(PlayerMiniInfo info)
    {
        name = string.IsNullOrEmpty(info.name) ? name : info.name;
        avatarId = string.IsNullOrEmpty(info.avatarID) ? avatarId : info.avatarID;
        frameID = string.IsNullOrEmpty(info.frameID) ? frameID : info.frameID;
    }
}
