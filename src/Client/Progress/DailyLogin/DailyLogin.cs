using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>What a day has brought.</summary>
/// <param name="Days">On which the player has come so far.</param>
/// <param name="Gift">For coming so many days; empty on most.</param>
/// <param name="NewPictures">Those of both that the player did not have yet.</param>
public sealed record DailyTake(int Days, List<GameRewardsInfo> Day, List<GameRewardsInfo> Gift, IReadOnlyList<GameRewardsInfo> NewPictures);

/// <summary>The player's place in the calendar of daily rewards.</summary>
public sealed class DailyLogin : PlayerPart
{
    private const double Moment = 3;

    private bool isDayOver, isBeingBooked;

    public DailyLoginData Data { get; private set; } = new();

    /// <summary>Until the player has taken today's reward.</summary>
    public bool Waits { get; private set; }

    /// <summary>An advert was watched for more, and the answer is still on its way, perhaps since the line broke. The server may have booked it.</summary>
    public bool IsBeingMultiplied => RequestManager.I.Awaits(UserPayloadURI.DailyLoginAdReward);

    /// <summary>The calendar comes up by itself within a moment.</summary>
    public bool OpensSoon => Waits && (Data.timeLeft is > 0 and < Moment || WaitlistManager.I.GetCountByType(WaitlistType.Reward) > 0);

    public static LoginCalendar Calendar =>
        new(ConfigManager.I, VipManager.I is { IsVipActive: true }, UserManager.I.goldScalingCohortEnabled ? UserManager.I.GetCurrentLevel() : 0);

    protected override void Read(UserPayload record) => Update(record.dailyLoginData ?? new());

    /// <summary>The server has the calendar shown only while there is something to take.</summary>
    public void Update(DailyLoginData data) => (Data, Waits) = (data, data.timeLeft > 0);

    /// <param name="done">The player has the reward.</param>
    /// <param name="refused">The server could not book it.</param>
    public void Claim(Action<DailyTake> done, Action? refused = null)
    {
        isBeingBooked = true;
        PayloadSender.Change(UserPayloadURI.ClaimDailyLoginReward, new ClaimDailyLoginRewardMessage { Payload = new() { rewardFactor = 1 } }, () =>
        {
            isBeingBooked = false;
            done(Take());
        }, () =>
        {
            isBeingBooked = false;
            refused?.Invoke();
        });
    }

    /// <summary>Gives the player what isn't in the purse, and tells of all.</summary>
    /// <param name="factor">For a watched advert the day's own reward counts several times.</param>
    /// <param name="isForMember">Whether it was booked by the club's calendar. A membership may have ended while the answer was on its way.</param>
    public DailyTake Take(int factor = 1, bool? isForMember = null)
    {
        Waits = false;
        // It need not come up by itself any more.
        Data.timeLeft = 0;
        var calendar = isForMember is { } asMember ? Calendar with { IsForMembers = asMember } : Calendar;
        var (day, gift) = (calendar.GetDay(Data.loginStreak, factor), calendar.GetGift(Data.days));
        var taken = new DailyTake(Data.days, day, gift, [.. day.Concat(gift).Where(reward => reward.type == GameRewardType.Avatar && !User.unlockedAvatars.ContainsKey(reward.avatarId ?? ""))]);
        User.AddGameRewardsInfo(taken.Day);
        User.AddGameRewardsInfo(taken.Gift);
        return taken;
    }

    public override void Count(double elapsed)
    {
        if (!OnboardingManager.I.IsFirstGameNudgeShownPostOnboarding())
            return;
        if (RunsOut(ref Data.timeLeft, elapsed))
            AtEnd(Surface);
        isDayOver |= RunsOut(ref Data.intervalExpireTime, elapsed);
        // Once the server has been asked for the next day, it would book for that what was taken before midnight.
        if (isDayOver && !isBeingBooked && !IsBeingMultiplied)
        {
            isDayOver = false;
            EventManager.I.TriggerEvent(EventType.OnRequestingGetDailyLoginData);
            Ask(UserPayloadURI.GetDailyLoginData);
        }
    }

    private static void Surface()
    {
        if (ModalManager.I.IsModalOpenByName(ModalNames.DailyLoginBonusModal))
            return;
        WaitlistManager.I.QueueInLobby(WaitlistType.Reward, static () =>
        {
            // The player may have gone there by himself meanwhile.
            if (UserManager.I.userData?.Part<DailyLogin>().Waits == true)
                ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal);
        }, Priority.HIGH, waitInSecs: .5f);
    }
}
