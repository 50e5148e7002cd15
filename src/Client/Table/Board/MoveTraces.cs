/*
 * Keeps one faint trace on screen for each way handed to Show, drawn as a mark at the start and a
 * line to the end.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Shows where the checkers that moved have come from.</summary>
internal sealed class MoveTraces : Node
{
    private const float FadeTime = .15f;

    private readonly List<Trace> shown = [];

    /// <summary>One way for each checker: from the place that it left to where it lies now.</summary>
    public void Show(IReadOnlyList<(Vector2 From, Vector2 To)> ways)
    {
        // Going backwards, a removal shifts only entries already checked. A trace whose way equals
        // the one at its own index stays as it is, without fading in again.
        for (var i = shown.Count - 1; i >= 0; i--)
            if (i >= ways.Count || ways[i] != shown[i].Way)
            {
                shown[i].Destroy();
                shown.RemoveAt(i);
            }
        for (var i = shown.Count; i < ways.Count; i++)
        {
            // Starts invisible, since the fade to 1 begins only once it is among the children.
            var trace = new Trace(ways[i]) { Inset = 0, Alpha = 0 };
            shown.Add(trace);
            Children.Add(trace);
            trace.FadeTo(1, FadeTime);
        }
    }

    private sealed class Trace((Vector2 From, Vector2 To) way) : Node
    {
        public (Vector2 From, Vector2 To) Way => way;

        protected override void Draw(SKCanvas canvas)
        {
            const float r = BoardPlan.CheckerRadius;
            var (from, to) = (new SKPoint(way.From.X, way.From.Y), new SKPoint(way.To.X, way.To.Y));
            CheckerMarks.DrawOrigin(canvas, from.X, from.Y, r);
            CheckerMarks.DrawTrace(canvas, from, to, r);
        }
    }
}
