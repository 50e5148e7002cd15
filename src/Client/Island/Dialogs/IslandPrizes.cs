/*
 * Shows the rewards for completing the event as a row of equal columns, each with a picture and up
 * to two lines of text. Show fills the row from the event table, and Flights later pairs the same
 * table with those columns to tell where each currency starts its flight.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Island;

/// <summary>What the great treasure holds.</summary>
internal sealed class IslandPrizes : Row
{
    private static readonly Vector2 pictureRoom = new(112, 84);

    /// <summary>What of it can fly into the purse, from where it lies.</summary>
    public EventDataCurrency[] Flights => [.. (ZedarovOdadirManager.Table.EventCompleteRewards ?? []).Zip(Children, static (reward, cell) => RewardLooks.GetFlight(reward, cell.WorldPosition))
        .Where(static flight => flight.grant > 0)];

    /// <summary>
    /// Flights matches rewards to columns by position, so there must be one child for each reward,
    /// in table order. A reward without an amount has its name moved up to the heading, and the
    /// small line stays empty.
    /// </summary>
    public void Show()
    {
        Children.Clear();
        foreach (var reward in ZedarovOdadirManager.Table.EventCompleteRewards ?? [])
        {
            var (amount, name) = (RewardLooks.GetAmount(reward), RewardLooks.GetName(reward));
            Children.Add(new Column
            {
                Grow = 1,
                Gap = 2,
                Children =
                {
                    RewardLooks.GetPicture(reward, pictureRoom),
                    new Locale(amount == "" ? name : amount) { Style = Styles.Heading, Align = Align.Center, MaxLines = 1, Shrinks = true },
                    new Locale(amount == "" ? "" : name) { Style = Styles.Small, Align = Align.Center, MaxLines = 1, Shrinks = true },
                },
            });
        }
    }

    protected override void Build()
    {
        (Left, Right, Padding, Align) = (32, 32, (18, 26, 18, 24), Align.Start);
        Surface = new PanelSurface();
    }
}
