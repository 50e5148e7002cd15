using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Leagues;

/// <summary>What the player has seen of the tour through the league.</summary>
internal static class LeagueTour
{
    private const int LevelsOfANewcomer = 2;

    /// <summary>None is on the way, so results may be shown.</summary>
    public static bool IsOver => GamePrefs.GetBool(Prefs.LeagueFtueComplete, defaultValue: true);

    /// <summary>For players who have only now reached the league.</summary>
    public static bool ShowLeagueFtue =>
        UserManager.I.GetCurrentLevel() - FeatureManager.I.GetFeatureUnlockLevel(FeatureType.LEAGUE) is >= 0 and < LevelsOfANewcomer && !GamePrefs.GetBool(Prefs.InitiatedLeagueFtue);

    public static bool ShowLeagueStarsFtue => !GamePrefs.GetBool(Prefs.LeagueStarsFtueComplete);

    public static void Begin()
    {
        GamePrefs.SetBool(Prefs.InitiatedLeagueFtue, true);
        GamePrefs.SetBool(Prefs.LeagueFtueComplete, false);
        GamePrefs.Flush();
    }

    /// <summary>However it has ended: a player who breaks it off has seen enough.</summary>
    public static void End()
    {
        GamePrefs.SetBool(Prefs.LeagueFtueComplete, true);
        GamePrefs.SetBool(Prefs.LeagueStarsFtueComplete, true);
        GamePrefs.Flush();
    }
}
