using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>What the player has won. He has it already; it is only shown.</summary>
public sealed class RewardClaimModalData(IReadOnlyList<GameRewardsInfo> rewards) : ModalData
{
    public readonly IReadOnlyList<GameRewardsInfo> rewards = rewards;

    /// <summary>They come from several claims at once, and show as a list even if it is short.</summary>
    public bool isClaimAllPending { get; init; }

    /// <summary>Each has the screen to itself.</summary>
    public bool claimOneAfterOther { get; init; }

    /// <summary>They also follow each other by themselves.</summary>
    public bool isAnimationAutomated { get; init; }

    /// <summary>The key of a text.</summary>
    public string title { get; init; } = "YOU_RECIEVED";

    /// <summary>The name of a picture over the title, by which the player knows the feature.</summary>
    public string? eventHeader { get; init; }

    /// <summary>The chest that they are in, by its name in the catalog.</summary>
    public string? giftBox { get; init; }

    /// <summary>The player has seen it all.</summary>
    public Action? callBack { get; init; }
}

public static class RewardOpeners
{
    private static readonly string[] giftIcons = ["chest/walnut", "chest/night", "chest/violet"];

    private static readonly string[] pages =
        [ModalNames.RewardsClaimModal, ModalNames.GiftRewardsModal, ModalNames.SeasonPassRewardsClaimModal, ModalNames.LeagueDelightModal];

    public static void OpenRewardsClaimModal(this ModalManager modals, RewardClaimModalData won) => modals.OpenRewards(ModalNames.RewardsClaimModal, won);

    /// <summary>Pages of rewards wait for each other, no matter which features open them: the player sees everything that was won.</summary>
    public static void OpenRewards(this ModalManager modals, string page, RewardClaimModalData won)
    {
        if (!pages.Any(modals.IsModalOnScreen))
        {
            modals.OpenModal(page, won);
            return;
        }
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.Reward, () => modals.OpenRewards(page, won))
        {
            priority = Priority.HIGH,
            requirement = new() { sceneName = Stage.Current.Scenes.ActiveName ?? "", checkModalNames = pages },
        });
    }

    /// <summary>A chest opens, and its rewards come out one after the other.</summary>
    /// <param name="giftIconIndex">The kind of chest, from 0 to 2.</param>
    public static void OpenGiftRewardsModal(this ModalManager modals, IReadOnlyList<GameRewardsInfo> rewards, int giftIconIndex, Action? callback = null) =>
        modals.OpenRewards(ModalNames.GiftRewardsModal, new RewardClaimModalData(rewards)
        {
            claimOneAfterOther = true,
            isAnimationAutomated = true,
            giftBox = giftIcons.ElementAtOrDefault(giftIconIndex) ?? giftIcons[0],
            callBack = callback,
        });
}
