/*
 * Shows the reward of the current streak day and lets the player claim it plainly or multiplied by
 * an advert. Initialize fills the box, the amounts and the advert's offer from DailyLogin, which
 * holds the state and sends the plain claim. The two ways must not both be booked for one day, so
 * ClaimDailyLoginReward holds back while an advert runs or its answer is awaited.
 */
using System.Numerics;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Progress;

/// <summary>Today's box, lifted out of the cabinet: the player takes what is in it, or watches an advert for more.</summary>
public sealed class DailyCollectModal : BaseModal
{
    private static readonly Vector2 boxSize = new(336, 206);

    /// <summary>
    /// Stands out above the frame and ends at -98 + 206 = 108, within the top padding of 124.
    /// </summary>
    private readonly Node box = new() { Size = boxSize, Top = -98, IgnoreLayout = true };
    private readonly Locale title = new() { Style = Styles.Title, Align = Align.Center };
    private readonly Row amounts = new() { Gap = 28, Justify = Align.Center };
    private readonly WatchAdButton watchAdBtn = new("DOUBLE_IT") { Name = "Double", Kind = ButtonKind.Second, Height = 68, Grow = 1 };
    private readonly Button collectBtn = new("CLAIM") { Name = "Collect", Height = 68, Glows = true, Grow = 1.25f };

    /// <summary>
    /// Looked up anew at each use, so it follows a change of userData; it needs a signed-in user.
    /// </summary>
    private static DailyLogin Player => UserManager.I.userData!.Part<DailyLogin>();

    protected override void Build()
    {
        collectBtn.Clicked += ClaimDailyLoginReward;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 124, 32, 32),
            Closes = CloseModal,
            Children = { box, title, amounts, new DialogButtons { Children = { watchAdBtn, collectBtn } } },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // The next day has begun: what lies here is no longer today's.
        eventsToListen[EventType.OnRecieveDailyLoginData] = _ => CloseModal();
        // Frees the button if it was pressed while the advert's answer was on its way.
        eventsToListen[EventType.OnRecievingDailyLoginRewardAdAck] = _ => collectBtn.Waits = false;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var rewards = DailyLogin.Calendar.GetDay(Player.Data.loginStreak);
        title.SetLocaleText("DAY_NUM", ("NMBR", Player.Data.loginStreak));
        // The dialog can be filled more than once, so the last day's box is cleared first.
        box.Children.Clear();
        box.Children.Add([new Sprite("progress/cabinet/lifted") { Size = boxSize }, new RewardHeap(rewards, Player.Data.loginStreak, boxSize.Y - 24) { Top = 12 }]);
        amounts.Children.Clear();
        amounts.Children.Add(rewards.Select(static reward => new RewardAmount(reward, Styles.Heading)));
        collectBtn.Waits = false;
        OfferMore();
    }

    private void OfferMore()
    {
        var factor = DailyLogin.Calendar.AdMultiplier;
        // A factor of 1 would give nothing more, so the advert is then not offered.
        watchAdBtn.Active = factor > 1 && UserManager.I.userData!.Part<AdRewards>().IsAdEnabled();
        // A button that still waits keeps the claim and the prize it was given before.
        if (!watchAdBtn.Active || watchAdBtn.Waits)
            return;
        watchAdBtn.Initialize(AdRewardType.ExtraDailyBonus);
        // Held in a local, so that the claim names the day the offer was made for, even if Data is
        // replaced while the advert runs.
        var day = Player.Data.day;
        watchAdBtn.Claims = () => AdRequests.ClaimDailyBonus(day);
        var doubled = DailyLogin.Calendar.GetDay(Player.Data.loginStreak, factor);
        watchAdBtn.Prize = new("gold/2", Prize.Describe(doubled.Select(Prize.Of)));
    }

    private void ClaimDailyLoginReward()
    {
        // Today's reward has been taken already, perhaps through the advert, so the button just
        // closes the dialog.
        if (!Player.Waits)
        {
            CloseModal();
            return;
        }
        // A player who is just watching an advert for more wants no less.
        if (watchAdBtn.Waits || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        // Set in both cases. If the advert's answer is still due, no plain claim is sent, since
        // the server may have booked the day already, and the button waits for that answer.
        // Otherwise the plain claim goes out, and a refusal frees the button for another try.
        collectBtn.Waits = true;
        if (!Player.IsBeingMultiplied)
            Player.Claim(DailyLoginRewardModal.HandOut, () => collectBtn.Waits = false);
    }
}
