/*
 * Keys of UserPayload.experimentData, which SwitchesConfig.GetExperiments builds from the host's
 * settings. IsExperimentOn takes only exactly 1 as on, and a missing key reads as 0.
 */
namespace Ruzizezare.Protocol.User;

/// <summary>The short names of the experiments in a user record. Switches are on or off, cohorts are numbers.</summary>
public static class Experiment
{
    // Switches
    public const string AutoDone = "AD";
    public const string AutoRoll = "AR";
    public const string NewTokenHighlight = "NTH";
    /// <summary>
    /// GetExperiments makes no entry for this one, so a record filled from it alone reads as off.
    /// </summary>
    public const string NewBoardSetup = "NBS";
    public const string DuruvIzizUnlock = "MPU";
    public const string DuruvIzizFTUE = "MPF";
    public const string BackgroundMusic = "MUS";
    public const string ArenaMode = "AM";
    public const string BetLevelLock = "BLL";
    public const string TournamentBetLevelLock = "TBL";
    public const string RerollIcon = "RI";
    public const string BetTicket = "BT";
    public const string PickCardAgain = "PCA";
    public const string LowGemPopup = "LGP";
    public const string GoldScaling = "GS";
    public const string DuruvIzizSurfacing = "MPS";
    public const string OldTrophies = "TEC";
    public const string Vip = "VIPE";
    public const string ZidaVuva = "DCC";

    // Cohorts
    public const string Ftue = "FTUE";
    public const string ArenaXpBooster = "AXB";
    /// <summary>
    /// Carries no number of days: clipsAfterDays of 3 is sent as 1, and 0 or less as 0.
    /// </summary>
    public const string AdEnabled = "AE";
    /// <summary>
    /// Sent as the configured number itself, not cut down to 0 or 1. The same text names a message
    /// in ConfigURI, but here it is a dictionary key.
    /// </summary>
    public const string Store = "SC";
    public const string Invitometer = "INC";
    public const string UserRating = "USR";
    public const string VipFreeTrial = "VIPF";
}
