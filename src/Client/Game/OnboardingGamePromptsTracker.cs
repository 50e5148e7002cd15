/*
 * Gives out the text key of an explanation on the first request and null afterwards, with flags in
 * GamePrefs as its memory. Asking uses the explanation up, whether or not the caller shows it.
 */
using System.Globalization;
using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Game;

/// <summary>What the first games explain when it happens.</summary>
public enum TrackerType
{
    OnbAllTokensReachedHome = 0,
    OnbGameObjective = 1,
    OnbCaptured = 2,
    OnbRollOnBar = 3,
    OnbMoveBlocked = 4,
    OnbDoubleRolled = 5,
    OnGameWin = 6,
}

/// <summary>Hands out each explanation once, and some of them once in every game.</summary>
public static class OnboardingGamePromptsTracker
{
    /// <summary>
    /// Every TrackerType needs an entry here, since the lookup throws for a missing one.
    /// </summary>
    private static readonly Dictionary<TrackerType, (string PrefKey, string MessageLocaleTag)> toBeTracked = new()
    {
        [TrackerType.OnbAllTokensReachedHome] = (Prefs.OnboardingTrackerAllReachedHome, "ONBOARDING_PROMPT_ALL_REACHED_HOME"),
        [TrackerType.OnbGameObjective] = (Prefs.OnboardingTrackerGameObjective, "ONBOARDING_PROMPT_GAME_OBJECTIVE"),
        [TrackerType.OnbCaptured] = (Prefs.OnboardingTrackerCaptured, "ONBOARDING_PROMPT_CAPTURED"),
        [TrackerType.OnbRollOnBar] = (Prefs.OnboardingTrackerRollOnBar, "ONBOARDING_PROMPT_ROLL_ON_BAR"),
        [TrackerType.OnbMoveBlocked] = (Prefs.OnboardingTrackerMoveBlocked, "ONBOARDING_PROMPT_MOVE_BLOCKED"),
        [TrackerType.OnbDoubleRolled] = (Prefs.OnboardingTrackerDoublesRolled, "ONBOARDING_PROMPT_DOUBLES_ROLLED"),
        [TrackerType.OnGameWin] = (Prefs.OnboardingTrackerGameWon, "ONBOARDING_PROMPT_GAME_WON"),
    };

    /// <summary>The key of the explanation's text; null when it was given before.</summary>
    public static string? CheckAndGetTracker(TrackerType type)
    {
        var (key, text) = toBeTracked[type];
        // A preference key with a placeholder gets the number of completed games: after 3 games
        // "{0}" becomes "3", so the explanation is due again once that number changes. A key
        // without one stays as it is and counts once for good.
        key = key.Replace("{0}", OnboardingManager.I.GamesCompleted.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        if (GamePrefs.GetBool(key))
            return null;
        // Marked before the text is returned, so a second call with the same key gets null.
        GamePrefs.SetBool(key, true);
        GamePrefs.Flush();
        return text;
    }
}
