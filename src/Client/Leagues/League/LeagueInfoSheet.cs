/*
 * Puts together the sheet that explains the league in three steps, with a strip of flags below.
 * Open reads the player's tier, the number of movers and the season rewards from LeagueManager at
 * the moment of the call, so the sheet doesn't follow later changes. MakePlace makes one column of
 * the strip, and Chosen is the ground drawn behind the player's own tier.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>What the "i" of the league explains, and what each flag pays when the season ends.</summary>
internal static class LeagueInfoSheet
{
    private static readonly TextStyle amount = Styles.Number with { Size = 18, LineHeight = 24, Cut = FontCut.SemiCondensed };

    /// <summary>
    /// Needs a LeagueManager to exist, as Own is used without a null check.
    /// </summary>
    public static void Open()
    {
        var own = LeagueManager.Own!.Tier;
        var strip = new Row { Left = 0, Right = 0, Height = 146, Padding = (6, 0), Surface = new WellSurface(18) };
        // Counts through the enum, so the tiers from Bronze to the highest must have consecutive
        // values. The highest comes from the table and is included.
        for (var tier = LeagueTierType.Bronze; tier <= LeagueManager.Table.HighestTier; tier++)
            strip.Children.Add(MakePlace(tier, tier == own));
        // Only step 2 needs this number in its texts, so those are looked up here with it, while
        // the other steps hand over their keys.
        var movers = ("NMBR", LeagueManager.Table.Movers);
        ModalManager.I.OpenInfoSheet(new("LEAGUE", new Sprite(LeagueNames.FlagOf(own)) { Size = new Vector2(168, 192) },
        [
            new("LEAGUE_STEP_1", "LEAGUE_STEP_1_TEXT", new Sprite("shared/info/league-1") { Size = new Vector2(176, 116) }),
            new(LocaleManager.I.GetLocaleString("LEAGUE_STEP_2", movers), LocaleManager.I.GetLocaleString("LEAGUE_STEP_2_TEXT", movers), new Sprite("shared/info/league-2") { Size = new Vector2(176, 116) }),
            new("LEAGUE_STEP_3", "LEAGUE_STEP_3_TEXT", new Sprite("shared/info/league-3") { Size = new Vector2(176, 116) }),
        ])
        { Strip = strip });
    }

    private static Column MakePlace(LeagueTierType tier, bool isOwn)
    {
        // A tier without rewards in the table, or without one of the currencies, shows 0 and keeps
        // its column, so the strip has a flag for each tier.
        var rewards = LeagueManager.Table.GetSeasonRewards(tier);
        return new Column
        {
            Grow = 1,
            Height = 126,
            Gap = 2,
            Justify = Align.Center,
            Surface = isOwn ? new Chosen() : null,
            Children =
            {
                new Sprite(LeagueNames.FlagOf(tier)) { Size = new Vector2(50, 57) },
                new Label(NumberFormatter.ToSimpleK(rewards?.GetValueOrDefault("gold") ?? 0, checkLessThan10000: true)) { Style = amount with { Color = Palette.Brass300 } },
                new Row { Gap = 4, Children = { new Sprite("gem") { Size = new Vector2(18) }, new Label(NumberFormatter.ToSimpleK(rewards?.GetValueOrDefault("gems") ?? 0)) { Style = amount } } },
            },
        };
    }

    /// <summary>
    /// Only the player's own tier gets this surface; the other columns have none and show the
    /// strip's ground.
    /// </summary>
    private sealed record Chosen : Surface
    {
        public override float Bleed => 2;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The fill goes first and the edge over it with the same radius of 14, or the fill
            // would cover the inner part of the edge.
            canvas.Box(box, 14, Fill.Down(0xFF3A539E, 0xFF283C78));
            canvas.Edge(box, 14, 2, Palette.Brass300);
        }
    }
}
