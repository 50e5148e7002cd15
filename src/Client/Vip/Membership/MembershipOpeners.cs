using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Vip;

/// <summary>How a player has become a member.</summary>
public enum VipPassType
{
    PaidPack = 0,
    PaidRenewal = 1,
    FreeTrial = 2,
}

public sealed class VipGratificationModalData(VipPassType vipPassType) : ModalData
{
    public readonly VipPassType vipPassType = vipPassType;
}

public static class MembershipOpeners
{
    /// <summary>Shows what members have, and how to become one. Where the host has closed the club meanwhile, it says so.</summary>
    public static void OpenVipSubscriptionPerksModal(this ModalManager modals, string source, ModalLaunchType launchType = ModalLaunchType.UserLaunch)
    {
        if (VipManager.I is { IsVipEnabled: true } vip)
            modals.OpenModal(vip.IsEligibleForFreeTrial ? ModalNames.VipFreeTrialModal : ModalNames.VipSubscriptionPerksModal,
                new ModalData { LaunchSource = source, LaunchType = launchType, ShouldLogServerEvents = true });
        else
            modals.OpenFloatMessage("EVENT_IS_OVER");
    }
}
