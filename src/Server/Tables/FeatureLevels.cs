using Ruzizezare.Protocol.Core;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Tables;

/// <summary>Which features a player's level has opened.</summary>
internal sealed class FeatureLevels(GameTables tables, ServerSettings settings)
{
    /// <param name="feature">Its number in the tables.</param>
    public bool IsUnlocked(int feature, long account, Books books) =>
        settings.Features.GetValueOrDefault(feature, true)
        && tables.GetConfig<UnlockLevelConfig>().UnlockLevels?.TryGetValue(feature, out var level) == true
        && tables.Levels.GetLevelForXp(books.Read<Profile>(account).Xp) >= level;
}
