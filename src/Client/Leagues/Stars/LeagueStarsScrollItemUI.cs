/*
 * Draws one row of the board: rank, player and score, with a small picture below for each day's
 * result. The scroll data pairs a member with the flag for the player's own row, which
 * LeagueStarsModal works out. SetInfo fills the row from it and can be called again with other
 * data, so it sets each part anew.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeagueStarsScrollData(LeagueStarsLeaderboardMember member, bool isOwn) : BaseScrollData<LeagueStarsScrollItemUI>
{
    public readonly LeagueStarsLeaderboardMember Member = member;
    public readonly bool isOwn = isOwn;
}

/// <summary>One of the highest league: how each of the season's days went, and what they have brought.</summary>
internal sealed class LeagueStarsScrollItemUI : AbstractBaseScrollItem<LeagueStarsScrollData>
{
    private const int NotOnBoard = -1;

    private readonly Row marks = new() { Gap = 5, Height = 26 };
    private readonly Label score = new() { Style = Styles.Number };
    private readonly RankRow row;

    public LeagueStarsScrollItemUI() => Children.Add(row = new RankRow(score) { HasMedals = true, Under = marks });

    public override void SetInfo(LeagueStarsScrollData data)
    {
        // The data must carry a Member. The modal has checked this for the own row it adds at the
        // end.
        var member = data.Member.Member!;
        row.Show(member, data.isOwn);
        // Follows Show, so that the dots stand in place of the -1.
        if (member.rank == NotOnBoard)
            row.RankText = "..";
        score.Text = member.score.ToString("N0", CultureInfo.CurrentCulture);
        // Ranks 1 to Announced get the brass colour. The else branch is needed too, or a row
        // filled again would keep the colour of the member before.
        score.Color = member.rank is >= 1 and <= LeagueStarsLeaderboardPayload.Announced ? Palette.Brass300 : Palette.Ivory100;
        // Emptied first, or the marks would pile up with each call. A null array leaves the row
        // without marks.
        marks.Children.Clear();
        foreach (var mark in data.Member.ParticipationArr ?? [])
            marks.Children.Add(new Sprite(mark switch
            {
                LeagueStarsParticipation.Success => "modes/weeks/won",
                LeagueStarsParticipation.Failure => "modes/weeks/missed",
                LeagueStarsParticipation.Ongoing => "modes/weeks/running",
                _ => "modes/weeks/none",
            })
            { Size = new Vector2(24) });
    }

    protected override void Build() => Height = 78;

    protected override void DrawOver(SKCanvas canvas)
    {
        // The line lies on the upper edge, half of its 1.5 above it. The first row has nothing to
        // part from, and the own row goes without.
        if (Index > 0 && !Data.isOwn)
            canvas.Box(SKRect.Create(0, -.75f, Width, 1.5f), 0, Tones.Line.Faded(.12f));
    }
}
