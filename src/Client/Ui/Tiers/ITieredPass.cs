using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>Leads from tier to tier. Each has a reward for every player, and one for those who have bought the pass.</summary>
internal interface ITieredPass
{
    bool IsBought { get; }

    /// <summary>Empty for a tier that has none.</summary>
    IReadOnlyList<GameRewardsInfo> GetRewards(int tier, bool isFree);

    bool IsTaken(int tier, bool isFree);

    /// <summary>Whether the player may have this reward as soon as he has reached the tier.</summary>
    bool Waits(int tier, bool isFree);

    void Take(int tier, bool isFree, Node asker);

    /// <summary>Says beside the reward what is missing for it.</summary>
    void Explain(bool isFree, Node reward);
}
