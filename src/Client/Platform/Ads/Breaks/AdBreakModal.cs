/*
 * Runs one paid advert break from greeting to reward. Initialize shows the prize and starts
 * loading, and ShowDone asks for the advert after a short pause. Once the advert closes, the modal
 * waits for the server's AdReward answer, plays the reward animation and closes. A skipped advert,
 * a refusal or a late answer leads straight to CloseModal.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Platform;

/// <summary>Tells what the advert that comes now will pay, shows it, and hands the reward over. Whatever goes wrong, it closes.</summary>
public sealed class AdBreakModal : BaseModal
{
    private const double SecondsToRead = 1, SecondsToAnswer = 3;

    private readonly Column reward = new() { Gap = 6, Align = Align.Center };
    private AdPrize? prize;
    private bool isAwaitingReward;

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children = { new Locale("WELCOME_BACK") { Style = Styles.Title, Align = Align.Center }, reward },
    });

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.AdReward] = OnAdRewardReceived;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        isAwaitingReward = false;
        // Uses the reading time to load. It does nothing before the network has started; the show
        // itself then starts it and loads.
        AdsManager.I.PreloadInterstitialAd();
        prize = AdPrizes.Of((data as ModalData<GameReward?>)?.value);
        reward.Children.Clear();
        if (prize != null)
            reward.Children.Add([new Sprite(prize.Picture) { Size = new Vector2(150, 107) }, new Label(prize.Text) { Style = Styles.Heading }]);
    }

    public override void ShowDone()
    {
        base.ShowDone();
        // The call carries a name so that Hide can cancel it. isWanted is asked only after
        // loading, so a modal closed meanwhile gets the skip path and no advert.
        AfterReal(SecondsToRead, () => Breaks.ShowAd(IaaAdType.MinimiseReturnAd, AwaitReward, CloseModal, prize, isWanted: () => ModalManager.I.IsModalOpen(this), Claim), nameof(Breaks.ShowAd));
    }

    /// <summary>A player who closes it early has no advert either.</summary>
    public override void Hide()
    {
        CancelCalls(nameof(Breaks.ShowAd));
        base.Hide();
    }

    private static void Claim() => AdRequests.Claim(new GetAdReward { rewardType = (int)AdRewardType.SessionResumeAds });

    private void AwaitReward()
    {
        isAwaitingReward = true;
        // The flag decides, not the timer: an answer after 2 seconds lowers it, and at 3 seconds
        // nothing happens.
        AfterReal(SecondsToAnswer, () =>
        {
            if (isAwaitingReward)
                CloseModal();
        });
    }

    private void OnAdRewardReceived(EventData? data)
    {
        data.GetValue(out AdRewardAck ack);
        // AdReward is raised for other kinds of reward too, so only an answer of this kind counts,
        // and only while one is awaited.
        if (!isAwaitingReward || ack.rewardType != (int)AdRewardType.SessionResumeAds)
            return;
        // Lowered before the animation starts, or the timer could close the modal in the middle of
        // it.
        isAwaitingReward = false;
        if (ack is { errorCode: 0, adReward: { } paid })
            ModalManager.I.OpenHudAnimModal([new() { type = paid.currencyType, grant = paid.currencyCount, originPos = reward.WorldPosition }], CloseModal, failureCallback: CloseModal);
        else
            CloseModal();
    }
}
