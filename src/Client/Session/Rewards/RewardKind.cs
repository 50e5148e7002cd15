using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Session;

/// <summary>All about one kind of reward: how it shows, and how the player comes to have it.</summary>
/// <param name="Name">The key of a text.</param>
public sealed record RewardKind(string Name, Func<GameRewardsInfo, Node> Picture) : RewardLook(Name, Picture)
{
    /// <summary>Puts it among what the player has. The server books the same by itself, and tells of gold and gems.</summary>
    public Action<UserData, GameRewardsInfo>? Take { get; init; }
}
