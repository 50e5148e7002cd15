/*
 * Shows one player as a row with rank and score, filled through SetInfo from a scrolling list or
 * through Show directly.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeaderboardScrollData(LeaderboardMember member, bool isOwn) : BaseScrollData<LeaderboardScrollItem>
{
    public readonly LeaderboardMember leaderboardMember = member;
    public readonly bool isOwn = isOwn;
}

/// <summary>A player's place on a leaderboard, and what it was won with.</summary>
internal sealed class LeaderboardScrollItem : AbstractBaseScrollItem<LeaderboardScrollData>
{
    private const int LongestScore = 6;

    private readonly Count score = new("progress/rank/off", new Vector2(30, 28), Styles.Number with { Size = 20 });
    private readonly RankRow row;

    public LeaderboardScrollItem() => Children.Add(row = new RankRow(score) { HasMedals = true });

    public override void SetInfo(LeaderboardScrollData data) => Show(data.leaderboardMember, data.isOwn);

    public void Show(LeaderboardMember member, bool isOwn)
    {
        row.Show(member, isOwn);
        // Set after row.Show, so that this text stands: 0 gives a dash, 1000 the number itself,
        // and anything above a rough one with a plus.
        row.RankText = LeaderboardPages.WriteRank(member.rank);
        // 9999 is still written in full, with the separators of the culture; from 10,000 on the
        // score is shortened with LongestScore as the length.
        score.Text = member.score < 10_000 ? member.score.ToString("N0", CultureInfo.CurrentCulture) : NumberFormatter.ToSimpleOfLength(member.score, LongestScore);
    }

    protected override void Build() => Height = 76;

    protected override void DrawOver(SKCanvas canvas)
    {
        // The line lies across the upper edge, from -.75 to .75. The first row, the player's own
        // and rows without Data have none.
        if (Index > 0 && Data is { isOwn: false })
            canvas.Box(SKRect.Create(0, -.75f, Width, 1.5f), 0, Tones.Line.Faded(.12f));
    }
}
