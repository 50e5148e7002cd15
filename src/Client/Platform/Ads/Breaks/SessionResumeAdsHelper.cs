using Ruzizezare.Client.Game;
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
        // A player who is busy was not away.
        if (paused)
            _canProcessResume = !AdsManager.I.IsBusy && !PurchaseManager.I.AnyPurchaseInitiated() && !ScreenState.I.IsMatching;
    }

    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        // It would cover the table while the player's time runs.
        if (!_canProcessResume || GameManager.I.IsGameOn || Stage.RealTime - _lastAdShownAt < BetweenAdsThreshold
            || UserManager.I.userData?.Part<IAAManager>() is not { } rules || !rules.CanShowSessionResumeAds((int)resumedAfterSeconds))
            return;
        _lastAdShownAt = Stage.RealTime;
        ModalManager.I.OpenModal(ModalNames.AdBreakModal, new ModalData<GameReward?>(rules.GetSessionResumeReward()));
    }
}
