/*
 * Registers the reminders that belong to no single feature: their texts, the sources in
 * CommonReminders that say when they are due, and the player's switch for them. A source yields
 * only a type and a time; NotificationManager looks up the text by that type and drops a reminder
 * whose type is not registered.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

internal sealed class NotificationContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        // Only the read counts, not its value: the manager subscribes to the player's leaving in
        // its OnCreate.
        catalog.AtStart("notifications", static () => _ = NotificationManager.I);
        // The same switch also decides whether PushMessages listens for the server's messages.
        catalog.Setting(new(SettingsGroup.General, Prefs.Notification, Icons.Bell, "REMINDERS", "REMINDERS_STATE") { Note = "REMINDERS_INFO" });

        catalog.Notification(new(LocalNotificationType.RejoinChallenge, "REJOIN_NOTIF_TITLE", "REJOIN_NOTIF_MSG"));
        // Worked out at scheduling, so the notice shows the rank held when the player left.
        catalog.Notification(new(LocalNotificationType.ImproveRank, "IMPROVE_TITLE", "IMPROVE_MSG")
        {
            Values = static () => [("RNK", ConfigManager.I.GetConfig<LevelConfig>().GetSignForLevel(UserManager.I.GetCurrentLevel(), static key => Ui.LocaleManager.I.GetLocaleString(key)))],
        });
        catalog.Notification(new(LocalNotificationType.PlayWithFriends, "PLAY_RUZIZEZARE_TITLE", "PLAY_RUZIZEZARE_MSG"));
        catalog.Notification(new(LocalNotificationType.ShowYourSkill, "SHOW_SKILL_TITLE", "SHOW_SKILL_MSG"));
        foreach (var type in new[] { LocalNotificationType.None, LocalNotificationType.InActivity })
            catalog.Notification(new(type, "INACTIVITY_TITLE", "INACTIVITY_MSG"));
        catalog.Notification(new(LocalNotificationType.SuperBoostEnd, "SUPER_BOOST_END_TITLE", "SUPER_BOOST_END_MSG"));
        catalog.Reminders("daily", CommonReminders.Daily);
        catalog.Reminders("game", CommonReminders.OfGame);
        catalog.Reminders("announced", CommonReminders.Announced);
    }
}
