using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rewards;

/// <summary>Gives rewards of one kind. The feature that owns the kind brings it.</summary>
internal interface IRewardKind : IPart
{
    GameRewardType Type { get; }

    /// <summary>The event that it is ammo for; none for all other kinds.</summary>
    FeatureType Event => FeatureType.None;

    /// <summary>What a player to whom it would bring nothing gets instead. It may be of another kind.</summary>
    GameRewardsInfo Exchange(Books books, long account, GameRewardsInfo reward) => reward;

    void Give(Books books, long account, GameRewardsInfo reward);
}
