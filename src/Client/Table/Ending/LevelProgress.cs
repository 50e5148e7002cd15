using System.Globalization;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Table;

/// <summary>The player's level, how far it is to the next one, and what a game has added.</summary>
internal sealed class LevelProgress : Row
{
    private const float FillSeconds = .9f;

    private readonly LevelPlate level = new() { Height = 34, MinWidth = 48 };
    private readonly Bar bar = new() { Height = 28, Left = 0, Right = 0 };
    private readonly Label figures = new() { Style = Styles.OnBar };
    private readonly Label gain = new() { Style = Styles.Label with { Color = Palette.Jade300 }, MinWidth = 40 };

    public LevelProgress()
    {
        Gap = 14;
        Children.Add([level, new Node { Grow = 1, Height = 28, Children = { bar, figures } }, gain]);
    }

    public void Show(long xp)
    {
        var levels = ConfigManager.I.GetConfig<LevelConfig>();
        var reached = levels.GetLevelForXp(xp);
        var (from, to) = (levels.GetMinXpForLevel(reached), levels.GetMaxXpForLevel(reached));
        level.Text = reached.ToString(CultureInfo.InvariantCulture);
        // Beyond the last level there is nothing to fill.
        bar.Value = to > from ? (float)(xp - from) / (to - from) : 1;
        figures.Text = $"{NumberFormatter.ToSimpleK(Math.Min(xp, to) - from)} / {NumberFormatter.ToSimpleK(to - from)} XP";
    }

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
