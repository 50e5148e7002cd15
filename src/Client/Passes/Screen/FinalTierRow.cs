/*
 * Puts the free cell and the bonus cell of the last tier on either side of a numbered peg. The row
 * keeps no link to the pass, so Show has to run again after each change; PassModal does this in
 * ShowTiers, with the tier the player has seen so far.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Passes;

/// <summary>The last tier stands above all others, always in view.</summary>
internal sealed class FinalTierRow : Row
{
    private readonly Label number = new() { Style = Styles.Number, Align = Align.Center };

    public TierCell Free { get; } = new(isFree: true) { Grow = 1 };

    public TierCell Bonus { get; } = new(isFree: false) { Grow = 1 };

    public void Show(AmmoPass pass, int reachedTier)
    {
        var last = pass.Table.GetMaxTier();
        number.Text = $"{last}";
        Free.Show(pass, last, reachedTier);
        Bonus.Show(pass, last, reachedTier);
    }

    protected override void Build()
    {
        (Height, Gap, Align) = (TierRow.RowHeight, 12, Align.Stretch);
        Children.Add([Free, new Node { Width = 60, Children = { new Sprite("events/peg") { Size = new Vector2(82) }, number } }, Bonus]);
    }
}
