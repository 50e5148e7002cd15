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

    /// <summary>The key of a text.</summary>
    public string title { get; init; } = "YOU_RECIEVED";

    /// <summary>The chest that they are in, by its name in the catalog.</summary>
    public string? giftBox { get; init; }

    /// <summary>The player has seen it all.</summary>
    public Action? callBack { get; init; }
}

public static class RewardOpeners
{
    public static void OpenRewardsClaimModal(this ModalManager modals, RewardClaimModalData won) => modals.OpenModal(ModalNames.RewardsClaimModal, won);
}
