using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <param name="pass">Asked for how it stands.</param>
/// <param name="reachedTier">Up to where the screen shows the tiers as reached.</param>
internal sealed class TierData(ITieredPass pass, int tier, int reachedTier) : BaseScrollData<TierRow>
{
    public readonly ITieredPass pass = pass;
    public readonly int tier = tier, reachedTier = reachedTier;

    /// <summary>The way leads upwards, and not down.</summary>
    public bool Climbs { get; init; }

    public bool IsFirst { get; init; }

    public bool IsLast { get; init; }
}

/// <summary>A tier with its two rewards, on the rod that leads from tier to tier.</summary>
internal sealed class TierRow : AbstractBaseScrollItem<TierData>
{
    public const float RowHeight = 84;

    private readonly TierKnob number = new();

    public TierCell Free { get; } = new(isFree: true);

    public TierCell Bonus { get; } = new(isFree: false);

    public int Tier => Data.tier;

    public override void SetInfo(TierData data)
    {
        Name = data.tier.ToString(CultureInfo.InvariantCulture);
        number.Climbs = data.Climbs;
        number.Show(data.tier, leadsHere: !data.IsFirst, leadsOn: !data.IsLast, data.tier <= data.reachedTier, data.tier < data.reachedTier);
        Free.Show(data.pass, data.tier, data.reachedTier);
        Bonus.Show(data.pass, data.tier, data.reachedTier);
    }

    /// <summary>The tier has just been reached.</summary>
    public void Open()
    {
        number.Scale = new Vector2(1.25f);
        number.ScaleTo(1, .4f).With(Eases.OutBack);
        Free.Open();
        Bonus.Open();
    }

    protected override void Build()
    {
        Height = RowHeight;
        Children.Add(new Row { Inset = 0, Gap = 12, Align = Align.Stretch, Children = { Free, number, Bonus } });
        Free.Grow = Bonus.Grow = 1;
    }
}
