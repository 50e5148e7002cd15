using System.Numerics;

namespace Ruzizezare.Client.Coop;

/// <summary>A hand that taps on the player's first tower until he has chosen one, or has left the page.</summary>
internal sealed class CoopHint : Node
{
    private static readonly Vector2 handSize = new(72, 102), fingertip = new(28, 4);

    private readonly Sprite hand = new("shared/hand") { Inset = 0, Pivot = new Vector2(fingertip.X / handSize.X, 1 - fingertip.Y / handSize.Y) };

    public CoopHint()
    {
        (Size, KeepsDirection, Active) = (handSize, true, false);
        Children.Add(hand);
    }

    /// <summary>Only for a player who has never built.</summary>
    public void PointAt(Node target)
    {
        if (GamePrefs.GetBool(Prefs.CoOpEventObjectiveClickFTUE))
            return;
        Active = true;
        WorldPosition = target.WorldPosition + new Vector2(handSize.X / 2 - fingertip.X, -110);
        new Sequence().Append(hand.ScaleTo(.88f, .25f)).Append(hand.ScaleTo(1, .35f)).Wait(.9f).Loop().For(hand);
    }

    public void Learn()
    {
        if (!Active)
            return;
        Active = false;
        Stage.Tweens.KillAll(hand);
        GamePrefs.SetBool(Prefs.CoOpEventObjectiveClickFTUE, true);
        GamePrefs.Flush();
    }
}
