/*
 * Decides whether a profile shows league flags and which two. Of picks the source of the tiers,
 * asks HasFlag whether this player may have a flag, and works out the best tier; only then does
 * the private constructor build the row, one MakePlace for each flag. A null from Of means no row.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>On a player's profile: the flag of his league, and the highest that he has ever reached.</summary>
internal sealed class LeagueFlags : Row
{
    private LeagueFlags(LeagueTierType now, LeagueTierType best)
    {
        (Gap, Height) = (12, 96);
        Children.Add([MakePlace("LEAGUE", now), MakePlace("LEAGUE_BEST", best)]);
    }

    /// <summary>A user who has no league yet sees no flags.</summary>
    public static LeagueFlags? Of(ProfileSheetData player)
    {
        // The player's own profile takes the tiers from his LeagueManager, others bring theirs in
        // the profile data. Without a manager or league data the tier is 0.
        var (tier, tiers) = player.canEdit ? ((int)(LeagueManager.Own?.leagueData?.currentTier ?? 0), LeagueManager.Own?.allTimeBestLeagueData) : (player.currentLeague, player.allTimeBestLeagueData);
        var level = ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(player.xp);
        if (!HasFlag((LeagueTierType)tier, level) || !FeatureManager.I.IsNonFeatureComponentVisible("LeagueCosmeticsOnProfile"))
            return null;
        // Tiers with a count of 0 don't count as played, and without any the best is 0. The
        // current tier is the least it can be: for tier 3 with counts of 4 at tier 2 and 0 at tier
        // 5, the best is 3.
        var best = tiers?.Where(static played => played.Value > 0).Select(static played => played.Key).DefaultIfEmpty().Max() ?? 0;
        return new((LeagueTierType)tier, (LeagueTierType)Math.Max(tier, best));
    }

    /// <summary>
    /// The tier must lie from Bronze to Titan, the league be unlocked, and the given level reach
    /// the unlock level. That level is the shown player's, worked out from his xp.
    /// </summary>
    public static bool HasFlag(LeagueTierType tier, int level) =>
        tier is >= LeagueTierType.Bronze and <= LeagueTierType.Titan && FeatureManager.I.IsFeatureUnlocked(FeatureType.LEAGUE) && level >= FeatureManager.I.GetFeatureUnlockLevel(FeatureType.LEAGUE);

    private static Row MakePlace(string title, LeagueTierType tier) => new()
    {
        Grow = 1,
        Height = 96,
        Gap = 12,
        Padding = (14, 0),
        Surface = new WellSurface(18),
        Children =
        {
            new Sprite(LeagueNames.FlagOf(tier)) { Size = new Vector2(62, 71) },
            new Column
            {
                Grow = 1,
                Align = Align.Start,
                Children = { new Locale(title) { Style = Styles.Small, MaxLines = 1, Shrinks = true, MaxWidth = 160 }, new Locale(LeagueNames.Of(tier)) { Style = Styles.Label, MaxLines = 1, Shrinks = true, MaxWidth = 160 } },
            },
        },
    };
}
