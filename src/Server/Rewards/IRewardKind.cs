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

    void Give(Books books, long account, GameRewardsInfo reward);
}
