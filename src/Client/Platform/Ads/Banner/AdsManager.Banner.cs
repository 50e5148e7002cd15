using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Platform;

// The strip at the foot of the table.
public sealed partial class AdsManager
{
    /// <summary>Shows the banner to those who live by adverts, at the table; nowhere else, and to no other players.</summary>
    public void ShowBannerAdsWithChecks()
    {
        if (!initialized)
            return;
        var shows = GameHelper.IsActiveScene(SceneNames.Game) && UserManager.I.userData?.Part<IAAManager>().IsBannerAdsEnabled() == true;
        if (shows)
            Adapter.BannerAdRouter.ShowAd();
        else
            Adapter.BannerAdRouter.HideAd();
        EventManager.I.TriggerEventNew(EventType.BannerAdsToggled, shows);
    }
}
