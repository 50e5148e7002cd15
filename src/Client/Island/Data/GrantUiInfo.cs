using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Island;

// What the server has booked and the screen has still to show.

/// <param name="Reward">Null if the chest was empty.</param>
public sealed record ZedarovOdadirRewardGrantUiInfo(string ChestId, GameRewardsInfo? Reward);

public sealed record ZedarovOdadirBombGrantUiInfo(string ChestId, int RevivalTimeInSeconds, int RevivalCostInGems);

/// <param name="StartLevel">The one that is completed.</param>
/// <param name="LevelCompleteRewards">Empty if the player had them already.</param>
/// <param name="CheckpointRewards">The bag, if it is paid out now.</param>
public sealed record ZedarovOdadirLevelCompleteGrantUiInfo(string ChestId, int StartLevel, IReadOnlyList<GameRewardsInfo> LevelCompleteRewards, IReadOnlyList<GameRewardsInfo> CheckpointRewards, bool CompletedLevelIsLastLevel);

public sealed record ZedarovOdadirLevelLostGrantUiInfo(int StartLevel, int LevelToGoTo);
