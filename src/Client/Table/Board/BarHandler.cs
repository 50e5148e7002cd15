/*
 * Holds one player's checkers on the bar, as a TokenHolder that takes its box, scale, capacity and
 * spots from BoardPlan and accepts only tokens of its own player.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>One player's half of the bar, where hit checkers wait.</summary>
public sealed class BarHandler : TokenHolder
{
    private readonly bool upper;

    public BarHandler(bool upper) : base(SKRect.Create(BoardPlan.Bar, upper ? 0 : BoardPlan.Middle, BoardPlan.BarWidth, BoardPlan.Middle))
    {
        this.upper = upper;
        Name = upper ? "Upper bar" : "Lower bar";
    }

    /// <summary>
    /// Is 0 until it is set, so set it before tokens come, or Accepts compares them with player 0.
    /// </summary>
    public int PlayerIndex { get; internal set; }

    public override float TokenScale => BoardPlan.BarCheckerRadius / BoardPlan.CheckerRadius;

    protected override int MaxTokenCounts => BoardPlan.CheckersOfBar;

    protected override Vector2 SpotOf(int index, int count)
    {
        var spot = BoardPlan.CheckerOnBar(upper, index, count);
        return new Vector2(spot.X, spot.Y);
    }

    protected override bool Accepts(TokenHandler token) => token.PlayerIndex == PlayerIndex;
}
