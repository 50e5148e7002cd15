using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// What the server tries out with this player, and what it has switched on.
public sealed partial class UserData
{
    /// <summary>Turns on a server end by themselves when all dice are played.</summary>
    public bool autoDone;

    /// <summary>Rolls for the user where he could do nothing else.</summary>
    public bool autoRoll;
    public bool newTokenHighlight;
    public bool newBoardSetup;

    /// <summary>The server lets the lobby and the game have music.</summary>
    public bool bgmEnabled;

    public bool betLevelLock, tournBetLevelLock;   // stakes open with the player's level
    public bool betTicketExperiment;
    public bool duruvIzizUnlockExperiment, duruvIzizFTUE, isDuruvIzizSurfacingEnabled, pickCardAgainExperiment;
    public bool newAdFlow;

    public int storeCohort, ftueCohort, adEnabledCohort;

    /// <summary>The only cohort that may be below 0.</summary>
    public int UserRatingCohort;

    public int showIncreasingBetOrder;   // which stake the lobby offers first

    /// <summary>All switches and cohorts by their short names.</summary>
    public Dictionary<string, int>? experimentData;

    public string? SessionID, DefaultPaymentStrategy;
    public int HostedCheckoutPaymentCohort, BngnCohortV1;

    private void ReadSwitches(UserPayload record)
    {
        autoDone = record.IsExperimentOn(Experiment.AutoDone);
        autoRoll = record.IsExperimentOn(Experiment.AutoRoll);
        newTokenHighlight = record.IsExperimentOn(Experiment.NewTokenHighlight);
        newBoardSetup = record.IsExperimentOn(Experiment.NewBoardSetup);
        bgmEnabled = record.IsExperimentOn(Experiment.BackgroundMusic);
        betLevelLock = record.IsExperimentOn(Experiment.BetLevelLock);
        tournBetLevelLock = record.IsExperimentOn(Experiment.TournamentBetLevelLock);
        betTicketExperiment = record.IsExperimentOn(Experiment.BetTicket);
        duruvIzizUnlockExperiment = record.IsExperimentOn(Experiment.DuruvIzizUnlock);
        duruvIzizFTUE = record.IsExperimentOn(Experiment.DuruvIzizFTUE);
        isDuruvIzizSurfacingEnabled = record.IsExperimentOn(Experiment.DuruvIzizSurfacing);
        pickCardAgainExperiment = record.IsExperimentOn(Experiment.PickCardAgain);
        storeCohort = Cohort(Experiment.Store);
        ftueCohort = Cohort(Experiment.Ftue);
        adEnabledCohort = Cohort(Experiment.AdEnabled);
        UserRatingCohort = record.GetExperimentCohort(Experiment.UserRating);
        experimentData = record.experimentData;
        newAdFlow = record.newAdFlow;
        showIncreasingBetOrder = record.increasingBetOrder;
        (SessionID, DefaultPaymentStrategy) = (record.SessionID, record.DefaultPaymentStrategy);
        (HostedCheckoutPaymentCohort, BngnCohortV1) = (record.HostedCheckoutPaymentCohort, record.BngnCohortV1);

        int Cohort(string name) => Math.Max(0, record.GetExperimentCohort(name));
    }
}
