/*
 * Runs the sale popup from opening to closing. Initialize and each change of the sale lead to
 * UpdateUi, which closes the popup when nothing is on sale or announced, and otherwise fills the
 * view and chooses between the entrance and the state of rest. PlayIntroAnim and EndIntro belong
 * together: toasts pause and the offer hides in the first, and both come back in the second.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Store;

/// <summary>Presents the collector's piece: before the sale with the time until it begins, then with its price. Its entrance plays once.</summary>
public sealed partial class CollectiblesInSalePopup : BaseModal
{
    private const float MusicVolume = .8f, MusicAfter = 2.15f;

    /// <summary>
    /// Looked up afresh at each use and needs a signed-in player, which is why OnDisable tests the
    /// user data first.
    /// </summary>
    private static CollectiblesInSaleManager Sale => UserManager.I.userData!.Part<CollectiblesInSaleManager>();

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        UpdateUi();
        if (Sale.Event.DisplayAnimationSoundAsset is { Length: > 0 } music)
            AudioManager.I.PlayMusic(music, MusicVolume, delay: MusicAfter);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CollectiblesInSaleEventChange] = _ => UpdateUi();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The popup may close in the middle of the entrance, before EndIntro has let the toasts go
        // on.
        ToastManager.Instance?.Resume();
        if (UserManager.Instance?.userData != null && Sale.Event.DisplayAnimationSoundAsset is { Length: > 0 })
            AudioManager.Instance?.PlayLobbyBGM();
    }

    private void UpdateUi()
    {
        if (Sale.Status == CollectiblesInSaleStatus.InActive)
        {
            CloseModal();
            return;
        }
        var (sold, isOpen) = (Sale.Event, Sale.Status == CollectiblesInSaleStatus.SaleLive);
        Show(sold, isOpen);
        // Has to follow Show, which initialises the buy button with the pack whose packageId is
        // read here.
        purchases.Follow(ModalData, buyButton.packageId);
        if (isOpen && sold is { HasIntroAnimation: true, PrimaryReward.type: GameRewardType.Dice } && GamePrefs.GetString(Prefs.LastCollectiblesIntroAnimEventId) != sold.Id)
            PlayIntroAnim();
        else
            EndIntro();
    }

    private void PlayIntroAnim()
    {
        var sold = Sale.Event;
        // Noted at the start, so an entrance that is cut short counts as seen. One id is kept:
        // after event "1", event "2" plays and takes its place. News during the entrance finds the
        // id here and goes to EndIntro.
        GamePrefs.SetString(Prefs.LastCollectiblesIntroAnimEventId, sold.Id ?? "");
        GamePrefs.Flush();
        ToastManager.I.Pause();
        if (sold.IntroAnimationSoundAsset is { Length: > 0 } sound)
            AudioManager.I.PlayEffect(sound);
        HidePurchase();
        bell.Fall();
        // An end still due from an earlier run would cut this one short.
        CancelCalls(nameof(EndIntro));
        After(sold.IntroAnimationDuration, EndIntro, nameof(EndIntro));
    }

    private void EndIntro()
    {
        CancelCalls(nameof(EndIntro));
        ToastManager.I.Resume();
        bell.ShowAtRest();
        ShowPurchase();
    }

    private void OnReplayClick()
    {
        FirebaseManager.LogEvent("collectibles_replay");
        PlayIntroAnim();
    }

    private static void OnPremiumDiceClick() => ModalManager.I.OpenDiceFaceModal(Sale.Event.PrimaryReward.diceInfo.diceId ?? "");
}

public static class CollectiblesSaleOpeners
{
    /// <param name="source">For usage events.</param>
    public static void OpenCollectiblesInSalePopup(this ModalManager modals, string source) =>
        modals.OpenModal(ModalNames.CollectiblesInSalePopup, new ModalData { LaunchSource = source, LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });
}
