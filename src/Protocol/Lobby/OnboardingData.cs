using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>The simplified first games of a new player.</summary>
public class OnboardingData
{
    /// <summary>Each of the first games is played for so much more gold than the one before it.</summary>
    public const int PrizeStep = 100;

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

/// <summary>The player would rather have the whole lobby at once.</summary>
public class SkipOnboardingPayload
{
    [JsonPropertyName("SAT")] public int SkippedAt;
}

public class SkipOnboardingMessage : WireMessage<SkipOnboardingPayload>;
