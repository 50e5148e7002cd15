using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>The simplified first games of a new player.</summary>
public class OnboardingData
{
    [JsonPropertyName("S")] public bool ShowOnboardingFlow;
    [JsonPropertyName("C")] public int OnboardingGamesCompleted;
    [JsonPropertyName("M")] public int MaxOnboardingGames;
    [JsonPropertyName("I")] public List<OnboardingGameMetaInfo>? OnboardingGamesInfo;
}

public class OnboardingGameMetaInfo
{
    [JsonPropertyName("H")] public string? Header; // localisation key, as the next
    [JsonPropertyName("S")] public string? SubHeader;
    [JsonPropertyName("B")] public int BetAmount;
}
