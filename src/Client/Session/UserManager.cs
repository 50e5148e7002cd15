using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

/// <summary>The signed-in player.</summary>
public sealed partial class UserManager : Singleton<UserManager>
{
    /// <summary>None before the player has signed in.</summary>
    public UserData? userData;

    public int GetCurrentLevel() => userData == null ? 0 : ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(userData.xp);
}
