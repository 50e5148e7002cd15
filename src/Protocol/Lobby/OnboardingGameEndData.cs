using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>How far the onboarding has come after a game.</summary>
public class OnboardingGameEndData
{
    [JsonPropertyName("S")] public bool ShowOnboardingFlow;
    [JsonPropertyName("C")] public int OnboardingGamesCompleted;
}
