using System.Globalization;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Passes;

namespace Ruzizezare.Client.Passes;

/// <summary>How far the player is between two tiers.</summary>
internal sealed class PassProgress : Row
{
    private readonly TierPlate tier = new(isReached: true), next = new(isReached: false);
    private readonly Label text = new() { Style = Styles.OnBar with { Size = 18 } };

    /// <summary>Where points arrive.</summary>
    public Bar Bar { get; } = new() { Height = 32, Left = 0, Right = 0 };

    protected override void Build()
    {
        Gap = 14;
        Height = 44;
        Children.Add([tier, new Node { Grow = 1, Height = 44, Children = { Bar, text } }, next]);
    }

    /// <summary>At the end of the way the bar is full, and there is nothing more to count.</summary>
    public void Show(IPassConfig table, int points)
    {
        var shown = table.GetTierForPoints(points);
        tier.Show(shown);
        next.Active = shown < table.GetMaxTier();
        if (!next.Active)
        {
            (Bar.Value, text.Text) = (1, LocaleManager.I.GetLocaleString("COMPLETED"));
            return;
        }
        var begin = table.GetMinPointsToReach(shown);
        var length = table.GetMinPointsToReach(shown + 1) - begin;
        next.Show(shown + 1);
        Bar.Value = length > 0 ? (float)(points - begin) / length : 1;
        text.Text = string.Create(CultureInfo.InvariantCulture, $"{points - begin} / {length}");
    }
}
