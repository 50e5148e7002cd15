/*
 * Builds the button at the end of a game that pays gold or gems for an advert, and handles the
 * server's answer. The public Make tests whether the player and the game qualify and finds the
 * reward by bet amount and by win or loss; the private one builds the button and hangs a
 * GameEndAdOffer inside it. When the advert pays, Claims sends the request, and the answer comes
 * back later as an AdReward event to that component.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Platform;

/// <summary>A little more gold for the winner of a game, or some of his own for the loser, for an advert.</summary>
internal sealed class GameEndAdOffer(WatchAdButton watchAdButton) : BaseComponent
{
    private const float ClipWidth = 34, CoinSize = 24;

    /// <summary>Nothing for those who have bought something.</summary>
    public static Button? Make(GameOutcome game) =>
        GameKinds.Of(game.Config).HasAdvertAtEnd && !game.Config.isSpectator
        && UserManager.I.userData is { isBuyer: false } user && user.Part<AdRewards>().IsAdEnabled() && user.Part<AdRewards>().ClaimedGame != game.Result.roomSummary
        && ConfigManager.I.GetConfig<AdRewardConfig>().gameEndReward?.GetValueOrDefault((int)game.Config.GetBetOption().betAmount)?.GetValueOrDefault(game.HasWon ? "win" : "lose") is { } reward
            ? Make(game, reward)
            : null;

    /// <summary>
    /// Needs a player who is logged in and a reward that is already found, which the public
    /// overload has checked.
    /// </summary>
    private static WatchAdButton Make(GameOutcome game, GameReward reward)
    {
        var button = new WatchAdButton($"+{NumberFormatter.ToSimpleK(reward.currencyCount)}")
        {
            Name = "Bonus",
            Prize = AdPrizes.Of(reward),
            Art = new Sprite("shared/clip") { Width = ClipWidth },
            Tail = new Sprite(reward.currencyType == GameCurrencyType.Gem ? "gem" : "coin") { Size = new Vector2(CoinSize) },
            Claims = () =>
            {
                // Marked when the claim is sent, not when it is answered, so the public Make
                // offers no second button for the same roomSummary in the meantime.
                UserManager.I.userData!.Part<AdRewards>().ClaimedGame = game.Result.roomSummary;
                AdRequests.Claim(new GetAdReward
                {
                    rewardType = (int)AdRewardType.GameEndReward,
                    betAmount = game.Config.GetBetOption().betAmount,
                    isWinner = game.HasWon,
                    roomSummary = game.Result.roomSummary,
                });
            },
        };
        // The component is a child of the button it serves, so it can reach the surrounding
        // GameEndScreen through its parents.
        button.Children.Add(new GameEndAdOffer(button));
        button.Initialize(AdRewardType.GameEndReward);
        return button;
    }

    /// <summary>A rematch may have begun meanwhile.</summary>
    protected override void RegisterPersistentEventsToListen()
    {
        base.RegisterPersistentEventsToListen();
        persistentEventsToListen[EventType.AdReward] = OnRewardsReceived;
    }

    private void OnRewardsReceived(EventData? data)
    {
        data.GetValue(out AdRewardAck ack);
        // The reward box's answers arrive under the same event, so other reward types must be left
        // alone here, before requestedAdType is reset.
        if (ack.rewardType != (int)AdRewardType.GameEndReward)
            return;
        AdsManager.I.requestedAdType = AdRewardType.None;
        // Passes only with errorCode 0 and a reward that is present; an answer without an error
        // but with a null adReward also ends in the message.
        if (ack is not { errorCode: 0, adReward: { } reward })
        {
            ModalManager.I.OpenFloatMessage("SOMETHING_WENT_WRONG");
            return;
        }
        // Without a GameEndScreen above it the coins do not fly, but the button is still hidden
        // below.
        FindParent<GameEndScreen>()?.Receive([new() { type = reward.currencyType, grant = reward.currencyCount, originPos = watchAdButton.WorldPosition }]);
        watchAdButton.Active = false;
    }
}
