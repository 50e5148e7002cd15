using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Platform;

/// <summary>How the house's own adverts behave, so that every way through one can be walked.</summary>
public enum HouseAdMood
{
    Good,
    NoneThere,
    DoesNotShow,
    ClosesEarly,
    NeverAnswers,
}

/// <summary>The adverts of a machine without an advertising network: the house's own places, shown for a few seconds.</summary>
public sealed class HouseAds : IAdAdapter
{
    /// <summary>How long each one lasts.</summary>
    public const int Seconds = 5;

    /// <summary>The European Economic Area, and its neighbours with the same law.</summary>
    private const string CountriesThatAsk = "AT BE BG CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LI LT LU LV MT NL NO PL PT RO SE SI SK";

    private readonly HouseAdRouter rewarded, interstitial;

    /// <param name="place">Outlives the screens; the adverts wait on it.</param>
    public HouseAds(Node place)
    {
        rewarded = new(place, this);
        interstitial = new(place, this);
        BannerAdRouter = new HouseBannerRouter(place);
        rewarded.OnOpened += () => Count("rewarded");
        interstitial.OnOpened += () => Count("interstitial");
        BannerAdRouter.OnOpened += () => Count("banner");
    }

    public HouseAdMood Mood { get; set; }
    public bool IsInitialized { get; private set; }

    /// <summary>Testers are asked wherever they live, unless they switch that off.</summary>
    public bool IsInGDPRRegion => DeviceManager.IsDevBuild && DebugSwitches.IsOn(DebugPrefs.UseEEACountry) || IsCountryThatAsks;

    public IAdRouter RewardedAdRouter => rewarded;
    public IAdRouter InterstitialAdRouter => interstitial;
    public IBannerAdRouter BannerAdRouter { get; }

    public event Action? OnInitialized;
    public event Action<AdImpression>? OnImpressionDataReadyEvent;

    public void Init(string userId, bool hasUserConsent)
    {
        IsInitialized = true;
        OnInitialized?.Invoke();
    }

    private static bool IsCountryThatAsks => UserManager.I.userData?.countryCode is { Length: 2 } country && CountriesThatAsk.Contains(country, StringComparison.OrdinalIgnoreCase);

    /// <summary>Both answers are as easy to give. A player who closes it has given none.</summary>
    public void OpenConsentForm() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "AD_PRIVACY",
        message = "AD_PRIVACY_MSG",
        greenBtnName = "YES",
        greenBtnAction = static _ => Keep(agrees: true),
        redBtnName = "NO",
        redBtnAction = static _ => Keep(agrees: false),
    });

    /// <summary>Behaves in another way from now on, and says how.</summary>
    public void ShowMediationDebugOptions()
    {
        Mood = (HouseAdMood)(((int)Mood + 1) % Enum.GetValues<HouseAdMood>().Length);
        rewarded.Forget();
        interstitial.Forget();
        ModalManager.I.OpenFloatMessage($"Adverts: {Mood}");
    }

    private static void Keep(bool agrees)
    {
        AdConsent.Keep(agrees);
        ModalManager.I.CloseCommonModal();
    }

    /// <summary>The house pays itself nothing.</summary>
    private void Count(string format) => OnImpressionDataReadyEvent?.Invoke(new(0, "house", format, "", "exact"));
}
