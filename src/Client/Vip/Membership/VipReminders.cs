/*
 * Registers three local notifications on the VIP channel, and a source of reminders under "vip"
 * that picks at most one of them from the player's present state.
 */
using Ruzizezare.Client.Platform;

namespace Ruzizezare.Client.Vip;

/// <summary>The membership ends tomorrow, or a player who has none may play at the VIP tables again.</summary>
internal sealed class VipReminders : IContent
{
    private const double Day = 24 * 60 * 60;

    public void AddTo(Catalog catalog)
    {
        catalog.Notification(new(LocalNotificationType.VipFreeTrialExpire, "BE_A_FULLTIME_VIP", "VIP_FREE_TRIAL_EXPIRE_MSG") { Channel = NotificationChannels.VIP });
        catalog.Notification(new(LocalNotificationType.VipExpire, "STAY_A_VIP", "VIP_EXPIRE_MSG") { Channel = NotificationChannels.VIP });
        catalog.Notification(new(LocalNotificationType.VipGuestTimerReset, "VIP_GUEST_NOTIF_TITLE", "VIP_GUEST_NOTIF_MSG") { Channel = NotificationChannels.VIP });
        catalog.Reminders("vip", Remind);
    }

    /// <summary>
    /// An iterator, so the state is read when the reminders are enumerated and not at registration.
    /// A closed club yields none.
    /// </summary>
    private static IEnumerable<Reminder> Remind()
    {
        // Expiry is counted in seconds: one at 200,000 gives a reminder at 113,600, a Day of
        // 86,400 earlier.
        if (VipManager.I is { IsOpen: true } vip)
            yield return vip.IsVipActive
                ? new(vip.IsFreeTrialActive ? LocalNotificationType.VipFreeTrialExpire : LocalNotificationType.VipExpire, vip.VipData.VipExpireTime - Day)
                : new(LocalNotificationType.VipGuestTimerReset, vip.VipGuestData.CoolDownDuration);
    }
}
