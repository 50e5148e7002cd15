/*
 * Puts the event's reward modals into the waitlist instead of opening them at once. Show and
 * ShowAmmo choose modal and priority, and Queue adds the requirement they share: the home scene,
 * and a check on the two reward modals.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Coop;

/// <summary>Shows what the player has won in the event, one after the other. He has it already.</summary>
internal static class CoopRewards
{
    /// <param name="all">For all towers together.</param>
    public static void Show(IReadOnlyList<GameRewardsInfo> stages, IReadOnlyList<GameRewardsInfo> all)
    {
        // An empty list queues nothing, so callers may pass one. Stages go in with the higher
        // priority, ahead of the prize for all towers.
        if (stages.Count > 0)
            Queue(Priority.HIGH, () => ModalManager.I.OpenRewardsClaimModal(new(stages) { title = "BB_TITLE", eventHeader = "lobby/tower" }));
        if (all.Count > 0)
            Queue(Priority.NORMAL, () => ModalManager.I.OpenRewardsClaimModal(new(all) { title = "BB_ALL_LIT", eventHeader = "lobby/tower", giftBox = "chest/violet", isClaimAllPending = true }));
    }

    public static void ShowAmmo(int count) => Queue(Priority.NORMAL, () => ModalManager.I.OpenModal(ModalNames.CoOpEventAmmoPopup, new ModalData<int>(count)));

    private static void Queue(Priority priority, Action show) => WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, show)
    {
        priority = priority,
        requirement = new() { sceneName = SceneNames.Home, checkModalNames = [ModalNames.RewardsClaimModal, ModalNames.GiftRewardsModal] },
    });
}
