/*
 * Words the time left in the league season, rounded up to whole seconds and counted as 0 while no
 * league or no time is known.
 */
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Leagues;

internal static class LeagueWords
{
    /// <summary>"12 days".</summary>
    public static string SeasonLeft => ClockTime.FormatTime((int)Math.Ceiling(LeagueManager.Own?.leagueSeasonTimeLeft ?? 0), 1, shortForm: false).TrimEnd();
}
