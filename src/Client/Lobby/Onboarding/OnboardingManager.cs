using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>Knows whether a new player still plays the simplified first games.</summary>
public sealed class OnboardingManager : Singleton<OnboardingManager>
{
    private OnboardingData? onboardingData;

    public int GamesCompleted => onboardingData?.OnboardingGamesCompleted ?? 0;

    public void ProcessUserGet(OnboardingData? data) => onboardingData = data;

    /// <summary>The server counts the games. One outside the flow ends it.</summary>
    public void ProcessGameEnd(OnboardingGameEndData? result)
    {
        if (onboardingData is not { } data)
            return;
        data.ShowOnboardingFlow = result is { ShowOnboardingFlow: true };
        if (result == null)
            return;
        data.OnboardingGamesCompleted = result.OnboardingGamesCompleted;
        if (data.OnboardingGamesCompleted != data.MaxOnboardingGames)
            return;
        GamePrefs.SetBool(Prefs.NeedsOnboardingAnimation, true);
        GamePrefs.Flush();
    }

    public bool ShowOnboardingFlow() => onboardingData is { ShowOnboardingFlow: true } || GamePrefs.GetBool(Prefs.NeedsOnboardingAnimation);

    /// <summary>The daily rewards begin with it.</summary>
    public bool IsFirstGameNudgeShownPostOnboarding() => !ShowOnboardingFlow() || GamePrefs.GetBool(Prefs.PostOnboardingFtueShown);
}
