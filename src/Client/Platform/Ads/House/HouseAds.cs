using Ruzizezare.Engine;

namespace Ruzizezare.Client.Platform;

/// <summary>How the house's own adverts behave, so that every way through one can be walked.</summary>
public enum HouseAdMood
{
    Good,
    NoneThere,
    DoesNotShow,
    NeverAnswers,
}

/// <summary>The adverts of a machine without an advertising network: the house's own places, shown for a few seconds.</summary>
public sealed class HouseAds(Node place) : IAdAdapter
{
    /// <summary>How long each one lasts.</summary>
    public const int Seconds = 5;

    private readonly HouseAdRouter rewarded = new(place), interstitial = new(place);

    public bool IsInitialized { get; private set; }
    public IAdRouter RewardedAdRouter => rewarded;
    public IAdRouter InterstitialAdRouter => interstitial;

    public event Action? OnInitialized;

    public HouseAdMood Mood { set => rewarded.Mood = interstitial.Mood = value; }

    public void Init(string userId, bool hasUserConsent)
    {
        IsInitialized = true;
        OnInitialized?.Invoke();
    }
}
