using Ruzizezare.Protocol.User;

namespace Ruzizezare.Protocol.Rewards;

/// <summary>Whole dice and boards that a player has already bring nothing, so gems take their place. Single faces of dice count up.</summary>
public static class WonTwice
{
    /// <summary>As many as the best tier of a pass gives.</summary>
    public const int Gems = 40;

    public static GameRewardsInfo Exchange(GameRewardsInfo reward, IReadOnlyDictionary<string, long> dice, IEnumerable<string> boards) => reward.type switch
    {
        GameRewardType.Dice when DiceData.IsComplete(dice.GetValueOrDefault(reward.diceInfo.diceId ?? "")) => new() { type = GameRewardType.Gem, gem = Gems },
        GameRewardType.GameBoard when boards.Contains(reward.boardSkinInfo?.boardSkinId) => new() { type = GameRewardType.Gem, gem = Gems },
        _ => reward,
    };
}
