/*
 * Turns one reward into a row of picture and amount, for the bag and for the rewards of a level;
 * gold and gems are formatted here, all else is left to RewardLooks.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Island;

/// <summary>A reward in a line: a small picture and how much of it there is.</summary>
internal static class IslandSpoils
{
    public static Row Make(GameRewardsInfo reward, float size)
    {
        var (picture, amount) = reward.type switch
        {
            GameRewardType.Gold => (new Sprite("coin") { Size = new Vector2(size) }, reward.gold.ToString("N0", CultureInfo.CurrentCulture)),
            GameRewardType.Gem => (new Sprite("gem") { Size = new Vector2(size) }, reward.gem.ToString("N0", CultureInfo.CurrentCulture)),
            GameRewardType.EventAmmo => (RewardLooks.GetPicture(reward, new Vector2(1.4f * size)), RewardLooks.GetAmount(reward)), // drawn with room for its shadow
            _ => (RewardLooks.GetPicture(reward, new Vector2(size * 1.1f, size)), RewardLooks.GetAmount(reward)),
        };
        // An empty amount turns the label off and leaves the picture alone. 1500 gold reads 1,500
        // where the culture groups with commas.
        return new Row { Gap = 7, Children = { picture, new Label(amount) { Style = Styles.Number with { Size = 20 }, Active = amount != "" } } };
    }
}
