/*
 * Shows the rewards of a level's treasure beside a heading. SetRewards builds the pictures anew at
 * each call, and for a completed level dims them and adds a tick.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Island;

/// <summary>What the treasure of this level brings. A player who has had it before finds the way on, and no more.</summary>
public sealed class ZedarovOdadirLevelRewardsUI : Row
{
    private readonly Row rewardUis = new() { Gap = 18 };

    protected override void Build()
    {
        (Height, Gap, Padding) = (72, 12, (20, 0));
        Surface = new PanelSurface(18);
        Children.Add(new Locale("ONE_CHEST_TREASURE") { Style = Styles.Label, Grow = 1, MaxLines = 2, Shrinks = true });
        Children.Add(rewardUis);
    }

    public void SetRewards(IReadOnlyList<GameRewardsInfo> rewards, bool isLevelCompleted)
    {
        rewardUis.Children.Clear();
        foreach (var reward in rewards)
            rewardUis.Children.Add(IslandSpoils.Make(reward, 32));
        rewardUis.Alpha = isLevelCompleted ? .5f : 1;
        // The tick sits in the same row, so it is dimmed with the rewards and goes with them at
        // the next Clear.
        if (isLevelCompleted)
            rewardUis.Children.Add(new Sprite(Icons.Check) { Size = new Vector2(28), Tint = Palette.Jade300 });
    }
}
