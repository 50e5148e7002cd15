using System.Globalization;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>The player's level, how far it is to the next one, and what a game has added.</summary>
internal sealed class LevelProgress : Row
{
    private const float FillSeconds = .9f;

    private readonly LevelPlate level = new() { Height = 34, MinWidth = 48 };
    private readonly ExperienceBar bar = new() { Grow = 1 };
    private readonly Label gain = new() { Style = Styles.Label with { Color = Palette.Jade300 }, MinWidth = 40 };

    public LevelProgress()
    {
        Gap = 14;
        Children.Add([level, bar, gain]);
    }

    public void Show(long xp) => level.Text = bar.Show(xp).ToString(CultureInfo.InvariantCulture);

    /// <summary>Fills the bar, over the end of a level and on if need be.</summary>
    public Tween Add(long before, int added)
    {
        Show(before);
        gain.Text = "";
        return Tween.Run(FillSeconds, t => Show(before + (long)(added * t)))
            .OnStart(() => gain.Text = $"+{NumberFormatter.ToSimpleK(added)}")
            .For(this);
    }
}
