/*
 * Two rows that picture rewards: RewardAmount shows one with its amount, RewardHeap shows those of
 * a day without amounts. Both have their own picture for gold and leave other kinds to
 * RewardLooks, except that RewardAmount also draws gems itself.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

/// <summary>How much there is of a reward.</summary>
internal sealed class RewardAmount : Row
{
    public RewardAmount(GameRewardsInfo reward, TextStyle style)
    {
        Gap = 10;
        var size = new Vector2(style.Size * 1.4f);
        Children.Add(reward.type switch
        {
            GameRewardType.Gold => new Sprite("coin") { Size = size },
            GameRewardType.Gem => new Sprite("gem") { Size = size },
            _ => RewardLooks.GetPicture(reward, size),
        });
        Children.Add(new Label { Text = RewardLooks.GetAmount(reward), Style = style });
    }
}

/// <summary>The rewards of a day side by side. Later days have higher heaps of coins.</summary>
internal sealed class RewardHeap : Row
{
    private const int Heaps = 4;

    public RewardHeap(IEnumerable<GameRewardsInfo> rewards, int day, float height)
    {
        (Height, Gap, Justify, Align) = (height, 4, Align.Center, Align.End);
        // Whole-number division picks the heap: day 1 gives 1, days 2 and 3 give 2, days 4 and 5
        // give 3, and from day 6 on it is 4.
        foreach (var reward in rewards)
            Children.Add(reward.type == GameRewardType.Gold
                ? new Sprite($"progress/coins/{Math.Clamp((day + 2) / 2, 1, Heaps)}") { Size = new Vector2(1.3f, 1) * height * .96f }
                : RewardLooks.GetPicture(reward, new Vector2(height * .72f)));
    }
}
