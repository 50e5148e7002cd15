using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Platform;

/// <summary>Greets a player who was away for a while with an advert that pays.</summary>
public sealed class SessionResumeAdsHelper : Singleton<SessionResumeAdsHelper>
{
    private const double BetweenAdsThreshold = 30;

    private bool _canProcessResume;
    private double _lastAdShownAt = double.NegativeInfinity;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.PurchaseSuccessful] = static _ => UserManager.I.userData?.Part<IAAManager>().OnPurchaseSuccessful();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        // Whoever is busy was not away.
        if (paused)
            _canProcessResume = !AdsManager.I.IsBusy && !PurchaseManager.I.AnyPurchaseInitiated() && !ScreenState.I.IsMatching;
    }

    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        if (!_canProcessResume || Stage.RealTime - _lastAdShownAt < BetweenAdsThreshold
            || UserManager.I.userData?.Part<IAAManager>() is not { } rules || !rules.CanShowSessionResumeAds((int)resumedAfterSeconds))
            return;
        _lastAdShownAt = Stage.RealTime;
        ModalManager.I.OpenModal(ModalNames.AdBreakModal, new ModalData<GameReward?>(rules.GetSessionResumeReward()));
    }
}
