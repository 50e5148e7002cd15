/*
 * Offers an advert that pays the lowest bet, and closes once the player has that much gold. The
 * WatchAdButton shows the advert and claims the reward; this dialog only hears the answer as
 * AdReward and lets the gold fly from its icon. Closing raises ShowAdFTUE, on which
 * RewardBoxPointer may point to the reward box.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Platform;

/// <summary>A player who cannot pay any game may watch an advert for the next one.</summary>
public sealed class RewardedAdModal : BaseModal
{
    private readonly Sprite goldIcon = new("gold/1") { Size = new Vector2(150, 107) };
    private readonly Label rewardAmount = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly WatchAdButton watchAdButton = new("WATCH_CLIP") { Name = "Watch", Height = 68, MinWidth = 280, Glows = true };

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children = { goldIcon, new Locale("NEXT_GAME_ON_US") { Style = Styles.Title, Align = Align.Center, Balances = true }, rewardAmount, new DialogButtons { Children = { watchAdButton } } },
    });

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.AdReward] = OnRewardsReceived;
        eventsToListen[EventType.ConsumableUpdated] = _ => OnGoldUpdated();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var stake = GameStakes.GetLowestBet();
        // Sets the type by which the button later chooses its claim, and disables it while a
        // LowBalance claim is still open.
        watchAdButton.Initialize(AdRewardType.LowBalance);
        watchAdButton.Prize = AdPrizes.Of(new GameReward { currencyType = GameCurrencyType.Gold, currencyCount = stake });
        rewardAmount.Text = LocaleManager.I.GetLocaleString("NEXT_GAME_ON_US_MSG", ("NMBR", stake));
        // The player may already have enough gold when the dialog opens; then it closes at once.
        OnGoldUpdated();
    }

    public override void CloseModal()
    {
        base.CloseModal();
        // Comes after the base has closed the dialog, because RewardBoxPointer.CanHelp is false
        // while this modal counts as open.
        EventManager.I.TriggerEvent(EventType.ShowAdFTUE);
    }

    /// <summary>Gold that comes from elsewhere makes the offer pointless; the advert's own flies first.</summary>
    private void OnGoldUpdated()
    {
        // While the button waits for its advert or the gold is flying, the dialog stays, even if
        // the balance already covers the bet.
        if (!watchAdButton.Waits && !ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal) && UserManager.I.userData is { } user && user.gold >= GameStakes.GetLowestBet())
            CloseModal();
    }

    private void OnRewardsReceived(EventData? data)
    {
        data.GetValue(out AdRewardAck ack);
        // The same event answers other kinds of advert, such as the reward box's.
        if (ack.rewardType != (int)AdRewardType.LowBalance)
            return;
        // Needs both error code 0 and a reward. The dialog then closes after the flight, or when
        // the flight fails; on an error it stays open.
        if (ack is { errorCode: 0, adReward: { } reward })
            ModalManager.I.OpenHudAnimModal([new() { type = reward.currencyType, grant = reward.currencyCount, originPos = goldIcon.WorldPosition }], CloseModal, failureCallback: CloseModal);
        else
            ModalManager.I.OpenFloatMessage("SOMETHING_WENT_WRONG");
    }
}
