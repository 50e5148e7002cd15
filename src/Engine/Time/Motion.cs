using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>Ready-made changes of a node. They begin from wherever the node is when their turn comes, and end with it.</summary>
public static class Motion
{
    public static Tween MoveTo(this Node node, Vector2 anchored, float seconds) =>
        Tween.Value(() => node.AnchoredPosition, anchored, seconds, place => node.AnchoredPosition = place).For(node);

    public static Tween MoveInWorld(this Node node, Vector2 place, float seconds) =>
        Tween.Value(() => node.WorldPosition, place, seconds, value => node.WorldPosition = value).For(node);

    /// <summary>Moves the picture, not the node: right for what a row or an edge holds in place.</summary>
    public static Tween ShiftTo(this Node node, Vector2 shift, float seconds) =>
        Tween.Value(() => node.Shift, shift, seconds, value => node.Shift = value).For(node);

    public static Tween ScaleTo(this Node node, float scale, float seconds) => node.ScaleTo(new Vector2(scale), seconds);

    public static Tween ScaleTo(this Node node, Vector2 scale, float seconds) =>
        Tween.Value(() => node.Scale, scale, seconds, value => node.Scale = value).For(node);

    public static Tween TurnTo(this Node node, float degrees, float seconds) =>
        Tween.Value(() => node.Rotation, degrees, seconds, value => node.Rotation = value).For(node);

    public static Tween FadeTo(this Node node, float alpha, float seconds) =>
        Tween.Value(() => node.Alpha, alpha, seconds, value => node.Alpha = value).For(node);

    /// <summary>Grows and shrinks around the present size, less and less, and ends where it began.</summary>
    public static Tween Punch(this Node node, float strength, float seconds, int swings = 10)
    {
        var from = node.Scale;
        return Tween.Run(seconds, t => node.Scale = from * (1 + strength * Swing(t, swings))).With(Eases.Linear).For(node).OnStart(() => from = node.Scale);
    }

    /// <summary>Shakes the picture in its place, less and less.</summary>
    public static Tween Shake(this Node node, Vector2 strength, float seconds, int swings = 10) =>
        Tween.Run(seconds, t => node.Shift = strength * Swing(t, swings)).With(Eases.Linear).For(node);

    /// <summary>A smooth way through all these places, in world terms.</summary>
    public static Tween MoveAlong(this Node node, IReadOnlyList<Vector2> places, float seconds)
    {
        var from = node.WorldPosition;
        return Tween.Run(seconds, t => node.WorldPosition = Curves.Through(from, places, t)).For(node).OnStart(() => from = node.WorldPosition);
    }

    private static float Swing(float t, int swings) => t >= 1 ? 0 : MathF.Sin(t * swings * MathF.PI) * (1 - t);
}

public static class Curves
{
    public static Vector2 Quadratic(Vector2 a, Vector2 b, Vector2 c, float t) => Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t);

    public static Vector2 Cubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        Vector2.Lerp(Quadratic(a, b, c, t), Quadratic(b, c, d, t), t);

    /// <summary>Through every point, evenly from one to the next.</summary>
    public static Vector2 Through(Vector2 from, IReadOnlyList<Vector2> places, float t)
    {
        Vector2 At(int i) => i < 0 ? from : places[Math.Min(i, places.Count - 1)];
        var way = Math.Clamp(t, 0, 1) * places.Count;
        var leg = Math.Min((int)way, places.Count - 1);
        var s = way - leg;
        Vector2 p0 = At(leg - 2), p1 = At(leg - 1), p2 = At(leg), p3 = At(leg + 1);
        return .5f * (2 * p1 + (p2 - p0) * s + (2 * p0 - 5 * p1 + 4 * p2 - p3) * s * s + (3 * p1 - p0 - 3 * p2 + p3) * s * s * s);
    }
}
