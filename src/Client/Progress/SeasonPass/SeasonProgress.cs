using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>How far the player is between two tiers. What he has earned since he looked last fills it before his eyes, tier by tier.</summary>
public sealed class SeasonProgress : Row
{
    private const float SecondsPerTier = .5f;

    private readonly TierPlate tier = new(isReached: true), next = new(isReached: false);
    private readonly Bar bar = new() { Height = 32, Left = 0, Right = 0 };
    private readonly Label text = new() { Style = Styles.OnBar with { Size = 18 } };

    /// <summary>Where what is earned arrives.</summary>
    public Sprite Point { get; } = new("shared/season/point") { Size = new Vector2(38), Start = -8 };

    protected override void Build()
    {
        Gap = 16;
        Height = 44;
        Children.Add([tier, new Node { Grow = 1, Height = 44, Children = { bar, text, Point } }, next]);
    }

    /// <summary>At the end of the season's road the bar is full.</summary>
    public void Show(int points)
    {
        var table = SeasonPassManager.Table;
        var last = table.GetMaxTier();
        var reached = Math.Min(table.GetTierForSeasonPoints(points), last);
        var from = Math.Min(reached, Math.Max(0, last - 1));
        Show(from, Math.Min(points, table.GetMaxSeasonPoints()));
    }

    /// <summary>Points beyond the last tier lead nowhere, and a tier that takes none is passed at once.</summary>
    public Sequence Fill(int from, int to)
    {
        var table = SeasonPassManager.Table;
        var most = table.GetMaxSeasonPoints();
        (from, to) = (Math.Min(from, most), Math.Min(to, most));
        var steps = new Sequence();
        for (var start = table.GetTierForSeasonPoints(from); start < table.GetMaxTier() && from < to; start++)
        {
            var (shown, begin, end) = (start, from, Math.Min(to, table.GetMinSeasonPointsToReachTier(start + 1)));
            if (end <= begin)
                continue;
            steps.Append(Tween.Run(SecondsPerTier, t => Show(shown, (int)(begin + (end - begin) * t))).With(Eases.InSine).For(this));
            from = end;
        }
        steps.For(this);
        return steps;
    }

    private void Show(int shownTier, int points)
    {
        var table = SeasonPassManager.Table;
        var begin = table.GetMinSeasonPointsToReachTier(shownTier);
        var length = table.GetMinSeasonPointsToReachTier(shownTier + 1) - begin;
        tier.Show(shownTier);
        next.Show(shownTier + 1);
        bar.Value = length > 0 ? (float)(points - begin) / length : 1;
        text.Text = string.Create(CultureInfo.InvariantCulture, $"{points - begin} / {length}");
    }
}
