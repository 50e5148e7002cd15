using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Ui;

/// <summary>How far a player has come within his level.</summary>
public sealed class ExperienceBar : Node
{
    private readonly Bar bar = new() { Height = 28, Left = 0, Right = 0 };
    private readonly Label figures = new() { Style = Styles.OnBar };

    public BarTone Tone { set => bar.Tone = value; }

    protected override void Build()
    {
        Height = 28;
        Children.Add([bar, figures]);
    }

    /// <summary>Returns the level that so much experience has reached.</summary>
    /// <param name="goal">The level that the bar leads to; left out, the next one.</param>
    public int Show(long xp, int? goal = null)
    {
        var levels = ConfigManager.I.GetConfig<LevelConfig>();
        var level = levels.GetLevelForXp(xp);
        var (from, to) = (levels.GetMinXpForLevel(level), levels.GetMinXpForLevel(goal ?? level + 1));
        // Beyond the last level there is nothing to fill.
        bar.Value = to > from ? (float)(xp - from) / (to - from) : 1;
        figures.Text = $"{NumberFormatter.ToSimpleK(Math.Min(xp, to) - from)} / {NumberFormatter.ToSimpleK(to - from)} XP";
        return level;
    }
}
