/*
 * Shows the rewards of a race as a row of pictures and amounts beside a chest; Build lays out the
 * panel, and Show may be called again and again, as it replaces the whole row.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Leagues;

/// <summary>What there is to win, on a panel from which the chest rises.</summary>
internal sealed class WinnersChest : Node
{
    private readonly Row amounts = new() { Gap = 20 };

    protected override void Build()
    {
        (Left, Right, Height) = (32, 32, 112);
        Surface = new PanelSurface();
        // The chest ends at 12 + 128 = 140, so the column starting at 150 stays clear of it. Its
        // negative Top lifts it over the panel's upper edge.
        Children.Add(
        [
            new Sprite("chest/violet") { Size = new Vector2(128, 112), Start = 12, Top = -18 },
            new Column { Start = 150, End = 22, Top = 22, Gap = 6, Align = Align.Start, Children = { new Locale("WINNERS_CHEST") { Style = Styles.Label, MaxLines = 1, Shrinks = true }, amounts } },
        ]);
    }

    public void Show(IEnumerable<GameRewardsInfo> rewards)
    {
        amounts.Children.Clear();
        amounts.Children.Add(rewards.Select(static reward => new Row
        {
            Gap = 7,
            Children = { RewardLooks.GetPicture(reward, new Vector2(30)), new Label(RewardLooks.GetAmount(reward)) { Style = Styles.Number } },
        }));
    }
}
