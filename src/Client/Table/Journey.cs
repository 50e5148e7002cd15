using System.Numerics;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The two faces and the pot go with the players: from the search to the table, and on to the result. On each page stands a node of its own for
/// them, and one flies between its home and the place of its counterpart on the other page, which is hidden meanwhile. Both places are asked for
/// in every frame, so the window may be dragged on the way. Let the larger of the two fly: small pictures are not made to be enlarged.
/// <code>
/// searchFace.GoTo(panel.dpContainer, .5f);      // leaves, and the table's own face takes over
/// resultFace.ComeFrom(panel.dpContainer, .5f);  // sets out from the table's face and comes home
/// </code>
/// </summary>
public static class Journey
{
    /// <summary>Flies away to its counterpart and gives way to it.</summary>
    public static Tween GoTo(this Node traveller, Node counterpart, float seconds)
    {
        counterpart.Alpha = 0;
        return traveller.Travel(counterpart, seconds, away: true).OnDone(() => (traveller.Alpha, counterpart.Alpha) = (0, 1));
    }

    /// <summary>Takes over from its counterpart, and flies home.</summary>
    public static Tween ComeFrom(this Node traveller, Node counterpart, float seconds)
    {
        counterpart.Alpha = 0;
        traveller.Alpha = 1;
        traveller.Lean(Footprint.Of(counterpart), 1);
        return traveller.Travel(counterpart, seconds, away: false);
    }

    /// <summary>However far it has come, it is home again.</summary>
    public static void PutBack(this Node traveller)
    {
        traveller.Stage.Tweens.KillAll(traveller);
        (traveller.Shift, traveller.Scale, traveller.Alpha) = (Vector2.Zero, Vector2.One, 1);
    }

    private static Tween Travel(this Node traveller, Node counterpart, float seconds, bool away)
    {
        var place = Footprint.Of(counterpart);
        return Tween.Run(seconds, t =>
        {
            // The other page may be gone before the journey ends.
            if (counterpart is { IsAlive: true, IsOnStage: true })
                place = Footprint.Of(counterpart);
            traveller.Lean(place, away ? t : 1 - t);
        }).With(Eases.InOutQuad).For(traveller);
    }

    /// <summary>Shows the node somewhere between its home (0) and another place (1). The layout knows nothing of it.</summary>
    private static void Lean(this Node node, Footprint place, float share)
    {
        (node.Shift, node.Scale) = (Vector2.Zero, Vector2.One);
        var home = Footprint.Of(node);
        node.Scale = new Vector2(float.Lerp(1, place.Height / home.Height, share));
        node.Shift += (Vector2.Lerp(home.Middle, place.Middle, share) - Footprint.Of(node).Middle) / node.Parent!.WorldScale;
    }

    /// <summary>Where a node is seen.</summary>
    private readonly record struct Footprint(Vector2 Middle, float Height)
    {
        public static Footprint Of(Node node) => new(node.ToWorld(node.Size / 2), node.Height * node.WorldScale.Y);
    }
}
