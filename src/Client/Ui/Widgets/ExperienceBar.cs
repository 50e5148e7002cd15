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
    /// <param name="goal">A level further away than the next one, to which the bar leads instead.</param>
    public int Show(long xp, int goal = 0)
    {
        var levels = ConfigManager.I.GetConfig<LevelConfig>();
        var (gained, needed) = levels.GetProgress(xp, goal);
        bar.Value = needed > 0 ? (float)gained / needed : 1;
        figures.Text = $"{NumberFormatter.ToSimpleK(gained)} / {NumberFormatter.ToSimpleK(needed)} XP";
        return levels.GetLevelForXp(xp);
    }
}
