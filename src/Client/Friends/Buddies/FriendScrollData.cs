using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>The list that a row stands in.</summary>
public enum FriendType { None = 0, Facebook = 1, GameBuddy = 2, LobbyChat = 3, Recents = 4 }

/// <summary>One person among the player's friends and opponents. The lists show the very records that the manager keeps.</summary>
public sealed class FriendScrollData : PersonScrollData<FriendScrollItem>
{
    public bool online;
    public GameMode gameMode; // where the person is
    public MatchType matchType;
    internal double leftAt = double.NegativeInfinity; // in the stage's real time

    public bool isFbFriend;
    public long amtWonOrLost; // in the last game against this opponent; 0 for one without a stake
    public FriendType currentTab;
    public int synergyWithUser;
    public float searchSimilarity;

    /// <summary>The place in its group of rows, which have one panel together.</summary>
    internal bool isFirst, isLast;

    public FriendScrollData()
    {
    }

    /// <param name="known">The same person as before, who is still where he was.</param>
    public FriendScrollData(FriendOrBuddyInfo info, FriendScrollData? known = null)
    {
        if (known != null)
            (online, gameMode, matchType, leftAt) = (known.online, known.gameMode, known.matchType, known.leftAt);
        (name, gameCode, fbid, avatarId) = (info.name ?? "", info.gameCode ?? "", info.fbid ?? "", info.avatarID ?? "");
        (profilePicUrl, frameID) = (info.profilePicURL ?? "", info.frameID);
        level = ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(info.xp);
    }

    public string UniqueId => fbid != "" ? fbid : gameCode;

    /// <summary>How ready the person is for a private game: the more, the better.</summary>
    public int AvailablityForPrivateGame => gameMode switch
    {
        GameMode.Offline => 4,
        GameMode.None => 5,
        GameMode.Public => 2,
        GameMode.ZidaVuva => 1,
        GameMode.Private => 3,
        _ => 0,
    };

    public float SearchScore => searchSimilarity * (synergyWithUser + (online ? AvailablityForPrivateGame : 0));
}
