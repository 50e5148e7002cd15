using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>A person in a list: who he is and how he looks.</summary>
public abstract class PersonScrollData<TRow> : BaseScrollData<TRow> where TRow : AbstractBaseScrollItem, new()
{
    public string name = "", avatarId = "", fbid = "", gameCode = "", profilePicUrl = "";
    public string? frameID;
    public int level; // 0 where the server has not said it

    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        name = name,
        gameCode = gameCode,
        fbID = fbid,
        avatarID = avatarId,
        profilePicURL = profilePicUrl,
        frameID = frameID,
        level = level,
    };

    /// <summary>Newer knowledge of the same person. What it lacks stays as it was.</summary>
    internal void Update(PlayerMiniInfo info)
    {
        name = string.IsNullOrEmpty(info.name) ? name : info.name;
        avatarId = string.IsNullOrEmpty(info.avatarID) ? avatarId : info.avatarID;
        frameID = string.IsNullOrEmpty(info.frameID) ? frameID : info.frameID;
    }
}
