namespace Ruzizezare.Client.Platform;

/// <summary>Puts the banner under what stands on the table, so that whatever opens over the table covers it too.</summary>
internal sealed class HouseBannerRouter(Node place) : IBannerAdRouter
{
    private HouseBanner? banner;

    public event Action? OnOpened;
    public event Action? OnClicked;
    public event Action? OnLoadFailed;

    public void ShowAd()
    {
        if (banner is { IsAlive: true })
            return;
        if (place.Stage.Scenes.Active is not { } scene)
        {
            OnLoadFailed?.Invoke();
            return;
        }
        scene.Children.Insert(0, banner = new HouseBanner(() => OnClicked?.Invoke()));
        OnOpened?.Invoke();
    }

    public void HideAd()
    {
        banner?.Destroy();
        banner = null;
    }
}
