/*
 * Tells whether a feature is open to an account, from the settings and the level that its Xp
 * gives.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>Which features a player's level has opened.</summary>
internal sealed class FeatureLevels(GameTables tables, ServerSettings settings)
{
    /// <summary>
    /// A feature without a switch counts as on, one without an unlock level as locked.
    /// </summary>
    public bool IsUnlocked(FeatureType feature, long account, Books books) =>
        settings.Features.GetValueOrDefault((int)feature, true)
        && tables.GetConfig<UnlockLevelConfig>().UnlockLevels?.TryGetValue((int)feature, out var level) == true
        && tables.Levels.GetLevelForXp(books.Look<Profile>(account).Xp) >= level;
}
