/*
 * Turns the state of the boost into what the views show: lamp level, factor and text. Boost finds
 * the manager through the present user and is null without one, in which case Show changes
 * nothing. In Show the super boost takes precedence over the streak.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>How the boost is written.</summary>
internal static class XpBoostLooks
{
    /// <summary>
    /// Levels has to match the cap on the streak in XpBoostManager, also 3: a higher cap there
    /// would give the lamp a streak above the level used for the super boost.
    /// </summary>
    public const int SuperFactor = 5, Levels = 3;

    public static XpBoostManager? Boost => UserManager.I.userData?.Part<XpBoostManager>();

    /// <summary>All about the boost, from wherever the player comes.</summary>
    public static void Open()
    {
        FirebaseManager.LogEvent("Xpboost_click");
        ModalManager.I.OpenModal(ModalNames.XpBoostModal);
    }

    /// <summary>"×1.5", whatever the language.</summary>
    public static string Times(float factor) => "×" + factor.ToString("0.##", CultureInfo.CurrentCulture);

    /// <summary>The factor of a streak in the present event.</summary>
    public static string TimesFor(int streak) => Times(ConfigManager.I.GetConfig<XpBoostConfig>().GetXpMultiplierForStreak(Boost?.Data.currentEventID ?? 0, streak));

    /// <summary>Shows how the player stands.</summary>
    public static void Show(BoostLamp lamp, Label factor, Locale detail)
    {
        if (Boost is not { } boost)
            return;
        // Already capped at 3, and 0 without an active event: after five wins the lamp, the factor
        // and the text go by 3.
        var streak = boost.GetXpBoostStreak();
        lamp.Show(boost.IsSuperBoostActive() ? Levels : streak);
        factor.Text = boost.IsSuperBoostActive() ? Times(SuperFactor) : TimesFor(streak);
        if (boost.IsSuperBoostActive())
            detail.SetLocaleText("SUPER_BOOST");
        else if (streak > 0)
            ShowWins(detail, streak);
        else
            detail.SetLocaleText("WIN_TO_LIGHT");
    }

    public static void ShowWins(Locale text, int streak) =>
        text.SetLocaleText(streak == 1 ? "ONE_WIN" : "BOOST_WINS", ("NMBR", streak));
}
