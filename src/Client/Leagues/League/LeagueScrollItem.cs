/*
 * Holds the two kinds of row in the league's list: a member with his score and gold, and the line
 * that opens a zone. Each data class names its item class through its base type, so a list can mix
 * both. SetInfo carries the data into the nodes; the separators and bands are drawn straight onto
 * the canvas.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <param name="coinReward">The gold that the rank brings.</param>
internal sealed class LeagueScrollData(LeaderboardMember member, long coinReward, bool self) : BaseScrollData<LeagueScrollItem>
{
    public readonly LeaderboardMember leagueMember = member;
    public readonly long coinReward = coinReward;
    public readonly bool self = self;
}

/// <summary>A member of the player's group.</summary>
internal sealed class LeagueScrollItem : AbstractBaseScrollItem<LeagueScrollData>
{
    private static readonly Vector2 pictureSize = new(24);
    private static readonly SKColor up = 0xFFA6F4CF, down = 0xFFFFB9AE;

    private readonly Count score = new("xp", pictureSize, Styles.Number with { Size = 19 });
    private readonly Count reward = new("coin", pictureSize, Styles.Number with { Size = 18, Color = Palette.Brass300 });
    private readonly RankRow row;

    /// <summary>
    /// The reward sits in a row of fixed width, so the scores stay in one column even where no gold
    /// is shown.
    /// </summary>
    public LeagueScrollItem() => Children.Add(row = new RankRow(score, new Row { Width = 78, Justify = Align.End, Children = { reward } }));

    public override void SetInfo(LeagueScrollData data)
    {
        var member = data.leagueMember;
        row.Show(member, data.self);
        // The player's own row keeps the colour that RankRow gives it; only the others are
        // coloured by zone.
        if (!data.self)
            row.RankColor = member.zone switch { LeagueZone.Promotion => up, LeagueZone.Demotion => down, _ => Palette.Mist200 };
        score.Text = member.score.ToString("N0", CultureInfo.CurrentCulture);
        // No member is paid for having done nothing.
        reward.Active = data.coinReward > 0 && member.score > 0;
        reward.Text = NumberFormatter.ToSimpleK(data.coinReward, checkLessThan10000: true);
    }

    protected override void Build() => Height = 76;

    protected override void DrawOver(SKCanvas canvas)
    {
        // Lies across the upper edge, from -.75 to .75. The first row has nothing above it to be
        // parted from, and the player's own row goes without.
        if (Index > 0 && !Data.self)
            canvas.Box(SKRect.Create(0, -.75f, Width, 1.5f), 0, Tones.Line.Faded(.12f));
    }
}

/// <summary>
/// Carries the tier the group plays in, not the one the zone leads to; the header works that out.
/// </summary>
internal sealed class LeagueZoneData(LeagueZone zone, LeagueTierType tier) : BaseScrollData<LeagueZoneHeader>
{
    public readonly LeagueZone zone = zone;
    public readonly LeagueTierType tier = tier;
}

/// <summary>Says over some rows where they lead to.</summary>
internal sealed class LeagueZoneHeader : AbstractBaseScrollItem<LeagueZoneData>
{
    private readonly Sprite arrow = new() { Size = new Vector2(24) };
    private readonly Locale text = new() { Style = Styles.Small with { Weight = 700 }, MaxLines = 1, Shrinks = true, Grow = 1 };

    public LeagueZoneHeader() => Children.Add(new Row { Inset = 0, Padding = (20, 0), Gap = 10, Children = { arrow, text } });

    /// <summary>
    /// Lets FindZone pick out a header. It reads the row's data, so it can be asked only of a
    /// header that has been given some.
    /// </summary>
    public LeagueZone Zone => Data.zone;

    public override void SetInfo(LeagueZoneData data)
    {
        // The neighbouring tier is the goal: in tier 3 the promotion line names tier 4 and the
        // demotion line tier 2. A tier outside the table has an empty key in LeagueNames.Of.
        var (key, tier, color) = data.zone switch
        {
            LeagueZone.Promotion => ("LEAGUE_UP_TO", data.tier + 1, new SKColor(0xFFA6F4CF)),
            LeagueZone.Demotion => ("LEAGUE_DOWN_TO", data.tier - 1, new SKColor(0xFFFFB9AE)),
            _ => ("LEAGUE_STAY_IN", data.tier, Palette.Mist200),
        };
        text.SetLocaleText(key, LeagueNames.AsValue(tier));
        text.Color = arrow.Tint = color;
        // Staying has no direction. The picture chosen next is then the down arrow, but it is
        // hidden.
        arrow.Active = data.zone != LeagueZone.Safe;
        arrow.Picture = data.zone == LeagueZone.Promotion ? Icons.ArrowUpBold : Icons.ArrowDownBold;
        Surface = new Band(data.zone);
    }

    protected override void Build() => Height = 42;

    private sealed record Band(LeagueZone Zone) : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The band is filled first, as the light upper edge and the dark lower one, each 1.5
            // high, are laid over it.
            canvas.Box(box, 0, Zone switch
            {
                LeagueZone.Promotion => Fill.Across((0, 0xFF0E5F41), (1, 0xFF12513E)),
                LeagueZone.Demotion => Fill.Across((0, 0xFF5E1A20), (1, 0xFF431B2C)),
                _ => Fill.Across((0, 0xFF20315F), (1, 0xFF1C2B56)),
            });
            canvas.Box(box with { Bottom = box.Top + 1.5f }, 0, SKColors.White.Faded(.12f));
            canvas.Box(box with { Top = box.Bottom - 1.5f }, 0, Palette.Night950.Faded(.4f));
        }
    }
}
