/*
 * Hooks the invitations into the client: InviteMeter, its popup, two server messages, two lobby
 * checks, the collection's offer and the samples. News of a friend and payments go to InviteMeter,
 * which updates its counts and opens the popup or raises an event. The lobby check asks IsDue
 * whether to remind the player, and Surface notes the time and opens the popup.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

/// <summary>Friends who come through an invitation bring rewards.</summary>
internal sealed class InviteContent : IContent
{
    private const int AfterDialogs = 170, GamesToLearn = 5;

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<InviteMeter>();
        catalog.Modal<InviteBuddyPopup>(ModalNames.InviteBuddyPopup);
        catalog.Router<ReferralRewardInfo>(RouterHeader.InviteMeter, static news => UserManager.I.userData?.Part<InviteMeter>().OnNews(news));
        // The payment is booked by InviteMeter, not by the popup, so it counts even if the popup
        // has been closed meanwhile.
        catalog.UserMessage<ClaimInvitometerRewardsAck>(UserPayloadURI.ClaimInviteRewardAck, static answer => UserManager.I.userData?.Part<InviteMeter>().OnPaid(answer));
        catalog.LobbyCheck("invite-meter", AfterDialogs, static () =>
        {
            if (IsDue())
                WaitlistManager.I.QueueInLobby(WaitlistType.Invitometer, Surface);
        }, needsRoom: true, reachesAll: false);
        catalog.LobbyCheck("invite-tip", AfterDialogs - 5, InviteTip.Surface, reachesAll: false);
        // An empty dice list stands for no offer: the meter is closed or the feature is hidden.
        catalog.CollectionOffer("invite-meter", new("TEA_WITH_FRIENDS")
        {
            Dice = static () => UserManager.I.userData?.Part<InviteMeter>().IsOpen == true && FeatureManager.I.IsNonFeatureComponentVisible("InvitometerDice")
                ? [ConfigManager.I.GetConfig<InvitometerConfig>().GetDiceId()]
                : [],
            Open = static () => ModalManager.I.OpenModal(ModalNames.InviteBuddyPopup),
        });
        catalog.Sample("friends/tip", static () =>
        {
            // The user must be in place before the lobby is made, and the tip needs the lobby's
            // menu, hence the second's delay.
            UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", coins = 5000, gems = 50, xp = 900 });
            var lobby = new HomeSceneMain();
            lobby.After(1, InviteTip.Show);
            return lobby;
        });
        catalog.ModalSample("friends/tea", static modals =>
        {
            // Four came and four are rewarded, so no reward is due and the sample sends no claim.
            UserManager.I.userData = new UserData(new UserPayload { gameCode = "ME", referralRewardInfo = new() { ReferralUserIds = ["1", "2", "3", "4"], RewardClaimCount = 4 } });
            modals.OpenModal(ModalNames.InviteBuddyPopup);
        });
    }

    /// <summary>A waiting reward always shows. Otherwise a player with few gems is reminded once a day, the others once a week.</summary>
    private static bool IsDue()
    {
        if (UserManager.I.userData is not { } user || !user.Part<InviteMeter>().IsOpen)
            return false;
        // Comes before the date is read, so a waiting reward is not held back by a recent
        // reminder.
        if (user.Part<InviteMeter>().IsRewardDue)
            return true;
        var shown = GamePrefs.GetString(Prefs.LastInvitometerShown);
        // Fails when no time has been stored yet; then the number of games played decides.
        if (!long.TryParse(shown, System.Globalization.CultureInfo.InvariantCulture, out var moment))
            // New players have other things to learn first.
            return user.gameStat.gamesPlayed >= GamesToLearn;
        // Both moments are in UTC, so the day turns at midnight UTC and not at the player's own.
        var (last, now) = (DateTimeOffset.FromUnixTimeSeconds(moment).UtcDateTime, DateTimeOffset.FromUnixTimeSeconds(ClockTime.UnixTimeNow).UtcDateTime);
        // && binds before ||. With a limit of 20 gems, a player with 10 is reminded if the last
        // time was on another day; one with 50 waits until it lies in another week.
        return user.gems <= ConfigManager.I.GetConfig<InvitometerConfig>().GemBalanceToDisplayPopUp && !ClockTime.IsSameDay(last, now) || !ClockTime.IsDateInWeek(last, now);
    }

    private static void Surface()
    {
        // Written in the invariant culture because IsDue reads it so. Other ways into the popup,
        // such as InviteMeter.OnNews, leave this time alone and do not put off the reminder.
        GamePrefs.SetString(Prefs.LastInvitometerShown, ClockTime.UnixTimeNow.ToString(System.Globalization.CultureInfo.InvariantCulture));
        GamePrefs.Flush();
        ModalManager.I.OpenModal(ModalNames.InviteBuddyPopup);
    }
}
