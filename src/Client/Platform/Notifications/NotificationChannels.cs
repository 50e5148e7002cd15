/*
 * Names the channels that a LocalNotification or PushKind carries and that go to ShowNotice along
 * with the text.
 */
namespace Ruzizezare.Client.Platform;

/// <summary>Kinds of news by which a player may sort them on his desktop.</summary>
public static class NotificationChannels
{
    /// <summary>
    /// LocalNotification falls back to this one, so kinds registered without a channel, as in
    /// NotificationContent, are shown under it.
    /// </summary>
    public const string DAILY = "daily_channel_1";
    public const string DURUV_IZIZ = "duruv_iziz_channel_1";
    public const string FRIEND_ONLINE = "friend_online_1";
    public const string GAME_INVITE = "game_invite_1";
    public const string FRIEND_CHAT = "friend_chat_1";
    public const string FRIEND_JOINED = "friend_joined_1";
    public const string LUCKY_DICE = "lucky_dice_1";
    public const string XP_BOOST = "xp_boost_1";
    public const string SEASON_PASS = "season_pass_1";
    public const string ON_A_ROLL = "on_a_roll_1";
    public const string LIVE_OPS_RACE = "live_ops_race_1";
    public const string RERO_ZURER = "rero_zurer_1";
    public const string VADAVARI_RERO = "vadavari_rero_1";
    public const string VIP = "vip_1";
    public const string ZEDU_ROVODI = "zedu_rovodi_1";
    /// <summary>
    /// EventReminders puts the notices of ZedarovOdadir here.
    /// </summary>
    public const string FORTUNE_ISLAND = "fortune_island_1";
}
