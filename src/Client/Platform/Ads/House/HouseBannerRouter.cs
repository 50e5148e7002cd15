namespace Ruzizezare.Client.Platform;

/// <summary>Puts the banner under what stands on the table, so that whatever opens over the table covers it too.</summary>
internal sealed class HouseBannerRouter(Node place) : IBannerAdRouter
{
    private HouseBanner? banner;

    public event Action? OnOpened;

    public void ShowAd()
    {
        if (banner is { IsAlive: true } || place.Stage.Scenes.Active is not { } scene)
            return;
        scene.Children.Insert(0, banner = new HouseBanner());
        OnOpened?.Invoke();
    }

    public void HideAd()
    {
        banner?.Destroy();
        banner = null;
    }
}
