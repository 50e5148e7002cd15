using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>Ways across the screen, in world terms. They begin wherever the node is when their turn comes.</summary>
public static class Flights
{
    /// <summary>Flies to another node, wherever that goes meanwhile, bending towards a place beside the straight way.</summary>
    public static Tween FollowTransform(this Node follower, Node influencer, Vector2 midPosition, float seconds, float? finalScale = null)
    {
        var end = influencer.WorldPosition;
        return follower.Fly(seconds, finalScale, (start, t) =>
        {
            if (influencer.IsAlive)
                end = influencer.WorldPosition;
            return Curves.Quadratic(start, midPosition, end, t);
        });
    }

    /// <summary>Flies in a wide bow.</summary>
    public static Tween MoveAnimation(this Node node, Vector2 endPosition, Vector2 midPosition, float seconds, float? finalScale = null) =>
        node.Fly(seconds, finalScale, (start, t) => Curves.Cubic(start, midPosition, midPosition, endPosition, t));

    /// <summary>Flies from the first place to the last one, drawn towards all that lie between them.</summary>
    public static Tween MoveAnimation(this Node node, IReadOnlyList<Vector2> places, float seconds, float finalScale) =>
        node.Fly(seconds, finalScale, (_, t) => Bezier(places, t));

    /// <summary>A card leaves to one side and comes back from the other with what was put on it meanwhile.</summary>
    public static Sequence SwipeAway(this Node card, float distance, float seconds, Action refill)
    {
        AudioManager.I.PlayEffect(AudioClipNames.swoosh);
        return new Sequence()
            .Join(card.ShiftTo(new Vector2(distance, 0), seconds).With(Eases.OutExpo))
            .Join(card.FadeTo(0, seconds))
            .Call(() =>
            {
                refill();
                card.Shift = new Vector2(-distance, 0);
            })
            .Append(card.ShiftTo(Vector2.Zero, seconds).With(Eases.OutExpo))
            .Join(card.FadeTo(1, seconds));
    }

    private static Tween Fly(this Node node, float seconds, float? finalScale, Func<Vector2, float, Vector2> way)
    {
        var (start, scale) = (Vector2.Zero, Vector2.One);
        return Tween.Run(seconds, t =>
        {
            node.WorldPosition = way(start, t);
            if (finalScale is { } end)
                node.Scale = Vector2.Lerp(scale, new Vector2(end), t);
        }).With(Eases.Linear).For(node).OnStart(() => (start, scale) = (node.WorldPosition, node.Scale));
    }

    /// <summary>Draws neighbours together again and again until one place is left.</summary>
    private static Vector2 Bezier(IReadOnlyList<Vector2> places, float t)
    {
        Span<Vector2> left = [.. places];
        for (; left.Length > 1; left = left[..^1])
            for (var i = 0; i < left.Length - 1; i++)
                left[i] = Vector2.Lerp(left[i], left[i + 1], t);
        return left[0];
    }
}
