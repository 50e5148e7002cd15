using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>Knows whether a new player still plays the simplified first games.</summary>
public sealed class OnboardingManager : Singleton<OnboardingManager>
{
    private OnboardingData? onboardingData;

    public void ProcessUserGet(OnboardingData? data) => onboardingData = data;

    public bool ShowOnboardingFlow() => onboardingData is { ShowOnboardingFlow: true } || GamePrefs.GetBool(Prefs.NeedsOnboardingAnimation);

    /// <summary>The daily rewards begin with it.</summary>
    public bool IsFirstGameNudgeShownPostOnboarding() => !ShowOnboardingFlow() || GamePrefs.GetBool(Prefs.PostOnboardingFtueShown);
}
