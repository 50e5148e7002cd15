using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>What sets and albums bring, small enough to stand beside a bar.</summary>
internal static class AlbumRewards
{
    private const float Side = 26;

    public static Node MakeSmall(GameRewardsInfo reward) => reward.type switch
    {
        GameRewardType.Gold => new Sprite("coin") { Size = new Vector2(Side) },
        GameRewardType.Gem => new Sprite("gem") { Size = new Vector2(Side) },
        _ => RewardLooks.GetPicture(reward, new Vector2(Side + 4, Side)),
    };

    public static string GetWord(GameRewardsInfo reward) => RewardLooks.GetAmount(reward) is { Length: > 0 } amount ? amount : RewardLooks.GetName(reward);
}
