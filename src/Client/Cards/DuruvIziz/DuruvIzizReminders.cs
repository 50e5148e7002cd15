/*
 * Registers the notification for a free pick and works out, whenever reminders are asked for, in
 * how many seconds it is due, with one reminder at most.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Cards;

/// <summary>A card is free to be picked. No player is called for what is not open yet.</summary>
internal sealed class DuruvIzizReminders : IContent
{
    private const int HoursToFirst = 2, SecondsForTesters = 60;

    public void AddTo(Catalog catalog)
    {
        catalog.Notification(new(LocalNotificationType.DuruvIzizReady, "FREE_PICK", "PICK_CARD_NOTIF")
        {
            Channel = NotificationChannels.DURUV_IZIZ,
            ForMembers = ("FREE_VIP_PICK_TITLE", "FREE_VIP_PICK_MSG"),
        });
        catalog.Reminders("free-card", Remind);
    }

    private static IEnumerable<Reminder> Remind()
    {
        if (OnboardingManager.I.ShowOnboardingFlow() || !FeatureManager.I.IsRegistered(FeatureType.DURUV_IZIZ) || !FeatureManager.I.IsFeatureUnlocked(FeatureType.DURUV_IZIZ))
            yield break;
        // Without user data this test fails too, and the time of the first start decides.
        if (UserManager.I.userData?.Part<DuruvIzizManager>() is { duruvIzizTimeLeft: > 0 and var left })
            yield return new(LocalNotificationType.DuruvIzizReady, left);
        else if (GamePrefs.GetLong(Prefs.FirstOpenTime) is > 0 and var firstOpen && new DateTime(firstOpen).AddHours(HoursToFirst) is var first && first > ClockTime.LocalNow)
            yield return new(LocalNotificationType.DuruvIzizReady, DeviceManager.IsDevBuild ? SecondsForTesters : (first - ClockTime.LocalNow).TotalSeconds);
    }
}
