using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Passes;

/// <param name="pass">Asked for how it stands.</param>
/// <param name="reachedTier">Up to where the screen shows the tiers as reached.</param>
internal sealed class PassTierData(AmmoPass pass, int tier, int reachedTier) : BaseScrollData<PassTierRow>
{
    public readonly AmmoPass pass = pass;
    public readonly int tier = tier, reachedTier = reachedTier;
}

/// <summary>A tier with its two rewards, on the rod that leads up from tier to tier.</summary>
internal sealed class PassTierRow : AbstractBaseScrollItem<PassTierData>
{
    public const float RowHeight = 84;

    private readonly TierKnob number = new() { Climbs = true };

    public PassTierCell Free { get; } = new(isFree: true);

    public PassTierCell Royal { get; } = new(isFree: false);

    public int Tier => Data.tier;

    public override void SetInfo(PassTierData data)
    {
        Name = data.tier.ToString(CultureInfo.InvariantCulture);
        number.Show(data.tier, leadsHere: data.tier > 1, leadsOn: true, data.tier <= data.reachedTier, data.tier < data.reachedTier);
        Free.Show(data.pass, data.tier, data.reachedTier);
        Royal.Show(data.pass, data.tier, data.reachedTier);
    }

    /// <summary>The tier has just been reached.</summary>
    public void Open()
    {
        number.Scale = new Vector2(1.25f);
        number.ScaleTo(1, .4f).With(Eases.OutBack);
        Free.Open();
        Royal.Open();
    }

    protected override void Build()
    {
        Height = RowHeight;
        Children.Add(new Row { Inset = 0, Gap = 12, Align = Align.Stretch, Children = { Free, number, Royal } });
        Free.Grow = Royal.Grow = 1;
    }
}

/// <summary>The last tier stands above all others, always in view.</summary>
internal sealed class FinalTierRow : Row
{
    private readonly Label number = new() { Style = Styles.Number, Align = Align.Center };

    public PassTierCell Free { get; } = new(isFree: true) { Grow = 1 };

    public PassTierCell Royal { get; } = new(isFree: false) { Grow = 1 };

    public void Show(AmmoPass pass, int reachedTier)
    {
        var last = pass.Table.GetMaxTier();
        number.Text = last.ToString(CultureInfo.InvariantCulture);
        Free.Show(pass, last, reachedTier);
        Royal.Show(pass, last, reachedTier);
    }

    protected override void Build()
    {
        (Height, Gap, Align) = (PassTierRow.RowHeight, 12, Align.Stretch);
        Children.Add([Free, new Node { Width = 60, Children = { new Sprite("events/peg") { Size = new Vector2(82) }, number } }, Royal]);
    }
}
