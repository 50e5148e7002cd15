using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Cards;

/// <summary>Celebrates what is complete, one after the other: first the cards, then what they bring. The player has it already.</summary>
internal static class Completions
{
    /// <summary>The answer may come when the player has left the screen that celebrates it: then he hears of it in the lobby.</summary>
    public static void Queue(IReadOnlyList<Completion> completed, string unlessOpen)
    {
        if (completed.Count > 0 && !ModalManager.I.IsModalOpenByName(unlessOpen))
            WaitlistManager.I.QueueInLobby(WaitlistType.Reward, () => Celebrate(completed));
    }

    /// <param name="done">Goes on, once, however the player leaves the last celebration.</param>
    public static void Celebrate(IReadOnlyList<Completion> completed, Action? done = null)
    {
        if (completed.Count == 0)
        {
            done?.Invoke();
            return;
        }
        var first = completed[0];
        ModalManager.I.OpenModal(first.Set > 0 ? ModalNames.CardCollectionSetCompleteModal : ModalNames.CardCollectionAlbumCompleteModal, new CompletionData(first, ShowRewards));

        void ShowRewards()
        {
            if (first.Rewards.Count == 0)
                GoOn();
            else
                ModalManager.I.OpenRewardsClaimModal(new(first.Rewards) { callBack = GoOn });
        }

        void GoOn() => Celebrate([.. completed.Skip(1)], done);
    }
}

/// <param name="completed">What is complete.</param>
/// <param name="done">Runs when the modal has gone.</param>
internal sealed class CompletionData(Completion completed, Action done) : ModalData
{
    public readonly Completion completed = completed;
    public readonly Action done = done;
}
