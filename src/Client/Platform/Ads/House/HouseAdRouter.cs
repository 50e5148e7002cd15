using Ruzizezare.Engine;

namespace Ruzizezare.Client.Platform;

/// <param name="place">Outlives the screens; the adverts wait on it.</param>
internal sealed class HouseAdRouter(Node place) : IAdRouter
{
    private const double SecondsToLoad = .5;

    public HouseAdMood Mood { get; set; }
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
        if (Mood != HouseAdMood.NeverAnswers)
            place.AfterReal(SecondsToLoad, EndLoading);
    }

    public void ShowAd(AdPrize? prize)
    {
        IsAdReady = false;
        if (Mood == HouseAdMood.DoesNotShow)
        {
            OnShowFailed?.Invoke();
            return;
        }
        place.Stage.Root.Children.Add(new HouseAd(prize) { Earned = () => OnRewarded?.Invoke(), Closed = Close });
        OnOpened?.Invoke();
    }

    private void Close()
    {
        OnClosed?.Invoke();
        LoadAd();
    }

    private void EndLoading()
    {
        IsAdLoading = false;
        IsAdReady = Mood != HouseAdMood.NoneThere;
    }
}
