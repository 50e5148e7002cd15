using Ruzizezare.Protocol.User;

namespace Ruzizezare.Protocol.Rewards;

/// <summary>What a player has already, of dice also a single face, brings nothing, so gems take its place.</summary>
public static class WonTwice
{
    /// <summary>As many as the best tier of a pass gives.</summary>
    public const int Gems = 40;

    private const int GemsForFace = Gems / 6;

    public static GameRewardsInfo Exchange(GameRewardsInfo reward, IReadOnlyDictionary<string, long> dice, IEnumerable<string> boards, IEnumerable<string> avatars) => reward.type switch
    {
        GameRewardType.Dice when DiceData.IsComplete(dice.GetValueOrDefault(reward.diceInfo.diceId ?? "")) => new() { type = GameRewardType.Gem, gem = Gems },
        GameRewardType.DiceFace when DiceData.IsFaceUnlocked(reward.diceInfo.diceFaceNumber, dice.GetValueOrDefault(reward.diceInfo.diceId ?? "")) => new() { type = GameRewardType.Gem, gem = GemsForFace },
        GameRewardType.Avatar when avatars.Contains(reward.avatarId) => new() { type = GameRewardType.Gem, gem = Gems },
        GameRewardType.GameBoard when boards.Contains(reward.boardSkinInfo?.boardSkinId) => new() { type = GameRewardType.Gem, gem = Gems },
        _ => reward,
    };
}
