/*
 * Opens the info sheet for lucky dice: three steps, each with a tray of sample faces, and a strip
 * with what the five kinds of roll pay. Tray and MakeRewards build their rows anew whenever Open
 * is called, and the amounts come from the same GetReward that RezezErerModal uses for its prize.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>What the "i" of lucky dice explains, with all that can be won.</summary>
internal static class LuckyDiceInfo
{
    public static void Open() => ModalManager.I.OpenInfoSheet(new("LUCKY_DICE", new Sprite("cards/icons/lucky-dice") { Size = new Vector2(200) },
    [
        new("LD_STEP_1", "LD_STEP_1_TEXT", Tray(1)),
        new("LD_STEP_2", "LD_STEP_2_TEXT", Tray(2, 5, 5)),
        new("LD_STEP_3", "LD_STEP_3_TEXT", Tray(6, 6, 6)),
    ])
    { Strip = MakeRewards() });

    private static InfoTray Tray(params int[] faces)
    {
        var row = new Row { Gap = 8, Justify = Align.Center };
        row.Children.Add(faces.Select(static face => new Sprite(FormattableString.Invariant($"die/ivory/{face}")) { Size = new Vector2(42) }));
        return new InfoTray { Children = { row } };
    }

    private static Row MakeRewards()
    {
        var row = new Row { Left = 0, Right = 0, Height = 92, Padding = (8, 0), Surface = new PanelSurface() };
        // The numbers are the kinds that RezezErerModal gets as rewType, and the names repeat its
        // GetHeadline, so the two lists have to change together.
        foreach (var (kind, name) in new[] { (1, "GOOD_TRY"), (2, "A_PAIR"), (3, "STRAIGHT_ROLL"), (4, "THREE_OF_A_KIND"), (5, "THREE_SIXES") })
        {
            // PaysGems picks the one currency shown for the kind. A kind that the table lacks
            // gives an empty reward instead of failing.
            var reward = RezezErerManager.GetReward(kind, RezezErerConfig.PaysGems(kind));
            row.Children.Add(new Column
            {
                Grow = 1,
                Gap = 4,
                Children =
                {
                    new Locale(name) { Style = Styles.Small with { Size = 15, LineHeight = 18 }, MaxLines = 2, Align = Align.Center, Shrinks = true, MaxWidth = 104 },
                    PickWorths.Make(reward.type == GameRewardType.Gem ? new(reward.gem, GameCurrencyType.Gem) : new(reward.gold, GameCurrencyType.Gold), 1, 24, Styles.Label, 4),
                },
            });
        }
        return row;
    }
}
