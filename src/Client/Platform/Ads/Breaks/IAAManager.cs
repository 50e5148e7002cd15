using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>Some players pay for the game by seeing adverts in it. A player who buys anything has paid, and sees none from then on.</summary>
public sealed class IAAManager : PlayerPart
{
    private IAAData data = new();

    public bool HasPaid { get; private set; }

    protected override void Read(UserPayload record) => data = record.IaaData ?? new();

    public bool IsIAAUser() => data.IsIAAUser && UserManager.I.GetCurrentLevel() >= data.UnlocksAt;

    public bool CanShowSessionResumeAds(int resumedAfterSeconds) => IsIAAUser() && data.SessionResumeAds is { IsEnabled: true } resume && resume.TriggerThreshold < resumedAfterSeconds;

    public GameReward? GetSessionResumeReward() => IsIAAUser() ? data.SessionResumeAds?.Reward : null;

    /// <summary>A strip at the foot of the table.</summary>
    public bool IsBannerAdsEnabled() => IsIAAUser() && data.IsBannerAdsEnabled;

    /// <summary>Where things are sold, the player is told that buying something ends the adverts.</summary>
    public bool CanShowNoAdsOnPurchaseBanner() => data is { IsIAAUser: true, NoAdsOnPurchaseBannerEnabled: true };

    public void OnPurchaseSuccessful()
    {
        (data, HasPaid) = (new(), true);
        EventManager.I.TriggerEvent(EventType.OnIaaDataUpdated);
    }
}
