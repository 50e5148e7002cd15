using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// Switches for the whole client. They outlive the user record that set them; one that says nothing leaves them.
public sealed partial class UserManager
{
    public bool isLowGemPoupEnabled { get; private set; }
    public bool goldScalingCohortEnabled { get; private set; }
    public int arenaXpBoosterCohort { get; private set; }
    public int InvitometerCohort { get; private set; }

    /// <summary>The gems shake to be noticed, until the player has looked at the gem store.</summary>
    public bool canShowGemShakeAnimation { get; private set; }

    /// <summary>Seconds between two lucky dice to the same friend.</summary>
    public float RezezErerTimeGap { get; private set; }

    public void ResetCanShowGemShakeAnim() => canShowGemShakeAnimation = isLowGemPoupEnabled;

    public void DisableCanShowGemShakeAnim() => canShowGemShakeAnimation = false;

    private void ReadSwitches(UserPayload record)
    {
        if (record.rezezErerTimer > 0)
            RezezErerTimeGap = record.rezezErerTimer;
        if (record.experimentData == null)
            return;
        isLowGemPoupEnabled = record.IsExperimentOn(Experiment.LowGemPopup);
        goldScalingCohortEnabled = record.IsExperimentOn(Experiment.GoldScaling);
        arenaXpBoosterCohort = Math.Max(0, record.GetExperimentCohort(Experiment.ArenaXpBooster));
        InvitometerCohort = Math.Max(0, record.GetExperimentCohort(Experiment.Invitometer));
    }
}
