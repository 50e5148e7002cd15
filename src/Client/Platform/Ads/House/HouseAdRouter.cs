/*
 * Plays the part of an advertising network for one full-screen format, following the mood set in
 * HouseAds. LoadAd waits half a second and then sets IsAdReady; ShowAd uses that advert up and
 * puts a HouseAd on the stage's root, whose callbacks become this router's events. Closing it
 * loads the next.
 */
namespace Ruzizezare.Client.Platform;

internal sealed class HouseAdRouter(Node place, HouseAds house) : IAdRouter
{
    private const double SecondsToLoad = .5;

    public bool IsAdReady { get; private set; }
    public bool IsAdLoading { get; private set; }

    public event Action? OnOpened;
    public event Action? OnClosed;
    public event Action? OnRewarded;
    public event Action? OnShowFailed;

    public void LoadAd()
    {
        if (IsAdReady || IsAdLoading)
            return;
        IsAdLoading = true;
        // With NeverAnswers IsAdLoading stays true, so further calls return early until Forget
        // clears it.
        if (house.Mood != HouseAdMood.NeverAnswers)
            place.AfterReal(SecondsToLoad, EndLoading);
    }

    public void ShowAd(AdPrize? prize)
    {
        IsAdReady = false;
        // The mood is read at the moment of showing, so an advert loaded under another mood can
        // still fail here. No HouseAd is made then, so OnClosed does not follow.
        if (house.Mood == HouseAdMood.DoesNotShow)
        {
            OnShowFailed?.Invoke();
            return;
        }
        place.Stage.Root.Children.Add(new HouseAd(prize)
        {
            EndsEarly = house.Mood == HouseAdMood.ClosesEarly,
            Earned = () => OnRewarded?.Invoke(),
            Closed = Close,
        });
        OnOpened?.Invoke();
    }

    /// <summary>The next advert is brought anew.</summary>
    public void Forget() => IsAdReady = IsAdLoading = false;

    private void Close()
    {
        OnClosed?.Invoke();
        LoadAd();
    }

    private void EndLoading()
    {
        IsAdLoading = false;
        IsAdReady = house.Mood != HouseAdMood.NoneThere;
    }
}
