/*
 * Points a player who has played before but cannot pay the lowest bet to the reward box, by
 * pulsing its place. Enabling, ConsumableUpdated and ShowAdFTUE can all lead to ShowRewardAdBtn,
 * which plans DrawAttention for a second later. DrawAttention pulses, or plans itself anew while a
 * modal is open or there is no Spot. The saved flag showAdAnimation permits the pulse and is
 * cleared by it; this class never sets it again.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Platform;

/// <summary>Draws the eye to the reward box, once each time that the player has run out of gold.</summary>
internal sealed class RewardBoxPointer : ThingKeeper
{
    private const float SecondsToLookRound = 1, PulseSeconds = .25f;
    private const int Pulses = 3;

    /// <summary>
    /// False without user data or before the first game. With a lowest bet of 100, 99 gold is broke
    /// and 100 is not.
    /// </summary>
    public static bool IsPlayerBroke => UserManager.I.userData is { gameStat.gamesPlayed: > 0 } user && user.gold < GameStakes.GetLowestBet();

    /// <summary>A player who runs out of gold for the first time is shown where there is some.</summary>
    public static bool CanHelp => IsPlayerBroke && UserManager.I.userData!.Part<AdRewards>().IsAdEnabled()
        && !ModalManager.I.IsModalOpenByName(ModalNames.RewardBoxModal) && !ModalManager.I.IsModalOpenByName(ModalNames.RewardedAdModal);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ShowAdFTUE] = _ =>
        {
            if (IntroductionMemory.IsNew(Prefs.ShowAdFTUE) && CanHelp && !FtueHandler.IsTutorialActive)
                EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)FeatureType.RewardBox);
            else
                ShowRewardAdBtn();
        };
        eventsToListen[EventType.ConsumableUpdated] = _ => ShowRewardAdBtn();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowRewardAdBtn();
    }

    private void ShowRewardAdBtn()
    {
        // Dropping the earlier plan first keeps a single call pending, and leaves none if the
        // player has gold again.
        CancelCalls(nameof(DrawAttention));
        if (IsPlayerBroke && GamePrefs.GetBool(Prefs.showAdAnimation))
            After(SecondsToLookRound, DrawAttention, nameof(DrawAttention));
    }

    /// <summary>Once, and when nothing hides it.</summary>
    private void DrawAttention()
    {
        if (ModalManager.I.IsModalOpen() || Spot is not { } place)
        {
            ShowRewardAdBtn();
            return;
        }
        // Saved before the pulse starts, so that an event or a restart during it does not bring a
        // second one.
        GamePrefs.SetBool(Prefs.showAdAnimation, false);
        GamePrefs.Flush();
        var pulses = new Sequence();
        // Each round grows and shrinks for .25 s each, so three take 1.5 s.
        for (var i = 0; i < Pulses; i++)
            pulses.Append(place.ScaleTo(1.15f, PulseSeconds)).Append(place.ScaleTo(1, PulseSeconds));
        pulses.For(place);
    }
}
