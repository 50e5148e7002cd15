/*
 * Runs a visit to the onboarding lobby as one routine. OnStart reads the counts from
 * OnboardingManager, and Enter shows the earlier count, brings in the card and slides the bar to
 * the present one. It then either allows the play button and points a hand at it, or shows the
 * farewell and calls onOnboardingFinished. A permitted click hands the next game's configuration
 * to GameManager.
 */
using System.Collections;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// The lobby of a player who still has first games to play: one card with the next of them, and how many are left. After the last one it makes
/// way for the whole lobby.
/// </summary>
public sealed partial class OnboardingMainUI : BaseComponent
{
    private const float InitialDelayToStartSlider = .8f, AppearTime = .8f, SliderProgressionTime = 1.2f, GuideAppearDelay = .4f;
    private const float DelayToStartCompletionAnim = 1.2f, FarewellSeconds = 2;
    private const int HandTaps = 10000;

    private readonly Action onOnboardingFinished;

    /// <summary>One start a visit.</summary>
    private bool buttonClickAllowed;

    private static OnboardingManager Onboarding => OnboardingManager.I;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnClickBottomMenuButton] = OnClickBottomMenuButton;
    }

    protected override void OnStart()
    {
        base.OnStart();
        AudioManager.I.PlayLobbyBGM();
        WaitlistManager.I.Resume();
        StartRoutine(Enter(Onboarding.PrevGameNumCompleted, Onboarding.GamesCompleted, Onboarding.MaxGames));
    }

    private IEnumerator Enter(int before, int now, int all)
    {
        ShowProgress(before, all);
        // The next game's number, held to the last one: after 1 of 3 it is 2, and after 3 of 3 it
        // stays 3, so the card still has texts during the ending.
        Setup(Onboarding.GameInfoFor(Math.Min(now + 1, all)));
        yield return Wait.Seconds(InitialDelayToStartSlider);
        Appear();
        yield return Wait.Seconds(AppearTime);
        // With no new game since the last visit there is no slide, no sound and no wait for them.
        if (before < now)
        {
            AudioManager.I.PlayEffect(AudioClipNames.diceTrail);
            // The tween runs beside the routine, so the wait of the same length after it is what
            // keeps the next steps from starting early.
            Tween.Value(before, now, SliderProgressionTime, value => ShowShare(value, all)).For(this);
            yield return Wait.Seconds(SliderProgressionTime);
        }
        ShowProgress(now, all);
        if (now >= all)
        {
            yield return Wait.Seconds(DelayToStartCompletionAnim);
            AudioManager.I.PlayEffect(AudioClipNames.cardFound);
            ShowFarewell();
            // Marked before the wait, so a player who leaves during the farewell already counts as
            // having seen it.
            Onboarding.SetOnboardingAnimationShown();
            yield return Wait.Seconds(FarewellSeconds);
            onOnboardingFinished();
            yield break;
        }
        // Clicks count only from here, after the animation, and not at all once the last game is
        // played.
        buttonClickAllowed = true;
        yield return Wait.Seconds(GuideAppearDelay);
        // The places are given as a delegate, so they are found when the guide asks for them. Both
        // are the play button, so the hand taps there and does not travel.
        EventManager.I.TriggerEvent(EventType.ShowFTUE, new EventDataGuide
        {
            tutorialType = TutorialType.OnboardingFTUE,
            FindPlaces = () => (GuideHandler.BesideTextOf(playButton), GuideHandler.BesideTextOf(playButton)),
            tapCount = HandTaps,
            handFtueAnimType = HandFtueAnimType.newAnim,
        });
    }

    private void OnClickPlay()
    {
        // Checked before the flag is touched, so a click without a connection does not use up the
        // one start.
        if (!Network.IsReachable || !Network.IsConnected)
        {
            ModalManager.I.OpenNoNetworkModal("TRY_AGAIN");
            return;
        }
        if (!buttonClickAllowed)
            return;
        // Cleared before the game is set up, so a second click cannot start another; only Enter
        // sets it again.
        buttonClickAllowed = false;
        EventManager.I.TriggerEvent(EventType.HideFTUE);
        // The cost rises with the game's number: with one game completed, the second costs twice
        // PrizeStep.
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Onboarding,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.None,
            isRemoteGame = true,
            isDoublingDisabled = true,
            roomCost = OnboardingData.PrizeStep * (Onboarding.GamesCompleted + 1),
        });
    }

    /// <summary>The other pages open after the first games.</summary>
    private static void OnClickBottomMenuButton(EventData? data)
    {
        data.GetValue(out PageType page);
        // The home page is where the player already is, so its button gets no message.
        if (page != PageType.HomePage)
            ModalManager.I.OpenFloatMessage("ONBOARDING_FOOTER_CLICK_INFO");
    }
}
