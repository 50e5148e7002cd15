/*
 * Registers the daily login with the catalog: the player's part, its modals, the lobby entry, two
 * server messages, sounds and samples. BeginDay writes the server's news into the player's
 * DailyLogin and then announces it, so that listeners read the new state. TakeMultiplied takes the
 * waiting reward with the multiplier of the answer and passes the result to
 * DailyLoginRewardModal.HandOut. The lobby lambdas read UserManager when they are called, so they
 * follow a change of userData.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class DailyLoginContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<DailyLogin>();
        catalog.Modal<DailyLoginRewardModal>(ModalNames.DailyLoginBonusModal);
        catalog.Modal<DailyCollectModal>(nameof(DailyCollectModal));
        catalog.Modal<GiftUnlockScreen>(nameof(GiftUnlockScreen));
        // Without a player the left side is null, and the comparison with true turns that into no
        // welcome.
        catalog.LobbyWelcome("daily-login", static () => UserManager.I.userData?.Part<DailyLogin>().OpensSoon == true);
        // Waits reads userData without a null check, so it may be asked only while IsThere holds.
        catalog.LobbyThing("today", new(CabinetRow.EveryDay, Place: 10)
        {
            Title = "TODAY",
            Picture = static () => "lobby/today",
            IsThere = static () => UserManager.I.userData != null,
            Waits = static () => UserManager.I.userData!.Part<DailyLogin>().Waits ? 1 : 0,
            Changes = [EventType.OnRecieveDailyLoginData, EventType.ClaimedDailyReward],
            Open = static () => ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal),
            NeedsServer = false,
        });
        catalog.UserMessage<DailyLoginDataUpdate>(UserPayloadURI.GetDailyLoginData, BeginDay);
        catalog.UserMessage<DailyLoginAdRewardAck>(UserPayloadURI.DailyLoginAdReward, TakeMultiplied);
        catalog.Sound(AudioClipNames.dailyLoginOpen, 1.3f, static mix =>
        {
            // A page is turned.
            mix.Add(new Air(.3f, 700, 2600, .4f, 1.1f), volume: .5f);
            mix.Play("D4 A4 D5 F#5", static pitch => new Struck(Body.Kalimba, pitch, .5f), .08f, at: .12f, volume: .6f);
            mix.Room(.3f, 1);
        }, level: .6f);
        catalog.Sound(AudioClipNames.taskCompleted, 1, static mix =>
        {
            mix.Add(new Struck(Body.Board, 320, .7f));
            mix.Play("A5 E6", static pitch => new Struck(Body.Kalimba, pitch, .6f), .07f, at: .03f, volume: .7f);
        }, level: .6f);
        Sample("today", streak: 4, days: 7, waits: true);
        Sample("taken", streak: 7, days: 31, waits: false);
        Sample("member", streak: 2, days: 2, waits: true);

        catalog.ModalSample("daily-login/collect", static modals =>
        {
            UserManager.I.userData = new UserData(new UserPayload { dailyLoginData = new() { loginStreak = 5, days = 7, timeLeft = 1000 } });
            modals.OpenModal(nameof(DailyCollectModal));
        });
        // Opened is required by GiftModalData and is called at the end of the screen; in a sample
        // nothing follows it.
        catalog.ModalSample("daily-login/gift", static modals => modals.OpenModal(nameof(GiftUnlockScreen),
            new GiftModalData(DailyLogin.Calendar.GetGift(7), 1, 7) { Opened = static () => { } }));

        // The player is replaced before the modal opens, because the modal reads him in
        // Initialize. A waiting reward becomes timeLeft 1000, a taken one 0, and only the name
        // "member" gives a VipExpireTime above 0.
        void Sample(string name, int streak, int days, bool waits) => catalog.ModalSample($"daily-login/{name}", modals =>
        {
            UserManager.I.userData = new UserData(new UserPayload
            {
                xp = 9000,
                vipData = new() { VipExpireTime = name == "member" ? 1000 : 0 },
                dailyLoginData = new() { loginStreak = streak, days = days, timeLeft = waits ? 1000 : 0, intervalExpireTime = 30000, leftDays = [2] },
            });
            modals.OpenModal(ModalNames.DailyLoginBonusModal);
        });
    }

    private static void TakeMultiplied(DailyLoginAdRewardAck ack)
    {
        // Goes out for each answer, even one with a multiplier of 0, which hands out nothing
        // below.
        EventManager.I.TriggerEvent(EventType.OnRecievingDailyLoginRewardAdAck);
        // The answer may be told twice, but only the first one finds a reward that waits.
        if (ack.rewardMultiplier > 0 && UserManager.I.userData?.Part<DailyLogin>() is { Waits: true } today)
            DailyLoginRewardModal.HandOut(today.Take(ack.rewardMultiplier, ack.isForMember));
    }

    private static void BeginDay(DailyLoginDataUpdate news)
    {
        // News that comes without a player is dropped, and no event is sent for it.
        if (UserManager.I.userData is not { } user)
            return;
        user.Part<DailyLogin>().Update(new DailyLoginData
        {
            loginStreak = news.loginStreak,
            days = news.days,
            day = news.day,
            timeLeft = news.timeLeft,
            intervalExpireTime = news.intervalExpireTime,
            leftDays = news.leftDays,
        });
        // A missing list counts as empty. The avatars go in before the event, so its listeners
        // find them already there.
        user.AddUnlockedAvatars(news.newUnlockedAvatars ?? []);
        EventManager.I.TriggerEvent(EventType.OnRecieveDailyLoginData);
    }
}
