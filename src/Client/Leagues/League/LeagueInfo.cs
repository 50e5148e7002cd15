/*
 * Shows a running countdown of the season above the rewards of the highest tier. The rewards and
 * the flag are read from the league table once each time the component is enabled, while Update
 * looks at the time left and writes it only when the rounded number changes. The field shown
 * carries that number from one update to the next.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Leagues;

/// <summary>How long the season still runs, and the most that it can bring. The flag says which league pays that.</summary>
internal sealed class LeagueInfo : BaseComponent
{
    private static readonly TextStyle amount = Styles.Number with { Size = 18, LineHeight = 24 };

    private readonly Label seasonEndTime = new() { Style = Styles.Small with { Size = 16, Color = Palette.Mist200 }, MaxLines = 1, Shrinks = true };
    private readonly Count seasonGoldReward = new("coin", new Vector2(20), amount), seasonGemReward = new("gem", new Vector2(20), amount);
    private readonly Sprite highest = new() { Size = new Vector2(49, 56) };
    private double shown = -1;

    public LeagueInfo() => Children.Add(new Column
    {
        Left = 0,
        Right = 0,
        Gap = 6,
        Children =
        {
            seasonEndTime,
            new Row { Gap = 10, Children = { highest, new Column { Align = Align.Start, Children = { seasonGoldReward, seasonGemReward } } } },
        },
    });

    protected override void OnEnable()
    {
        base.OnEnable();
        // No longer matches the number last written, so the next Update writes the text again even
        // if the time left is the same, 0 included.
        shown = -1;
        highest.PictureName = LeagueNames.FlagOf(LeagueManager.Table.HighestTier);
        var rewards = LeagueManager.Table.GetSeasonRewards(LeagueManager.Table.HighestTier);
        seasonGoldReward.Text = NumberFormatter.ToSimpleK(rewards?.GetValueOrDefault("gold") ?? 0, checkLessThan10000: true);
        var gems = rewards?.GetValueOrDefault("gems") ?? 0;
        // Gold is shown even at 0, but gems disappear when the tier pays none or has no rewards in
        // the table.
        seasonGemReward.Active = gems > 0;
        seasonGemReward.Text = NumberFormatter.ToSimpleK(gems);
    }

    protected override void Update()
    {
        base.Update();
        // Rounded up, so 59.2 and 59.9 both give 60 and the text is not made anew for each frame.
        // Without a manager it is 0.
        var left = Math.Ceiling(LeagueManager.Own?.leagueSeasonTimeLeft ?? 0);
        if (left == shown)
            return;
        shown = left;
        seasonEndTime.Text = LocaleManager.I.GetLocaleString("LEAGUE_SEASON_LEFT", ("XYZ", LeagueWords.SeasonLeft));
    }
}
