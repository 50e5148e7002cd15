using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using SkiaSharp;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>One picture of the event under the pieces that are still to be won.</summary>
internal sealed class PuzzlesStage : PuzzlesPicture
{
    private const float GlowSeconds = .9f;

    private readonly Node shadows = new() { Inset = 0 }, pieces = new() { Inset = 0 };
    private readonly Node glow = new() { Inset = 0, Alpha = 0, Surface = new Light() };
    private readonly Dictionary<int, PuzzlesTile> tiles = [];

    /// <param name="play">The player wants to play for a piece.</param>
    /// <param name="lastWin">A piece that is won and still to be seen; -1 for none.</param>
    public PuzzlesStage(int stage, Action<PuzzlesGameConfig, BetOption> play, int lastWin = -1)
    {
        Cover.Children.Add([shadows, pieces, glow]);
        var info = PuzzlesManager.Table.stagesInfo![stage];
        Show(info.rewardBgAddress);
        var plan = JigsawPlan.For(info.tiles!.Count);
        var stakes = ConfigManager.I.GetConfig<PuzzlesBetConfig>();
        for (var number = 0; number < Math.Min(plan.Count, info.tiles.Count); number++)
        {
            if (number != lastWin && PuzzlesManager.Own!.IsWon(stage, number))
                continue;
            var place = new PuzzlesGameConfig { stageID = stage, tileID = number };
            var stake = info.tiles.GetValueOrDefault(number) is { BetID: { } bet } ? stakes.GetBetOptionFromBetId(bet) : null;
            var tile = tiles[number] = new PuzzlesTile(plan, number, PuzzlesManager.GetBotConfigFromGameConfig(place), stake);
            if (stake != null)
                tile.Clicked += () => play(place, stake);
            shadows.Children.Add(tile.Shadow);
            pieces.Children.Add(tile);
        }
    }

    public PuzzlesTile? FindTile(int number) => tiles.GetValueOrDefault(number);

    /// <summary>The picture is free and shines.</summary>
    public Wait StartGlowAnimation()
    {
        new Sequence().Append(glow.FadeTo(1, GlowSeconds)).Append(glow.FadeTo(0, GlowSeconds)).For(glow);
        return Wait.Seconds(GlowSeconds);
    }

    private sealed record Light : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) =>
            canvas.Box(box, 0, Fill.Radial(.5f, .5f, .75f, (0, Palette.Brass100.Faded(.85f)), (.6f, Palette.Brass300.Faded(.45f)), (1, Palette.Brass300.Faded(.2f))));
    }
}

/// <summary>How a picture is cut. There are pieces for four, six and nine.</summary>
internal readonly record struct JigsawPlan(int Columns, int Rows)
{
    private const float AboveKnob = 13, BelowHollow = 12;

    public int Count => Columns * Rows;

    public Vector2 Cell => PuzzlesPicture.Opening / new Vector2(Columns, Rows);

    public static JigsawPlan For(int pieces) => pieces <= 4 ? new(2, 2) : pieces <= 6 ? new(3, 2) : new(3, 3);

    public Vector2 PlaceOf(int piece) => new Vector2(piece % Columns, piece / Columns) * Cell;

    /// <summary>How far the middle of a piece's face lies below that of its cell: one side may be hollow, the other have a knob.</summary>
    public float GetDrop(int piece)
    {
        var (column, row) = (piece % Columns, piece / Columns);
        return (row > 0 && HasKnobBelow(column, row - 1) ? BelowHollow : 0) - (row < Rows - 1 && !HasKnobBelow(column, row) ? AboveKnob : 0);
    }

    private static bool HasKnobBelow(int column, int row) => (column + row) % 2 == 1;
}
