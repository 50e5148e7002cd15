using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>Knows whether a new player still plays the simplified first games, and how many he has played. The server counts them.</summary>
public sealed class OnboardingManager : Singleton<OnboardingManager>
{
    private const int LeftInLesson = -1;

    private OnboardingData? onboardingData;

    /// <summary>Before the last game.</summary>
    public int PrevGameNumCompleted { get; private set; }

    public int GamesCompleted => onboardingData?.OnboardingGamesCompleted ?? 0;

    public int MaxGames => onboardingData?.MaxOnboardingGames ?? 0;

    /// <summary>What the card of a game says; games count from 1.</summary>
    public OnboardingGameMetaInfo? GameInfoFor(int number) => onboardingData?.OnboardingGamesInfo?.ElementAtOrDefault(number - 1);

    public void ProcessUserGet(OnboardingData? data)
    {
        onboardingData = data;
        PrevGameNumCompleted = 0;
        FeatureLogger.Log(FeatureLogger.Feature.EasyRuzizezare, $"UserGet - showOnboarding: {ShowOnboardingFlow()}");
    }

    /// <summary>A game outside the flow ends it.</summary>
    public void ProcessGameEnd(OnboardingGameEndData? result)
    {
        if (onboardingData is not { } data)
            return;
        data.ShowOnboardingFlow = result is { ShowOnboardingFlow: true };
        if (result == null)
            return;
        PrevGameNumCompleted = data.OnboardingGamesCompleted;
        data.OnboardingGamesCompleted = result.OnboardingGamesCompleted;
        if (data.OnboardingGamesCompleted == data.MaxOnboardingGames)
            OweFarewell(true);
    }

    public bool ShowOnboardingFlow() => onboardingData is { ShowOnboardingFlow: true } || GamePrefs.GetBool(Prefs.NeedsOnboardingAnimation);

    /// <summary>The daily rewards begin with it.</summary>
    public bool IsFirstGameNudgeShownPostOnboarding() => !ShowOnboardingFlow() || GamePrefs.GetBool(Prefs.PostOnboardingFtueShown);

    /// <summary>The player would rather have the whole lobby at once.</summary>
    public void SkipOnboarding()
    {
        if (onboardingData is not { } data)
            return;
        data.ShowOnboardingFlow = false;
        Network.SendMessageToRouter(new SkipOnboardingMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.SkipOnboarding,
            Payload = new SkipOnboardingPayload { SkippedAt = LeftInLesson },
        });
    }

    /// <summary>The player has seen that the first games are over.</summary>
    public void SetOnboardingAnimationShown()
    {
        onboardingData?.ShowOnboardingFlow = false;
        OweFarewell(false);
    }

    private static void OweFarewell(bool owed)
    {
        GamePrefs.SetBool(Prefs.NeedsOnboardingAnimation, owed);
        GamePrefs.Flush();
    }
}
